#pragma once
#include <optional>
#include <string>

#include "core/Callback.h"

namespace game {

/// The texts that the player reads, by their keys. The table isn't loaded yet, so a text shows its key.
class Language {
public:
    /// In the player's language, with every "[x]" and "[y]" replaced by what is given for them.
    static std::string getText(std::string_view key, const std::optional<std::string>& x = {},
                               const std::optional<std::string>& y = {});
    static bool isInited();
    /// Now, or as soon as there are texts.
    static void safeExecute(core::Callback<> action);
    /// The texts are there.
    static void init();
};

}  // namespace game
