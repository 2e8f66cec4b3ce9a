/*
 * Plays one particle file at a time from a fixed list. The index chooses the file for everything
 * that show() adds, both the effect in the middle and those under the finger. The button moves the
 * index on, and changeParticle() then clears the old effects and starts the new one.
 */
#include "game/debug/ParticleTestScene.h"

#include "game/phone/Display.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/ui/Add.h"
#include "game/ui/SceneOf.h"

namespace kirzo {

namespace {

const char* const files[] = {
    "eff_bakuhatsu_01.plist", "eff_bakuhatsu_02.plist", "eff_bom_01.plist",         "eff_chrhit_01.plist",
    "eff_damage_a_01.plist",  "eff_damage_b_01.plist",  "eff_damage_c_01.plist",    "eff_shoot_01.plist",
    "eff_get_01.plist",       "eff_get_02.plist",       "eff_kanashibari_01.plist", "eff_kirakira_01.plist",
    "eff_thunder_01.plist",
};

}

Ptr<Scene> ParticleTestScene::scene() { return sceneOf<ParticleTestScene>(); }

bool ParticleTestScene::init() {
    addChild(effects = Node::create().get());
    name = addLabel(this, "", 30, {320, 170}, lowerCenter);
    addButton(this, "btn_gacha_01.png", {280, 90}, {this, &ParticleTestScene::changeParticleToNext});
    addButton(this, "btn_close_s_01.png", {86, 90}, {this, &ParticleTestScene::close});
    // Needs the effects node and the label, so it comes after both are made.
    changeParticle(0);
    setTouchEnabled(true);
    return true;
}

void ParticleTestScene::changeParticle(int index) {
    // Set before show(), which reads the file name through it. There is no range check: callers
    // pass 0 or a wrapped index.
    this->index = index;
    name->setString(files[index]);
    effects->removeAllChildren();
    // A duration of -1 lets the middle effect run until it is removed; those added by touch keep
    // the duration from their file.
    if (Particles* particles = show({320, float(winHeight) / 2})) particles->setDuration(-1);
}

// Wraps around: with 13 files, 12 is followed by 0.
void ParticleTestScene::changeParticleToNext() { changeParticle((index + 1) % int(std::size(files))); }

Particles* ParticleTestScene::show(Point at) { return add(effects, Particles::create(files[index]), at); }

// Above the finger, where they can be seen
void ParticleTestScene::showParticle(Touch* touch) { show(touch->getLocation() + Point{0, 100}); }

bool ParticleTestScene::onTouchBegan(Touch* touch, TouchEvent* event) {
    showParticle(touch);
    return true;
}

void ParticleTestScene::close() { Director::shared().replaceScene(SelectBuddyMenu::scene()); }

}
