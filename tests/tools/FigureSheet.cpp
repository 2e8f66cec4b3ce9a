// Saves what every figure looks like: a row for each state, eight moments of its cycle side by side.
// Usage: figure-sheet FOLDER [FAMILY or FAMILY-LOOK ...]
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/OffscreenSurface.h"
#include "engine/Renderer.h"
#include "tests/anim/Cast.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <map>
#include <typeindex>

using namespace kirzo;

namespace {

// Renders sheets of the cast, up to twelve acts on each picture. main groups the wanted acts by
// family and hands them over page by page. For each page, saveSheet asks cycleOf how long each act
// lasts, then lets eight copies of the figure enter one scene at staggered times before zero, so
// that at time zero they stand an eighth of a cycle apart. That moment is what gets saved. The
// director and the renderer are shared, so pages have to be made one after another.
constexpr int moments = 8, rowsOfSheet = 12;
constexpr double tick = 1 / 240.0;
constexpr Size buddyCell{170, 150}, catCell{180, 210}, bossCell{240, 240};

struct Line {
    const Role* role;
    const Role::Act* act;
};

// Extends `ink` to all visible parts of a node.
void addInk(Node* node, const Transform& toFrame, Rect& ink) {
    if (!node->isVisible()) return;
    if (node->getContentSize().width > 0 && node->tint() && node->tint()->getOpacity() > 20) {
        const Size size = node->getContentSize();
        for (Point corner : {Point{0, 0}, {size.width, 0}, {0, size.height}, {size.width, size.height}}) {
            const Point p = toFrame.apply(corner);
            // A negative width means that no ink was found yet. The first corner replaces that
            // start value, so its origin doesn't count as ink.
            if (ink.width < 0) ink = {p.x, p.y, 0, 0};
            const float left = std::min(ink.x, p.x), bottom = std::min(ink.y, p.y);
            ink = {left, bottom, std::max(ink.maxX(), p.x) - left, std::max(ink.maxY(), p.y) - bottom};
        }
    }
    for (const Ptr<Node>& child : node->getChildren()) addInk(child, toFrame * child->toParent(), ink);
}

// The longest track, in seconds. Leaves out the first `before` of the states played so far.
double longestSince(size_t before) {
    double longest = 0;
    const auto& played = KeyframePlayer::playedStates();
    for (size_t i = before; i < played.size(); ++i) {
        for (const keyframes::Row& row : played[i]->rows) {
            for (const keyframes::Track& track : keyframes::readTracks(row.tracks.text)) {
                longest = std::max(longest, track.frames() / played[i]->rate);
            }
        }
    }
    return longest;
}

// How long an act lasts, measured when its class first plays it. A new figure may already have started it.
double cycleOf(const Line& line) {
    // Kept between calls, by class and act: lengths can only be measured when a class first plays
    // a state, and a later look of the same class needs them too. The empty name holds what is
    // found from creation on.
    static std::map<std::pair<std::type_index, std::string>, double> known;
    const size_t before = KeyframePlayer::playedStates().size();
    auto figure = line.role->create();
    const size_t created = KeyframePlayer::playedStates().size();
    line.act->start(*figure);
    // A std::map never moves its entries, so this reference survives the insertion on the next
    // line.
    double& atFirst = known[{typeid(*figure), ""}];
    double& cycle = known[{typeid(*figure), line.act->name}];
    atFirst = std::max(atFirst, longestSince(before));
    cycle = std::max(cycle, longestSince(created));
    // If creating the figure already began the act, starting it adds no new state and `cycle` is
    // 0; then the longest track since before the creation serves instead. Without any track it is
    // 0.8 s.
    return cycle ? cycle : atFirst ? atFirst : 0.8;
}

struct Entrance {
    double time;
    const Line* line;
    int column, row;
};

// Needs at least one line, and all of one family, since the first line decides the cell size.
// Twelve rows of enemies take 8 * 180 = 1440 by 12 * 210 = 2520 pixels.
void saveSheet(const std::vector<Line>& lines, const std::string& path) {
    const std::string& family = lines.front().role->family;
    const bool isBoss = family == "boss";
    const Size cell = isBoss ? bossCell : family == "enemy" || family == "sitting" ? catCell : buddyCell;
    const int width = int(cell.width) * moments, height = int(cell.height) * int(lines.size());
    auto surface = OffscreenSurface::create(width, height);
    auto& director = Director::shared();
    director.setDesignSize({float(width), float(height)});
    director.surfaceCreated(width, height);
    auto scene = Scene::create();
    scene->addChild(ColorLayer::create({150, 160, 175, 255}, float(width), float(height)), -1);
    director.replaceAllScenes(scene);
    director.frame(tick);

    std::vector<Entrance> entrances;
    double end = 0;
    for (size_t row = 0; row < lines.size(); ++row) {
        const double cycle = cycleOf(lines[row]);
        // With a cycle of 0.8 s, column 2 enters two ticks before -0.2 s, so at time 0 it is a
        // quarter of the way through.
        for (int column = 0; column < moments; ++column) {
            // Just after the moment, so that its changes have been made.
            entrances.push_back({-cycle * column / moments - 2 * tick, &lines[row], column, int(row)});
        }
        // Earlier than any entrance of this row: its last column enters 7/8 of a cycle and two
        // ticks before zero.
        end = std::max(end, cycle + 3 * tick);
    }
    // All rows share one clock that only runs forward, so their entrances must be merged in order
    // of time.
    std::ranges::sort(entrances, {}, &Entrance::time);
    double now = -end;
    for (const Entrance& entrance : entrances) {
        for (; now < entrance.time; now += tick) director.frame(tick);
        auto figure = entrance.line->role->create();
        auto place = Node::create();
        place->addChild(figure);
        scene->addChild(place);
        Rect ink{0, 0, -1, -1};
        // Measured before the act starts, so a boss is scaled and centred by the pose it is
        // created in.
        addInk(figure, {}, ink);
        entrance.line->act->start(*figure);
        // Boss ink of 300 by 200 gives min(240 / 300, 240 / 200) * 0.8 = 0.64. Small bosses aren't
        // enlarged, and other figures keep their size.
        const float zoom =
            isBoss ? std::min(1.f, std::min(cell.width / ink.width, cell.height / ink.height) * 0.8f) : 1;
        const Point middle = isBoss ? Point{ink.x + ink.width / 2, ink.y + ink.height / 2} : Point{0, 0};
        place->setScale(zoom);
        // Puts the scaled middle at the centre of the cell. Since y grows upwards, row 0 ends up
        // at the top.
        place->setPosition((entrance.column + 0.5f) * cell.width - middle.x * zoom,
                           height - (entrance.row + 0.5f) * cell.height - middle.y * zoom);
        if (entrance.column) continue;
        auto label =
            Label::create(entrance.line->role->name + " " + entrance.line->act->name, "DroidSans", 14);
        label->setAnchorPoint(0, 1);
        label->setPosition(4, height - entrance.row * cell.height - 4);
        scene->addChild(label, 1);
    }
    for (; now < 0; now += tick) director.frame(tick);

    auto& renderer = Renderer::shared();
    renderer.begin({float(width), float(height)}, width, height);
    scene->visit();
    renderer.end();
    surface->read().save(path);
    director.replaceAllScenes(Scene::create());
    director.frame(tick);
}

bool isWanted(const Role& role, int count, char** names) {
    for (int i = 0; i < count; ++i) {
        if (role.family == names[i] || role.family + "-" + role.name == names[i]) return true;
    }
    return count == 0;
}

}

int main(int count, char** arguments) {
    if (count < 2 || !loadPictures()) {
        std::fprintf(
            stderr,
            "usage: figure-sheet FOLDER [FAMILY or FAMILY-LOOK ...]\nThe pictures must be built first.\n");
        return 2;
    }
    std::filesystem::create_directories(arguments[1]);
    std::map<std::string, std::vector<Line>> families;
    for (const Role& role : wholeCast()) {
        if (!isWanted(role, count - 2, arguments + 2)) continue;
        for (const Role::Act& act : role.acts) families[role.family].push_back({&role, &act});
    }
    for (const auto& [family, lines] : families) {
        // 30 acts make pages 01 and 02 with twelve rows each and page 03 with six.
        for (size_t from = 0, page = 1; from < lines.size(); from += rowsOfSheet, ++page) {
            const size_t to = std::min(lines.size(), from + rowsOfSheet);
            saveSheet({lines.begin() + from, lines.begin() + to},
                      format("%s/%s-%02d.png", arguments[1], family, int(page)));
        }
    }
}
