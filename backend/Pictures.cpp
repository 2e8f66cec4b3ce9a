/*
 * Draws a cartoon mouse as a PNG from a name, with the same result each time for the same name.
 * drawPhoto() turns the name into a number, which picks the colours and features of a Mouse. For
 * each pixel it asks colourAt() at several points and averages the answers, which smooths the
 * edges. libpng then packs the pixels in memory.
 */
#include "backend/Pictures.h"

#include <array>
#include <cmath>
#include <cstdint>
#include <png.h>
#include <vector>

namespace backend {

namespace {

constexpr int side = 128, samples = 3;

using Colour = std::array<int, 3>;
constexpr Colour grounds[] = {{255, 214, 120}, {142, 208, 234}, {250, 168, 150},
                              {164, 218, 150}, {206, 178, 236}, {255, 178, 206}};
constexpr Colour paints[] = {{234, 67, 53}, {47, 114, 207}, {44, 138, 85}, {107, 63, 180}, {236, 143, 34}};
constexpr Colour furs[] = {{255, 226, 176}, {200, 138, 82}, {207, 202, 214}, {148, 104, 88}};
constexpr Colour ink = {59, 31, 63}, paper = {255, 246, 224}, pink = {255, 159, 174}, white = {255, 255, 255};

struct Mouse {
    Colour ground, paint, fur;    // the paint is on ears, cheeks, headband and coat
    double eyes;                  // half the distance between them
    bool smiles;
};

// A mouse's head and shoulders; x and y run from -1 to 1. Parts in front are checked first.
Colour colourAt(const Mouse& mouse, double x, double y) {
    constexpr double line = 0.05;
    const double off = std::abs(x);    // from the middle: both halves are alike
    const auto disc = [](double dx, double dy, double rx, double ry) {
        return dx * dx / (rx * rx) + dy * dy / (ry * ry) <= 1;
    };
    const auto head = [&](double more) { return disc(x, y - 0.22, 0.72 + more, 0.54 + more); };
    if (head(0)) {
        // Uses x instead of `off`, so that both glints sit left of their eye's middle and aren't
        // mirrored.
        if (disc(x - std::copysign(mouse.eyes, x) + 0.02, y - 0.12, 0.03, 0.04)) return white;
        if (disc(off - mouse.eyes, y - 0.17, 0.08, 0.11) || disc(x, y - 0.3, 0.09, 0.06)) return ink;
        if (!mouse.smiles && disc(x, y - 0.46, 0.1, 0.025)) return ink;
        if (mouse.smiles) {
            const double lip = off - 0.09;    // from the middle of this half of the mouth
            if (y > 0.4 && disc(lip, y - 0.4, 0.11, 0.09) && !disc(lip, y - 0.39, 0.065, 0.05)) return ink;
            if (off < 0.09 && y > 0.44 && y < 0.58)    // the teeth
                return off > 0.015 && off < 0.06 && y < 0.55 ? white : ink;
        }
        if (disc(x, y - 0.42, 0.28, 0.21)) return paper;
        if (disc(off - 0.53, y - 0.35, 0.1, 0.07)) return mouse.paint;
        // The band bends down towards the sides: its middle is at y = -0.12 for x = 0 and at
        // -0.084 for x = 0.6.
        const double band = y + 0.12 - 0.1 * x * x;    // from the middle of the headband
        if (std::abs(band) < 0.11) return std::abs(band) > 0.075 ? ink : mouse.paint;
        return mouse.fur;
    }
    if (head(line)) return ink;

    // Distances from the middle of an ear: first along x and y, then along the ear and across it.
    const double dx = off - 0.6, dy = y + 0.5, along = 0.5 * dx - 0.866 * dy, across = 0.866 * dx + 0.5 * dy;
    if (disc(along, across, 0.4, 0.26)) {
        if (disc(along + 0.14, across, 0.24, 0.14)) return pink;
        // A circle around the ear's inner end stays fur; beyond it, from 0.08 along the ear's
        // middle line, the tip has the paint.
        return disc(along + 0.4, across, 0.48, 0.48) ? mouse.fur : mouse.paint;
    }
    if (disc(along, across, 0.4 + line, 0.26 + line)) return ink;

    if (disc(x, y - 1.1, 0.5, 0.42)) return mouse.paint;
    return disc(x, y - 1.1, 0.5 + line, 0.42 + line) ? ink : mouse.ground;
}

}

std::string drawPhoto(const std::string& name) {
    uint32_t number = 2166136261u;
    // Unsigned bytes give the same number whether or not char is signed. An empty name keeps the
    // starting number and gets a mouse, too.
    for (const unsigned char c : name) number = (number ^ c) * 16777619u;
    const auto pick = [&number](const auto& choices) {
        number = number * 1664525u + 1013904223u;
        // Takes the upper bits, as the lowest ones of such a sequence repeat after a few steps.
        return choices[(number >> 16) % std::size(choices)];
    };
    // Braces evaluate the picks from left to right, and each one moves `number` on. Another order,
    // or a longer palette, would change the mice that names already have.
    const Mouse mouse{pick(grounds), pick(paints), pick(furs), pick(std::array{0.26, 0.3, 0.34}),
                      pick(std::array{true, true, false})};

    std::vector<unsigned char> pixels;
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            Colour sum{};
            for (int s = 0; s < samples * samples; ++s) {
                // The 9 points lie at 1/6, 1/2 and 5/6 of the pixel each way; the next line maps 0
                // to 128 onto -1 to 1.
                const double px = x + (s % samples + 0.5) / samples, py = y + (s / samples + 0.5) / samples;
                const Colour colour = colourAt(mouse, px * 2 / side - 1, py * 2 / side - 1);
                for (int i = 0; i < 3; ++i) sum[i] += colour[i];
            }
            for (const int value : sum)
                pixels.push_back(static_cast<unsigned char>(value / (samples * samples)));
        }

    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = image.height = side;
    image.format = PNG_FORMAT_RGB;
    png_alloc_size_t length = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string file(length, '\0');
    // `length` goes in as the upper bound and comes back as the true size, to which the string is
    // then cut. On failure the result is empty.
    if (!png_image_write_to_memory(&image, file.data(), &length, 0, pixels.data(), 0, nullptr)) return "";
    file.resize(length);
    return file;
}

}
