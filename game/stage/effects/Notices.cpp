/*
 * Ranks the running notices in one list and decides which of them can be seen. An update walks the
 * list from the top and collects the places taken so far as bits; a notice that needs a taken
 * place is hidden.
 */
#include "game/stage/effects/Notices.h"

#include <algorithm>

namespace kirzo {

namespace {

enum Place { far = 1, corner = 2, top = 4, middle = 8, low = 16, course = 32 };

int placesOf(Notice kind) {
    switch (kind) {
    case Notice::help: return far;
    case Notice::cornerHelp: return corner;
    case Notice::speedUp:
    case Notice::tape: return top;
    case Notice::rival:
    case Notice::nextGoal: return top | far;
    case Notice::timeUp:
    case Notice::itemName: return course | middle | low;
    case Notice::bossName:
    case Notice::points: return middle;
    case Notice::levelBonus:
    case Notice::praise: return low;
    case Notice::combo: return corner;
    case Notice::rivalTapes: return course;
    }
    return 0;
}

constexpr float returnSeconds = 0.3f;    // otherwise notices would flash up for single frames

struct Entry {
    WeakPtr<Figure> figure;
    Notice kind;
};
std::vector<Entry> notices;    // the most important first

}

void announce(const Ptr<Figure>& notice, Notice kind) {
    // The lower bound lies before equal kinds, so the newest comes first among them.
    notices.insert(std::ranges::lower_bound(notices, kind, {}, &Entry::kind), {notice, kind});
    // Zero seconds: hides what the new notice covers at once, but fades nothing in.
    updateNotices(0);
}

bool endNotice(Notice kind) {
    const auto newest = std::ranges::find(notices, kind, &Entry::kind);
    if (newest == notices.end() || !newest->figure) return false;
    newest->figure->removeFromParent();
    return true;
}

void updateNotices(float dt) {
    // The loop below uses the figures unchecked, so the dead ones must go first.
    std::erase_if(notices, [](const Entry& notice) { return !notice.figure; });
    int taken = 0;
    for (const auto& [figure, kind] : notices) {
        const int places = placesOf(kind);
        // A covered notice drops to 0 at once and needs 0.3 seconds to return in full.
        figure->presence = places & taken ? 0 : std::min(figure->presence + dt / returnSeconds, 1.f);
        figure->setVisible(figure->presence > 0);
        taken |= places;
    }
}

}
