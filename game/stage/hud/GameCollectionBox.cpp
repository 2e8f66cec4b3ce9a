#include "game/stage/hud/GameCollectionBox.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A caught pearl flies into its place among the five colours. At (0, 0) in the notice layer, a new box for
// each pearl. It opens at the catch and closes 0.8 s after the pearl's arrival, both in 9 frames. The pearl
// flies in "flying", to the place of its colour. Code shows the pearls that the player has.
const Part collectionBoxParts[] = {
    {"flying", nullptr,           "figure", 10, {0, 0}},
    {"plate",  "nq_g_5plate.png", "figure", 0,  {0, 1},     {.at = {160, 860}}},
    {"pearl5", "ei_a05.png",      "figure", 0,  {0.5, 0.5}, {.at = {432, 794}, .scale = 0.4}},
    {"pearl4", "ei_a04.png",      "figure", 0,  {0.5, 0.5}, {.at = {376, 794}, .scale = 0.4}},
    {"pearl3", "ei_a03.png",      "figure", 0,  {0.5, 0.5}, {.at = {320, 794}, .scale = 0.4}},
    {"pearl2", "ei_a02.png",      "figure", 0,  {0.5, 0.5}, {.at = {264, 794}, .scale = 0.4}},
    {"pearl1", "ei_a01.png",      "figure", 0,  {0.5, 0.5}, {.at = {208, 794}, .scale = 0.4}},
};

const State collectionBoxOpen{.rate = 30, .rows = {
    {"figure", keep, keep, keep, 0, "fade t9 255"},
}};

const State collectionBoxClose{.rate = 30, .rows = {
    {"figure", keep, keep, keep, 255, "fade t9 0; then d9 remove"},
}};

// clang-format on

constexpr const char* frames[] = {"pearl1", "pearl2", "pearl3", "pearl4", "pearl5"};
constexpr float secondsOpen = 0.8;    // after an arrival

}

Ptr<GameCollectionBox> GameCollectionBox::create(const CollectionItemNum (&targets)[5]) {
    auto box = make<GameCollectionBox>();
    box->parts.build(collectionBoxParts);
    for (const CollectionItemNum& target : targets) {
        if (Node* frame = box->getAssignmentObj(target.color)) frame->setVisible(target.count > 0);
    }
    box->setOpacity(0);
    return box;
}

Node* GameCollectionBox::getAssignmentObj(int color) const {
    return color >= 1 && color <= 5 ? parts.part(frames[color - 1]) : nullptr;
}

void GameCollectionBox::show() {
    stopAction();
    parts.play(collectionBoxOpen);
}

void GameCollectionBox::addFlyingObj(const Ptr<Node>& item) { parts.part("flying")->addChild(item); }

Point GameCollectionBox::getFramePos(int color) const {
    const Node* place = getAssignmentObj(color);
    return place ? place->getPosition() : Point{};
}

void GameCollectionBox::arrivalCollectionItem(int color) {
    if (Node* place = getAssignmentObj(color)) place->setVisible(true);
    const Callback close{this, &GameCollectionBox::hidden};
    unschedule(close);
    scheduleOnce(close, secondsOpen);
}

void GameCollectionBox::hidden() {
    stopAction();
    parts.play(collectionBoxClose);
}

}
