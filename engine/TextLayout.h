#pragma once

#include "engine/Texture.h"

#include <string>

namespace engine {

enum class Align { left = 0, center = 1, right = 2 };
enum class VerticalAlign { top = 0, center = 1, bottom = 2 };

struct TextStyle {
    std::string font = "DroidSans";
    float size = 24;    // points
    Size box{};         // (0, 0): as large as the text
    Align align = Align::center;
    VerticalAlign verticalAlign = VerticalAlign::top;
};

// Texts are measured exactly as labels draw them.
Size measureText(const std::string& text, const TextStyle& style);
float measureTextWidth(const std::string& text, float size, const std::string& font = "DroidSans");
std::string validText(const std::string& text);    // with invalid characters replaced
// The longest beginning of the text that fits.
std::string cutText(const std::string& text, float size, float width, const std::string& font = "DroidSans");
// The same, with "…" at the end if something was cut.
std::string omitText(const std::string& text, float size, float width, const std::string& font = "DroidSans");

// A text in white. Lines may stick out of the label's box uncut, so the picture has a place of its own.
struct TextPicture {
    Picture picture;    // empty if there is nothing to see
    Rect place;         // of the picture, in points from the upper left corner of the box
};
TextPicture drawText(const std::string& text, const TextStyle& style, float pixelsPerPoint);

}
