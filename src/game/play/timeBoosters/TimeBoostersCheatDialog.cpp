/*
 * Builds the developer buttons for time boosters in two columns. The first changes the stock
 * directly through the manager: clearing, resetting, adding pieces or adding time. The second
 * opens the feature's dialogs, each replacing this one.
 */
#include "game/play/timeBoosters/TimeBoostersCheatDialog.h"

#include "game/app/Application.h"
#include "game/kit/tools/MathUtils.h"
#include "game/play/timeBoosters/TimeBoosterAnnouncementDialog.h"
#include "game/play/timeBoosters/TimeBoosterPurchaseDialog.h"
#include "game/play/timeBoosters/TimeBoostersDialog.h"
#include "game/wallet/TimeBoostersManager.h"

namespace game {

namespace {

constexpr int CHEAT_MINUTES = 15;
constexpr struct {
    const char* label;
    TimeBooster::Id type;
} CHEAT_TYPES[] = {{"Vertical", TimeBooster::VERTICAL},
                   {"Horizontal", TimeBooster::HORIZONTAL},
                   {"Moves", TimeBooster::MOVES}};

}  // namespace

template <typename Make>
void TimeBoostersCheatDialog::createOpeningButton(std::string_view label, Make make) {
    // `make` runs at the tap and not when the button is built, so each tap gets a new dialog. It
    // is shown before this one closes.
    createSimpleCheatButton(label, [this, make] {
        showDialog(this, make());
        onClose();
    });
}

void TimeBoostersCheatDialog::createButtons() {
    TimeBoostersManager* boosters = app()->timeBoostersManager;
    createSimpleCheatButton("Clear All", [=] { boosters->cheatsClearAll(); });
    createSimpleCheatButton("Reset", [=] { boosters->cheatsReset(); });
    addSeparator();
    // Each button's lambda holds its own copy of the row, as it is called long after the loop has
    // ended.
    for (const auto& row : CHEAT_TYPES)
        createSimpleCheatButton(join("Add 1 ", row.label), [=] { boosters->addBoosterCount(row.type, 1); });
    addSeparator();
    for (const auto& row : CHEAT_TYPES)
        createSimpleCheatButton(join("Add ", row.label, " Time"),
                                [=] { boosters->addBoosterTime(row.type, CHEAT_MINUTES); });
    addNewColumn();
    // Needs a level: without a location, as on the map, the button is left out.
    if (loc()) createOpeningButton("Select Dialog", [] { return make<TimeBoostersDialog>(); });  // of its art
    createOpeningButton("Buy Dialog", [] {
        // The index must stay within 0 to 2, for the three entries of TYPES.
        return make<TimeBoosterPurchaseDialog>(TimeBooster::TYPES[MathUtils::getRandomInt(0, 2)]);
    });
    createOpeningButton("Announce Dialog", [] { return make<TimeBoosterAnnouncementDialog>(); });
}

}  // namespace game
