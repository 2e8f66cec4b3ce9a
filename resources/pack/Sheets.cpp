#include "resources/pack/Sheets.h"

#include <algorithm>
#include <cctype>
#include <cstring>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

namespace pack {

namespace {

constexpr int deepestInclude = 8;
constexpr double sheetWidth = 1600, gap = 4;    // of a sheet written for drawing programs

bool isElement(const pugi::xml_node& node) { return node.type() == pugi::node_element; }

std::string print(const pugi::xml_node& node) {
    std::ostringstream out;
    node.print(out, "", pugi::format_raw | pugi::format_no_declaration);
    return out.str();
}

// Leaves the elements of one language, and takes the attribute off them.
void keepLanguage(pugi::xml_node node, const char* language) {
    for (pugi::xml_node child = node.first_child(), next; child; child = next) {
        next = child.next_sibling();
        pugi::xml_attribute only = child.attribute("systemLanguage");
        if (only && std::strncmp(only.value(), language, 2) != 0) {
            node.remove_child(child);
            continue;
        }
        child.remove_attribute("systemLanguage");
        keepLanguage(child, language);
    }
}

// Every "#name" in a text. Colours come along; no element has their name.
std::vector<std::string> referencesIn(const std::string& text) {
    std::set<std::string> found;
    for (size_t at = 0; (at = text.find('#', at)) != std::string::npos;) {
        size_t end = ++at;
        while (end < text.size() && (std::isalnum((unsigned char)text[end]) || std::strchr("_-.", text[end])))
            ++end;
        if (end > at) found.insert(text.substr(at, end - at));
    }
    return {found.begin(), found.end()};
}

void collectIds(const pugi::xml_node& node, std::vector<std::string>& ids) {
    if (pugi::xml_attribute id = node.attribute("id")) ids.push_back(id.value());
    for (const pugi::xml_node& child : node.children()) collectIds(child, ids);
}

std::string number(double value) {
    std::ostringstream out;
    out << value;
    return out.str();
}

std::string opening(const std::string& namespaces, double width, double height) {
    std::string w = number(width), h = number(height);
    return "<svg" + namespaces + " width=\"" + w + "\" height=\"" + h + "\" viewBox=\"0 0 " + w + " " + h +
           "\" preserveAspectRatio=\"none\">";
}

}

Sheets::Sheets(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".svg" && entry.path().filename().string()[0] != '.')
            files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    for (const auto& file : files) read(sheets[file.filename()], file, 0);
}

void Sheets::read(Sheet& sheet, const std::filesystem::path& file, int depth) {
    if (depth > deepestInclude) throw std::runtime_error(file.string() + ": sheets include each other");
    pugi::xml_document document;
    pugi::xml_parse_result result =
        document.load_file(file.c_str(), pugi::parse_default | pugi::parse_ws_pcdata);
    if (!result)
        throw std::runtime_error(file.string() + ": " + result.description() + " at byte " +
                                 std::to_string(result.offset));
    pugi::xml_node root = document.document_element();
    for (const pugi::xml_attribute& attribute : root.attributes()) {
        std::string text = std::string(" ") + attribute.name() + "=\"" + attribute.value() + "\"";
        if (std::strncmp(attribute.name(), "xmlns", 5) == 0 &&
            sheet.namespaces.find(text) == std::string::npos)
            sheet.namespaces += text;
    }

    auto addPicture = [&](pugi::xml_node node) {
        std::string name = node.attribute("id").value();
        Picture picture{file.filename(), node.attribute("width").as_double(),
                        node.attribute("height").as_double()};
        auto [first, isNew] = drawn.emplace(name, picture);
        if (isNew) sheet.order.push_back(name);
        else complaints.push_back(name + " is drawn in " + first->second.sheet + " and in " + picture.sheet);
    };
    auto addPiece = [&](pugi::xml_node node) {
        auto piece = std::make_shared<Piece>();
        piece->text[asWritten] = piece->text[japanese] = piece->text[english] = print(node);
        if (piece->text[asWritten].find("systemLanguage") != std::string::npos)
            for (Language language : {japanese, english}) {
                pugi::xml_document copy;
                copy.append_copy(node);
                keepLanguage(copy, language == japanese ? "ja" : "en");
                piece->text[language] = print(copy.first_child());
            }
        piece->references = referencesIn(piece->text[asWritten]);
        std::vector<std::string> ids;
        collectIds(node, ids);
        for (const std::string& id : ids) sheet.pieces[id] = piece;
    };
    auto walk = [&](auto& self, pugi::xml_node parent) -> void {
        for (pugi::xml_node node : parent.children()) {
            std::string name = node.name();
            if (!isElement(node)) continue;
            if (name == "style") sheet.style += node.text().get();
            else if (name == "defs") self(self, node);
            else if (name == "xi:include")
                read(sheet, file.parent_path() / node.attribute("href").value(), depth + 1);
            else {
                if (name == "svg" && parent == root) {
                    if (depth == 0) addPicture(node);
                    node.remove_attribute("x");
                    node.remove_attribute("y");
                }
                addPiece(node);
            }
        }
    };
    walk(walk, root);
    sheet.styleReferences = referencesIn(sheet.style);
}

// What the named pieces use, and what that uses, without the named pieces themselves.
std::string Sheets::definitions(const Sheet& sheet, const std::vector<std::string>& roots, int form) {
    std::set<const Piece*> known;
    std::vector<std::string> open = sheet.styleReferences;
    for (const std::string& name : roots) {
        const Piece& piece = *sheet.pieces.at(name);
        known.insert(&piece);
        open.insert(open.end(), piece.references.begin(), piece.references.end());
    }
    std::string text;
    while (!open.empty()) {
        auto found = sheet.pieces.find(open.back());
        open.pop_back();
        if (found == sheet.pieces.end() || !known.insert(found->second.get()).second) continue;
        const Piece& piece = *found->second;
        text += piece.text[form] + "\n";
        open.insert(open.end(), piece.references.begin(), piece.references.end());
    }
    return "<style><![CDATA[" + sheet.style + "]]></style>\n<defs>\n" + text + "</defs>\n";
}

std::string Sheets::document(const std::string& name, Language language) const {
    const Picture& picture = drawn.at(name);
    const Sheet& sheet = sheets.at(picture.sheet);
    return opening(sheet.namespaces, picture.width, picture.height) + definitions(sheet, {name}, language) +
           sheet.pieces.at(name)->text[language] + "</svg>";
}

std::string Sheets::selfContained(const std::string& name) const {
    auto found = sheets.find(name);
    if (found == sheets.end()) throw std::runtime_error("no such sheet: " + name);
    const Sheet& sheet = found->second;
    std::string rows;
    double x = gap, y = gap, rowHeight = 0;
    for (const std::string& id : sheet.order) {
        const Picture& picture = drawn.at(id);
        if (x + picture.width + gap > sheetWidth && x > gap) {
            x = gap;
            y += rowHeight + gap;
            rowHeight = 0;
        }
        rows += "<svg x=\"" + number(x) + "\" y=\"" + number(y) + "\"" +
                sheet.pieces.at(id)->text[asWritten].substr(4) + "\n";
        x += picture.width + gap;
        rowHeight = std::max(rowHeight, picture.height);
    }
    return opening(sheet.namespaces, sheetWidth, y + rowHeight + gap) + "\n" +
           definitions(sheet, sheet.order, asWritten) + rows + "</svg>\n";
}

}
