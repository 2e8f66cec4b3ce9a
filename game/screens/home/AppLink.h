#pragma once

#include "game/Engine.h"

namespace kirzo {

// A link in the news that opens another app, or its store page. The first use may earn a present.
class AppLink : public Ref {
public:
    static void follow(const std::string& id);

private:
    void onReceiveAppLinkInfo(Dictionary* reply);
    void onReceiveOpenAppInfo(Dictionary* reply);
};

}
