#pragma once

namespace engine {
class Node;
}

namespace kirzo {

// What was bought has arrived: the header's counter shines.
void playGoldArrival(engine::Node* store);
void playGemArrival(engine::Node* store);

}
