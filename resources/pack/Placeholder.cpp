/*
 * Writes an SVG document with one equal box for each column. The name sits in a nested drawing
 * that scales with its box.
 */
#include "resources/pack/Placeholder.h"

#include <sstream>

namespace pack {

std::string placeholder(const Row& row) {
    const double width = double(row.width) / row.columns;
    std::ostringstream svg;
    // Without a fixed aspect ratio the boxes fill the picture even when its size was rounded up.
    svg << "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 " << row.width << ' ' << row.height
        << "\" preserveAspectRatio=\"none\" font-family=\"'M PLUS 1'\" font-size=\"10\" "
           "text-anchor=\"middle\">";
    // Seven units a letter: a name of 10 letters gets a width of 70, so longer names are drawn
    // smaller.
    for (int i = 0; i < row.columns; ++i)
        svg << "<svg x=\"" << i * width << "\" width=\"" << width << "\" height=\"" << row.height << "\">"
            << "<rect width=\"100%\" height=\"100%\" fill=\"#fff6e0\" stroke=\"#3b1f3f\" stroke-width=\"2\"/>"
            << "<svg viewBox=\"0 0 " << row.name.size() * 7 << " 14\"><text x=\"50%\" y=\"10\">" << row.name
            << "</text></svg></svg>";
    svg << "</svg>";
    return svg.str();
}

}
