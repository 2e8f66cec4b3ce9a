#include "game/screens/prepare/NoticeTicker.h"

#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/ZTParaHtmlLayer.h"

namespace kirzo {

namespace {

constexpr float start = 512, end = -2048, speed = 120, textTop = 18;    // points, and points a second
constexpr float rise = 3;                                               // keeps the tails of g and y visible
constexpr int lineWidth = 100000, fontSize = 20;                        // so wide that no text wraps

// Kept for the next screen with a ticker.
float place = start;
size_t current = 0;

}

NoticeTicker::NoticeTicker() {
    addSprite(this, "notice_bg_01.png", {320, 0});
    auto lines = Layer::create();
    for (const std::string& text : User::getInstance()->getMessageFromMessageList(MessageMastType::ticker)) {
        const std::string line = format("<font color=ffffff>%s</font>", text);
        auto notice = ZTParaHtmlLayer::create(line, lineWidth, {}, fontSize);
        add(lines.get(), notice, {0, rise}, upperLeft)->setVisible(false);
        notices.push_back(notice);
    }
    auto view = ScrollView::create({620, 25}, lines);
    window = add(this, view, {10, -12}, lowerLeft);
    window->setDirection(ScrollView::Direction::horizontal);
    window->setContentSize({1024, 25});
    window->setContentOffset({place, textTop});
    if (notices.empty()) return;
    current %= notices.size();    // the server may send fewer than before
    notices[current]->setVisible(true);
    scheduleUpdate();
}

void NoticeTicker::update(float dt) {
    place -= speed * dt;
    if (place < std::min(end, -float(notices[current]->getTextWidth()))) {
        place = start;
        notices[current]->setVisible(false);
        current = (current + 1) % notices.size();
        notices[current]->setVisible(true);
    }
    window->setContentOffset({place, textTop});
}

}
