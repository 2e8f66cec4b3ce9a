// Stand-ins for classes that are still being written, so that programs link. Whoever lands the real one removes its
// lines here.
#include "engine/Http.h"

namespace engine {

// Http.cpp
Http::Http() : state(nullptr) {}
Http& Http::shared() {
    static Http http;
    return http;
}
void Http::step(double) {}

}
