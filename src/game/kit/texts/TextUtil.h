#pragma once
#include "game/kit/texts/Language.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/names/common.h"

namespace game {

/// The one way to make a text. It can't be touched, and keeps to its look when it changes:
///     makeText(getText("play_button"), 72, {.x = 300, .align = Align::CENTER, .maxWidth = 400});
///     makeText(story, 60, {.x = 90, .y = 200, .box = {900, 260}, .shadow = TextShadow{}});
SmartTextField* makeText(std::string_view text, double size, const TextLook& look = {});
/// The same with its middle on a point, whatever the look says of places.
SmartTextField* makeTextAround(Point middle, std::string_view text, double size, TextLook look = {});

/// Fits and cuts texts.
class TextUtil {
public:
    TextUtil() = delete;

    static constexpr std::string_view DU_DUD = TextGetter::mainType, BIG_DIGITS = TextGetter::bigDigitsType;
    static constexpr std::string_view SCORE = common::score, GAMEPLAY = common::gameplay;  // in levels only
    static constexpr uint32_t DIAMOND_VALUE_COLOR = 0xDD1C6A;

    /// A text field for each line, around the group's middle.
    static Group* getTextSprite(std::string_view text, double size, double rowSpacing,
                                const TextLook& look = {});

    /// Squeezes what is wider than so many units; nothing happens at -1.
    static void fitToWidth(Node* text, int maxWidth);
    /// The same, once an earlier squeeze has been undone: the text is as broad as it is high, ...
    static void applyMaxWidth(Node* text, int maxWidth);
    /// ... or has its own width.
    static void scaleXByMaxWidthSprite(Node* text, int maxWidth);

    static bool hasGlyphs(std::string_view text, std::string_view font);
    static std::string removePartFromString(std::string_view text, std::string_view part);
    static std::string getCutText(std::string_view text, int letterCount = 9,
                                  std::string_view postFix = "..");
    static std::string getTimeTextWithZero(int number);
};

}  // namespace game
