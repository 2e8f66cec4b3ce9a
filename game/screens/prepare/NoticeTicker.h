#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTParaHtmlLayer;

// The server's notices run along the top of the screen, one after the other.
class NoticeTicker : public Node {
public:
    static Ptr<NoticeTicker> create() { return make<NoticeTicker>(); }
    NoticeTicker();
    void update(float dt) override;

private:
    std::vector<Ptr<ZTParaHtmlLayer>> notices;
    ScrollView* window;
};

}
