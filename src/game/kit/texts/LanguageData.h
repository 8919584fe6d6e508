#pragma once
#include <array>
#include <string>

namespace game {

/// Languages are counted alike everywhere: in the saved state, in the table of texts, and in lists of the
/// remote configuration.
enum Languages { ENGLISH, GERMAN, FRENCH, SPANISH, PORTUGUESE, ITALIAN, DUTCH, UKRAINIAN, LANGUAGE_COUNT };

/// One text in all languages.
struct LanguageData {
    std::string key;
    std::array<std::string, LANGUAGE_COUNT> langVec;

    std::string_view getText(int languageNumber) const {
        const std::string& text = langVec.at(languageNumber);
        return text.empty() ? "no text" : std::string_view(text);
    }
};

}  // namespace game
