// Turns the picture sheets into what the game loads, and shows pictures while you draw them.
#include "resources/pack/Atlas.h"
#include "resources/pack/Catalogue.h"
#include "resources/pack/ContactSheet.h"
#include "resources/pack/Parallel.h"
#include "resources/pack/Placeholder.h"
#include "resources/pack/Sheets.h"

#include <algorithm>
#include <fcntl.h>
#include <fstream>
#include <functional>
#include <iostream>
#include <set>
#include <sstream>
#include <stdexcept>
#include <sys/file.h>
#include <unistd.h>

namespace fs = std::filesystem;
using namespace pack;

namespace {

const char* const usage = R"(usage: kirzo-pack all RESOURCES FOLDER
           writes the files that the game loads, if they have changed
       kirzo-pack show RESOURCES PICTURE.png [options] WORD...
           draws the pictures that match all words, side by side. A word is "drawn", "missing" or a regular
           expression for a whole name, kind, atlas or theme in the catalogue. A red box means that ink touches
           the picture's edge, which is only right at a joint.
           --zoom 2   --english   --ground '#a9c6c4'   --bare (no boxes, no names)
       kirzo-pack whole RESOURCES SHEET.svg
           prints a sheet with its shared templates included, for drawing programs that don't follow XInclude
)";

// The game server's folders for the pictures that the game downloads.
const std::pair<const char*, const char*> downloadFolders[] = {
    {"buddy_", "buddy/"},     {"img_buddy_info_", "tutorial/"}, {"img_chara_", "chara/"},
    {"img_gacha_", "gacha/"}, {"img_result_", "result/"},       {"result_map_", "result/"},
};

// img_chara_7 becomes download/chara/img_chara_7. A name with no known start ends the whole run. A
// new folder in the table must also be created in packAll().
std::string downloadPath(const std::string& name) {
    for (auto [start, folder] : downloadFolders)
        if (name.starts_with(start)) return std::string("download/") + folder + name;
    throw std::runtime_error("no folder on the game server for " + name);
}

// One atlas or one loose picture, in one language and both sizes.
struct Product {
    // Also identifies the product in the records. An English twin has "_en" in it already.
    std::string path;    // without suffix
    bool isAtlas = false;
    // These point into the catalogue, which must outlive the product. The vectors run in parallel:
    // index i is the same picture in rows, drawings, full and half.
    std::vector<const Row*> rows;
    std::vector<std::string> drawings;    // SVG
    std::vector<Picture> full, half;

    // Covers what decides the pixels, in order, so adding, resizing or swapping pictures gives
    // another key. The path is left out because records are looked up by it.
    size_t key(const std::string& tool) const {
        std::hash<std::string> hash;
        size_t key = hash(tool);
        for (size_t i = 0; i < rows.size(); ++i)
            for (const std::string& text :
                 {rows[i]->name, std::to_string(rows[i]->width), std::to_string(rows[i]->height),
                  std::to_string(rows[i]->density), drawings[i]})
                key = key * 1099511628211u ^ hash(text);
        return key;
    }
};

// Everything that must exist. What differs by language has an English twin. Atlases named tex_logo_... always
// have one, because the game asks for it.
std::vector<Product> products(const std::vector<Row>& rows, const Sheets& sheets) {
    // Every path gets an entry in both languages. Whether the English one is needed can only be
    // decided when all rows of an atlas are in.
    std::map<std::string, Product> found[2];    // by Language
    for (const Row& row : rows) {
        const bool isDrawn = sheets.pictures().contains(row.name);
        // A row with "file" or "download" is a loose picture under its own name; any other value
        // names the atlas that collects the row.
        const bool isAtlas = row.atlas != "file" && row.atlas != "download";
        const std::string path = isAtlas               ? row.atlas
                                 : row.atlas == "file" ? row.name
                                                       : downloadPath(row.name);
        for (Language language : {japanese, english}) {
            Product& product = found[language][path];
            product.path = path + (language == english ? "_en" : "");
            product.isAtlas = isAtlas;
            product.rows.push_back(&row);
            // A placeholder is the same in both languages, so a picture that isn't drawn yet
            // causes no twin.
            product.drawings.push_back(isDrawn ? sheets.document(row.name, language) : placeholder(row));
        }
    }
    std::vector<Product> all;
    // The English ones go first, because the comparison needs the Japanese drawings, which the
    // next loop moves away.
    for (auto& [path, product] : found[english])
        if (path.starts_with("tex_logo_") || product.drawings != found[japanese][path].drawings)
            all.push_back(std::move(product));
    for (auto& [path, product] : found[japanese]) all.push_back(std::move(product));
    return all;
}

// Writes a finished product in one size and returns its files.
std::vector<std::string> write(const Product& product, bool isHalf, const fs::path& folder) {
    const std::vector<Picture>& pictures = isHalf ? product.half : product.full;
    if (!product.isAtlas) {
        std::string name = product.path + (isHalf ? "_3g.png" : ".png");
        writePng(pictures[0], folder / name);
        return {name};
    }
    std::vector<Frame> frames;
    for (size_t i = 0; i < pictures.size(); ++i) {
        const Row& row = *product.rows[i];
        const int density = isHalf ? 1 : row.density;    // small phones have no room for more
        // Pixels for each point. A row 25 wide with density 2 has 50 in the full size and 12.5 in
        // the half size, where drawAll() rounds the picture itself up to 13.
        const double scale = isHalf ? 0.5 : density;
        frames.push_back({row.name + ".png", &pictures[i], row.width * scale, row.height * scale, density});
    }
    std::string name = product.path + (isHalf ? ".plist" : "-hd.plist");
    std::vector<std::string> files = writeAtlas(frames, folder / name);
    // The plist is recorded like the images, so the atlas is made again if it is missing.
    files.push_back(name);
    return files;
}

// What was written before: the key of each product's contents, and its files.
struct Record {
    size_t key = 0;
    std::vector<std::string> files;
};
using Records = std::map<std::string, Record>;

// Each line has a path, a key and the files, separated by spaces, so none of the names may contain
// one. If there is no such file yet, the records are empty and everything gets drawn.
Records readRecords(const fs::path& file) {
    Records records;
    std::ifstream in(file);
    for (std::string line; std::getline(in, line);) {
        std::istringstream cells(line);
        std::string path;
        Record record;
        cells >> path >> record.key;
        for (std::string name; cells >> name;) record.files.push_back(name);
        records[path] = record;
    }
    return records;
}

void writeRecords(const Records& records, const fs::path& file) {
    std::ofstream out(file);
    for (const auto& [path, record] : records) {
        out << path << ' ' << record.key;
        for (const std::string& name : record.files) out << ' ' << name;
        out << '\n';
    }
}

// The tool's own source counts as part of every picture: after any change to it, all are drawn again.
std::string ownSource() {
    // Sorted by name, because the folder's own order may vary and would change every key.
    std::map<fs::path, std::string> files;
    for (const auto& entry : fs::directory_iterator(TOOL_SOURCE)) {
        std::ifstream in(entry.path());
        files[entry.path().filename()].assign(std::istreambuf_iterator<char>(in), {});
    }
    std::string all;
    for (const auto& [name, text] : files) all += text;
    return all;
}

// Those that are new or differ from what was written before; the others keep their files.
std::vector<Product*> findChanged(std::vector<Product>& all, const fs::path& folder, Records& before,
                                  Records& after) {
    const std::string tool = ownSource();
    // These point into `all`, which must not grow or be moved until the products are written.
    std::vector<Product*> changed;
    for (Product& product : all) {
        // The files of a changed product stay empty until writeAll() fills them in.
        Record& record = after[product.path] = {product.key(tool), {}};
        // A path that is new gets an empty record here, and having no files it counts as changed.
        const Record& old = before[product.path];
        const bool isThere =
            !old.files.empty() && std::ranges::all_of(old.files, [&](const std::string& file) {
                return fs::exists(folder / file);
            });
        // The same key isn't enough: if even one of the files has been deleted, the product is
        // made again.
        if (isThere && old.key == record.key) record.files = old.files;
        else changed.push_back(&product);
    }
    return changed;
}

void drawAll(const std::vector<Product*>& products) {
    // One flat list of pictures, so that a large atlas can be shared out instead of being a single
    // long task.
    std::vector<std::pair<Product*, size_t>> drawings;
    for (Product* product : products) {
        // Sized before the parallel part: each task then fills only its own two elements, and no
        // vector moves while others write to it.
        product->full.resize(product->rows.size());
        product->half.resize(product->rows.size());
        for (size_t i = 0; i < product->rows.size(); ++i) drawings.push_back({product, i});
    }
    inParallel(drawings.size(), [&](size_t index) {
        auto [product, i] = drawings[index];
        const Row& row = *product->rows[i];
        const std::string& drawing = product->drawings[i];
        // A row of 25 x 10 with density 2 is drawn at 50 x 20 and at 13 x 5. The half size is
        // drawn from the SVG as well, not scaled down, and ignores the density.
        product->full[i] = draw(row.name, drawing, row.width * row.density, row.height * row.density);
        product->half[i] = draw(row.name, drawing, (row.width + 1) / 2, (row.height + 1) / 2);
    });
}

void writeAll(const std::vector<Product*>& products, const fs::path& folder, Records& records) {
    // Each product has two slots, the full size and then the half: slot 4 is the full size of the
    // third product, slot 5 its half size.
    std::vector<std::vector<std::string>> files(products.size() * 2);
    inParallel(files.size(), [&](size_t i) { files[i] = write(*products[i / 2], i % 2, folder); });
    // The records are shared, so they are filled in only after the parallel part.
    for (size_t i = 0; i < files.size(); ++i) {
        std::vector<std::string>& known = records[products[i / 2]->path].files;
        known.insert(known.end(), files[i].begin(), files[i].end());
    }
}

// Compares files and not products, so a file that now belongs to another product stays. It must
// run after writeAll(): until then the changed products list no files, and what they had before
// would be deleted.
void removeOutdated(const Records& before, const Records& after, const fs::path& folder) {
    std::set<std::string> current;
    for (const auto& [path, record] : after) current.insert(record.files.begin(), record.files.end());
    for (const auto& [path, record] : before)
        for (const std::string& file : record.files)
            if (!current.contains(file)) fs::remove(folder / file);
}

// None of this stops the run. A picture of the wrong size is still packed, and a missing one gets
// its placeholder.
void printComplaints(const std::vector<Row>& rows, const Sheets& sheets) {
    std::vector<std::string> complaints = sheets.complaints;
    std::set<std::string> names;
    std::string missing;
    for (const Row& row : rows) {
        names.insert(row.name);
        auto picture = sheets.pictures().find(row.name);
        if (picture == sheets.pictures().end()) missing += " " + row.name;
        else if (picture->second.width != row.width || picture->second.height != row.height)
            complaints.push_back(row.name + " must be " + std::to_string(row.width) + " x " +
                                 std::to_string(row.height) + " (" + picture->second.sheet + ")");
    }
    for (const auto& [name, picture] : sheets.pictures())
        if (!names.contains(name))
            complaints.push_back(name + " is not in the catalogue (" + picture.sheet + ")");
    for (const std::string& complaint : complaints) std::cout << "Pictures: " << complaint << '\n';
    if (!missing.empty()) std::cout << "Pictures that are not drawn yet:" << missing << '\n';
}

void packAll(const fs::path& resources, const fs::path& folder) {
    // This also creates the folder itself, which must exist before the lock file can.
    for (const char* inner : {"buddy", "chara", "gacha", "result", "tutorial"})
        fs::create_directories(folder / "download" / inner);
    // Two builds may share the folder; the second one waits and finds its work done.
    const int lock = open((folder / ".lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
    // The descriptor stays open, so the lock is held until the process ends, also after an
    // exception.
    flock(lock, LOCK_EX);

    const std::vector<Row> rows = readCatalogue(resources / "catalogue/pictures.tsv");
    const Sheets sheets(resources / "pictures");
    printComplaints(rows, sheets);
    std::vector<Product> all = products(rows, sheets);

    const fs::path recordFile = folder / ".pictures";
    // Read only under the lock, or a waiting build would compare with records that the other one
    // is about to replace.
    Records before = readRecords(recordFile), after;
    const std::vector<Product*> changed = findChanged(all, folder, before, after);
    drawAll(changed);
    writeAll(changed, folder, after);
    removeOutdated(before, after, folder);
    // Written last. If a run fails before this, the old keys remain, and with the same sources the
    // next run finds the same products changed.
    writeRecords(after, recordFile);
}

void show(const fs::path& resources, const fs::path& png, const std::vector<std::string>& words) {
    const std::vector<Row> rows = readCatalogue(resources / "catalogue/pictures.tsv");
    const Sheets sheets(resources / "pictures");
    printComplaints(rows, sheets);
    showPictures(rows, sheets, png, words);
}

}

// Fatal mistakes from anywhere arrive here as exceptions and give 1, a wrong command line gives 2.
// Complaints about pictures still end with 0.
int main(int count, char** arguments) try {
    std::vector<std::string> words(arguments + 1, arguments + count);
    // For "whole", standard output is the sheet itself, so its complaints are not printed.
    if (words.size() == 3 && words[0] == "all") packAll(words[1], words[2]);
    else if (words.size() >= 4 && words[0] == "show")
        show(words[1], words[2], {words.begin() + 3, words.end()});
    else if (words.size() == 3 && words[0] == "whole")
        std::cout << Sheets(fs::path(words[1]) / "pictures").selfContained(words[2]);
    else {
        std::cerr << usage;
        return 2;
    }
    return 0;
} catch (const std::exception& error) {
    std::cerr << "kirzo-pack: " << error.what() << '\n';
    return 1;
}
