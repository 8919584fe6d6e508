#include "game/events/build/BuildEventTexts.h"

#include "core/Text.h"
#include "game/events/build/BuildEventManager.h"
#include "game/kit/texts/Language.h"

namespace game {

namespace {

/// The words of cards that bring none of their own.
constexpr std::string_view ANY_CARDS = "sherlock_dish_2023";

}  // namespace

std::string buildText(const BuildText& text) {
    const BuildEventConfig& config = BuildEventManager::getInstance()->config();
    const std::string own = join(config.name, text.ending);
    if (Language::isLocalizationExist(TextKey::composed(own))) return getText(TextKey::composed(own));
    const std::string usual = config.isCard() ? join(ANY_CARDS, text.ending) : std::string(text.usual);
    return getText(TextKey::composed(usual.empty() ? own : usual));
}

std::string buildText(const BuildText& text, int number) {
    return replaceAll(buildText(text), "{0}", std::to_string(number));
}

}  // namespace game
