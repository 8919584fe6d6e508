/*
 * Shows a picture of the game in a decorated frame and posts it to Facebook. The photo, the frame
 * and an optional logo live in one group, which flies in as a single object and is later rendered
 * again for the post. The share button stays outside the group and so doesn't appear in the shared
 * image. The card's description supplies the artwork, the colours and the callbacks, and is needed
 * until the dialog is destroyed.
 */
#include "game/profile/share/ShareDialog.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FbHelper.h"
#include "game/cloud/server/Internet.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Snapshot.h"
#include "game/names/Sounds.h"
#include "game/profile/share/CardWindow.h"

namespace game {

namespace {

constexpr double CARD_WIDTH = 1238, CARD_HEIGHT = 1128;
constexpr double BUTTON_Y = 1.13 * CARD_HEIGHT, BUTTON_WIDTH = 520;
constexpr double FLIGHT_TIME = 0.8, BLOCKED_TIME = 2;

constexpr char HASHTAG[] = "#Pandrel_3", LOGO_FILE[] = "assets/{0}x/events/kvl_logo_share.png";
constexpr double SHARED_SIDE = CARD_WIDTH + 48;
constexpr platform::Size SHARED_PIXELS{1000, 1000};

}  // namespace

bool ShareDialog::isOpened() {
    // There may be no current screen, which counts as not opened.
    const Screen* screen = app()->screenManager->currentScreen;
    return screen && screen->isHaveDialogByClass<ShareDialog>();
}

DialogLook ShareDialog::look() const {
    // Cards drawn with the common interface atlas take the library and atlas that the application
    // holds; others name their own.
    const bool isInterface = _card.atlasName == ResourceMapper::UI_2;
    return {.frame = {.movie = _card.frame,
                      .width = CARD_WIDTH,
                      .height = CARD_HEIGHT,
                      .closeButton = {-60, -20}},
            .isLockedUntilItStands = true,
            .phoneScale = 1.12,
            .roomBelow = BUTTON_Y - CARD_HEIGHT,
            .library = isInterface ? app()->ui2Lib.get()
                                   : app()->resourceManager->getFrondelLibrary(_card.libraryName),
            .atlas = isInterface ? app()->ui2Atlas.get() : assets()->atlas(_card.atlasName)};
}

void ShareDialog::destroy() {
    // The dialog disposes of the builder it was given. Clearing the card afterwards drops the
    // pointer, so a repeated call finds nothing to dispose of.
    if (_card.closeButton) _card.closeButton->dispose();
    _card = {};
    FrondelDialog::destroy();
}

// ---- the card

void ShareDialog::createFrame() {
    const Bitmap screenshot = CardWindow::photograph(_card.source, _card.focus, _card.screenshotOffset);
    _picture = addChild(make<Group>());
    // The photo goes in before the frame, so the frame's border lies over its edges.
    _picture->addChild(ImageUtil::createImageFromBitmap(&screenshot))
        ->setPosition(CardWindow::AREA.x, CardWindow::AREA.y);
    _picture->addChild(ImageUtil::createStaticMovie(frame().movie, libraryDefault()));
}

void ShareDialog::fill() {
    const LargeButtonKind kind{.color = {_card.buttonSide, _card.buttonCenter, colors::BLUE.pressedText},
                               .before = {.picture = ui_2::fb_icon_white, .gap = 22},
                               .width = BUTTON_WIDTH};
    _shareButton = addChild(LargeButton::create(
        kind, {.x = middle().x, .y = BUTTON_Y, .text = getText("share"), .atlas = atlasDefault()},
        on<&ShareDialog::onShareTouch>(this)));
    if (_card.withLogo) loadLogo();
    _card.onShow();
}

void ShareDialog::loadLogo() {
    const std::string file = ResourceManager::atScale(LOGO_FILE);
    // The logo is optional: without the file, or without a texture after loading, the card simply
    // stays as it is.
    if (!AssetManager::isThere(file)) return;
    AssetManager* loader = own(make<AssetManager>());
    loader->enqueue(file);
    // The logo arrives later than the card, perhaps during the flight. Since it joins the picture
    // group, it moves along and is part of the post if it has loaded by then.
    loader->load(tied([=, this] {
        if (Texture* logo = loader->texture("kvl_logo_share"))
            _picture->addChild(ImageUtil::createSpecImage(logo, {.x = 315}))->setSize(640, 406);
    }));
}

Node* ShareDialog::closeButtonContent() {
    ICloseButtonBuilder* builder = _card.closeButton;
    Node* own = builder
                    ? builder->setUiAtlas(atlasDefault())->setFrondelLibrary(libraryDefault())->create().get()
                    : nullptr;
    // The usual close button serves when the card has no builder, and also when the builder yields
    // nothing.
    return own ? own : FrondelDialog::closeButtonContent();
}

void ShareDialog::tweenDialog() {
    playSound(SharePhotoS);
    _shareButton->setVisible(false);
    _closeBtn->setAlpha(0);
    // The pivot and the end of the flight are both the middle, so the card spins around it and
    // lands exactly where it was laid out.
    _picture->setPivot(middle().x, middle().y);
    _picture->setPosition(-1500, middle().y);
    _picture->setScale(0);
    _picture->setRotation(toRadians(-360));
    tween(_picture, FLIGHT_TIME)
        .to(X, middle().x)
        .to(SCALE, 1)
        .to(ROTATION, 0)
        .ease("easeOut")
        .onComplete(on<&ShareDialog::onDialogShowEnd>(this));
}

void ShareDialog::onDialogShowEnd() {
    // The button appears once the card has landed, so it can't be tapped during the flight.
    FrondelDialog::onDialogShowEnd();
    tween(_closeBtn, 0.5).to(ALPHA, 1).ease("easeOut");
    _shareButton->setVisible(true);
    _shareButton->setScale(0.5);
    tween(_shareButton, 0.5).to(SCALE, 1).ease("easeOutElastic");
}

// ---- sharing

/// The blocker covers the moment until the network's window is up. It goes also when the card has gone by
/// then.
void ShareDialog::onShareTouch() {
    playSound(ClickS);
    // Checked before onShare, so the card's owner isn't told of an attempt that never began. The
    // dialog stays open for another try.
    if (!Internet::isConnected() || !app()->fbHelper) {
        showDialog<NoInternetDialog>(this);
        return;
    }
    // This reports that sharing has started, not that the post succeeded.
    _card.onShare();
    const Bitmap shared = renderDialogToBitmapData();
    app()->gameBlocker->createBlock(true, BLOCKED_TIME);
    app()->fbHelper->postBitmapDataToFacebookWall(shared, HASHTAG, tied(on<&Dialog::forceClose>(this)));
}

/// A post is square and the card isn't, so it lies on black.
Bitmap ShareDialog::renderDialogToBitmapData() {
    // The side is 1238 + 48 = 1286, so x is -24 and y is (1128 - 1286) / 2 = -79: black margins of
    // 24 at the sides and 79 above and below, in the picture's own space.
    const Rectangle square{(CARD_WIDTH - SHARED_SIDE) / 2, (CARD_HEIGHT - SHARED_SIDE) / 2, SHARED_SIDE,
                           SHARED_SIDE};
    const Ref ground = make<Quad>(SHARED_SIDE, SHARED_SIDE, 0x000000);
    ground->setPosition(square.x, square.y);
    // The black ground goes in at the very back for the snapshot and is freed right after it, so
    // the card on the screen doesn't keep it.
    _picture->addChildAt(ground, 0);
    Bitmap shared = takeSnapshot(_picture, square, SHARED_PIXELS);
    free(ground);
    return shared;
}

}  // namespace game
