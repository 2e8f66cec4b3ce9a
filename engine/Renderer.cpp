/*
 * Collects a frame's quads in one vertex array and draws them in as few GL calls as their order
 * allows. A frame runs from begin() through the add functions to end(); neighbouring quads with
 * the same texture, shader, blend and clip form a batch, and flush() sends the batches to GL. That
 * also happens in mid-frame when the array is full. After setDrawing(), end() can compare the
 * frame with a remembered one and leave GL alone if nothing changed.
 */
#include "engine/Renderer.h"

#include "engine/Shader.h"
#include "engine/Texture.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstring>
#include <utility>

namespace engine {

namespace {

// 16384 quads have 65536 vertices, numbered 0 to 65535.
constexpr int maxQuads = 65536 / 4;    // as many as 16-bit indices can reach
constexpr double pi = 3.14159265358979323846;
constexpr int circleSegments = 12;

// Goes up with each lost context, so that what was made or shown in an older one can be recognised
// as gone.
unsigned contextGeneration = 1;

struct Clip {
    int left, bottom, right, top;    // pixels

    friend bool operator==(const Clip&, const Clip&) = default;
};

// Clamps before rounding, since a value outside 0..1 would not fit a byte; 0.5 becomes 128.
Color4 premultiplied(const Color4F& color) {
    auto byte = [](float value) { return uint8_t(std::lround(std::clamp(value, 0.f, 1.f) * 255)); };
    return engine::premultiplied({byte(color.r), byte(color.g), byte(color.b)}, byte(color.a));
}

}

// Quads that fit into one draw call.
struct Renderer::Batch {
    // These Ptrs keep texture and shader alive until the batch is drawn. In shownBatches they also
    // stop a new object from getting an old one's address and passing for it.
    Ptr<Texture> texture;
    Ptr<Shader> shader;
    Blend blend;
    Clip clip;
    int firstQuad, quads;

    friend bool operator==(const Batch&, const Batch&) = default;
    bool takes(Texture* texture, Shader* shader, Blend blend, const Clip& clip) const {
        return texture == this->texture && shader == this->shader && blend == this->blend &&
               clip == this->clip;
    }
};

struct Renderer::State {
    std::vector<Vertex> vertices = std::vector<Vertex>(maxQuads * 4);
    std::vector<Batch> batches;
    int waiting = 0;                // quads that GL does not have yet
    std::vector<Clip> clips{{}};    // the whole surface first
    float matrix[16] = {};

    // The last frame that GL got, if frames are compared.
    Drawing drawing = Drawing::always;
    bool compares = false;
    std::vector<Vertex> shownVertices;
    std::vector<Batch> shownBatches;
    // Generations start at 1, so 0 makes the first frame count as changed.
    unsigned shownOn = 0;    // the GL context

    bool isShown() const;
    void remember();
    void clear();

    int left = 0, bottom = 0, width = 0, height = 0;    // the surface's place in its window
    bool hasContext = false;
    unsigned vertexBuffer = 0, indexBuffer = 0;
    Ptr<Shader> defaultShader = Shader::cached(defaultShaderKey);
    Ptr<Texture> white;    // for plain colours, so that they need no shader of their own

    // What was last set in GL.
    Shader* shader = nullptr;
    Texture* texture = nullptr;
    Blend blend;

    void makeBuffers();
    void draw(const Batch& batch);
};

Renderer& Renderer::shared() {
    static Renderer& renderer = *new Renderer;
    return renderer;
}

Renderer::Renderer() : state(new State) {}

void Renderer::begin(const Size& design, int surfaceWidth, int surfaceHeight) {
    quads = drawCalls = 0;
    current = {};
    state->clips.assign(1, {0, 0, surfaceWidth, surfaceHeight});

    // Both axes use the same scale: the design screen covers the surface, and is cropped evenly.
    scale = std::max(surfaceWidth / design.width, surfaceHeight / design.height);
    // Pixels to GL's -1..1 range. A 960 x 640 design on a 1920 x 1080 surface has scale 2 and is
    // 1280 pixels high, so 100 are cut off at the top and at the bottom.
    float x = 2 * scale / surfaceWidth, y = 2 * scale / surfaceHeight;
    // A tiny shift: if two pictures met in the very middle of a pixel, neither would draw it.
    const float aside = scale == std::round(scale) ? 0 : 1 / 256.f;
    const float left = aside * 2 / surfaceWidth - x * design.width / 2,
                bottom = aside * 2 / surfaceHeight - y * design.height / 2;
    // Column by column, as GL expects, so the shift stands in the last four.
    const float matrix[16] = {x, 0, 0, 0, 0, y, 0, 0, 0, 0, 1, 0, left, bottom, 0, 1};
    std::copy_n(matrix, 16, state->matrix);

    // glGetString() returns null without a current context. Quads are then still collected and
    // counted, but flush() drops them.
    state->hasContext = state->drawing != Drawing::never && glGetString(GL_VERSION);
    state->width = surfaceWidth;
    state->height = surfaceHeight;
    drawn = false;
}

void Renderer::end() {
    // Once part of the frame has been flushed, its quads are no longer here to compare.
    if (state->compares && state->hasContext && !drawn) {
        // Without hasContext, the flush() below discards the quads and the surface keeps its
        // image; begin() sets it anew. Other modes remember the frame too, so a later switch to
        // Drawing::changes has one to compare with.
        if (state->drawing == Drawing::changes && state->isShown()) state->hasContext = false;
        else state->remember();
    }
    flush();
}

void Renderer::setSurfaceOrigin(int left, int bottom) {
    state->left = left;
    state->bottom = bottom;
}

void Renderer::setDrawing(Drawing what) {
    state->drawing = what;
    state->compares = true;
}

// Compares only the filled part of the vertex array, byte by byte, after the cheaper checks.
bool Renderer::State::isShown() const {
    const size_t count = size_t(waiting) * 4;
    return shownOn == contextGeneration && batches == shownBatches && count == shownVertices.size() &&
           !std::memcmp(vertices.data(), shownVertices.data(), count * sizeof(Vertex));
}

void Renderer::State::remember() {
    shownOn = contextGeneration;
    shownBatches = batches;
    shownVertices.assign(vertices.begin(), vertices.begin() + waiting * 4);
}

void Renderer::State::clear() {
    glViewport(left, bottom, width, height);
    // glClear() obeys the scissor, so the last batch's clip would otherwise limit it.
    // makeBuffers() turns it on again.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

// The caller fills in the four vertices returned, before it adds another quad: that may flush, and
// the array is then reused from the start.
Vertex* Renderer::addQuad(Texture* texture, Blend blend, Shader* shader) {
    if (state->waiting == maxQuads) flush();
    if (!shader) shader = state->defaultShader;    // null and the default share a batch
    auto& batches = state->batches;
    const Clip& clip = state->clips.back();
    // Only the last batch may grow. Joining an earlier one would change what covers what, so
    // textures A, B, A make three batches.
    if (batches.empty() || !batches.back().takes(texture, shader, blend, clip)) {
        batches.push_back({texture, shader, blend, clip, state->waiting, 0});
    }
    ++batches.back().quads;
    ++quads;
    return &state->vertices[4 * state->waiting++];
}

// Corners go in a zigzag, not around: 1 and 2 are the ends of the diagonal that both triangles
// share. Colours must already be premultiplied.
void Renderer::addPlainQuad(const Point (&corners)[4], const Color4 (&colors)[4], Shader* shader) {
    Vertex* vertex = addQuad(nullptr, normalBlend, shader);
    for (int i = 0; i < 4; ++i) {
        Point place = current.apply(corners[i]);
        vertex[i] = {place.x, place.y, colors[i], 0, 0};
    }
}

void Renderer::addLine(Point from, Point to, float width, const Color4F& color) {
    Point along = to - from;
    float length = std::hypot(along.x, along.y);
    if (length == 0) return;
    // Half the width, at right angles to the line. From (0, 0) to (10, 0) with width 4 it is (0,
    // 2), so the corners lie at y -2 and 2. A length of 0 would divide by zero here.
    Point side = Point{-along.y, along.x} * (width / 2 / length);
    Color4 paint = premultiplied(color);
    addPlainQuad({from - side, to - side, from + side, to + side}, {paint, paint, paint, paint});
}

// Takes an earlier value of the quad counter: given 10 when it stands at 14, it fades the last 4
// quads. Those already flushed are out of reach, hence the limit. Alpha and colours shrink
// together, which keeps them premultiplied.
void Renderer::fadeSince(int quads, uint8_t opacity) {
    const int faded = std::min(this->quads - quads, state->waiting);
    Vertex* const end = state->vertices.data() + 4 * state->waiting;
    for (Vertex* vertex = end - 4 * faded; vertex != end; ++vertex) {
        Color4& color = vertex->color;
        for (uint8_t* value : {&color.r, &color.g, &color.b, &color.a})
            *value = (*value * opacity + 127) / 255;
    }
}

// Rounds edges rather than sizes, so that neighbouring areas meet without a gap. Each side is then
// limited by the outer clip, and right and top also by left and bottom, so no size is negative:
// 120..150 inside 0..100 becomes 100..100, which shows nothing.
void Renderer::pushClip(const Rect& pixels) {
    const Clip outer = state->clips.back();
    Clip inner{int(std::lround(pixels.x)), int(std::lround(pixels.y)), int(std::lround(pixels.maxX())),
               int(std::lround(pixels.maxY()))};
    inner.left = std::clamp(inner.left, outer.left, outer.right);
    inner.right = std::clamp(inner.right, inner.left, outer.right);
    inner.bottom = std::clamp(inner.bottom, outer.bottom, outer.top);
    inner.top = std::clamp(inner.top, inner.bottom, outer.top);
    state->clips.push_back(inner);
}

void Renderer::popClip() {
    // The whole surface stays at the bottom, because addQuad() needs a last clip.
    if (state->clips.size() > 1) state->clips.pop_back();
}

void Renderer::invalidateState() {
    state->shader = nullptr;
    state->texture = nullptr;
    // Not a blend factor of GL, so the next batch is sure to set its own.
    state->blend = {~0u, ~0u};
}

void Renderer::contextLost() {
    ++contextGeneration;
    // Only forgotten, not deleted: the names went with the old context. makeBuffers() then creates
    // new ones.
    state->vertexBuffer = state->indexBuffer = 0;
}

unsigned Renderer::generation() { return contextGeneration; }

void Renderer::flush() {
    drawCalls += int(state->batches.size());
    // Clears once per frame, before the first quads, and even if there are none.
    if (state->hasContext && !std::exchange(drawn, true)) state->clear();
    if (state->hasContext && state->waiting) {
        // Other code may have changed GL since the last flush, so nothing remembered can be relied
        // on.
        invalidateState();
        state->makeBuffers();
        glBufferData(GL_ARRAY_BUFFER, state->waiting * 4 * sizeof(Vertex), state->vertices.data(),
                     GL_STREAM_DRAW);
        for (const Batch& batch : state->batches) state->draw(batch);
    }
    state->batches.clear();
    state->waiting = 0;
}

void Renderer::State::makeBuffers() {
    if (!white) white = Texture::createFromPicture({1, 1, {255, 255, 255, 255}});
    if (!vertexBuffer) {
        glGenBuffers(1, &vertexBuffer);
        glGenBuffers(1, &indexBuffer);
        std::vector<uint16_t> indices;
        for (int first = 0; first < maxQuads * 4; first += 4) {
            // Two triangles per quad; the second quad gets 4, 5, 6, 6, 5, 7. This never changes,
            // so the buffer is filled once per context.
            for (int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(uint16_t(first + corner));
        }
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(uint16_t), indices.data(),
                     GL_STATIC_DRAW);
    }
    // Must be bound before the attribute pointers are set, as they refer to the buffer bound at
    // that moment.
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    for (int attribute : {0, 1, 2}) glEnableVertexAttribArray(attribute);
    auto offset = [](size_t bytes) { return reinterpret_cast<const void*>(bytes); };
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, x)));
    // Normalised, so byte 255 reaches the shader as 1.0.
    glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), offset(offsetof(Vertex, color)));
    glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, u)));
    glActiveTexture(GL_TEXTURE0);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glEnable(GL_SCISSOR_TEST);
}

void Renderer::State::draw(const Batch& batch) {
    Texture* wantedTexture = batch.texture ? batch.texture.get() : white.get();
    if (shader != batch.shader) (shader = batch.shader)->use(matrix);
    if (texture != wantedTexture) (texture = wantedTexture)->bind();
    if (blend != batch.blend) {
        blend = batch.blend;
        // Colours are premultiplied, so instead of "source alpha" the factor is one.
        glBlendFunc(blend.source == GL_SRC_ALPHA ? GL_ONE : blend.source, blend.destination);
    }
    const Clip& clip = batch.clip;
    // Clips count from the surface's corner, but GL counts from the window's, so the origin is
    // added.
    glScissor(left + clip.left, bottom + clip.bottom, clip.right - clip.left, clip.top - clip.bottom);
    // The start is given in bytes: quad 3 begins at 3 * 6 * 2 = 36.
    glDrawElements(GL_TRIANGLES, batch.quads * 6, GL_UNSIGNED_SHORT,
                   reinterpret_cast<const void*>(batch.firstQuad * 6 * sizeof(uint16_t)));
}

void drawLine(Point from, Point to, float width, const Color4F& color) {
    Renderer::shared().addLine(from, to, width, color);
}

// Draws a radius and then 12 chords of 30 degrees each. The last one ends at the full turn, which
// closes the ring.
void drawCircle(Point center, float radius, float width, const Color4F& color) {
    Point previous = center + Point{radius, 0};
    drawLine(center, previous, width, color);
    for (int i = 1; i <= circleSegments; ++i) {
        double angle = 2 * pi * i / circleSegments;
        Point next = center + Point{float(radius * std::cos(angle)), float(radius * std::sin(angle))};
        drawLine(previous, next, width, color);
        previous = next;
    }
}

}
