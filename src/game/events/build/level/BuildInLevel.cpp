#include "game/events/build/level/BuildInLevel.h"

#include "game/app/AppData.h"
#include "game/board/GameLocation.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/level/CardEventHint.h"
#include "game/events/build/level/FlyingResource.h"
#include "game/levels/booking/UnbookedWin.h"
#include "game/names/Sounds.h"
#include "game/play/LevelScreen.h"
#include "game/play/hud/GameMenu.h"
#include "game/play/hud/TaskPanel.h"

namespace game {

namespace {

Goal currencyGoal(int count) { return {.colorNum = TileCardEventResource, .goalCount = count}; }

int startCurrency() { return BuildEventManager::getInstance()->config().startCurrency; }

}  // namespace

void BuildInLevel::build() {
    LevelEvent::build();
    listen(loc()->goals->elementGrabbed, on<&BuildInLevel::keepWhatIsPaid>(this));
    listen(loc()->goals->taskUpdated, on<&BuildInLevel::onGoalShown>(this));
    if (!loc()->setup.isCardEvent) return;
    listen(loc()->endPhaseEvent, on<&BuildInLevel::showCurrency>(this));
    listen(loc()->bombPaidEvent, on<&BuildInLevel::throwPiece>(this));
}

/// At this moment the hints of a level begin. This one needs no place on their panel.
Node* BuildInLevel::createHintBadge() {
    if (loc()->setup.isCardEvent) own(make<CardEventHint>());
    return nullptr;
}

void BuildInLevel::keepWhatIsPaid() {
    if (!loc()->outcome.isPreCompleted) return;
    UnbookedWin::getInstance()->improve(0);
    appData()->write();
}

void BuildInLevel::onGoalShown(Object*, int index) {
    if (loc()->goals->all()[index].colorNum == loc()->setup.eventElementId) playCurrencySound();
}

// ---- the cards' currency

void BuildInLevel::showCurrency() {
    TaskPanel* panel = LevelScreen::current()->gameMenu()->taskPanel;
    double x = 0;
    for (TaskCell* cell : panel->taskCells()) {
        x += cell->content()->x() / static_cast<double>(panel->taskCells().size());
        cell->content()->setVisible(false);
    }
    _currency = panel->addChild(make<TaskCell>(currencyGoal(startCurrency())));
    _currency->setPosition({x, 0});
    _currency->content()->setAlpha(0);
    _currency->content()->setScaleY(0);
    tween(_currency->content(), 0.5, loc()->gameJuggler).to(ALPHA, 1).to(SCALE_Y, 1);
    playSound(PresentS);
}

void BuildInLevel::throwPiece(Object*, Point from) {
    keepWhatIsPaid();
    if (_currency)
        make<FlyingResource>(from, _currency->getFlyEndPoint(), on<&BuildInLevel::countPiece>(this));
}

void BuildInLevel::countPiece() {
    _currency->show(currencyGoal(startCurrency() + ++_landed));
    playCurrencySound();
}

}  // namespace game
