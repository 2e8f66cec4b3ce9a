/*
 * Reads a folder of SVG sheets into pieces of text, and builds single pictures or whole sheets
 * from them again. The constructor reads the files one after another; read() follows includes into
 * the same Sheet, so that included templates, styles and namespaces end up beside the sheet's own.
 * The parsed XML lives only during read(). Afterwards document() and selfContained() work on the
 * stored texts, and definitions() follows the references between them. Fatal mistakes are
 * exceptions, the others become complaints.
 */
#include "resources/pack/Sheets.h"

#include <algorithm>
#include <cctype>
#include <cstring>
#include <fstream>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <stdexcept>
#include <string_view>

namespace pack {

namespace {

// The sheet itself has depth 0, so includes may be nested eight deep. The limit is what ends a
// circle of includes.
constexpr int deepestInclude = 8;
constexpr double sheetWidth = 1600, gap = 4;    // of a sheet written for drawing programs

bool isElement(const pugi::xml_node& node) { return node.type() == pugi::node_element; }

// Nothing is indented, because added whitespace could show inside <text>.
std::string print(const pugi::xml_node& node) {
    std::ostringstream out;
    node.print(out, "", pugi::format_raw | pugi::format_no_declaration);
    return out.str();
}

// "icons.svg:120"
std::string placeOf(const std::filesystem::path& file, std::ptrdiff_t offset) {
    std::ifstream in(file);
    std::string before(size_t(offset), ' ');
    in.read(before.data(), offset);
    return file.filename().string() + ":" + std::to_string(1 + std::ranges::count(before, '\n'));
}

// What a drawing program writes for itself: inkscape:label, sodipodi:namedview, rdf:RDF.
bool isNote(std::string_view name) {
    // Without a colon, npos + 1 wraps to 0, the prefix is empty and the name is kept.
    const std::string_view prefix = name.substr(0, name.find(':') + 1);
    return !prefix.empty() && prefix != "xi:" && prefix != "xlink:" && prefix != "xml:" && prefix != "xmlns:";
}

void dropNotes(pugi::xml_node node) {
    for (pugi::xml_attribute attribute = node.first_attribute(), next; attribute; attribute = next) {
        next = attribute.next_attribute();
        if (isNote(attribute.name())) node.remove_attribute(attribute);
    }
    for (pugi::xml_node child = node.first_child(), next; child; child = next) {
        next = child.next_sibling();
        const std::string name = child.name();
        // This comes before the test below, as isNote() would take "svg:" for a program's own
        // prefix and the shape would be lost.
        if (name.starts_with("svg:")) child.set_name(name.c_str() + 4);    // some programs write <svg:rect>
        if (isNote(child.name())) node.remove_child(child);
        else dropNotes(child);
    }
}

// Keeps only the elements of one language, and removes the attribute from them.
void keepLanguage(pugi::xml_node node, const char* language) {
    for (pugi::xml_node child = node.first_child(), next; child; child = next) {
        next = child.next_sibling();
        pugi::xml_attribute only = child.attribute("systemLanguage");
        // Only two letters count here, so "en-GB" passes as en, though checkReferences() complains
        // about it. Unmarked elements stay in both languages.
        if (only && std::strncmp(only.value(), language, 2) != 0) {
            node.remove_child(child);
            continue;
        }
        child.remove_attribute("systemLanguage");
        keepLanguage(child, language);
    }
}

std::string nameAt(const std::string& text, size_t start) {
    size_t end = start;
    while (end < text.size() && (std::isalnum((unsigned char)text[end]) || std::strchr("_-.", text[end])))
        ++end;
    return text.substr(start, end - start);
}

// Every "#name" in a text. That includes colours, but no element is named like one.
std::vector<std::string> referencesIn(const std::string& text) {
    std::set<std::string> found;
    for (size_t at = 0; (at = text.find('#', at)) != std::string::npos;) {
        std::string name = nameAt(text, ++at);
        if (!name.empty()) found.insert(name);
    }
    return {found.begin(), found.end()};
}

// Gives an element another name, including where it is used.
void rename(std::string& text, const std::string& id, const std::string& name) {
    for (const std::string mark : {" id=\"", "#"})
        for (size_t at = 0; (at = text.find(mark + id, at)) != std::string::npos;) {
            at += mark.size();
            // The whole name must match: for the id "a", "#ab" is left alone. The search goes on
            // from the new name to the next mark, so a new name that contains the old one isn't
            // replaced twice.
            if (nameAt(text, at) == id) text.replace(at, id.size(), name);
        }
}

std::vector<std::string> idsIn(const pugi::xml_node& node) {
    std::vector<std::string> ids;
    for (const pugi::xpath_node& id : node.select_nodes("descendant-or-self::*/@id"))
        ids.push_back(id.attribute().value());
    return ids;
}

std::string number(double value) {
    std::ostringstream out;
    out << value;
    return out.str();
}

// The viewBox equals the size, so one unit is one point. Without a fixed aspect ratio, a picture
// 25 wide that is drawn 13 pixels wide is stretched a little instead of getting an empty strip.
std::string opening(const std::string& namespaces, double width, double height) {
    std::string w = number(width), h = number(height);
    return "<svg" + namespaces + " width=\"" + w + "\" height=\"" + h + "\" viewBox=\"0 0 " + w + " " + h +
           "\" preserveAspectRatio=\"none\">";
}

}

Sheets::Sheets(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        const std::string name = entry.path().filename();
        if (name[0] == '.') continue;
        if (name.ends_with(".svg")) files.push_back(entry.path());
        else complaints.push_back(name + " is ignored: only .svg files are read");
    }
    // A folder lists its files in no particular order. Sorting decides which sheet owns a picture
    // that is drawn twice: the first by name.
    std::sort(files.begin(), files.end());
    for (const auto& file : files) read(sheets[file.filename()], file, 0);
    for (const auto& [name, sheet] : sheets)
        if (!sheet.isUsed)
            complaints.push_back(name + " has no pictures: each is an <svg id=\"NAME\"> inside the root");
}

void Sheets::read(Sheet& sheet, const std::filesystem::path& file, int depth) {
    if (depth > deepestInclude) throw std::runtime_error(file.string() + ": sheets include each other");
    pugi::xml_document document;
    pugi::xml_parse_result result =
        document.load_file(file.c_str(), pugi::parse_default | pugi::parse_ws_pcdata);
    if (!result) throw std::runtime_error(result.description() + (" (" + placeOf(file, result.offset) + ")"));
    dropNotes(document);
    pugi::xml_node root = document.document_element();
    // An element must not declare a namespace twice, so what another file of this sheet already
    // brought is skipped.
    for (const pugi::xml_attribute& attribute : root.attributes()) {
        std::string text = std::string(" ") + attribute.name() + "=\"" + attribute.value() + "\"";
        if (std::strncmp(attribute.name(), "xmlns", 5) == 0 &&
            sheet.namespaces.find(text) == std::string::npos)
            sheet.namespaces += text;
    }

    // Held back until the templates of this file and its includes are known, so that addPicture()
    // sees which ids are taken.
    std::vector<pugi::xml_node> pictures;
    auto walk = [&](auto& self, pugi::xml_node parent) -> void {
        for (pugi::xml_node node : parent.children()) {
            std::string name = node.name();
            if (!isElement(node)) continue;
            if (name == "style") sheet.style += node.text().get();
            else if (name == "defs") self(self, node);
            else if (name == "xi:include") {
                std::string other = node.attribute("href").value();
                // Marks the other file's own entry, which may not have been read yet. Otherwise a
                // sheet with nothing but templates would be reported for having no pictures.
                sheets[other].isUsed = true;
                read(sheet, file.parent_path() / other, depth + 1);
            } else if (name == "svg" && parent == root) pictures.push_back(node);
            else {
                auto piece = std::make_shared<Piece>(node);
                // A piece is found by each id inside it, and a later piece takes over an id. So a
                // sheet can replace an included template by defining it after the include. An
                // element without ids is dropped, as nothing can refer to it.
                for (const std::string& id : idsIn(node)) sheet.pieces[id] = piece;
            }
        }
    };
    walk(walk, root);
    sheet.styleReferences = referencesIn(sheet.style);
    for (pugi::xml_node node : pictures) addPicture(sheet, node);
    // Included pictures can be used like templates, but they belong to their own sheet. Counting
    // them here would report them as drawn twice.
    if (depth > 0) return;

    for (pugi::xml_node node : pictures) {
        std::string name = node.attribute("id").value();
        Picture picture{file.filename(), node.attribute("width").as_double(),
                        node.attribute("height").as_double()};
        auto [first, isNew] = drawn.emplace(name, picture);
        if (isNew) sheet.order.push_back(name);
        else complaints.push_back(name + " is drawn in " + first->second.sheet + " and in " + picture.sheet);
        sheet.isUsed = true;
    }
    checkReferences(sheet, file, root);
}

Sheets::Piece::Piece(const pugi::xml_node& node)
    : name(node.select_node("descendant-or-self::*/@id").attribute().value()) {
    text[asWritten] = text[japanese] = text[english] = print(node);
    if (text[asWritten].find("systemLanguage") != std::string::npos)
        for (Language language : {japanese, english}) {
            // keepLanguage() changes the tree, and checkReferences() still needs the node as
            // written. Inside a document of its own, the piece's outermost element is examined
            // too; if that is in the other language, the text is empty.
            pugi::xml_document copy;
            copy.append_copy(node);
            keepLanguage(copy, language == japanese ? "ja" : "en");
            text[language] = print(copy.first_child());
        }
    // Taken from the full text, so both languages follow the same references and their documents
    // differ only by marked elements.
    references = referencesIn(text[asWritten]);
}

// Drawing programs call every first gradient linearGradient1. So a name that the sheet already has is changed
// throughout the picture.
void Sheets::addPicture(Sheet& sheet, pugi::xml_node node) {
    // A place on the sheet means nothing to a picture on its own, and selfContained() writes a new
    // x and y, which must not appear twice.
    node.remove_attribute("x");
    node.remove_attribute("y");
    for (const char* side : {"width", "height"})    // in points, whatever unit the program uses
        node.attribute(side) = node.attribute(side).as_int();
    std::string name = node.attribute("id").value();
    auto piece = sheet.pictures[name] = std::make_shared<Piece>(node);
    // emplace() returns whichever piece has the id. If "coin" contains a linearGradient1 that is
    // taken, it becomes coin-linearGradient1 in all three texts. The picture's own id is left
    // alone, because pictures are also kept in a map of their own.
    for (const std::string& id : idsIn(node))
        if (sheet.pieces.emplace(id, piece).first->second != piece && id != name)
            for (std::string& text : piece->text) rename(text, id, name + "-" + id);
    // Done again after renaming, or the picture would still pull in the other owner of the id.
    piece->references = referencesIn(piece->text[asWritten]);
}

// A reference to nothing would leave a gap in its picture without any warning.
void Sheets::checkReferences(const Sheet& sheet, const std::filesystem::path& file,
                             const pugi::xml_node& node) {
    std::ptrdiff_t offset = node.offset_debug();
    auto complain = [&](const std::string& what) {
        complaints.push_back(what + " (" + placeOf(file, offset) + ")");
    };
    auto expect = [&](const std::string& name) {
        if (!sheet.pieces.contains(name)) complain("there is nothing called " + name);
    };
    // For text, such as a style, this is the text itself. For an element it starts empty and
    // collects the attributes, with a space between them so that names don't run together.
    std::string text = node.value();
    for (const pugi::xml_attribute& attribute : node.attributes()) {
        std::string name = attribute.name(), value = attribute.value();
        if (name == "systemLanguage" && value != "en" && value != "ja")
            complain("systemLanguage must be en or ja, not " + value);
        if (!name.ends_with("href")) text += value + ' ';
        else if (value.starts_with('#')) expect(value.substr(1));
        else if (!value.starts_with("data:") && node.name() != std::string("xi:include"))
            complain(value + " must be embedded, not linked");
    }
    for (size_t at = 0; (at = text.find("url(#", at)) != std::string::npos;) {
        if (!isElement(node)) offset = node.offset_debug() + std::ptrdiff_t(at);    // the line in the styles
        expect(nameAt(text, at += 5));
    }
    for (const pugi::xml_node& child : node.children()) checkReferences(sheet, file, child);
}

// Everything that the named pictures use, directly or indirectly, without the pictures themselves. For a
// whole sheet also all other templates, because the sheets that include it may use them.
std::string Sheets::definitions(const Sheet& sheet, const std::vector<std::string>& roots, int form) {
    // Holds pieces and not names, so one that is reached by two of its ids is written once, and a
    // circle of references ends. `open` has the names still to look up, beginning with those in
    // the styles, which are written whole for every picture.
    std::set<const Piece*> known;
    std::vector<std::string> open = sheet.styleReferences;
    if (form == asWritten)
        for (const auto& [id, piece] : sheet.pieces)
            if (piece->name == id) open.push_back(id);    // a replaced template only keeps ids inside it
    for (const std::string& name : roots) {
        const Piece& piece = *sheet.pictures.at(name);
        // Known from the start and so never written to <defs>: the callers place these pictures
        // themselves.
        known.insert(&piece);
        open.insert(open.end(), piece.references.begin(), piece.references.end());
    }
    std::string text;
    while (!open.empty()) {
        auto found = sheet.pieces.find(open.back());
        open.pop_back();
        // Names without a piece are skipped, such as colours and the ids that addPicture() made
        // up, which are inside their own picture.
        if (found == sheet.pieces.end() || !known.insert(found->second.get()).second) continue;
        const Piece& piece = *found->second;
        text += piece.text[form] + "\n";
        open.insert(open.end(), piece.references.begin(), piece.references.end());
    }
    return "<style><![CDATA[" + sheet.style + "]]></style>\n<defs>\n" + text + "</defs>\n";
}

// Only the asWritten form goes through the unordered map, so the order of the pieces here is the
// same in every run. The packer relies on that to see whether a picture has changed. An unknown
// name throws.
std::string Sheets::document(const std::string& name, Language language) const {
    const Picture& picture = drawn.at(name);
    const Sheet& sheet = sheets.at(picture.sheet);
    return opening(sheet.namespaces, picture.width, picture.height) + definitions(sheet, {name}, language) +
           sheet.pictures.at(name)->text[language] + "</svg>";
}

std::string Sheets::selfContained(const std::string& name) const {
    auto found = sheets.find(name);
    if (found == sheets.end()) throw std::runtime_error("no such sheet: " + name);
    const Sheet& sheet = found->second;
    std::string rows;
    double x = gap, y = gap, rowHeight = 0;
    for (const std::string& id : sheet.order) {
        const Picture& picture = drawn.at(id);
        // Pictures 500 wide are placed at 4, 508 and 1012; a fourth would need 1516 + 500 + 4,
        // more than 1600, and begins a new row. The test of x keeps a picture that is wider than
        // the sheet from leaving an empty row above it.
        if (x + picture.width + gap > sheetWidth && x > gap) {
            x = gap;
            y += rowHeight + gap;
            rowHeight = 0;
        }
        // The text begins with "<svg", and these four characters are cut off to put x and y in
        // front of the other attributes.
        rows += "<svg x=\"" + number(x) + "\" y=\"" + number(y) + "\"" +
                sheet.pictures.at(id)->text[asWritten].substr(4) + "\n";
        x += picture.width + gap;
        rowHeight = std::max(rowHeight, picture.height);
    }
    return opening(sheet.namespaces, sheetWidth, y + rowHeight + gap) + "\n" +
           definitions(sheet, sheet.order, asWritten) + rows + "</svg>\n";
}

}
