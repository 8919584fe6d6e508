#include "game/play/sale/BoosterSaleIconController.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/calendar/TickTimer.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/play/boosters/BoardShadow.h"
#include "game/play/names/common.h"
#include "game/play/sale/BoosterSaleDialog.h"
#include "game/play/sale/BoosterSaleManager.h"

namespace game {

void BoosterSaleIconController::start() {
    const BoosterSaleManager* sale = BoosterSaleManager::getInstance();
    const std::string discount = "-" + std::to_string(sale->termsOf(kind).discount) + "%";
    log("show");
    if (!sale->isTimed()) return createSign(discount);
    createTag(discount);
    startCountdown();
}

/// It grows out of a burst above the button; on the button itself where it would cover pieces.
void BoosterSaleIconController::createSign(const std::string& discount) {
    Group* place = own(_button->content()->parent()->addChild(make<Group>()));
    const bool hasRoom = _button->content()->localToGlobal({}).y - BoardShadow::boardBottom() > 340;
    place->setPosition(_button->content()->position() + Point{0, hasRoom ? -240. : 66.});
    place->setScale(hasRoom ? 1 : 0.7);
    levelClock()->add(place->addChild(ImageUtil::createOnePlayMovie(common::btn_boosters_discounts1_creation,
                                                                    app()->gameLib, {.vanishes = true})));

    Node* sign = place->addChild(LargeButton::create(DiscountLargeButton(kind.picture),
                                                     {.text = discount, .fontSize = 60},
                                                     on<&BoosterSaleIconController::onSignTouched>(this)));
    sign->setName("boosterSale");
    sign->setScale(0);
    tween(sign, 0.5, levelClock()).to(SCALE, 1).ease("easeOutBack").delay(0.5);
    every(
        3.5, [this, sign] { wiggle(sign); }, 0, levelClock());
}

void BoosterSaleIconController::wiggle(Node* sign) {
    constexpr double STEP = 2.0 / 15, ANGLE = toRadians(5);
    tween(sign, STEP, levelClock()).to(ROTATION, ANGLE);
    tween(sign, 2 * STEP, levelClock()).to(ROTATION, -ANGLE).delay(STEP);
    tween(sign, STEP, levelClock()).to(ROTATION, 0).delay(3 * STEP);
}

/// It hangs on the button itself.
void BoosterSaleIconController::createTag(const std::string& discount) {
    Node* back =
        ImageUtil::createStaticMovie(common::booster_sale_price_tag_c1, app()->gameLib, {.touchable = true});
    Node* tag = own(ButtonUtil::createDisplayTextButton(
        back, {.text = discount, .size = 54, .maxWidth = 130, .hasShadow = true}, Point{0, 96},
        on<&BoosterSaleIconController::onSignTouched>(this)));
    _button->addChild(tag)->setName("boosterSale");
}

void BoosterSaleIconController::startCountdown() {
    TickTimer* timer = own(make<TickTimer>(BoosterSaleManager::getInstance()->timeLeft().count()));
    listen(timer->tick, [this](Object*, const std::string& text) {
        if (_dialog) _dialog->updateTimer(text);
    });
    listen(timer->TimerExpiredEvent, [this] {
        BoosterSaleManager::getInstance()->resetOfferLocalData();
        completed.dispatch();
    });
    timer->start();
}

void BoosterSaleIconController::onSignTouched() {
    playSound(ClickS);
    if (loc()->isWaitingForPlayer() && !loc()->target && !loc()->lesson) openDialog();
}

void BoosterSaleIconController::openDialog() {
    if (_dialog) return;
    log("open");
    const BoosterSaleManager* sale = BoosterSaleManager::getInstance();
    _dialog = showDialog<BoosterSaleDialog>(this, kind, sale->termsOf(kind), sale->isTimed());
    listen(_dialog->purchaseEvent, [this] {
        boosterBought.dispatch(kind.number);
        completed.dispatch();
    });
    listen(_dialog->removeEvent, [this] {
        _dialog = nullptr;
        dialogClosed.dispatch();
    });
}

void BoosterSaleIconController::destroy() {
    if (const Ref<BoosterSaleDialog> dialog = std::exchange(_dialog, nullptr);
        dialog && !dialog->isDisposed()) {
        dialog->forceClose();
        dialogClosed.dispatch();
    }
    Controller::destroy();
}

void BoosterSaleIconController::log(std::string_view what) const {
    constexpr const char* NAMES[] = {"bomb_sale_", "cross_sale_", "color_sale_", "mitten_sale_"};
    CloudLog::logDialogsShowing(NAMES[kind.number - 1] + std::string(what), "BoostersSale");
}

}  // namespace game
