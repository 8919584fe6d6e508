/*
 * Lays out minus, number and plus in three equal columns under an optional title, and passes on
 * what the designer does. Taps on the signs go to `_onStep` and typed numbers to `_onTyped`.
 * Neither changes the text that is shown: it starts as "0" and waits for `updateData`, which the
 * owner therefore has to call once at the start, too.
 */
#include "game/editor/widgets/EditorNumberInput.h"

#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"
#include "platform/Prompt.h"

namespace game {

namespace {

constexpr double TITLE_HEIGHT = 30;

// `strtol` stops at the first character that doesn't fit: "12abc" gives 12 and "abc" gives 0. The
// clamp has to come before the cast, as a long may hold more than an int.
int leadingNumber(const std::string& text) {
    constexpr long MOST = 1'000'000'000;
    return static_cast<int>(std::clamp(std::strtol(text.c_str(), nullptr, 10), -MOST, MOST));
}

}  // namespace

void EditorNumberInput::build() {
    createContent(nullptr, Point{_place.x, _place.y});
    // With a title, a place of 300 by 90 has its row at 30, 60 high, in columns of 100. Without
    // one the row takes the full height.
    const double top = _title.empty() ? 0 : TITLE_HEIGHT, third = _place.width / 3;
    const double height = _place.height - top;
    addChild(make<BorderedSquare>(Point{_place.width, _place.height},
                                  BorderedSquareLook{.color = EditorColors::FILL, .alpha = 0.9}));
    _caption =
        addChild(makeTextAround({_place.width / 2, top / 2}, _title, 28, {.maxWidth = _place.width - 16}));
    _number =
        addChild(makeTextAround({_place.width / 2, top + height / 2}, "0", 46, {.maxWidth = third - 8}));
    TouchButton* entry =
        addChild(makeUnseenButton({third, height}, on<&EditorNumberInput::askForNumber>(this)));
    entry->setPosition(third, top);
    entry->setName(join("type ", _title));
    addStep("-", 0, -1);
    addStep("+", 2 * third, 1);
}

void EditorNumberInput::addStep(std::string_view sign, double x, int step) {
    // Has to reckon the row as `build` does, or the signs would not line up with the number.
    const double top = _title.empty() ? 0 : TITLE_HEIGHT;
    const BorderedButtonLook look{_place.width / 3, _place.height - top, 46, 0x3F3F3F};
    addChild(make<EditorBorderedButton>(Point{x, top}, sign, on(this, [this, step] { _onStep(step); }), look))
        ->setName(join(_title, ' ', sign));
}

void EditorNumberInput::updateData(int number, std::string_view title) {
    _number->setText(std::to_string(number));
    // An empty title leaves the caption alone. `_title` keeps its first text in any case, and the
    // prompt and the buttons' names go by that.
    if (!title.empty()) _caption->setText(title);
}

void EditorNumberInput::askForNumber() {
    auto* prompt = global<platform::Prompt>();
    if (!prompt || !prompt->isSupported() || !prompt->canEdit()) return;
    _question = prompt->ask(
        {.title = _title, .buttons = {"OK"}, .isSheet = true, .field = "", .placeholder = "Enter Number"},
        tied<platform::Answer>([this](const platform::Answer& answer) {
            // An answer without text is dropped here, as `leadingNumber` would make a 0 of it.
            if (answer.button > 0 && !answer.text.empty()) _onTyped(leadingNumber(answer.text));
        }));
}

}  // namespace game
