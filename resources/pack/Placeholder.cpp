#include "resources/pack/Placeholder.h"

#include <algorithm>
#include <map>
#include <sstream>

namespace pack {

namespace {

enum Shape {
    framed,    // a box that shows its edges
    flat,      // joins its neighbours or is stretched: one colour, no edge, no name
    halo,      // light that is added to the background
    shade,     // a soft dark oval
    bare,      // lettering: nothing behind the word
};

struct Look {
    Shape shape;
    const char* colour;
};

const std::map<std::string, Look> looks = {
    {"badge", {framed, "#ea4335"}},   {"body-part", {framed, "#e6b98a"}}, {"button", {framed, "#ff8a2b"}},
    {"digits", {bare, "#fff6e0"}},    {"effect", {halo, "#ff9fae"}},      {"face", {framed, "#fff6e0"}},
    {"figure", {framed, "#96d04e"}},  {"gauge", {flat, "#5fbf4a"}},       {"glow", {halo, "#2a5fa8"}},
    {"ground", {flat, "#c9bccd"}},    {"icon", {framed, "#ffc83a"}},      {"item", {framed, "#f2cf7d"}},
    {"lettering", {bare, "#fff6e0"}}, {"line", {flat, "#96592f"}},        {"mask", {flat, "#ffffff"}},
    {"outline", {framed, "#dfe6f0"}}, {"panel", {framed, "#fff6e0"}},     {"scene", {flat, "#a9c6c4"}},
    {"shadow", {shade, "#3b1f3f"}},   {"shot", {framed, "#7fe6dc"}},      {"sign", {bare, "#fff6e0"}},
    {"slice", {flat, "#fff6e0"}},     {"stars", {framed, "#ffe27a"}},     {"tile", {flat, "#f2e6cc"}},
};

constexpr double largestName = 11, smallestName = 4;
const char* const ink = "#3b1f3f";

// Width of a text in units of its size.
double widthOf(const std::string& text) {
    double width = 0;
    for (unsigned char c : text) width += c < 0x80 ? 0.62 : c >= 0xe0 ? 1.0 : c >= 0xc0 ? 0.62 : 0;
    return width;
}

std::string escaped(const std::string& text) {
    std::string safe;
    for (char c : text) safe += c == '&' ? "&amp;" : c == '<' ? "&lt;" : std::string(1, c);
    return safe;
}

void letter(std::ostream& svg, const std::string& text, double x, double y, double size, bool outlined) {
    svg << "<text x=\"" << x << "\" y=\"" << y + size * 0.36 << "\" font-size=\"" << size << "\" fill=\"";
    if (outlined)
        svg << "#fff6e0\" stroke=\"" << ink << "\" stroke-width=\"" << size * 0.2
            << "\" paint-order=\"stroke";
    else svg << ink;
    svg << "\">" << escaped(text) << "</text>";
}

// The name, broken into as many lines as make it largest.
void letterName(std::ostream& svg, const std::string& name, double x, double y, double width, double height) {
    double best = 0;
    size_t length = name.size();
    for (size_t lines = 1; lines <= 4; ++lines) {
        size_t perLine = (name.size() + lines - 1) / lines;
        double size = std::min({largestName, width / (0.62 * double(perLine)), height / double(lines)});
        if (size > best) {
            best = size;
            length = perLine;
        }
    }
    if (best < smallestName) return;
    double lines = double((name.size() + length - 1) / length);
    y -= (lines - 1) * best / 2;
    for (size_t at = 0; at < name.size(); at += length, y += best)
        letter(svg, name.substr(at, length), x, y, best * 0.95, false);
}

}

std::string placeholder(const Row& row, Language language) {
    auto found = looks.find(row.kind);
    Look look = found == looks.end() ? Look{framed, "#cfc4ba"} : found->second;
    double width = double(row.width) / row.columns, height = row.height;
    std::ostringstream svg;
    svg << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" << row.width << "\" height=\"" << row.height
        << "\" viewBox=\"0 0 " << row.width << ' ' << row.height
        << "\" preserveAspectRatio=\"none\" font-family=\"'M PLUS 1 Black'\" text-anchor=\"middle\">"
        << "<radialGradient id=\"soft\"><stop offset=\"0\" stop-color=\"" << look.colour
        << "\" stop-opacity=\".8\"/><stop offset=\"1\" stop-color=\"" << look.colour
        << "\" stop-opacity=\"0\"/></radialGradient>";
    for (int column = 0; column < row.columns; ++column) {
        double x = column * width, middleX = x + width / 2, middleY = height / 2;
        if (look.shape == flat)
            svg << "<rect x=\"" << x << "\" width=\"" << width << "\" height=\"" << height << "\" fill=\""
                << look.colour << "\"/>";
        else if (look.shape == framed)
            svg << "<rect x=\"" << x + 1 << "\" y=\"1\" width=\"" << std::max(width - 2, 1.0)
                << "\" height=\"" << std::max(height - 2, 1.0) << "\" rx=\""
                << std::min({width / 4, height / 4, 8.0}) << "\" fill=\"" << look.colour << "\" stroke=\""
                << ink << "\" stroke-width=\"1.5\"/>";
        else if (look.shape == halo || look.shape == shade)
            svg << "<ellipse cx=\"" << middleX << "\" cy=\"" << middleY << "\" rx=\"" << width / 2 - 1
                << "\" ry=\"" << height / 2 - 1 << "\" fill=\"url(#soft)\"/>";

        if (row.kind == "button" && column > 0)    // pressed, disabled
            svg << "<rect x=\"" << x + 1 << "\" y=\"1\" width=\"" << width - 2 << "\" height=\"" << height - 2
                << "\" rx=\"8\" fill=\"" << (column == 1 ? ink : "#cfc4ba") << "\" fill-opacity=\""
                << (column == 1 ? 0.2 : 0.8) << "\"/>";

        std::string word =
            row.kind == "digits" && row.columns >= 10 ? std::to_string(column % 10) : row.words[language];
        double nameHeight = height;
        if (!word.empty()) {
            double size = std::min(height * 0.5, width * 0.85 / widthOf(word));
            letter(svg, word, middleX, middleY, size, true);
            nameHeight = (height - size * 1.1) / 2;
            middleY = height - nameHeight / 2;
        }
        // On lights, and on anything stretched or tiled, a name would only get in the way.
        if (look.shape == framed || (look.shape == bare && word.empty()))
            letterName(svg, row.name, middleX, middleY, width - 4, nameHeight - 2);
    }
    svg << "</svg>";
    return svg.str();
}

}
