#pragma once

#include "game/Engine.h"

namespace kirzo {

// The big start button: golden if the next run's gold counts twice, with a title if a bonus stage is open.
class ShopStartButton : public Node {
public:
    static Ptr<ShopStartButton> create(bool isGold, const std::string& title, const std::string& subtitle,
                                       const Callback& start) {
        return make<ShopStartButton>(isGold, title, subtitle, start);
    }
    ShopStartButton(bool isGold, const std::string& title, const std::string& subtitle,
                    const Callback& start);

private:
    void addNormalButton(bool isGold, const Callback& start);
    void addBonusStageButton(bool isGold, const std::string& title, const std::string& subtitle,
                             const Callback& start);
};

}
