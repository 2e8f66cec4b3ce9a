#pragma once

namespace kirzo {

enum class LanguageCode { unknown = 0, japanese = 1, english = 2 };

// The language of the game follows the phone's.
class LanguageManager {
public:
    static LanguageCode getLanguage(bool ask = false);    // the texts' language; `ask`: the phone's
    static void initLanguageSetting();                    // at the start and after every return to the game
};

}
