/*
 * Offers a small button that opens a legend of the difficulty colours. The legend is built once,
 * hidden, and reads its colours from the level cards, so both stay in step when the table there
 * changes. The button toggles it, and a touch on the veil behind closes it.
 */
#include "game/editor/browser/LevelColorsTipElement.h"

#include "game/editor/browser/LevelCell.h"
#include "game/editor/browser/Veil.h"
#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

namespace {

constexpr double TIP_BUTTON = 80;

}  // namespace

void LevelColorsTipElement::build() {
    createContent(nullptr, _place);
    const auto press = [this] {
        // Listeners run before the toggle, which then works on the visibility they leave.
        onPressEvent.dispatch();
        _panel->setVisible(!_panel->isVisible());
    };
    addChild(make<EditorBorderedButton>(Point{}, "C", on(this, press),
                                        BorderedButtonLook{TIP_BUTTON, TIP_BUTTON, 50}));
    createPanel();
}

/// A row for each colour, and one for all that is harder.
void LevelColorsTipElement::createPanel() {
    constexpr double WIDTH = 340, ROW = 80, SWATCH = 56, MARGIN = 12;
    constexpr int LISTED = std::size(LevelCell::DIFF_COLOR_MAP);
    _panel = addChild(make<Group>());
    _panel->setVisible(false);
    _panel->addChild(makeVeil(_place, on<&LevelColorsTipElement::hidePanel>(this)));
    Group* legend = _panel->addChild(make<Group>());
    // Lines up the right edges of legend and button: it starts at 80 - 340 = -260 and ends at 80.
    // Its top lies 12 below the button.
    legend->setPosition(TIP_BUTTON - WIDTH, TIP_BUTTON + MARGIN);
    legend->addChild(make<BorderedSquare>(Point{WIDTH, ROW * (LISTED + 1)},
                                          BorderedSquareLook{.alpha = 0.9, .isTouchable = true}));
    // Runs one past the table on purpose: with five colours the sixth row asks for difficulty 5,
    // gets black and is labelled "Diff 5 or more".
    for (int difficulty = 0; difficulty <= LISTED; ++difficulty) {
        const double y = ROW * difficulty;
        Quad* swatch = legend->addChild(make<Quad>(SWATCH, SWATCH, LevelCell::colorOf(difficulty)));
        // 12 + 56 + 12 fills the row height of 80, so a change to one of these sizes needs the
        // others to follow.
        swatch->setPosition(MARGIN, y + MARGIN);
        legend->addChild(makeText(join("Diff ", difficulty, difficulty == LISTED ? " or more" : ""),
                                  DeviceInfo::isPhoneLong() ? 60 : 40,
                                  {.x = SWATCH + 2 * MARGIN,
                                   .y = y + ROW / 2,
                                   .maxWidth = static_cast<int>(WIDTH - SWATCH - 3 * MARGIN),
                                   .vertical = Align::CENTER}));
    }
}

}  // namespace game
