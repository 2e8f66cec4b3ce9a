#pragma once

#include "engine/Types.h"

namespace engine {

class Shader;
class Texture;

struct Vertex {
    float x, y;
    Color4 color;    // premultiplied
    float u, v;
};

inline Color4 premultiplied(const Color3& color, uint8_t opacity) {
    auto scaled = [opacity](unsigned channel) { return uint8_t((channel * opacity + 127) / 255); };
    return {scaled(color.r), scaled(color.g), scaled(color.b), opacity};
}

// Which frames go to GL: all of them, only those that look different from the last one shown, or none.
enum class Drawing { always, changes, never };

// Collects quads and sends them to GL in as few calls as texture, blending, shader and clip allow.
class Renderer {
public:
    static Renderer& shared();

    void begin(const Size& design, int surfaceWidth, int surfaceHeight);
    void end();

    // From the node that is being drawn to the design screen.
    const Transform& transform() const { return current; }
    Transform enter(const Transform& local) {    // returns the outer one, for leave()
        Transform outer = current;
        current = outer * local;
        return outer;
    }
    void leave(const Transform& outer) { current = outer; }
    float pixelsPerPoint() const { return scale; }    // of the design screen

    // Four corners: lower left, lower right, upper left, upper right, on the design screen. The texture may
    // be null (plain colour), the shader too (the default one).
    Vertex* addQuad(Texture* texture, Blend blend, Shader* shader);
    // Plain colours, in the current node's space.
    void addPlainQuad(const Point (&corners)[4], const Color4 (&colors)[4], Shader* shader = nullptr);
    void addLine(Point from, Point to, float width, const Color4F& color);

    int countQuads() const { return quads; }    // also counts without a GL context
    // Fades everything added since countQuads() returned `quads`, except what GL already has.
    void fadeSince(int quads, uint8_t opacity);

    // A rectangle in screen pixels from the lower left corner; clips nest.
    void pushClip(const Rect& pixels);
    void popClip();

    // For windows, which keep showing the last frame, and for frames that nobody will see. From the first
    // call on, frames are compared.
    void setDrawing(Drawing what);
    bool hasDrawn() const { return drawn; }    // the last frame went to GL

    // Where the surface begins in its window, in pixels; the rest of the window stays black.
    void setSurfaceOrigin(int left, int bottom);

    void contextLost();
    static unsigned generation();    // grows with each GL context

    int countDrawCalls() const { return drawCalls; }    // for benchmarks and tests; also without a GL context

private:
    Renderer();
    void flush();
    void invalidateState();    // others may have changed what was last set in GL

    struct Batch;
    struct State;
    State* state;
    Transform current;
    float scale = 1;
    int quads = 0, drawCalls = 0;
    bool drawn = false;
};

// Debug drawing, from any node's draw(). A circle has 12 segments and a radius line.
void drawLine(Point from, Point to, float width, const Color4F& color);
void drawCircle(Point center, float radius, float width, const Color4F& color);

}
