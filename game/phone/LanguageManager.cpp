/*
 * Compares the phone's language with that of the loaded texts, and sets up Java and the texts anew
 * when they differ.
 */
#include "game/phone/LanguageManager.h"

#include "game/phone/JavaBridge.h"
#include "game/phone/Texts.h"

namespace kirzo {

namespace {

LanguageCode languageOfTexts = LanguageCode::unknown;

}

LanguageCode LanguageManager::getLanguage(bool ask) {
    // Until the texts have been loaded once, the phone is asked in any case.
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
