#include "engine/anim/Tween.h"
#include "game/app/Application.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/press/TouchEffectProcessor.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/dialogs/TiledFrame.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/common.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double TITLE_WIDTH = 744;
constexpr double HERO_WAY = 600;  // to the right, out of sight

}  // namespace

Atlas* Dialog::uiAtlas() const { return Controller::uiAtlas(); }

void Dialog::createBlackBack() {
    _blackBack =
        content()->addChild(ImageUtil::createNewImage(uiAtlas(), ui::blackBackReal, {.touchable = true}));
    _blackBack->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    _blackBack->setAlpha(0);
    setHasShadow(_hasShadow);
}

Group* Dialog::createPanel() {
    _panel = content()->addChild(make<Group>());
    return _panel;
}

void Dialog::createDialog() {
    createPanel()->addChild(TiledFrame::create(commonAtlas(), _dWidth, _dHeight));
    updateDialogPositionAfterCreation();
}

/// On a silk ribbon.
void Dialog::createTitle(std::string_view text, const DialogTitle& look) {
    Group* band = _panel->addChild(make<Group>());
    band->setPosition((_dWidth - TITLE_WIDTH) / 2, look.y);
    const Atlas* atlas = commonAtlas();
    Image* left = band->addChild(ImageUtil::createNewImage(atlas, common::dialogTitle_l));
    Image* middle = band->addChild(ImageUtil::createNewImage(atlas, common::dialogTitle_m));
    middle->setX(left->width());
    middle->setWidth(TITLE_WIDTH - 2 * left->width());
    band->addChild(ImageUtil::createNewImage(atlas, common::dialogTitle_l, {.x = TITLE_WIDTH, .scaleX = -1}));
    _title = band->addChild(TextUtil::createTextWithShadow(
        text, look.fontSize.value_or(72),
        {.x = TITLE_WIDTH / 2, .y = 50, .align = Align::CENTER, .color = 0xFFFF9F, .maxWidth = 544},
        {.alpha = 0.5, .y = 8}));
}

// ---- the close button

void Dialog::createCloseButton(Callback<> func) {
    addCloseButton(std::move(func));
    tweenLive(_closeBtn);
}

void Dialog::addCloseButton(Callback<> func) {
    const Callback<> close = func ? std::move(func) : on<&Dialog::onClose>(this);
    Node* face = closeButtonContent();
    _closeBtn = _panel->addChild(
        ButtonUtil::createDisplayObjectsButton(face, nullptr, std::nullopt, on(this, [close] { close(); })));
    _closeBtn->setPosition(getCloseButtonPosition());
    _closeBtn->setTouchEffectProcessor(make<TouchEffectProcessor>(face));
    // A finger needs more room than the picture has.
    constexpr double ROOM = 140, MIDDLE = 40;
    const double corner = MIDDLE - ROOM / 2;
    _closeBtn
        ->addChild(ImageUtil::createSquare(
            uiAtlas(), ui::blackBack,
            {.x = corner, .y = corner, .width = ROOM, .height = ROOM, .touchable = true}))
        ->setAlpha(0);
    setAndroidBackButtonAction(close);
}

Node* Dialog::closeButtonContent() {
    return ImageUtil::createNewImage(uiAtlas(), ui::btn_orang_bg, {.touchable = true});
}

Point Dialog::getCloseButtonPosition() const { return {_dWidth - 48, 38}; }

void Dialog::addNonTouchableImage() {
    Image* floor = ImageUtil::createSquare(uiAtlas(), ui::blackBack,
                                           {.width = _dWidth, .height = _dHeight, .touchable = true});
    floor->setAlpha(0);
    _panel->addChildAt(floor, 0);
}

// ---- somebody beside the panel

void Dialog::addHero(Point place, double scale, MovieName name, bool fromSide) {
    _heroMovie = ImageUtil::createLoopPlayMovie(name, app()->uiLib, {.x = place.x, .y = place.y});
    _heroMovie->setScale(scale);
    _panel->addChildAt(_heroMovie, 0);
    globalClock()->add(_heroMovie);
    _heroFromSide = fromSide;
    if (!fromSide) return;
    const double x = _heroMovie->x();
    _heroMovie->setX(x + HERO_WAY);
    globalClock()->tween(_heroMovie, 0.35).to(X, x).delay(0.5).ease("easeOut");
}

void Dialog::slideHeroOut() {
    if (_heroMovie && _heroFromSide)
        globalClock()->tween(_heroMovie, 0.25).to(X, _heroMovie->x() + HERO_WAY).ease("easeIn");
}

}  // namespace game
