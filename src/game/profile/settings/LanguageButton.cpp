/*
 * Draws the code of the current language as the face of the button.
 */
#include "game/profile/settings/LanguageButton.h"

#include "game/app/AppData.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

Node* LanguageButton::createForeDisplayObject() {
    constexpr std::string_view CODES[] = {"Eng", "Deu", "Fra", "Spa", "Por", "Ita", "Nld", "Ukr"};
    const auto language = static_cast<size_t>(appData()->currLangNum());
    // A number outside the list shows the first code; a negative one becomes huge in the cast and
    // lands there too.
    return makeText(CODES[language < std::size(CODES) ? language : 0], 90,
                    {.maxWidth = 150, .shadow = TextShadow{.color = 0x0C4FA8, .alpha = 1}});
}

}  // namespace game
