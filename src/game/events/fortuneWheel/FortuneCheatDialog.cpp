#include "game/events/fortuneWheel/FortuneCheatDialog.h"

#include <span>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/fortuneWheel/map/FortuneTipLevelMapDialog.h"
#include "game/kit/tools/Clocks.h"

namespace game {

namespace {

FortuneWheelManager* cheatedWheel() { return FortuneWheelManager::getInstance(); }

/// As the wheel's first spin finds the player.
void openSeven() {
    constexpr int LEVELS = 7, ALL_STARS = 3;
    std::ranges::fill(std::span(appData()->stars).first(LEVELS), ALL_STARS);
    appData()->setMaxDoneLevel(LEVELS);
    appData()->write();
    app()->goToMap({});
}

}  // namespace

void FortuneCheatDialog::createButtons() {
    createChoice();
    addNewColumn();
    createTimes();
    _counts = addLine("", {.y = look().frame.height - 100, .size = 50, .width = 700});
    listen(cheatedWheel()->stateChanged, on<&FortuneCheatDialog::showCounts>(this));
    showCounts();
}

void FortuneCheatDialog::showCounts() {
    if (!cheatedWheel()->IsEventReady()) return;
    const FortuneRules now = cheatedWheel()->rules();
    _counts->setText(join("Wood: ", now.spinCount(FortuneWheelData::WOOD),
                          "; Silver: ", now.spinCount(FortuneWheelData::SILVER),
                          "; Gold: ", now.spinCount(FortuneWheelData::GOLD)));
}

void FortuneCheatDialog::createChoice() {
    for (const auto& [text, choice] : {std::pair{"win ticket", FortuneWheelManager::A_TICKET},
                                       {"win nonticket", FortuneWheelManager::NO_TICKET},
                                       {"win random", FortuneWheelManager::ANY}})
        createSimpleCheatButton(text, [choice = choice] { cheatedWheel()->cheatSelection = choice; });
    createSimpleCheatButton("addFS W", [] { FortuneWheelManager::addSpins<FortuneWheelData::WOOD>(1); });
    createSimpleCheatButton("addFS S", [] { FortuneWheelManager::addSpins<FortuneWheelData::SILVER>(1); });
    createSimpleCheatButton("addFS G", [] { FortuneWheelManager::addSpins<FortuneWheelData::GOLD>(1); });
    createSimpleCheatButton("open 7", openSeven);
    createDialogButton("LM Tip", [] { return make<FortuneTipLevelMapDialog>(); });
}

void FortuneCheatDialog::createTimes() {
    const auto spinAgo = [this](std::string_view text, double minutes) {
        createSimpleCheatButton(text, [minutes] {
            cheatedWheel()->change(
                [minutes](FortuneSavedData& player) { player.lastSpinDate = deviceTime() - minutes * 1min; });
        });
    };
    spinAgo("rem20min", 20);
    spinAgo("rem14min", 14);
    spinAgo("setTimePlus5", -5);
    createSimpleCheatButton("addFreeSpinDay", [] {
        cheatedWheel()->change([](FortuneSavedData& player) { player.lastFreeSpinDate = LONG_PAST; });
    });
    createSimpleCheatButton("clearAdViewCnt", [] {
        cheatedWheel()->change([](FortuneSavedData& player) { player.adsViewedCount = 0; });
    });
    createSimpleCheatButton("removeTut", [] {
        cheatedWheel()->change([](FortuneSavedData& player) { player.isTutorialShowed = true; });
    });
    createSimpleCheatButton("clear", [] { cheatedWheel()->clearFortuneWheelData(); });
}

}  // namespace game
