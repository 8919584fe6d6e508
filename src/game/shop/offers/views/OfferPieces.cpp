/*
 * Makes the small pieces that offer windows share, such as texts, a struck-out price, a countdown
 * and a discount seal, and reports offers as displayed. The makers set up and place a piece;
 * adding it to the scene and starting the countdown, for which timeToEnd gives the duration, is
 * left to the caller.
 */
#include "game/shop/offers/views/OfferPieces.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/Application.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/shop/names/ui.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/shop/purchase/SpecialOfferLogger.h"

namespace game {

SmartTextField* makeOfferText(std::string_view text, double size, Point place, int maxWidth) {
    // The shadow falls lower under larger text: by 4 at size 48, by 7 at size 120.
    return makeTextAround(
        place, text, size,
        {.maxWidth = maxWidth, .shadow = TextShadow{.color = 0x101A56, .alpha = 0.5, .y = 2 + size / 24}});
}

Group* makeOldPrice(std::string_view price, double size, Point place, double degrees) {
    Group* group = make<Group>();
    group->setPosition(place);
    if (price.empty()) return group;
    const double width = group->addChild(makeOfferText(price, size, {}, 3.4 * size))->width();
    Image* line = group->addChild(ImageUtil::createNewImage(app()->uiAtlas, ui::SpecialOffers_ui_e8));
    line->alignPivot();
    // The line is longer than the text by a third of the size: at size 60 a price 150 wide gets a
    // line of 170.
    line->setSize(width + size / 3, size / 9);
    line->setRotation(toRadians(degrees));
    return group;
}

double timeToEnd(const IAPData& offer) {
    // timeremaining is in minutes: 2 gives 120000, while 0 or a negative value gives 300000.
    return TimeUtils::minutesToMs(offer.timeremaining > 0 ? offer.timeremaining : 5);
}

Ref<TimerElement> makeOfferCountdown(const TimerLook& look, Point place) {
    constexpr double MIDDLE_OF_LINE = 0.57;  // in sizes
    TimerLook white = look;
    white.color = WHITE;
    const Ref countdown = make<TimerElement>(white);
    // Moves the text up so that the middle of its line falls on place: size 40 at y 218 gives
    // 195.2, rounded to 195.
    countdown->setPosition({place.x, std::round(place.y - look.size * MIDDLE_OF_LINE)});
    return countdown;
}

void DiscountLayoutBadge::build() {
    constexpr int TEXT_WIDTH = 216;
    Group::build();
    const LibraryFrondel* library = _data.library ? _data.library : app()->uiLib.get();
    addChild(ImageUtil::createStaticMovie(_data.backgroundName, library))->alignPivot();
    // Each text is shifted by half the other's size, which centres the pair as a whole: with 96
    // and 74 the number lies at -37 and the word at 48, so together they span -85 to 85.
    addChild(makeOfferText(join(toInt32(_discount), "%"), _data.discountFontSize, {0, -_data.offFontSize / 2},
                           TEXT_WIDTH));
    addChild(makeOfferText("OFF", _data.offFontSize, {0, _data.discountFontSize / 2}, TEXT_WIDTH));
}

void logDisplayed(const IAPData& shown) {
    CommonLogger::logPromotion(CommonLogger::Promotion_Action_Displayed, shown.product);
    logIfPackOfGroupB(shown);
}

void logIfPackOfGroupB(const IAPData& shown) {
    if (StarterPacksManager::isFromGroupB(shown))
        SpecialOfferLogger::logOffersAction(shown.product, SpecialOfferLoggerAction::DISPLAYED);
}

}  // namespace game
