/*
 * Brings a fixed list of pictures onto the phone and reports when the last one is there. A
 * picture's index in allNames() is its key throughout, also in `downloads`. beginInstall() sets
 * the callbacks and lets scheduleInstallFile() compare the list with the disk and start a download
 * for what is missing. A download ends in completeInstallImg(), which counts `missing` down, or it
 * connects again after a pause or after waitForRoom(). At zero, finished() lets go of the shared
 * instance and calls `finish`.
 */
#include "game/server/InstallBuddyImgManager.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/phone/ZTTimer.h"
#include "game/server/BuddyMaster.h"
#include "game/server/HttpConnector.h"
#include "game/server/ServerAddress.h"
#include "game/ui/ZTDialog.h"

#include <algorithm>
#include <fstream>
#include <numeric>

namespace kirzo {

namespace {

constexpr float longPause = 10;    // seconds before a failed download is tried again

using Names = std::vector<std::string>;

// The last bytes of a complete picture
constexpr std::string_view pngEnd = "IEND\xae\x42\x60\x82", jpegEnd = "\xff\xd9";
constexpr int jpegStart = 0xff;
constexpr int endRoom = 64;    // bytes; some servers add a few after the end

const Names heroes = {"01_01", "01", "02", "03", "04", "05", "100_01", "100"};
const Names bosses = {"01",  "02",  "03",  "04",  "05",  "06",  "07",  "08",  "101",
                      "102", "103", "104", "105", "106", "107", "108", "109", "110"};
const Names endings = {"01", "02", "03"};

std::string fileNameOf(const std::string& path) { return path.substr(path.rfind('/') + 1); }

// Costumes come before the plain look, metal after it.
std::vector<int> listLooks() {
    // LATEST_COSTUME is used as a count here: the values run from SWEETS to SWEETS +
    // LATEST_COSTUME - 1.
    std::vector<int> looks(LATEST_COSTUME);
    std::iota(looks.begin(), looks.end(), int(SWEETS));
    looks.insert(looks.end(), {PLAIN, METAL, SUPERMETAL});
    return looks;
}

void addBuddies(Names& names, BuddyFileType file) {
    const std::vector<int> looks = listLooks();
    for (int attr = 0; attr < BUDDY_ATTRS; ++attr) {
        for (int rank = getBuddyMinRank(attr); rank <= getBuddyMaxRank(attr); ++rank) {
            for (int type : looks) {
                // The plain look gets a name in every rank. Another look gets one only in the rank
                // that getCostumeRank() returns, so it appears at most once for each `attr` and
                // file type.
                if (type == PLAIN || getCostumeRank(attr, type) == rank)
                    names.push_back("buddy/" + fileNameOf(getBuddyFilename(file, attr, rank, type)));
            }
        }
    }
}

void addEach(Names& names, const std::string& pattern, const Names& parts) {
    for (const std::string& part : parts) names.push_back(format(pattern, part));
}

void addNumbers(Names& names, const std::string& pattern, int first, int last) {
    for (int number = first; number <= last; ++number) names.push_back(format(pattern, number));
}

// The order decides the indexes. The last part of a name must be unique in the whole list, because
// localPath() drops the folder: two equal ones would share a file, and the second would count as
// installed.
Names listNames() {
    Names names;
    for (int file = 0; file < 5; ++file) addBuddies(names, BuddyFileType(file));
    // This is formatted twice. With "s_", the first pass turns %%s into %s and gives
    // "chara/img_chara_s_%s.png"; addEach() then makes "chara/img_chara_s_01.png" of it.
    for (const char* size : {"", "s_", "xs_"})
        addEach(names, format("chara/img_chara_%s%%s.png", size), heroes);
    addNumbers(names, "gacha/img_gacha_%02d.png", 5, 9);
    for (const std::string& boss : bosses)
        addEach(names, "result/img_result_boss" + boss + "_%s.png", endings);
    addEach(names, "result/img_result_chara_%s.png", heroes);
    addNumbers(names, "result/result_map_bg_%02d.png", 1, 9);
    names.push_back("result/result_map_bg_mtr_01.png");
    addNumbers(names, "tutorial/img_buddy_info_%d_3.png", 0, 3);
    addNumbers(names, "tutorial/img_buddy_info_s_%d_3.png", 0, 3);
    return names;
}

// Built on the first call and never changed, so the pointers from
// getInstallBuddyImgFileNameByIndex() stay valid.
const Names& allNames() {
    static const Names names = listNames();
    return names;
}

// Low-resolution devices have their own files.
std::string downloadPath(const std::string& name) {
    // "gacha/img_gacha_05.png" becomes "gacha/img_gacha_05_3g.png".
    return isHighResolution ? name : name.substr(0, name.rfind('.')) + "_3g.png";
}

// Only the server has folders; on the phone all files are in one place.
std::string localPath(const std::string& name) {
    return Files::shared().getWritablePath() + fileNameOf(downloadPath(name));
}

// With hundreds of files, saving doesn't wait for the disk. If the phone lost power, a file may lack its end.
bool isInstalled(const std::string& path) {
    if (!Files::shared().exists(path)) return false;    // opening a pipe would block for ever
    std::ifstream file;
    file.rdbuf()->pubsetbuf(nullptr, 0);    // a few bytes need no buffer
    file.open(path, std::ios::binary);
    const std::string_view mark = file.get() == jpegStart ? jpegEnd : pngEnd;
    std::string end(endRoom, 0);
    // In a file of fewer than 64 bytes this seek fails and nothing is read. `end` then keeps its
    // zeros, no mark is found, and the file is downloaded again.
    file.seekg(-endRoom, std::ios::end).read(end.data(), endRoom);
    return end.find(mark) != std::string::npos;
}

Ptr<InstallBuddyImgManager> instance;

}

// One picture being downloaded. Its request holds it, so it is gone if the request ends without a callback.
class InstallBuddyImgManager::InstallImgConnector : public Ref {
public:
    explicit InstallImgConnector(int index) : index(index) {}

    void connect() {
        auto request = HttpConnector::createDownload({this, &InstallImgConnector::onImageGetComplete},
                                                     {this, &InstallImgConnector::onImageGetError});
        request->setIsNoJson(true);
        request->setDoLocalSave(true);
        request->setIsShowLoading(false);
        request->connect(serverAddress + "img/" + downloadPath(allNames()[index]));
    }

private:
    void onImageGetComplete(String* path) {
        // The manager may have finished, or a new scan may have found the file on the disk and
        // cleared the entry. Counting such a late answer would lower `missing` for a picture that
        // it doesn't include.
        if (!instance || instance->downloads[index] != this) return;
        if (path) instance->completeInstallImg(index);
        else instance->waitForRoom(this);
    }
    void onImageGetError() { ZTTimer::startTimer(longPause, {this, &InstallImgConnector::connect}); }

    const int index;
};

int InstallBuddyImgManager::getImageCnt() { return int(allNames().size()); }
const char* InstallBuddyImgManager::getInstallBuddyImgFileNameByIndex(int index) {
    return index >= 0 && index < getImageCnt() ? allNames()[index].c_str() : nullptr;
}
std::string InstallBuddyImgManager::getInstalledPath(int index) { return localPath(allNames()[index]); }

// Expects the name as listed, with its folder and without "_3g".
bool InstallBuddyImgManager::isExtraBuddyImg(const std::string& name) {
    return std::find(allNames().begin(), allNames().end(), name) != allNames().end();
}

void InstallBuddyImgManager::clear() {
    for (const std::string& name : allNames()) Files::shared().remove(localPath(name));
}

void InstallBuddyImgManager::beginInstall(const Callback& finish, const Callback& progress) {
    if (!instance) instance = make<InstallBuddyImgManager>();
    instance->finish = finish;
    instance->progress = progress;
    // This has to come before the scan. A waiting download is held by this list, while `downloads`
    // has just a weak pointer to it. Once released, its entry reads as null and the scan starts it
    // anew; otherwise it would pass for one under way.
    instance->withoutRoom.clear();    // their dialog closed with its screen
    instance->scheduleInstallFile();
}

void InstallBuddyImgManager::scheduleInstallFile() {
    missing = 0;
    downloads.resize(getImageCnt());
    for (int i = 0; i < getImageCnt(); ++i) {
        if (isInstalled(localPath(allNames()[i]))) {
            downloads[i] = nullptr;
            progress();
            continue;
        }
        // Downloads still under way are counted again, since `missing` restarts at zero, but they
        // aren't started twice.
        ++missing;
        if (downloads[i]) continue;
        // The local pointer keeps the new download alive until connect() has handed it to its
        // request.
        auto download = make<InstallImgConnector>(i);
        downloads[i] = download;
        download->connect();
    }
    // With everything on the disk no download will complete, so nothing else would call `finish`.
    if (!missing) finished();
}

void InstallBuddyImgManager::completeInstallImg(int index) {
    downloads[index] = nullptr;
    --missing;
    progress();
    if (!missing) finished();
}

// Asks the player once to make room; closing the dialog retries all waiting downloads.
void InstallBuddyImgManager::waitForRoom(const Ptr<InstallImgConnector>& download) {
    withoutRoom.push_back(download);
    if (withoutRoom.size() > 1) return;
    ZTDialog::showDialog(ZTDialogType::OK, t00618,
                         {this,
                          [this] {
                              // The list is emptied before the retries, so that the next download
                              // without room is the first again and opens a new dialog.
                              for (const auto& waiting : std::exchange(withoutRoom, {})) waiting->connect();
                          }},
                         {}, "ico_alert_01.png");
}

void InstallBuddyImgManager::finished() {
    // `self` keeps the manager alive until `finish` returns. As `instance` is already null by
    // then, `finish` may call beginInstall() and gets a new manager.
    const Ptr<InstallBuddyImgManager> self = std::exchange(instance, nullptr);
    finish();
}

}
