/*
 * Fills the screen with a grid of small figures, each made of mouse sprites that move without end,
 * as a load for the renderer and the actions. scene() wraps a Crowd of the default size, and
 * create() loads the atlas before it builds any sprite. Pictures and speeds are computed from the
 * indices and not drawn at random, so each run shows the same crowd.
 */
#include "game/debug/Crowd.h"

#include "game/phone/Display.h"

namespace kirzo {

namespace {

constexpr const char* atlas = "tex_game_04-hd.plist";
constexpr const char* mice[] = {
    "bd01_banzai1.png", "bd01_banzai2.png", "bd01_banzai3.png", "bd02_banzai1.png",
    "bd02_banzai2.png", "bd02_banzai3.png", "bd03_banzai1.png", "bd03_banzai2.png",
    "bd03_banzai3.png", "bd04_banzai1.png", "bd04_banzai2.png", "bd04_banzai3.png",
};
constexpr int miceCount = std::size(mice);
constexpr int columns = 10, rows = 20;    // of figures, on the stands
constexpr int perRow = 5;                 // mice of a figure that stand side by side
constexpr float figureScale = 0.18f;

// A sprite's jumps: all return to where they began, so the crowd stays where it is.
Action jump(double beat) { return forever(sequence(moveBy(beat, {0, 18}), moveBy(beat, {0, -18}))); }
Action squeeze(double beat) {
    return forever(sequence(scaleTo(beat, 1.1f, 0.9f), scaleTo(beat, 0.9f, 1.1f)));
}
Action swing(double beat) {
    // 12 - 24 + 12 is 0, so the tilt doesn't build up over the laps.
    return forever(sequence(rotateBy(beat, 12), rotateBy(2 * beat, -24), rotateBy(beat, 12)));
}
Action glimmer(double beat) { return forever(sequence(fadeTo(beat, 160), fadeTo(beat, 255))); }

}

Ptr<Crowd> Crowd::create(int figures) {
    auto crowd = make<Crowd>();
    return crowd && crowd->initWithFigures(figures) ? crowd : nullptr;
}

Ptr<Scene> Crowd::scene() {
    auto scene = Scene::create();
    scene->addChild(create());
    return scene;
}

bool Crowd::initWithFigures(int figures) {
    FrameCache::shared().addAtlas(atlas);
    addChild(ColorLayer::create({250, 236, 200, 255}));
    for (int i = 0; i < figures; ++i) addFigure(i);
    return true;
}

void Crowd::addFigure(int index) {
    const Size place{float(640 + 2 * displayHorizontalMargin) / columns, float(winHeight) / rows};
    auto figure = Node::create();
    // Fills rows from the top: figure 37 goes to column 7, row 3. Figure 200 would land on figure
    // 0's place again.
    figure->setPosition(place.width * (index % columns), place.height * (rows - 1 - index / columns % rows));
    figure->setScale(figureScale);
    addChild(figure);
    for (int i = 0; i < spritesPerFigure; ++i) {
        auto mouse = Sprite::createOrEmpty(mice[(index * 7 + i * i) % miceCount]);
        // Dividing by figureScale cancels the figure's own scaling, so the mice spread over the
        // whole place. i / perRow is a whole number: mouse 7 is in column 2 of row 1.
        mouse->setPosition(place.width / figureScale * (i % perRow + 0.5f) / perRow,
                           place.height / figureScale * (3.5f - i / perRow) / (spritesPerFigure / perRow));
        // From 12/60 to 23/60 of a second. Neighbouring mice get different beats, so they don't
        // move in step.
        const double beat = (12 + (index * 7 + i * 5) % 12) / 60.0;
        for (const Action& track : {jump(beat), squeeze(beat), swing(beat), glimmer(beat)})
            mouse->runAction(track);
        figure->addChild(mouse);
    }
}

}
