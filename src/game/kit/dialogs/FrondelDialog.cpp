#include "game/kit/dialogs/FrondelDialog.h"

#include "engine/anim/Tween.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/buttons/press/TouchEffectProcessor.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/dialogs/TiledFrame.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/common.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double DROP_TIME = 0.5, LEAVE_DELAY = 0.1;
constexpr double FREE_AT_EDGES = 200;  // of the screen's height
constexpr double TEXT_MARGIN = 82, BUTTONS_ABOVE_EDGE = 20;
constexpr double RIBBON_WIDTH = 744;
constexpr double HERO_WAY = 600;  // to the right, out of sight

/// A tall dialog grows less on a short phone: a finger that misses its button must not hit the banner.
double scaleOnPhone(const DialogLook& look) {
    constexpr double BUTTON_BELOW_EDGE = 90, ABOVE_BANNER = 40;
    const double room =
        DeviceInfo::stageHeight() / 2 + look.lift - global<IBanner>()->adHeight() - ABOVE_BANNER;
    const double lowerHalf = (look.frame.height + look.roomBelow) / 2 + BUTTON_BELOW_EDGE;
    return std::min(look.phoneScale, std::max(1.0, room / lowerHalf));
}

}  // namespace

Group* FrondelDialog::preferredLayer() const {
    return look().layer == DialogLayer::SUPER_DIALOG ? appLayers()->superDialog : appLayers()->dialog;
}

void FrondelDialog::onOpened() {
    setAndroidBackButtonAction(on<&FrondelDialog::onClose>(this));  // meanwhile the key reaches nothing below
    CommonLoad::whenUIIsLoaded(tied([this] { prepare(on<&FrondelDialog::drawOrClose>(this)); }));
}

/// Half a dialog might have no way out.
void FrondelDialog::drawOrClose() {
    if (isDisposed() || isClosing()) return;
    bool isDrawn = false;
    guarded([&] {
        draw();
        isDrawn = true;
    });
    if (!isDrawn) forceClose();
}

void FrondelDialog::draw() {
    _look = look();
    if (_look.library) _libraryDefault = _look.library;
    if (_look.atlas) _atlasDefault = _look.atlas;
    if (_look.isLockedUntilItStands) _entrance = lock();
    if (_look.closedBy == ClosedBy::NOTHING) setAndroidBackButtonAction({});
    createBlackBack();
    createPanel();
    createFrame();
    adaptDialogSize();
    if (!_look.title.empty()) createTitle();
    fill();
    if (_look.closedBy == ClosedBy::BUTTON_AND_BACK_KEY) createCloseButton();
    if (!isClosing()) tweenDialog();
}

// ---- frame, title and close button

void FrondelDialog::createFrame() {
    if (frame().isTiled)
        _dialogBackMovie = addChild(TiledFrame::create(commonAtlas(), frame().width, frame().height));
    else if (!frame().movie.empty())
        _dialogBackMovie = addChild(ImageUtil::createStaticMovie(
            frame().movie, frame().library ? frame().library() : libraryDefault()));
}

void FrondelDialog::adaptDialogSize() {
    const double scale = DeviceInfo::isPhone() ? scaleOnPhone(_look) : 1;
    _panel->setScale(scale);
    double y = (DeviceInfo::stageHeight() - (frame().height + _look.roomBelow) * scale) / 2;
    if (!DeviceInfo::isPhone()) {
        const double room = bannerTop() - FREE_AT_EDGES;
        const bool isTooHigh = std::min(_panel->height(), frame().height) > room;  // art may stand out
        if (isTooHigh) _panel->setHeight(room);
        y = std::max(y, _look.heroHeight + _look.lift);
    }
    _panel->setPosition(std::trunc((DeviceInfo::stageWidth() - frame().width * scale) / 2), y - _look.lift);
}

void FrondelDialog::createTitle() {
    if (frame().isTiled) return createRibbonTitle();
    TextLook letters{.x = middle().x,
                     .y = frame().titleY,
                     .align = Align::CENTER,
                     .color = _look.titleColor,
                     .maxWidth = frame().titleWidth,
                     .font = std::string(_look.titleFont),
                     .shadow = TextShadow{.alpha = 0.5, .y = 5}};
    if (_look.titleEdge) {
        letters.shadow = TextShadow{.alpha = _look.titleShade, .y = 12};
        addChild(makeText(_look.title, _look.titleSize, letters));
        letters.shadow = TextShadow{.color = *_look.titleEdge, .alpha = 1, .y = 6};
    }
    _title = addChild(makeText(_look.title, _look.titleSize, letters));
}

void FrondelDialog::createRibbonTitle() {
    Group* ribbon = addChild(make<Group>());
    ribbon->setPosition(middle().x - RIBBON_WIDTH / 2, frame().titleY);
    const auto add = [&](PictureName name, const ImageLook& place) {
        return ribbon->addChild(ImageUtil::createNewImage(commonAtlas(), name, place));
    };
    const double end = add(common::dialogTitle_l, {})->width();
    add(common::dialogTitle_m, {.x = end})->setWidth(RIBBON_WIDTH - 2 * end);
    add(common::dialogTitle_l, {.x = RIBBON_WIDTH, .scaleX = -1});
    const TextLook letters{.x = RIBBON_WIDTH / 2,
                           .y = 50,
                           .align = Align::CENTER,
                           .color = 0xFFFF9F,
                           .maxWidth = frame().titleWidth,
                           .shadow = TextShadow{.alpha = 0.5, .y = 8}};
    _title = ribbon->addChild(makeText(_look.title, 72, letters));
}

void FrondelDialog::createCloseButton() {
    Node* face = closeButtonContent();
    _closeBtn = addChild(ButtonUtil::createDisplayObjectsButton(face, nullptr, std::nullopt,
                                                                on<&FrondelDialog::onClose>(this)));
    _closeBtn->setPosition(Point{frame().width, 0} + frame().closeButton);
    _closeBtn->setTouchEffectProcessor(make<TouchEffectProcessor>(face));
    _closeBtn->addChild(
        makeTouchArea({-30, -30, 140, 140}));  // a finger needs more room than the picture has
    if (frame().isTiled) tweenLive(_closeBtn);
}

Node* FrondelDialog::closeButtonContent() {
    if (_look.closeButton.empty())
        return ImageUtil::createNewImage(uiAtlas(), ui::btn_orang_bg, {.touchable = true});
    Node* face = ImageUtil::createStaticMovie(_look.closeButton, libraryDefault(), {.touchable = true});
    face->alignPivot(Align::START, Align::START);
    return face;
}

// ---- words for `fill`

double FrondelDialog::textWidth(const PanelText& place) const {
    return place.width.value_or(frame().width - 2 * TEXT_MARGIN);
}

SmartTextField* FrondelDialog::addText(std::string_view text, const PanelText& place) {
    SmartTextField* field = addChild(makeTextAround(
        {}, text, place.size, {.color = place.color, .box = {textWidth(place), place.height}}));
    field->setPosition(place.x.value_or(middle().x), place.y.value_or(middle().y));
    return field;
}

SmartTextField* FrondelDialog::addLine(std::string_view text, const PanelText& place) {
    const double x = place.x.value_or(middle().x), y = place.y.value_or(middle().y);
    return addChild(makeText(
        text, place.size,
        {.x = x, .y = y, .align = Align::CENTER, .color = place.color, .maxWidth = textWidth(place)}));
}

LargeButton* FrondelDialog::addButton(const LargeButtonKind& kind, LargeButtonData data, Callback<> act) {
    if (data.x == 0) data.x = middle().x;
    if (data.y == 0) data.y = frame().height - BUTTONS_ABOVE_EDGE;
    return addChild(LargeButton::create(kind, data, on(this, clickAnd(std::move(act)))), ANIMATED);
}

ButtonBase* FrondelDialog::addOkButton() {
    ButtonBase* button = ImageCircleButton::create(
        BlueCircleButton,
        {.x = middle().x, .y = frame().height - BUTTONS_ABOVE_EDGE, .icon = ui::ok_blue_icon_btn},
        on<&FrondelDialog::onClose>(this));
    button->foreSprite->setScale(1.4);
    button->alignForeSprite();
    return addChild(button, ANIMATED);
}

Movie* FrondelDialog::addHero(Point place, double scale, MovieName name, HeroEntrance entrance) {
    Movie* hero = ImageUtil::createLoopPlayMovie(name, libraryDefault(), {.x = place.x, .y = place.y});
    hero->setScale(scale);
    _panel->addChildAt(hero, 0);
    globalClock()->add(hero);
    if (entrance == FROM_SIDE) {
        _heroFromSide = hero;
        hero->setX(place.x + HERO_WAY);
        tween(hero, 0.35).to(X, place.x).delay(DROP_TIME).ease("easeOut");
    }
    return hero;
}

void FrondelDialog::addRays(Point place, double scale) {
    constexpr int COUNT = 8;
    Group* rays = addChild(make<Group>());
    rays->setPosition(place);
    rays->setScale(scale);
    for (int i = 0; i < COUNT; ++i)
        rays->addChild(ImageUtil::createNewImage(uiAtlas(), ui::bonuses_e_bg, {.rotation = 360. / COUNT * i}))
            ->setPivot(60, 260);
    tween(rays, 5).to(ROTATION, toRadians(360)).ease("linear").repeat(0);
}

void FrondelDialog::addNonTouchableImage() {
    _panel->addChildAt(makeTouchArea({0, 0, frame().width, frame().height}), 0);
}

void FrondelDialog::closeAtTapsOutside() {
    Node* stage = makeTouchArea({0, 0, DeviceInfo::stageWidth(), DeviceInfo::stageHeight()});
    Node* outside = ButtonUtil::createDisplayObjectsButton(stage, nullptr, std::nullopt,
                                                           on<&FrondelDialog::onClose>(this));
    outside->setName("outside");
    content()->addChildAt(outside, content()->childIndex(_panel));
    addNonTouchableImage();
}

// ---- coming and going

void FrondelDialog::tweenDialog() {
    playSound(PopupOpenS);
    const double y = _panel->y();
    _panel->setY(-_panel->height());
    tween(_panel, DROP_TIME)
        .to(Y, y)
        .ease("easeOutBack")
        .onComplete(on<&FrondelDialog::onDialogShowEnd>(this));
}

void FrondelDialog::fadeIn(double seconds) {
    _panel->setAlpha(0);
    tween(_panel, seconds).to(ALPHA, 1).onComplete(on<&FrondelDialog::onDialogShowEnd>(this));
}

void FrondelDialog::fadeOut() {
    if (!_panel) return onRemove();
    globalClock()->removeTweens(_panel);
    tween(_panel, DROP_TIME / 2).to(ALPHA, 0).onComplete(on<&FrondelDialog::onRemove>(this));
}

void FrondelDialog::onDialogShowEnd() {
    Dialog::onDialogShowEnd();
    _entrance.release();
}

void FrondelDialog::tweenPanelOut() {
    if (!_panel) return onRemove();
    if (_heroFromSide) tween(_heroFromSide, 0.25).to(X, _heroFromSide->x() + HERO_WAY).ease("easeIn");
    tween(_panel, DROP_TIME)
        .to(Y, -_panel->height())
        .delay(LEAVE_DELAY)
        .ease("easeInBack")
        .onComplete(on<&FrondelDialog::onRemove>(this));
}

}  // namespace game
