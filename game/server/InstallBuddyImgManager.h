#pragma once

#include "game/Engine.h"

namespace kirzo {

// Brings the large pictures of companions, heroes and results to the phone: hundreds of files, each of them once.
class InstallBuddyImgManager : public Ref {
public:
    // `progress` comes once for each picture, `finish` when all are there; both go with their screen. The next screen
    // that asks takes over what is under way.
    static void beginInstall(const Callback& finish, const Callback& progress);
    static int getImageCnt();
    // "buddy/buddy_0_1.png"; null behind the last one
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
    std::vector<Ptr<InstallImgConnector>> withoutRoom;      // came, but the phone was full
    int missing = 0;
};

}
