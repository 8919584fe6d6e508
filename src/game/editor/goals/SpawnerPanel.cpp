/*
 * Draws a frame with a title and four numbers, each with buttons that step it up or down and write
 * the result straight into the spawner's data.
 */
#include "game/editor/goals/SpawnerPanel.h"

#include "game/kit/texts/TextUtil.h"

namespace game {

void SpawnerPanel::build() {
    constexpr double TOP = 90, PITCH = 118;
    createContent(nullptr, _place);
    addChild(make<BorderedSquare>(SIZE, BorderedSquareLook{.alpha = 0, .borderColor = EditorColors::FRAME}));
    addChild(makeTextAround({SIZE.x / 2, 40}, _title, 40, {.color = 0xFFE14D}));
    const std::pair<std::string_view, int*> values[] = {{"count", &_spawner.count},
                                                        {"min moves", &_spawner.minMoves},
                                                        {"max moves", &_spawner.maxMoves},
                                                        {"max on stage", &_spawner.maxOnStage}};
    // The blocks start at 90, 208, 326 and 444; the last one's buttons end at 444 + 36 + 60 = 540,
    // inside the height of 560.
    for (double y = TOP; const auto& [name, value] : values) {
        addValue(name, *value, y);
        y += PITCH;
    }
}

void SpawnerPanel::addValue(std::string_view name, int& value, double y) {
    constexpr double BUTTON = 60, MARGIN = 20, BELOW_NAME = 36;
    addChild(makeTextAround({SIZE.x / 2, y + 14}, name, 32, {.color = 0xFFF6BF}));
    SmartTextField* number =
        addChild(makeTextAround({SIZE.x / 2, y + BELOW_NAME + BUTTON / 2}, std::to_string(value), 40));
    addStepButtons(*this,
                   {.name = join(_title, ' ', name),
                    .minus = {MARGIN, y + BELOW_NAME},
                    .plus = {SIZE.x - MARGIN - BUTTON, y + BELOW_NAME},
                    .size = BUTTON},
                   on(this, [&value, number](int step) {
                       // `value` is the spawner's own field, held by reference, so it must outlive
                       // the buttons. Stepping down stops at 0; min and max aren't compared.
                       value = std::max(0, value + step);
                       number->setText(std::to_string(value));
                   }));
}

}  // namespace game
