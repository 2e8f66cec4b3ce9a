#include "engine/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <pango/pangocairo.h>
#include <vector>

namespace engine {

namespace {

// The first font has the Latin letters, the second the Japanese ones.
constexpr const char* fontChain = "Open Sans,Droid Sans Fallback";
// Fractions of the font size, the same for every script.
constexpr double ascent = 0.93, lineHeight = 1.17;
// All texts are laid out in one size and then scaled: finding the fonts for another size takes milliseconds.
constexpr float layoutSize = 32;
constexpr float glyphMargin = 2;     // points: accents and slanted strokes may stick out of a line
constexpr float maxPixels = 4096;    // for each side of the picture; longer lines are drawn more coarsely
constexpr const char* omission = "…";

struct Release {
    void operator()(void* object) const { g_object_unref(object); }
    void operator()(PangoFontDescription* font) const { pango_font_description_free(font); }
    void operator()(char* text) const { g_free(text); }
    void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    void operator()(cairo_t* cairo) const { cairo_destroy(cairo); }
};
template <class T> using Owned = std::unique_ptr<T, Release>;

// Hinting would fit glyphs to the pixels of one display; without it a text measures the same on all of them.
PangoContext* context() {
    static PangoContext* context = [] {
        PangoContext* made = pango_font_map_create_context(pango_cairo_font_map_get_default());
        cairo_font_options_t* options = cairo_font_options_create();
        cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
        cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
        cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
        pango_cairo_context_set_font_options(made, options);
        pango_cairo_context_set_resolution(made, 72);
        pango_context_set_round_glyph_positions(made, FALSE);
        cairo_font_options_destroy(options);
        return made;
    }();
    return context;
}

// A text broken into lines.
class Lines {
public:
    Lines(const std::string& text, const TextStyle& style)
        : style(style), scale(style.size / layoutSize), layout(pango_layout_new(context())) {
        std::string chain = style.font == "DroidSans" ? fontChain : style.font + "," + fontChain;
        Owned<PangoFontDescription> font(pango_font_description_new());
        pango_font_description_set_family(font.get(), chain.c_str());
        pango_font_description_set_absolute_size(font.get(), layoutSize * PANGO_SCALE);
        pango_layout_set_font_description(layout.get(), font.get());
        if (style.box.width > 0) {
            pango_layout_set_width(layout.get(), int(std::ceil(style.box.width / scale * PANGO_SCALE)));
            pango_layout_set_wrap(layout.get(), PANGO_WRAP_WORD_CHAR);
        }
        pango_layout_set_text(layout.get(), validText(text).c_str(), -1);
    }

    int count() const { return pango_layout_get_line_count(layout.get()); }

    float width(int index) const {
        PangoRectangle logical;
        pango_layout_line_get_extents(line(index), nullptr, &logical);
        return float(logical.width) / PANGO_SCALE * scale;
    }
    float width() const {
        float widest = 0;
        for (int i = 0; i < count(); ++i) widest = std::max(widest, width(i));
        return widest;
    }
    float height() const { return float(count() * lineHeight * style.size); }

    Size contentSize() const {
        return {style.box.width > 0 ? style.box.width : width(),
                style.box.height > 0 ? style.box.height : height()};
    }

    void show(cairo_t* cairo, int index) const {    // at cairo's current point
        cairo_save(cairo);
        cairo_scale(cairo, scale, scale);
        pango_cairo_show_layout_line(cairo, line(index));
        cairo_restore(cairo);
    }

    std::string text() const { return pango_layout_get_text(layout.get()); }    // always valid UTF-8

    // Bytes at which the text may be cut without breaking a letter.
    std::vector<int> boundaries() const {
        int length = 0;
        const PangoLogAttr* letters = pango_layout_get_log_attrs_readonly(layout.get(), &length);
        const char* text = pango_layout_get_text(layout.get());
        std::vector<int> bytes;
        const char* at = text;
        for (int i = 0; i < length; ++i) {
            if (letters[i].is_cursor_position) bytes.push_back(int(at - text));
            if (*at) at = g_utf8_next_char(at);
        }
        return bytes;
    }

private:
    PangoLayoutLine* line(int index) const { return pango_layout_get_line_readonly(layout.get(), index); }

    TextStyle style;
    float scale;
    Owned<PangoLayout> layout;
};

// A label has only one colour. Black letters get all of it, the lighter parts of emoji less.
uint32_t inkOf(uint32_t drawn) {    // premultiplied ARGB
    const uint32_t alpha = drawn >> 24, red = drawn >> 16 & 255, green = drawn >> 8 & 255, blue = drawn & 255;
    const uint32_t brightness = (3 * red + 6 * green + blue) / 10;
    return alpha - brightness * 7 / 10;    // not all of it, so that white pixels stay visible
}

float share(Align align) { return float(align) / 2; }
float share(VerticalAlign align) { return float(align) / 2; }

// The longest beginning of the text that fits together with `mark`.
std::string cutWithMark(const std::string& text, float size, float width, const std::string& font,
                        const char* mark) {
    Lines whole(text, {.font = font, .size = size});
    if (whole.width() <= width) return text;
    std::string letters = whole.text();
    std::vector<int> ends = whole.boundaries();
    auto cutAt = [&](int end) { return letters.substr(0, end) + mark; };
    auto tooLong = std::partition_point(
        ends.begin(), ends.end(), [&](int end) { return measureTextWidth(cutAt(end), size, font) <= width; });
    return tooLong == ends.begin() ? "" : cutAt(tooLong[-1]);
}

}

std::string validText(const std::string& text) {
    return Owned<char>(g_utf8_make_valid(text.data(), gssize(text.size()))).get();
}

Size measureText(const std::string& text, const TextStyle& style) { return Lines(text, style).contentSize(); }

float measureTextWidth(const std::string& text, float size, const std::string& font) {
    return Lines(text, {.font = font, .size = size}).width();
}

std::string cutText(const std::string& text, float size, float width, const std::string& font) {
    return cutWithMark(text, size, width, font, "");
}

std::string omitText(const std::string& text, float size, float width, const std::string& font) {
    return cutWithMark(text, size, width, font, omission);
}

TextPicture drawText(const std::string& text, const TextStyle& style, float pixelsPerPoint) {
    Lines lines(text, style);
    TextPicture result;
    if (lines.width() == 0) return result;

    // Lines may stick out of the box on every side, so the picture is as large as they are.
    const Size box = lines.contentSize();
    float width = lines.width(), height = lines.height();
    float left = (box.width - width) * share(style.align);
    float top = (box.height - height) * share(style.verticalAlign);
    pixelsPerPoint = std::min(
        {pixelsPerPoint, maxPixels / (width + 2 * glyphMargin), maxPixels / (height + 2 * glyphMargin)});
    int pixelsWide = int(std::ceil((width + 2 * glyphMargin) * pixelsPerPoint));
    int pixelsHigh = int(std::ceil((height + 2 * glyphMargin) * pixelsPerPoint));
    result.place = {left - glyphMargin, top - glyphMargin, pixelsWide / pixelsPerPoint,
                    pixelsHigh / pixelsPerPoint};

    Picture picture{pixelsWide, pixelsHigh, std::vector<uint8_t>(size_t(pixelsWide) * pixelsHigh * 4)};
    Owned<cairo_surface_t> surface(cairo_image_surface_create_for_data(
        picture.pixels.data(), CAIRO_FORMAT_ARGB32, pixelsWide, pixelsHigh, pixelsWide * 4));
    if (cairo_surface_status(surface.get()) != CAIRO_STATUS_SUCCESS) return result;
    Owned<cairo_t> cairo(cairo_create(surface.get()));
    cairo_scale(cairo.get(), pixelsPerPoint, pixelsPerPoint);
    for (int i = 0; i < lines.count(); ++i) {
        float x = glyphMargin + (width - lines.width(i)) * share(style.align);
        cairo_move_to(cairo.get(), x, glyphMargin + (i * lineHeight + ascent) * style.size);
        lines.show(cairo.get(), i);
    }
    cairo_surface_flush(surface.get());

    auto* pixel = reinterpret_cast<uint32_t*>(picture.pixels.data());
    std::transform(pixel, pixel + size_t(pixelsWide) * pixelsHigh, pixel,
                   [](uint32_t drawn) { return inkOf(drawn) * 0x01010101; });    // white and alpha alike
    result.picture = std::move(picture);
    return result;
}

}
