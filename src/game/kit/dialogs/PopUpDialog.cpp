/*
 * Runs a bubble from its building to its removal. build makes the panel with back and text, the
 * chained setters change these parts, and a show call stores two poses: where the bubble starts
 * and where it stands. comeIn moves it to the second, stay waits, and hide moves it back to the
 * first, after which onRemove ends it. The show call and the opening may come in either order, for
 * whichever is later starts the entrance. Setters that touch the back or the text need build to
 * have run.
 */
#include "game/kit/dialogs/PopUpDialog.h"

#include "game/app/Application.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/press/TouchEffectProcessor.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/sound/OwnedSound.h"
#include "game/kit/texts/Style.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Transform.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double FADE_TIME = 0.3, SOUND_DELAY = 0.5;
constexpr int SMALL_TEXT_WIDTH = 750, BIG_TEXT_WIDTH = 1260;
constexpr double OUTSIDE = 200, FROM_EDGE = 150;  // of bubbles that slide in

}  // namespace

const Object* PopUpDialog::screenManager() { return app()->screenManager; }

void PopUpDialog::build() {
    Dialog::build();
    createPanel();
    setBack(ImageUtil::createStaticMovie(_size == BIG ? ui::ui_tip_bgMc : ui::ivent_infoBgMc, app()->uiLib));
    _dialogBack->alignPivot();
    createText();
}

// The back goes in at index 0, beneath text and figure. A new one starts without the scale,
// mirroring and position that the former was given, so transformBack, stretchBack and alignDialog
// belong after changeBack.
void PopUpDialog::setBack(StaticMovie* back) {
    free(_dialogBack);
    _dialogBack = back;
    _panel->addChildAt(back, 0);
}

void PopUpDialog::createText() {
    _textField =
        _panel->addChild(makeText(_text, FONT_SIZE, {.align = Align::CENTER, .color = Style::COLOR_DEFAULT}));
    setMaxTextWidth(_size == BIG ? BIG_TEXT_WIDTH : SMALL_TEXT_WIDTH);
    _textField->alignPivot();
}

// ---- how it looks

PopUpDialog* PopUpDialog::createBlackImage(bool addAsChild, double alpha) {
    // Passing 0.7 counts as passing nothing: after setShadowAlpha(0.4) it gives 0.4, while 0.5
    // stays 0.5. So setShadowAlpha has to come before this call. _shade is set before
    // createBlackBack, as backShadowAlpha reads it.
    _shade = alpha == USUAL_SHADE ? _shadowAlpha : alpha;
    free(_blackBack);
    createBlackBack();
    own(_blackBack);  // it may not stay in the content
    globalClock()->removeTweens(_blackBack);
    if (addAsChild) {
        content()->setChildIndex(_blackBack, 0);
        globalClock()->tween(_blackBack, FADE_TIME).to(ALPHA, _shade);
    } else {
        // Off the content it has no fade-in: whoever adds it elsewhere gets it at full shade, and
        // hide still fades it out.
        _blackBack->removeFromParent();
        _blackBack->setAlpha(_shade);
    }
    return this;
}

PopUpDialog* PopUpDialog::setShadowAlpha(double alpha) {
    _shadowAlpha = alpha;
    return this;
}

PopUpDialog* PopUpDialog::changeBack(StaticMovieName staticMovieName, const LibraryFrondel* library,
                                     bool alignPivot) {
    setBack(ImageUtil::createStaticMovie(staticMovieName, library));
    return alignPivot ? alignBack() : this;
}

PopUpDialog* PopUpDialog::alignBack(Align horizontal, Align vertical) {
    _dialogBack->alignPivot(horizontal, vertical);
    return this;
}

PopUpDialog* PopUpDialog::transformBack(const Transform& transform) {
    Transform::set(_dialogBack, transform);
    return this;
}

PopUpDialog* PopUpDialog::stretchBack(double offsetX, bool isAlignedLeft) {
    // With a centred back and the panel in the middle of a stage 2000 wide, an offset of 100 gives
    // a width of 1900 and an x of -50: it covers 0 to 1900, flush left.
    _dialogBack->setWidth(DeviceInfo::stageWidth() - offsetX);
    _dialogBack->setX(isAlignedLeft ? -offsetX / 2 : offsetX / 2);
    return this;
}

PopUpDialog* PopUpDialog::alignDialog(Align horizontal, Align vertical) {
    // The sign is turned, not set, so a second call with END undoes the mirroring.
    if (horizontal == Align::END) _dialogBack->setScaleX(-_dialogBack->scaleX());
    _panel->alignPivot(horizontal, vertical);
    return this;
}

PopUpDialog* PopUpDialog::alignText(Align horizontal, Align vertical) {
    _textField->alignPivot(horizontal, vertical);
    return this;
}

PopUpDialog* PopUpDialog::setMaxTextWidth(int width) {
    _textField->applyMaxWidth(width);
    return this;
}

PopUpDialog* PopUpDialog::setFontSize(double size) {
    _textField->setFontSize(size);
    // A new size changes the bounds, so the pivot is set again, which replaces an earlier
    // alignText.
    _textField->alignPivot();
    return this;
}

PopUpDialog* PopUpDialog::setTextColor(uint32_t color) {
    _textField->setColor(color);
    return this;
}

PopUpDialog* PopUpDialog::transformText(const Transform& transform) {
    _textField->applyTransform(transform);
    return this;
}

PopUpDialog* PopUpDialog::offsetText(double offsetX, double offsetY) {
    _textField->setPosition(_textField->position() + Point{offsetX, offsetY});
    return this;
}

// ---- who speaks

PopUpDialog* PopUpDialog::createFrondelAnimation(const LibraryFrondel* library, MovieName name,
                                                 Point position, double scaleX, double scaleY,
                                                 bool isLooped) {
    if (!library || name.empty()) return this;
    free(_figure);
    const MovieLook look{.x = position.x, .y = position.y};
    _figure = isLooped ? ImageUtil::createLoopPlayMovie(name, library, look)
                       : ImageUtil::createOnePlayMovie(name, library, look);
    _figure->setScaleX(scaleX);
    _figure->setScaleY(scaleY);
    _panel->addChild(_figure);
    globalClock()->add(_figure);
    return this;
}

PopUpDialog* PopUpDialog::addAnimationSound(SoundClass sound, bool isLooped) {
    if (!_figure) throw Error("Can't add sound when no character yet added");
    if (_isSoundEnabled)
        _voice = own(make<OwnedSound>(sound, isLooped ? OwnedSound::AGAIN_AND_AGAIN : OwnedSound::ONCE));
    return this;
}

PopUpDialog* PopUpDialog::setSoundEnabled(bool isEnabled) {
    _isSoundEnabled = isEnabled;
    // Ends a running voice for either value; true only lets later addAnimationSound calls start
    // one.
    _voice = free(_voice);
    return this;
}

// ---- how it goes

PopUpDialog* PopUpDialog::createTextWithBackButton(StaticMovie* back, std::string_view text, Point place) {
    disableAutoHide();
    // Replaces a shade made earlier, so of its settings only the one from setShadowAlpha lasts.
    createBlackImage();
    _skipButtonGraphics = back;
    back->alignPivot();
    back->setTouchable(true);
    Node* label =
        makeText(text, 86, {.align = Align::CENTER, .maxWidth = 260, .shadow = TextShadow{.alpha = 0.5}});
    label->alignPivot();
    label->setTouchable(false);
    _hideButton = _panel->addChild(
        ButtonUtil::createDisplayObjectsButton(back, label, place, on<&PopUpDialog::hideWithButton>(this)));
    _hideButton->setTouchEffectProcessor(
        make<TouchEffectProcessor>(_hideButton.get())->setUseDefaultOrigin(true));
    _hideButton->setAlpha(0);
    globalClock()->tween(_hideButton, FADE_TIME).to(ALPHA, 1);
    return this;
}

PopUpDialog* PopUpDialog::disableAutoHide() {
    _isAutoHiding = false;
    return this;
}

PopUpDialog* PopUpDialog::hideAtAndroidBackButton() {
    setAndroidBackButtonAction(on<&PopUpDialog::hideWithButton>(this));
    return this;
}

PopUpDialog* PopUpDialog::setTimes(double appearTime, int waitTime) {
    _appearTime = appearTime;
    _waitTime = waitTime;
    return this;
}

PopUpDialog* PopUpDialog::onAppear(Callback<> call) {
    _onAppear = std::move(call);
    return this;
}

PopUpDialog* PopUpDialog::onDisAppear(Callback<> call) {
    _onDisAppear = std::move(call);
    return this;
}

PopUpDialog* PopUpDialog::afterClosed(Callback<> call) {
    _afterClosed = std::move(call);
    return this;
}

// ---- coming and going

void PopUpDialog::showPopped(std::optional<double> atX, std::optional<double> atY) {
    const double x = atX.value_or(DeviceInfo::stageWidth() / 2),
                 y = atY.value_or(DeviceInfo::stageHeight() / 2);
    // Scale and alpha start at 0, and the ready pose takes its defaults of 1, so the bubble grows
    // on the spot.
    showCustom({x, y, 0, 0});
}

void PopUpDialog::showSlided(Edge edge) {
    const double x = std::round(DeviceInfo::stageWidth() / 2), height = DeviceInfo::stageHeight();
    const double safeZone = DeviceInfo::isiPhoneX() ? DeviceInfo::safeZoneTop() : 0;
    // For a stage 1500 high without a safe zone, TOP goes from -200 to 150 and BOTTOM from 1700 to
    // 1350. A safe zone pushes the resting place further in at both edges.
    const double outside = -OUTSIDE, inside = FROM_EDGE + safeZone;
    if (edge == TOP)
        showCustom({x, outside}, Pose{x, inside});
    else
        showCustom({x, height - outside}, Pose{x, height - inside});
}

void PopUpDialog::showCustom(const Pose& initial, std::optional<Pose> ready) {
    // The first call wins: _ready stays set from then on, and later ones change nothing.
    if (_ready || isClosing()) return;
    _initial = initial;
    _ready = ready.value_or(Pose{initial.x, initial.y});
    _panel->setPosition(initial.x, initial.y);
    _panel->setScale(initial.scale);
    _panel->setAlpha(initial.alpha);
    if (isOpened()) comeIn();
}

void PopUpDialog::onOpened() {
    if (_ready) comeIn();
}

void PopUpDialog::comeIn() {
    movePanel(*_ready).ease("easeOut").onComplete(on<&PopUpDialog::stay>(this));
    after(SOUND_DELAY, on<&PopUpDialog::playPopSound>(this));
}

Tween& PopUpDialog::movePanel(const Pose& pose) {
    // hide may come while the bubble is still arriving; without this, two tweens would pull at the
    // panel.
    globalClock()->removeTweens(_panel);
    return globalClock()
        ->tween(_panel, _appearTime)
        .to(X, pose.x)
        .to(Y, pose.y)
        .to(SCALE, pose.scale)
        .to(ALPHA, pose.alpha);
}

void PopUpDialog::stay() {
    // Called before the test, so the callback can still use disableAutoHide.
    _onAppear();
    if (_isAutoHiding) after(_waitTime, on<&PopUpDialog::hide>(this));
}

void PopUpDialog::hide() {
    // Timer, button, back key and startDestroy can all lead here; the callback and the way out run
    // only for a call that beginToClose lets through.
    if (!beginToClose()) return;
    _voice = free(_voice);
    _onDisAppear();
    movePanel(_initial).ease("easeIn").onComplete(on<&PopUpDialog::onRemove>(this));
    // These take 0.3 seconds, less than the usual 0.5 of the panel, whose end calls onRemove. An
    // appear time below 0.3 would cut their fade short.
    for (Node* part : std::initializer_list<Node*>{_hideButton, _blackBack})
        if (part) globalClock()->tween(part, FADE_TIME).to(ALPHA, 0);
}

void PopUpDialog::onRemove() {
    _afterClosed();
    Dialog::onRemove();
}

void PopUpDialog::playPopSound() { playSound(Show_pop_upS); }

}  // namespace game
