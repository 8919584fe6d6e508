/*
 * Installs the table of texts and settles the player's language. initLanguage reads the XML from
 * the common assets through parseLangXML and may then store what getDeviceLanguage finds, so the
 * common assets and the player's data must be there before it is called.
 */
#include "game/app/GamePlayConfig.h"

#include "engine/assets/AssetManager.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/kit/texts/Language.h"
#include "platform/Device.h"

namespace game {

namespace {

/// In the order of Languages: as devices call them, and as the table of texts does.
constexpr std::string_view DEVICE_CODES[LANGUAGE_COUNT] = {"en", "de", "fr", "es", "pt", "it", "nl", "uk"};
constexpr std::string_view ELEMENTS[LANGUAGE_COUNT] = {"eng", "ger", "fra", "esp",
                                                       "por", "ita", "dut", "ukr"};

}  // namespace

std::string GamePlayConfig::FACEBOOK_POST_URL() {
    return join(Config::CONFIG().attributionLinkUrl, "/", Config::CONFIG().googleid, "?pid=FacebookShare");
}

// Looks at the device's first language alone, by its first two letters: "pt-BR" becomes "pt",
// found at index 4, while "ja" isn't in the list and gives ENGLISH, as does an empty list.
int GamePlayConfig::getDeviceLanguage() {
    const auto& languages = global<platform::Device>()->facts().languages;
    const std::string code = languages.empty() ? "" : languages[0].substr(0, 2);
    const auto found = std::ranges::find(DEVICE_CODES, code);
    return found == std::end(DEVICE_CODES) ? ENGLISH : static_cast<int>(found - DEVICE_CODES);
}

void GamePlayConfig::initLanguage(bool isFirstLaunch) {
    const XmlElement* texts = app()->commonAssets->xml("localization");
    Language::init(texts ? parseLangXML(*texts) : std::vector<LanguageData>());
    AppData* data = appData();
    // Once `languageUpdated` is saved, later starts keep the stored language; a first launch sets
    // it regardless.
    if (!isFirstLaunch && data->languageUpdated) return;
    data->setCurrLangNum(getDeviceLanguage());
    data->languageUpdated = true;
    data->write();
}

std::vector<LanguageData> GamePlayConfig::parseLangXML(const XmlElement& xml) {
    std::vector<LanguageData> texts;
    for (const XmlElement* item : xml.childrenNamed("textItem")) {
        // The reference holds only until the next emplace_back may move the entries, so it is used
        // within this round alone.
        LanguageData& text = texts.emplace_back();
        text.key = item->attribute("identifier");
        for (int language = 0; language < LANGUAGE_COUNT; ++language)
            if (const XmlElement* words = item->child(ELEMENTS[language]))
                text.langVec[language] = words->text;
    }
    return texts;
}

}  // namespace game
