/*
 * Lets the user pick a name, stores it and shows the screen again for that account. fill lays out
 * the names from PersonData::persons() as check boxes, and save turns the chosen index back into a
 * name, so both depend on the same order of that list. Without a choice save shows a short message
 * and the dialog stays open.
 */
#include "game/editor/browser/PersonDialog.h"

#include <algorithm>

#include "game/app/Application.h"
#include "game/editor/server/EditorApplication.h"
#include "game/editor/server/PersonData.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/levels/PreLevelPlayResolver.h"

namespace game {

namespace {

/// Of the same kind, but the editor's board gives way to the list of levels.
void showScreenAnew() {
    constexpr std::string_view GAME_SCREENS[] = {ScreenNames::LEVEL_SCREEN, ScreenNames::LEVEL_PACK,
                                                 ScreenNames::MAIN_MENU};
    const auto isShown = [](std::string_view name) { return app()->screenManager->isOn(name); };
    if (std::ranges::any_of(GAME_SCREENS, isShown))
        recreateScreen();
    else
        editorApp()->showLevels();
}

}  // namespace

DialogLook PersonDialog::look() const {
    return {.frame = {.width = 1400, .height = 1140}, .closedBy = ClosedBy::NOTHING, .phoneScale = 1};
}

void PersonDialog::fill() {
    constexpr size_t IN_A_COLUMN = 6;
    constexpr double LEFT = 140, TOP = 160, COLUMN = 420, ROW = 130;
    addChild(makeTextAround({middle().x, 70}, "you have to register", 60));
    std::vector<EditorCheckBoxGroup::Choice> choices;
    for (const std::string_view name : PersonData::persons()) {
        // Names fill one column before the next begins: index 8 is in column 8 / 6 = 1 and row 8 %
        // 6 = 2, so it stands at {560, 420}.
        const auto index = choices.size();
        choices.push_back({std::string(name),
                           {LEFT + COLUMN * static_cast<double>(index / IN_A_COLUMN),
                            TOP + ROW * static_cast<double>(index % IN_A_COLUMN)}});
    }
    const auto current = std::ranges::find(PersonData::persons(), appData()->personName);
    // A stored name that is not in the list leads to -1, with which no box is ticked; save reads a
    // negative index the same way.
    const bool isKnown = current != PersonData::persons().end();
    _persons = addChild(make<EditorCheckBoxGroup>(
        std::move(choices), isKnown ? static_cast<int>(current - PersonData::persons().begin()) : -1, 48));
    addButton(BlueLargeButton, {.text = "save"}, on<&PersonDialog::save>(this));
}

void PersonDialog::save() {
    const int chosen = _persons->chosen();
    if (chosen < 0) return tellThatNobodyIsChosen();
    // The name has to be in place before the screen is made again, because the new screen loads
    // levels by it.
    appData()->personName = PersonData::persons()[chosen];
    appData()->write();
    forceClose();
    showScreenAnew();
}

void PersonDialog::tellThatNobodyIsChosen() {
    // While one message is up, further taps add no second. It waits 0.5, fades for 0.4 and is then
    // freed, which makes _error null and lets the next one appear.
    if (_error) return;
    _error =
        addChild(makeTextAround({middle().x, frame().height - 180}, "invalid data", 48, {.color = 0xFF4040}));
    tween(_error, 0.4).delay(0.5).to(ALPHA, 0).onComplete(on(this, [this] { _error = free(_error); }));
}

}  // namespace game
