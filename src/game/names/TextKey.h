#pragma once
#include <algorithm>
#include <string_view>

namespace game {

/// All texts that the code may name, in the order of their letters. A new one gets a line here, and its words
/// in content/localization.xml.
inline constexpr std::string_view TEXT_KEYS[] = {
#include "game/names/textKeys.inc"
};

/// Names a text. A key in quotes is looked up by the compiler, so that a mistyped one doesn't compile:
///     Language::getText("exit_game")
///     Language::getText(TextKey::composed(join(event, "_welcome_title")))
class TextKey {
public:
    consteval TextKey(const char* key) : _text(key) {
        if (!std::ranges::binary_search(TEXT_KEYS, _text)) textKeysIncHasNoSuchLine();
    }

    /// Put together when the game runs. It lives no longer than the text it is given.
    static TextKey composed(std::string_view key) { return TextKey(key, 0); }

    constexpr std::string_view text() const { return _text; }

private:
    static void textKeysIncHasNoSuchLine() {}
    TextKey(std::string_view key, int) : _text(key) {}

    std::string_view _text;
};

}  // namespace game
