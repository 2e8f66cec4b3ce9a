#pragma once

#include "game/Engine.h"

namespace kirzo {

// Brings the large pictures of companions, heroes and results to the phone: 419 files, each of them once.
class InstallBuddyImgManager : public Ref {
public:
    // `progress` comes once for each picture, `finish` when all are there; both are dropped with their screen. A
    // further screen takes over what is under way.
    static void beginInstall(const Callback& finish, const Callback& progress);
    static int getImageCnt();
    static const std::string& getInstallBuddyImgFileNameByIndex(int index);    // "buddy/buddy_0_1.png"
    static bool isExtraBuddyImg(const std::string& name);
    static void clear();    // deletes them all

private:
    class Download;

    void scheduleInstallFile();
    void completeInstallImg();
    void finished();

    Callback finish, progress;
};

}
