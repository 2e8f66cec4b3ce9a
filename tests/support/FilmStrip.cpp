/*
 * Builds a sheet of small pictures: add scales each frame down to a cell 240 pixels wide, and save
 * lays the cells out in rows of up to eight and writes them as one picture. The row height comes
 * from the first cell, so all frames of a strip need the same proportions.
 */
#include "tests/support/FilmStrip.h"

#include <algorithm>

namespace kirzo {

using engine::Picture;

namespace {

constexpr int cellWidth = 240, mostColumns = 8, gap = 4;    // pixels

// Each pixel is the mean of those that it covers.
Picture shrink(const Picture& from, int width, int height) {
    Picture to{width, height, std::vector<uint8_t>(size_t(width) * height * 4)};
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // When shrinking, integer division makes neighbouring ranges meet without gaps: from
            // 640 to 240 pixels, x 0 covers columns 0 and 1, and x 1 covers 2 to 4. The max keeps
            // at least one pixel when enlarging, so the mean never divides by zero.
            const int left = x * from.width / width, right = std::max(left + 1, (x + 1) * from.width / width);
            const int top = y * from.height / height,
                      bottom = std::max(top + 1, (y + 1) * from.height / height);
            for (int channel = 0; channel < 4; ++channel) {
                int sum = 0;
                for (int row = top; row < bottom; ++row)
                    for (int column = left; column < right; ++column)
                        sum += from.pixels[4 * (size_t(row) * from.width + column) + channel];
                to.pixels[4 * (size_t(y) * width + x) + channel] =
                    uint8_t(sum / ((right - left) * (bottom - top)));
            }
        }
    return to;
}

}

void FilmStrip::add(const Picture& frame) {
    cells.push_back(shrink(frame, cellWidth, cellWidth * frame.height / frame.width));
}

bool FilmStrip::save(const std::string& file) {
    if (cells.empty()) return false;
    // The rows are rounded up: 10 cells make 8 columns and (10 + 7) / 8 = 2 rows.
    const int columns = std::min(mostColumns, int(cells.size())),
              rows = (int(cells.size()) + columns - 1) / columns;
    const int height = cells.front().height;
    Picture strip{columns * (cellWidth + gap) - gap, rows * (height + gap) - gap, {}};
    strip.pixels.resize(size_t(strip.width) * strip.height * 4);
    // The gaps are black.
    for (size_t alpha = 3; alpha < strip.pixels.size(); alpha += 4) strip.pixels[alpha] = 255;
    for (size_t i = 0; i < cells.size(); ++i) {
        const size_t left = i % columns * (cellWidth + gap), top = i / columns * (height + gap);
        for (int y = 0; y < height; ++y)
            std::copy_n(&cells[i].pixels[size_t(y) * cellWidth * 4], cellWidth * 4,
                        &strip.pixels[((top + y) * strip.width + left) * 4]);
    }
    // Cleared before the file is written, so a failed save starts a new strip too.
    cells.clear();
    return strip.save(file);
}

}
