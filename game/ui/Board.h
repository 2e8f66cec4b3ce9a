#pragma once

#include "game/Engine.h"

namespace kirzo {

inline constexpr const char* crestPlate = "dialog_bg_09.png";    // for boards without a title

// The paper board of dialogs and shops: a foot, a body as high as its content, and a plate for the title on
// top. Its position is at the lower edge of the body.
class Board : public Node {
public:
    // `plateRise`: from the top of the body to the top of the plate. `patternTop`: the pattern's upper edge.
    static Ptr<Board> create(float height, float plateRise = 246, float patternTop = 188);
    void setHeight(float height);
    void setPlate(const std::string& picture);

private:
    void build(float patternTop);

    std::vector<Sprite*> body;
    Sprite* plate = nullptr;
    float plateRise = 0;
};

}
