/*
 * Finds the key under which an event's text is stored, and fetches the text itself for the event
 * in play.
 */
#include "game/events/build/BuildEventTexts.h"

#include "core/Text.h"
#include "game/events/build/BuildEventManager.h"
#include "game/kit/texts/Language.h"

namespace game {

namespace {

/// The words of cards that bring none of their own.
constexpr std::string_view ANY_CARDS = "sherlock_dish_2023";

}  // namespace

std::string buildTextKey(const BuildText& text, const BuildEventConfig& event) {
    const std::string own = join(event.name, text.ending);
    if (Language::isLocalizationExist(TextKey::composed(own))) return own;
    const std::string usual = event.isCard() ? join(ANY_CARDS, text.ending) : std::string(text.usual);
    // The event's own key comes back even though it has no translation when there is no shared one
    // either, so the result isn't empty just because `usual` is.
    return usual.empty() ? own : usual;
}

std::string buildText(const BuildText& text) {
    return getText(TextKey::composed(buildTextKey(text, BuildEventManager::getInstance()->config())));
}

std::string buildText(const BuildText& text, int number) {
    return replaceAll(buildText(text), "{0}", std::to_string(number));
}

}  // namespace game
