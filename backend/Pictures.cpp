#include "backend/Pictures.h"

#include <array>
#include <cstdint>
#include <png.h>
#include <vector>

namespace backend {

namespace {

constexpr int side = 128, samples = 3;

using Colour = std::array<int, 3>;
constexpr Colour grounds[] = {{255, 196, 74},  {126, 203, 232}, {247, 140, 128},
                              {150, 214, 138}, {196, 160, 230}, {255, 160, 196}};
constexpr Colour bands[] = {{214, 52, 46}, {36, 92, 170}, {40, 128, 74}, {92, 52, 128}, {40, 40, 48}};
constexpr Colour skins[] = {{255, 224, 189}, {240, 200, 160}, {214, 164, 120}, {170, 118, 82}};
constexpr Colour ink = {48, 34, 30}, cheek = {246, 150, 130};

struct Face {
    Colour ground, band, skin;
    double eyes;    // half their distance
    bool smiles;
};

// A round head with a headband, two eyes and a mouth; x and y run from -1 to 1.
Colour colourAt(const Face& face, double x, double y) {
    const auto disc = [x, y](double cx, double cy, double rx, double ry) {
        const double a = (x - cx) / rx, b = (y - cy) / ry;
        return a * a + b * b <= 1;
    };
    const bool head = disc(0, 0.08, 0.72, 0.7);
    if (!head)
        return disc(0.74, -0.22, 0.16, 0.1) || disc(0.78, -0.04, 0.1, 0.16) ? face.band
                                                                            : face.ground;    // the knot
    if (disc(0, 0.08, 0.72, 0.7) && !disc(0, 0.08, 0.67, 0.65)) return ink;
    if (y < -0.14 && y > -0.36) return face.band;
    if (y <= -0.36) return ink;    // hair
    if (disc(-face.eyes, 0.1, 0.07, 0.11) || disc(face.eyes, 0.1, 0.07, 0.11)) return ink;
    if (disc(-face.eyes - 0.12, 0.3, 0.1, 0.06) || disc(face.eyes + 0.12, 0.3, 0.1, 0.06)) return cheek;
    const bool mouth = face.smiles ? disc(0, 0.36, 0.2, 0.16) && y > 0.36 : disc(0, 0.42, 0.14, 0.04);
    return mouth ? ink : face.skin;
}

}

std::string drawPhoto(const std::string& name) {
    uint32_t number = 2166136261u;
    for (const unsigned char c : name) number = (number ^ c) * 16777619u;
    const auto pick = [&number](const auto& choices) {
        number = number * 1664525u + 1013904223u;
        return choices[(number >> 16) % std::size(choices)];
    };
    const Face face{pick(grounds), pick(bands), pick(skins), pick(std::array{0.24, 0.28, 0.32}),
                    pick(std::array{true, true, false})};

    std::vector<unsigned char> pixels;
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            Colour sum{};
            for (int s = 0; s < samples * samples; ++s) {
                const double px = x + (s % samples + 0.5) / samples, py = y + (s / samples + 0.5) / samples;
                const Colour colour = colourAt(face, px * 2 / side - 1, py * 2 / side - 1);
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
    if (!png_image_write_to_memory(&image, file.data(), &length, 0, pixels.data(), 0, nullptr)) return "";
    file.resize(length);
    return file;
}

}
