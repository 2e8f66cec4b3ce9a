#pragma once

#include "game/Engine.h"

namespace kirzo {

// Downloads the large pictures of companions, heroes, lotteries, results and the tutorial: hundreds of files,
// each only once.
class InstallBuddyImgManager : public Ref {
public:
    // Calls `progress` once for each picture and `finish` when all are there, unless their screen is gone.
    // The next screen that calls this takes over the downloads under way.
    static void beginInstall(const Callback& finish, const Callback& progress);
    static int getImageCnt();
    // "buddy/buddy_0_1.png"; null past the last one
    static const char* getInstallBuddyImgFileNameByIndex(int index);
    static std::string getInstalledPath(int index);    // on this phone
    static bool isExtraBuddyImg(const std::string& name);
    static void clear();    // deletes them all

private:
    class InstallImgConnector;

    void scheduleInstallFile();
    void completeInstallImg(int index);
    void waitForRoom(const Ptr<InstallImgConnector>& download);
    void finished();

    Callback finish, progress;
    std::vector<WeakPtr<InstallImgConnector>> downloads;    // under way, by index
    std::vector<Ptr<InstallImgConnector>> withoutRoom;      // downloaded, but the phone was full
    int missing = 0;
};

}
