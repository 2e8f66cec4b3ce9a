// The picture sheets: SVG files whose pictures are the root's inner <svg id="NAME"> elements. Sheets share
// templates and styles by XInclude.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace pugi {
class xml_node;
}

namespace pack {

enum Language { japanese, english };

class Sheets {
public:
    // Reads every sheet in a folder. Mistakes that aren't fatal go to `complaints`.
    explicit Sheets(const std::filesystem::path& folder);

    std::vector<std::string> complaints;

    struct Picture {
        std::string sheet;    // file name
        double width, height;
    };
    const std::map<std::string, Picture>& pictures() const { return drawn; }

    // A picture as an SVG document of its own with nothing but what it uses: the same text means the same
    // pixels.
    std::string document(const std::string& name, Language language) const;

    // A whole sheet with the shared templates inside and its pictures in rows, for drawing programs that
    // don't follow XInclude.
    std::string selfContained(const std::string& sheet) const;

private:
    enum Form { asWritten = 2 };    // in addition to the two languages

    // A direct child of <defs> or of the root, copied as one piece.
    struct Piece {
        explicit Piece(const pugi::xml_node& node);
        std::string name;       // its id, or the first one inside
        std::string text[3];    // by Language or Form
        std::vector<std::string> references;
    };
    struct Sheet {
        std::string namespaces, style;
        std::vector<std::string> styleReferences;
        std::unordered_map<std::string, std::shared_ptr<Piece>> pieces;    // by every id inside
        std::map<std::string, std::shared_ptr<Piece>> pictures;    // a template may have the same name
        std::vector<std::string> order;                            // its own pictures
        bool isUsed = false;                                       // has pictures, or another includes it
    };

    void read(Sheet& sheet, const std::filesystem::path& file, int depth);
    static void addPicture(Sheet& sheet, pugi::xml_node node);
    void checkReferences(const Sheet& sheet, const std::filesystem::path& file, const pugi::xml_node& node);
    static std::string definitions(const Sheet& sheet, const std::vector<std::string>& roots, int form);

    std::map<std::string, Sheet> sheets;    // by file name
    std::map<std::string, Picture> drawn;
};

}
