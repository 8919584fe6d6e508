#include "game/kit/texts/Language.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"

namespace game {

namespace {

constexpr std::string_view MISSING = "ERR: ";

struct Texts {
    bool areLoaded = false;
    std::map<std::string, LanguageData, std::less<>> table;
    EventSender<> loaded;
};

Texts& texts() { return *singleton<Texts>(); }

const LanguageData* find(TextKey key) {
    const auto found = texts().table.find(key.text());
    return found == texts().table.end() ? nullptr : &found->second;
}

}  // namespace

std::string getText(TextKey key, const std::optional<std::string>& x, const std::optional<std::string>& y) {
    // There are no texts before there is a saved state.
    std::string text = Language::getTextIn(find(key) ? appData()->currLangNum() : ENGLISH, key);
    if (x) text = replaceAll(text, "[x]", *x);
    if (y) text = replaceAll(text, "[y]", *y);
    return text;
}

std::string getText(const char* key, const std::optional<std::string>& x,
                    const std::optional<std::string>& y) {
    return getText(TextKey::composed(key), x, y);
}

std::string Language::getTextIn(int languageNumber, TextKey key) {
    if (key.text().empty()) return std::string(MISSING);
    if (!isInited()) return "NOT INITIALIZED";
    const LanguageData* found = find(key);
    if (!found) return join(MISSING, replaceAll(key.text(), "_", ".."));
    return std::string(found->getText(languageNumber));
}

bool Language::isLocalizationExist(TextKey key) { return !key.text().empty() && find(key); }

bool Language::isInited() { return texts().areLoaded; }

void Language::safeExecute(Callback<> action) {
    if (isInited())
        action();
    else
        texts().loaded.listenOnce(always([action] { action(); }));
}

void Language::init(std::vector<LanguageData> table) {
    for (LanguageData& text : table) {
        const std::string key = text.key;
        texts().table.try_emplace(key, std::move(text));
    }
    texts().areLoaded = true;
    texts().loaded.dispatch();
}

}  // namespace game
