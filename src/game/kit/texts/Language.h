#pragma once
#include <optional>
#include <string>
#include <vector>

#include "core/Callback.h"
#include "game/kit/texts/LanguageData.h"
#include "game/names/TextKey.h"

namespace game {

/// A text in the player's language, with every "[x]" and "[y]" replaced by what is given for them. One that
/// isn't there shows its key.
std::string getText(TextKey key, const std::optional<std::string>& x = {},
                    const std::optional<std::string>& y = {});

/// By its key in quotes.
std::string getText(const char* key, const std::optional<std::string>& x = {},
                    const std::optional<std::string>& y = {});

/// The texts that the player reads, in the language that the saved state names at that moment.
class Language {
public:
    /// As it stands in the table, in a language that needn't be the player's choice.
    static std::string getTextIn(int languageNumber, TextKey key);
    static bool isLocalizationExist(TextKey key);

    /// Whether the texts are there.
    static bool isInited();
    /// Now, or as soon as they are.
    static void safeExecute(core::Callback<> action);

    /// Once, when the texts are loaded. Of two with one key the first counts.
    static void init(std::vector<LanguageData> texts);
};

}  // namespace game
