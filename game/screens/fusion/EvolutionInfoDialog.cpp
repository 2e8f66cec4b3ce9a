/*
 * Builds a dialog with an example of an evolution: the base's face twice, on the left as it is and
 * on the right in a costume chosen by rank. The constructor adds everything, above a layer that
 * blocks touches, and the close button takes the dialog off its parent.
 */
#include "game/screens/fusion/EvolutionInfoDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"

namespace kirzo {

namespace {

Point at(float x, float y) { return {x, y + lift()}; }

// Ranks other than 4 and 5 fall back to PLAIN, so a PLAIN base of rank 3 gets two equal faces.
int costumeOf(int rank) { return rank == 4 ? SWEETS : rank == 5 ? NEWYEAR : PLAIN; }

}

EvolutionInfoDialog::EvolutionInfoDialog(const Ptr<UserBuddyData>& base) {
    addChild(NodeUtil::createTouchBlockLayer(veilOpacity, secondPriority + 1));
    addFrame();
    addBuddy(base, costumeOf(base->rank), 438);
    addBuddy(base, base->type, 202);
}

void EvolutionInfoDialog::addFrame() {
    add(this, Board::create(552), at(0, 93), lowerLeft)->setPlate(crestPlate);
    addButton<TopPriorityMenu>(this, "btn_close_01.png", at(319, 184), {this, &EvolutionInfoDialog::close});
    addLabel(this, t00270, 30, at(319, 460), upperCenter, darkText);
    addSprite(this, "dialog_info_union_bg_01.png", at(320, 583));
    addSprite(this, "logo_info_union_example_01.png", at(177, 655));
    addSprite(this, "logo_info_union_goat_01.png", at(321, 547));
}

void EvolutionInfoDialog::addBuddy(const UserBuddyData* base, int type, float x) {
    add(this, createBuddyIcon(BuddyFileType::face, base->attr, base->rank, type), at(x, 564));
    addSprite(this, "dialog_info_union_bg_02.png", at(x - 45, 609));
    // The element comes from the base's own type, not the costume passed in, so both faces carry
    // the same one.
    addSprite(this, getBuddyElementIconFilename(base->attr, base->type, false), at(x - 46, 610));
    add(this, createBuddyRareIcon(BuddyRareFileType::small, base->rank), at(x - 1, 510));
}

void EvolutionInfoDialog::close() {
    playSoundEffect(cancelSound);
    removeFromParent();
}

}
