/*
 * Reduces each drawn frame to a grid of 80 by 120 mean luminances and counts how often large parts
 * of the screen swing between lighter and darker. On every look the spots first update their own
 * direction, then the overlapping glances poll their spots, and the worst count so far is kept.
 * Time is counted in looks, so look has to be called at a steady 30 a second of game time.
 */
#include "tests/stage/Sight.h"

#include "engine/Director.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace kirzo {

namespace {

constexpr int spotSize = 4, pointsOfSpot = 8;
constexpr int columns = Sight::width / spotSize, rows = Sight::height / spotSize;
constexpr int glanceColumns = 43, glanceRows = 32, glanceStep = 4;    // in spots
constexpr int moment = Sight::rate / 10;
constexpr float leastTurn = 0.1f, bright = 0.8f;    // luminance; flicker above `bright` doesn't count

std::array<float, 256> luminances(float ofFull) {
    std::array<float, 256> table;
    for (size_t i = 0; i < table.size(); ++i) table[i] = ofFull * std::pow(float(i) / 255, 2.2f);
    return table;
}

std::vector<float> lightOfSpots(const engine::Picture& picture) {
    static const auto red = luminances(0.21f), green = luminances(0.72f), blue = luminances(0.07f);
    std::vector<float> light(columns * rows);
    const uint8_t* pixel = picture.pixels.data();
    for (int y = 0; y < Sight::height; ++y) {
        float* spots = &light[y / spotSize * columns];
        for (int x = 0; x < Sight::width; ++x, pixel += 4)
            spots[x / spotSize] += red[pixel[0]] + green[pixel[1]] + blue[pixel[2]];
    }
    for (float& spot : light) spot /= spotSize * spotSize;
    return light;
}

}

Sight::Sight() : surface(engine::OffscreenSurface::create(width, height)), spots(columns * rows) {
    for (int top = 0; top <= rows - glanceRows; top += glanceStep)
        for (int left = 0; left <= columns - glanceColumns; left += glanceStep)
            glances.push_back({left, top});
}

// Follows the luminance while it keeps its direction, but leaves extreme alone on small steps
// back, so that slow changes add up. With way 1 and extreme 0.5, a light of 0.45 is ignored, and
// 0.35 makes a turn to -1.
void Sight::Spot::see(float light, int now) {
    const float back = (extreme - light) * float(way);
    if (back > 0) {
        if (back < leastTurn || std::min(extreme, light) >= bright) return;
        way = -way;
        turned = now;
    }
    extreme = light;
}

// The direction of its last turn.
int Sight::wayOf(const Glance& glance) const {
    int up = 0, down = 0;
    for (int row = glance.top; row < glance.top + glanceRows; ++row) {
        const Spot* spot = &spots[row * columns + glance.left];
        for (const Spot* end = spot + glanceColumns; spot != end; ++spot)
            if (now - spot->turned < moment) ++(spot->way > 0 ? up : down);
    }
    const int most = std::max(up, down), least = std::min(up, down);
    // A glance has 1376 spots, so at least 344 must have turned the same way, and at least twice
    // as many as the other way. Otherwise the last direction stands and look counts no turn.
    if (4 * most < glanceColumns * glanceRows || most < 2 * least) return glance.way;
    return up > down ? 1 : -1;
}

void Sight::look() {
    engine::Director::shared().draw();
    const std::vector<float> light = lightOfSpots(surface->read());
    for (size_t i = 0; i < spots.size(); ++i) spots[i].see(light[i], now);
    for (Glance& glance : glances) {
        const int way = wayOf(glance);
        if (way == glance.way) continue;
        glance.way = way;
        // The new turn goes in first, so the loop below can't empty the list.
        glance.turns.push_back(now);
        while (glance.turns.front() <= now - rate) glance.turns.pop_front();
        const double flashes = double(glance.turns.size()) / 2;
        if (flashes <= worstSecond.aSecond) continue;
        // Rows count from the top but y from the bottom: the topmost glances get y 8 * (120 - 0 -
        // 16) = 832.
        worstSecond = {flashes, double(now) / rate, pointsOfSpot * (glance.left + glanceColumns / 2),
                       pointsOfSpot * (rows - glance.top - glanceRows / 2)};
    }
    ++now;
}

}
