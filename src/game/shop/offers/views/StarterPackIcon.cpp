/*
 * Shows an offer on the map as a looping picture with a countdown, under a button that turns a tap
 * into the clicked event. An awesome deal has its own picture, while other offers get theirs by
 * colour. When the countdown expires, the icon destroys itself.
 */
#include "game/shop/offers/views/StarterPackIcon.h"

#include "game/app/Application.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/names/levelMap.h"
#include "game/shop/names/levelMap.h"
#include "game/shop/offers/views/OfferPieces.h"

namespace game {

namespace {

constexpr Point ICON_COUNTDOWN{110, 218};

MovieName parcelOf(std::string_view packType) {
    if (packType == "purple offer") return levelMap::SpecialOffer_pack2;
    return packType == "orange offer" ? levelMap::SpecialOffer_pack3 : levelMap::SpecialOffer_pack1;
}

}  // namespace

void StarterPackIcon::build() {
    QuickView::build();
    // Has to be set before createIcon, whose draw calls take level map names and don't name a
    // library.
    _libraryDefault = app()->levelMapAnimationLib;
    createIcon();
    createButton();
    TimerElement* countdown = addChild(makeOfferCountdown({.maxWidth = 170, .size = 40}, ICON_COUNTDOWN));
    listen(countdown->TimerExpiredEvent, on<&StarterPackIcon::destroy>(this));
    countdown->StartTimer(timeToEnd(_data));
}

void StarterPackIcon::createIcon() {
    const MovieName picture = isAwesomeDeal() ? levelMap::awesomeDealIcon : parcelOf(_data.packType);
    drawAni(picture, LOOP);
    if (isAwesomeDeal()) drawGraphics(levelMap::ui_back_container2)->setPosition(ICON_COUNTDOWN);
    // Only this picture gets the discount as text. Green and unknown colours share it, as parcelOf
    // falls back to it. A discount of 80 reads "-80%".
    if (picture == levelMap::SpecialOffer_pack1)
        addChild(makeOfferText(join("-", toInt32(_data.discount), "%"), 56, {110, 146}, 170));
}

void StarterPackIcon::createButton() {
    TouchButton* button = addIconButton(this, isAwesomeDeal() ? "awesomeDeal" : "specialOffer",
                                        on(this, [this] { clicked.dispatch(); }));
    button->setPosition(0, 0);
    button->setSize(220, 250);
}

}  // namespace game
