/*
 * Shows the finished postcard over the whole stage and lets the player post it. fill() builds
 * glow, card, button and ribbon; tweenDialog() then hides what has to wait and sends the card
 * flying; the end of that flight calls onDialogShowEnd(), which brings in the rest. The later
 * steps use the nodes made in fill(), so it has to run first. The music changes when the card has
 * landed, and goes back to that of the place when the dialog is destroyed.
 */
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"

#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/cloud/friends/FbHelper.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/server/Internet.h"
#include "game/events/travel/names/travel_ui.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Snapshot.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

constexpr double CARD_ONSCREEN_SIZE = 1024, RIBBON_ABOVE = 320, SHARE_BELOW = 150;
constexpr double FLIGHT = 0.8, GLOW_SIZE = 9.2;
constexpr char HASHTAG[] = "#Pandrel_3";

}  // namespace

DialogLook TravelEventPostcardDialog::look() const {
    const double width = DeviceInfo::stageWidth(), height = DeviceInfo::stageHeight();
    // The close button is reckoned from half the stage. On a stage of 1200 by 2000 a country gives
    // 450 - 60 - 600 = -210 across and 1000 - 450 - 60 = 490 down.
    const double corner = _place.isHill() ? 480 : 450, button = 60;
    return {.frame = {.width = width,
                      .height = height,
                      .closeButton = {corner - button - width / 2, height / 2 - corner - button}},
            .isLockedUntilItStands = true,
            .library = travelArt::library(),
            .atlas = travelArt::atlas()};
}

void TravelEventPostcardDialog::fill() {
    own(DiamondsBehind::hold());
    _glow = drawGraphics(travel::glow2_eMc);
    _glow->setPosition(middle());
    // Starts at nothing; tweenDialog() lets it grow.
    _glow->setScale(0);
    _glow->setAlpha(0.42);
    _card = addChild(ImageUtil::createSpecImage(_texture));
    _card->alignPivot();
    // Stands 1024 / 2 + 150 = 662 below the middle, clear of the card at its final size.
    _share = addChild(LargeButton::create(FacebookShortButton,
                                          {.x = middle().x,
                                           .y = middle().y + CARD_ONSCREEN_SIZE / 2 + SHARE_BELOW,
                                           .text = getText("share"),
                                           .width = 600},
                                          on<&TravelEventPostcardDialog::onShare>(this)));
    drawTitle();
    // Undoes the change of music made in onDialogShowEnd().
    listenOnce(startDestroyEvent, [this] { app()->mus->playLoop(_place.music); });
}

/// The stars beside the ribbon are drawn for one side, upright.
void TravelEventPostcardDialog::drawTitle() {
    constexpr Point HALF{237, 700};
    constexpr double TITLE = 120;
    _ribbon = addChild(make<Group>());
    _ribbon->setPosition(middle().x, middle().y - CARD_ONSCREEN_SIZE / 2 - RIBBON_ABOVE);
    for (const int side : {1, -1}) {
        Image* half =
            _ribbon->addChild(ImageUtil::createNewImage(travelArt::atlas(), travel::boosr_shop_el3));
        half->setSize(HALF.x, HALF.y);
        // Has to follow setSize(), which settles the scale: here its sign is turned for the second
        // half, so one picture serves both sides and the size remains.
        half->setScaleX(side * half->scaleX());
        half->setRotation(toRadians(90 * side));
    }
    StaticMovie* shine = ImageUtil::createStaticMovie(travel::boosr_shop_el4, travelArt::library());
    _ribbon->addChild(shine)->setPosition(-565, TITLE - 180);
    const TextKey words =
        _place.isHill() ? "grinch_finalwindow"_text : "travel_complete_descr_for sharing"_text;
    _ribbon->addChild(makeTextAround(
        {0, TITLE}, getText(words), 80,
        {.color = 0xFFFF99, .maxWidth = 970, .shadow = TextShadow{.color = 0x1A4FB0, .alpha = 1, .y = 6}}));
}

/// The card flies in from below on the left, and turns over once.
void TravelEventPostcardDialog::tweenDialog() {
    constexpr double FAR = 1500;
    playSound(SharePhotoS);
    // Brings the card to 1024 whatever the texture's width: one of 512 is doubled, one of 2048
    // halved.
    const double size = CARD_ONSCREEN_SIZE / _texture->width();
    // These three stay unseen during the flight; onDialogShowEnd() shows them again. The casts
    // give the list a single type.
    for (Node* later : {_share.get(), static_cast<Node*>(_ribbon.get()), static_cast<Node*>(_closeBtn.get())})
        later->setAlpha(0);
    _card->setPosition(-FAR, middle().y + FAR);
    _card->setScale(0);
    tween(_glow, FLIGHT).to(SCALE, GLOW_SIZE).ease("easeOut");
    tween(_card, FLIGHT)
        .to(X, middle().x)
        .to(Y, middle().y)
        .to(SCALE, size)
        .to(ROTATION, toRadians(360))
        .ease("easeOut")
        .onComplete(on<&TravelEventPostcardDialog::onDialogShowEnd>(this));
}

void TravelEventPostcardDialog::onDialogShowEnd() {
    FrondelDialog::onDialogShowEnd();
    constexpr double ABOVE_SCREEN = 300;
    app()->mus->playLoop(GrinchGamePlayS);
    _ribbon->setAlpha(1);
    // Keeps the place that drawTitle() worked out, because the next line moves the ribbon above
    // the screen for its fall.
    const double y = _ribbon->y();
    _ribbon->setY(-ABOVE_SCREEN);
    tween(_ribbon, 0.2).to(Y, y);
    tween(_closeBtn, 0.5).to(ALPHA, 1).ease("easeOut");
    _share->setAlpha(1);
    _share->setScale(0.5);
    tween(_share, 0.5).to(SCALE, 1).ease("easeOutElastic");
}

void TravelEventPostcardDialog::onShare() {
    CloudLog::logDialogsShowing(join("card_share_", _place.code), "Travel_Finished");
    playSound(ClickS);
    // The helper may be absent, and then the player gets the same answer as without a connection.
    // The tap has been logged by then in either case.
    if (!Internet::isConnected() || !app()->fbHelper) {
        showDialog<NoInternetDialog>(this);
        return;
    }
    const int side = DeviceAdapt::scaleFactor() == 4 ? 1200 : 600;
    // The area is given in the texture's own measures, so the whole card is taken, whatever its
    // scale on the stage. The picture is always square, 1200 or 600 a side.
    const Bitmap picture = takeSnapshot(_card, {0, 0, _texture->width(), _texture->height()}, {side, side});
    app()->fbHelper->postBitmapDataToFacebookWall(picture, HASHTAG, tied(on<&Dialog::forceClose>(this)));
}

}  // namespace game
