#pragma once

namespace engine {
class Node;
}

namespace kirzo {

// The header's counter shines when a purchase has arrived.
void playGoldArrival(engine::Node* store);
void playGemArrival(engine::Node* store);

}
