#include "game/events/build/extension/BuildEventExtensionDialog.h"

#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/events/build/BuildEventTexts.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/extension/BuildEventExtensionManager.h"
#include "game/events/build/map/BuildGreetingMusic.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/views/ImageUtil.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/purchase/PurchaseManager.h"

namespace game {

namespace {

constexpr Point DAYS{300, 456}, MULTIPLIER{716, 456}, TIME_PLATE{508, -92};
constexpr double OFFER_TITLE_Y = 0, OFFER_TEXT_Y = 655, BUY_Y = 910;

}  // namespace

void BuildEventExtensionDialog::build() {
    EventDialog::build();
    listen(app()->itemPurchasedEvent, [this](Object*, const std::string& product) {
        if (BuildEventExtensionData::of(product)) forceClose();
    });
}

DialogLook BuildEventExtensionDialog::look() const {
    const BuildLook::Offer& offer = buildLook().offer;
    DialogLook look = buildDialog({offer.frame, offer.width, 1000, OFFER_TITLE_Y, 572, {-62, -66}},
                                  getText("paid_contituation_name"));
    look.titleSize = offer.titleSize;
    look.phoneScale = 1.15;
    return look;
}

void BuildEventExtensionDialog::fill() {
    constexpr const char* NAME_IN_LOGS = "kvl_decoroffer_extratime_v3";  // whichever is offered
    const BuildEventExtensionData& offer = theBuildExtension()->extensionData();
    const auto end = theBuildExtension()->offerEnd();  // the first one after the event has none yet
    theBuildExtension()->onShown();
    if (end) addCountdown(*end);
    addLamps();
    addText(buildText(BuildTexts::EXTENSION, offer.currencyMultiplier), {.y = OFFER_TEXT_Y,
                                                                         .size = buildLook().offer.textSize,
                                                                         .width = frame().width - 166,
                                                                         .height = 140,
                                                                         .color = WHITE});
    addButton({.color = buildLook().green},
              {.y = BUY_Y,
               .text = IAPPriceData::priceText(offer.productId),
               .width = 460,
               .maxTextWidth = 390,
               .fontSize = 100,
               .atlas = buildUIAtlas()},
              on<&BuildEventExtensionDialog::buy>(this));
    CloudLog::logDialogsShowing(NAME_IN_LOGS, "DecorOffer");
}

/// In two lamps of the picture stand the days, and how often the currency counts.
void BuildEventExtensionDialog::addLamps() {
    const TextLook look{.maxWidth = 200, .shadow = TextShadow{}};
    addChild(makeTextAround(DAYS, getText("paid_contituation_days"), 60, look));
    addChild(makeTextAround(MULTIPLIER, join("x", theBuildExtension()->extensionData().currencyMultiplier),
                            66, look));
}

void BuildEventExtensionDialog::addCountdown(Date end) {
    Node* plate = ImageUtil::createStaticMovie(buildLook().offer.timePlate, buildUIAnimLib(),
                                               {.x = TIME_PLATE.x, .y = TIME_PLATE.y});
    panel()->addChildAt(plate, 0);
    TimerElement* countdown =
        addChild(make<TimerElement>(TimerLook{.maxWidth = 230, .size = 60, .color = WHITE}));
    countdown->setPosition({TIME_PLATE.x, TIME_PLATE.y - 34});
    listen(countdown->TimerExpiredEvent, on<&BuildEventExtensionDialog::forceClose>(this));
    countdown->StartTimer(end - serverTime());
}

void BuildEventExtensionDialog::buy() {
    PurchaseManager::tryToPurchaseProduct(theBuildExtension()->extensionData().productId);
}

void BuildEventExtensionDialog::onDialogShowEnd() {
    EventDialog::onDialogShowEnd();
    if (isClosing()) return;
    auto* music = own(make<BuildGreetingMusic>(BuildGreetingMusic::SILENT));
    listenOnce(startDestroyEvent, on<&BuildGreetingMusic::destroy>(music));
}

}  // namespace game
