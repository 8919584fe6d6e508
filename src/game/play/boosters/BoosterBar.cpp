#include "game/play/boosters/BoosterBar.h"

#include "game/app/AppLayers.h"
#include "game/app/GamePlayConfig.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/kit/views/Lift.h"
#include "game/names/Sounds.h"
#include "game/play/boosterShop/BuyBoostersController.h"
#include "game/play/boosters/BoardShadow.h"
#include "game/play/hud/GameMenu.h"
#include "game/play/sale/BoosterSaleIconController.h"
#include "game/play/sale/BoosterSaleManager.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

BoosterBar::BoosterBar(GameMenu* menu) : _menu(menu) {}

void BoosterBar::build() {
    _use = own(make<BoosterUse>());
    for (const BoosterKind& kind : BoosterKind::all()) createIcon(kind);
    listen(_use->changed, on<&BoosterBar::update>(this));
    listen(_menu->bottomMoved, [this] {
        if (_lift) _lift->follow();
    });
    update();

    _shop = own(make<BuyBoostersController>());
    listen(_shop->boosterBought, on<&BoosterBar::onBought>(this));
    listen(_shop->closed, on<&BoosterBar::endRequest>(this));

    listen(loc()->turnEndedEvent, on<&BoosterBar::onTurnEnded>(this));
    listen(loc()->preDefeatedEvent, on<&BoosterBar::stopHint>(this));
    listen(loc()->preCompletedEvent, on<&BoosterBar::leave>(this));
    listen(loc()->moves->changed, [this] {
        if (loc()->moves->leftMoves() == 0) destroyBoosterSale();
    });
    if (const BoosterKind* kind = BoosterSaleManager::getInstance()->offerAtLevelStart())
        createBoosterSale(*kind);
}

void BoosterBar::createIcon(const BoosterKind& kind) {
    // As large as the room under the board lets it be.
    const double scale = DeviceInfo::isPhoneLong() ? 1.08 : DeviceInfo::isPhone() ? 1 : 0.88;
    BonusIcon* icon = own(make<BonusIcon>(kind, kind.isUnlocked()));
    icon->setPosition({868 + (kind.number - 2.5) * 277 * std::max(1.0, scale), -146 * scale});
    icon->content()->setScale(scale);
    _menu->bottomSprite->addChild(icon->content());
    listen(icon->touched, [this, &kind] { onTouched(kind); });
    _icons.emplace_back(icon);
}

bool BoosterBar::boosterWasBought() const { return _shop->boosterWasBought(); }

/// The level is won without them.
void BoosterBar::leave() {
    destroyBoosterSale();
    for (BonusIcon* icon : _icons) tween(icon->content(), 0.3).to(SCALE, 0).ease("easeInBack");
}

// ---- taking one

void BoosterBar::onTouched(const BoosterKind& kind) {
    const bool isInHand = _use->taken() == &kind;
    if (_requested || !(isInHand || _use->canTake())) return;
    playSound(ClickS);
    if (_hinted == &kind) _hinted = nullptr;
    if (isInHand)
        _use->putBack();
    else if (_use->usable(kind) > 0)
        _use->take(kind);
    else
        askToBuy(kind);
}

void BoosterBar::update() {
    const BoosterKind* taken = _use->taken();
    if (taken && !_shadow) showTargeting();
    if (!taken && _shadow) {
        _lift = free(_lift);
        _shadow = free(_shadow);
    }
    for (BonusIcon* icon : _icons) {
        const bool isInHand = &icon->kind == taken;
        icon->showCount(isInHand ? std::nullopt : std::optional(_use->usable(icon->kind)));
        icon->setAnimated(isInHand || &icon->kind == _hinted);
        icon->content()->setAlpha(taken && !isInHand ? 0.5 : 1);
    }
}

void BoosterBar::showTargeting() {
    _shadow = own(make<Group>());
    // A lesson that goes on has a shadow of its own.
    if (!loc()->lesson)
        _shadow->addChild(
            make<BoardShadow>([](Cell cell) { return loc()->backMatrix.getValue(cell) != nullptr; }));
    Group* layer = loc()->layers->gameMenu;
    layer->addChildAt(_shadow, layer->childIndex(_menu->content()) + 1);
    _lift = own(make<Lift>(icon(*_use->taken())->content(), _shadow));
}

// ---- buying one

void BoosterBar::askToBuy(const BoosterKind& kind) {
    if (_sale && &_sale->kind == &kind)
        _sale->openDialog();
    else
        _shop->showDialog(kind.number);
    _requested = &kind;
    _lift = own(make<Lift>(icon(kind)->content(), appLayers()->dialog));
    update();
}

void BoosterBar::endRequest() {
    if (std::exchange(_requested, nullptr)) _lift = free(_lift);
}

void BoosterBar::onBought(Object*, int number) {
    const BoosterKind& kind = BoosterKind::of(number);
    const bool wasAskedFor = _requested == &kind;
    endRequest();
    if (wasAskedFor) _use->take(kind);
}

// ---- when the moves run low

void BoosterBar::onTurnEnded() {
    if (loc()->outcome.isDecided()) return;
    if (loc()->moves->leftMoves() == GamePlayConfig::MOVES_LEFT_BOOSTER_ANIM && !_wasHinted) hintAtBooster();
    if (_sale || loc()->outcome.continuesUsed > 0) return;
    if (const BoosterKind* kind =
            BoosterSaleManager::getInstance()->offerAfterTurn(loc()->moves->leftMoves()))
        createBoosterSale(*kind);
}

/// At one that the player has, if there is any.
void BoosterBar::hintAtBooster() {
    std::vector<std::string> names = BoosterUtil::getAtLeastOneBoostersArray();
    if (names.empty()) names = BoosterUtil::getAvailableBoostersArray();
    if (names.empty()) return;
    _wasHinted = true;
    _hinted = BoosterKind::find(names[RandomUtil::generateRandom(0, static_cast<int>(names.size()))]);
    update();
}

/// After a continue another may hop.
void BoosterBar::stopHint() {
    _wasHinted = false;
    _hinted = nullptr;
    update();
}

void BoosterBar::createBoosterSale(const BoosterKind& kind) {
    if (_sale) return;
    _sale = own(make<BoosterSaleIconController>(*icon(kind)));
    listen(_sale->boosterBought, on<&BoosterBar::onBought>(this));
    listen(_sale->dialogClosed, on<&BoosterBar::endRequest>(this));
    listen(_sale->completed, on<&BoosterBar::destroyBoosterSale>(this));
    _sale->start();
}

void BoosterBar::destroyBoosterSale() { _sale = free(_sale); }

}  // namespace game
