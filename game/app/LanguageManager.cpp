/*
 * Keeps the texts in the phone's language and remembers which language they were loaded in.
 */
#include "game/app/LanguageManager.h"

#include "game/app/JavaBridge.h"
#include "game/app/Texts.h"

namespace kirzo {

namespace {

LanguageCode languageOfTexts = LanguageCode::unknown;

}

LanguageCode LanguageManager::getLanguage(bool ask) {
    // Asks the phone when told to or while no texts are loaded; otherwise answers from memory.
    return ask || languageOfTexts == LanguageCode::unknown ? LanguageCode(androidGetLanguage())
                                                           : languageOfTexts;
}

void LanguageManager::initLanguageSetting() {
    const LanguageCode language = getLanguage(true);
    if (language == languageOfTexts) return;
    androidInitLanguageSetting(language == LanguageCode::japanese);
    languageOfTexts = language;
    initTextManager(int(language));
}

}
