#pragma once

#include "game/Engine.h"

namespace kirzo {

// The front of the publisher's platform, which lives on the Java side.
class KirzoGKBUtil : public Ref {
public:
    static int
    getNow();    // seconds since 1970, the clock of all times that the server sends; -1 without Java
    static int getToday();    // the day's number; -1 without Java

    // A message to a friend. With a `confirmText` the player is asked first.
    static void sendAppLinkMessageWithSno(int64_t memberNo, const std::string& message,
                                          const Callback& ok = {}, const Callback& cancel = {},
                                          const std::string& confirmText = {});
};

}
