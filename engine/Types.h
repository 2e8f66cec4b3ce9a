/*
 * Plain values for geometry, colour and blending, passed by copy and holding no resources. The
 * defaults are neutral: points and rectangles are zero, colours are opaque white and a Transform
 * is the identity. Where == exists it compares the members exactly, so two float results that
 * differ only by rounding are unequal.
 */
#pragma once

#include <cstdint>

namespace engine {

// Design points: origin lower left, y up.
struct Point {
    float x = 0, y = 0;

    friend bool operator==(const Point&, const Point&) = default;
    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator*(Point a, float factor) { return {a.x * factor, a.y * factor}; }
};

struct Size {
    float width = 0, height = 0;

    friend bool operator==(const Size&, const Size&) = default;
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    float maxX() const { return x + width; }
    float maxY() const { return y + height; }
    // All four edges count as inside, so a point on the shared edge of two neighbours is in both.
    // A rectangle of zero size still contains its own corner.
    bool contains(Point p) const { return p.x >= x && p.x <= maxX() && p.y >= y && p.y <= maxY(); }

    friend bool operator==(const Rect&, const Rect&) = default;
};

struct Color3 {
    uint8_t r = 255, g = 255, b = 255;

    friend bool operator==(const Color3&, const Color3&) = default;
};

struct Color4 {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    friend bool operator==(const Color4&, const Color4&) = default;
};

struct Color4F {
    float r = 1, g = 1, b = 1, a = 1;
};

inline constexpr Color3 white{255, 255, 255};
inline constexpr Color3 black{0, 0, 0};

// Two GL blend factors. Textures are premultiplied, so normal blending takes the source as it is.
struct Blend {
    unsigned source = 1, destination = 771;

    friend bool operator==(const Blend&, const Blend&) = default;
};

inline constexpr Blend normalBlend{1, 771};
inline constexpr Blend additiveBlend{1, 1};

// Maps (x, y) to (a x + c y + tx, b x + d y + ty).
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point apply(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    Transform inverted() const;

    // First inner, then outer.
    friend Transform operator*(const Transform& outer, const Transform& inner) {
        // Applying the product equals outer.apply(inner.apply(p)). With outer scaling by 2 and
        // inner moving x by 3, tx is 2 * 3 + 0 = 6; swapped, it is 3.
        return {outer.a * inner.a + outer.c * inner.b,
                outer.b * inner.a + outer.d * inner.b,
                outer.a * inner.c + outer.c * inner.d,
                outer.b * inner.c + outer.d * inner.d,
                outer.a * inner.tx + outer.c * inner.ty + outer.tx,
                outer.b * inner.tx + outer.d * inner.ty + outer.ty};
    }
};

}
