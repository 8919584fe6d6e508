/*
 * Shows a bubble of text, with a speaking figure or a button if wanted, that moves in, waits and
 * moves out again. The caller takes it from create(), chains the setters and ends with one of the
 * show methods, which launches it. The panel then travels to its place, stay() starts the wait,
 * and hide() sends it back to where it began, after which it is removed. The setters change parts
 * that build() makes, so they need a built dialog.
 */
#include "project/dialog/reusable/PopUpDialog.h"

#include "project/app/Application.h"
#include "project/app/Main.h"
#include "project/buttons/TouchEffectProcessor.h"
#include "project/data/Style.h"
#include "project/names/ui.h"
#include "project/screen/Screen.h"
#include "project/screen/ScreenManager.h"
#include "project/sound/Sounds.h"
#include "project/util/ButtonUtil.h"
#include "teskFramework/device/DeviceInfo.h"
#include "teskFramework/sound/SoundManager.h"
#include "teskFramework/util/ImageUtil.h"
#include "teskFramework/util/Transform.h"

namespace game {

namespace {

constexpr double FADE_TIME = 0.3, SOUND_DELAY = 0.5;
// The middle of a text, from that of its bubble, and its box. The big bubble has room for a figure beside it.
constexpr Rectangle SMALL_TEXT{0, -4, 900, 132}, BIG_TEXT{204, -11, 1020, 240};
constexpr double OUTSIDE = 200, FROM_EDGE = 150;  // of bubbles that slide in, in design units

}  // namespace

// Needs a current screen. The dialog doesn't move yet; that takes one of the show methods.
PopUpDialog* PopUpDialog::create(std::string_view text, Size size) {
    PopUpDialog* dialog = make<PopUpDialog>(text, size);
    app()->screenManager->currentScreen->addDialog(dialog);
    return dialog;
}

void PopUpDialog::build() {
    Dialog::build();
    createPanel();
    setBack(ImageUtil::createStaticMovie(_size == BIG ? ui::ui_tip_bgMc : ui::ivent_infoBgMc, app()->uiLib));
    createText();
}

void PopUpDialog::setBack(StaticMovie* back) {
    free(_dialogBack);
    _dialogBack = back;
    // Index 0 keeps the background behind the text and figure, also when it is exchanged later.
    // Its centred pivot makes the panel's origin the middle of the bubble.
    _panel->addChildAt(back, 0);
    back->alignPivot();
}

void PopUpDialog::createText() {
    const Rectangle& box = _size == BIG ? BIG_TEXT : SMALL_TEXT;
    _textFieldSmart = _panel->addChild(
        TextUtil::newTextWithWordWrap(_text, 52, box.width, box.height, Style::COLOR_DEFAULT, Align::CENTER));
    _textFieldSmart->alignPivot();
    // The offsets are in design units: at a factor of 2 the big text's 204, -11 becomes 408, -22.
    _textFieldSmart->setPosition(Point{box.x, box.y} * multiply());
}

// ---- how it looks

PopUpDialog* PopUpDialog::createBlackImage(double alpha) {
    _shadowAlpha = alpha;
    // The earlier ground is freed, so a second call replaces it; index 0 puts the new one behind
    // the rest of the content.
    free(_blackBack);
    createBlackBack();
    content()->setChildIndex(_blackBack, 0);
    return this;
}

PopUpDialog* PopUpDialog::changeBack(StaticMovieName staticMovieName, const LibraryFrondel* library) {
    setBack(ImageUtil::createStaticMovie(staticMovieName, library));
    // Takes back the sideways shift that the big bubble gives its text. The height stays.
    _textFieldSmart->setX(0);
    return this;
}

PopUpDialog* PopUpDialog::alignBack(Align horizontal, Align vertical) {
    _dialogBack->alignPivot(horizontal, vertical);
    return this;
}

PopUpDialog* PopUpDialog::transformBack(const Transform& transform) {
    Transform::set(_dialogBack, transform);
    return this;
}

// Makes the background narrower than the stage and moves it by half the difference, so one side
// keeps to the edge. On a stage of 1000 with an adapted offset of 200 it is 800 wide and moves by
// 100; around a panel in the middle, left-aligned, it covers 0 to 800.
PopUpDialog* PopUpDialog::stretchBack(double offsetX, bool isAlignedLeft) {
    const double offset = adaptSize(offsetX);
    _dialogBack->setWidth(Main::stageWidth() - offset);
    _dialogBack->setX(isAlignedLeft ? -offset / 2 : offset / 2);
    return this;
}

PopUpDialog* PopUpDialog::alignDialog(Align horizontal, Align vertical) {
    // END mirrors the background and moves the text to the other side, so a second call with END
    // would turn both back.
    if (horizontal == Align::END) {
        _dialogBack->setScaleX(-_dialogBack->scaleX());
        _textFieldSmart->setX(-_textFieldSmart->x());
    }
    _panel->alignPivot(horizontal, vertical);
    return this;
}

PopUpDialog* PopUpDialog::setFontSize(double size) {
    _textFieldSmart->setFontSize(size);
    // Another font size can change the text's bounds, so its middle is set again.
    _textFieldSmart->alignPivot();
    return this;
}

PopUpDialog* PopUpDialog::setTextColor(uint32_t color) {
    _textFieldSmart->setColor(color);
    return this;
}

PopUpDialog* PopUpDialog::setTextSize(double width, double height) {
    _textFieldSmart->size(adaptSize(width), adaptSize(height));
    return this;
}

PopUpDialog* PopUpDialog::transformText(const Transform& transform) {
    _textFieldSmart->applyTransform(transform);
    return this;
}

PopUpDialog* PopUpDialog::offsetText(double offsetX, double offsetY) {
    _textFieldSmart->setPosition(_textFieldSmart->position() + Point{offsetX, offsetY} * multiply());
    return this;
}

// ---- who speaks

PopUpDialog* PopUpDialog::createFrondelAnimation(const LibraryFrondel* library, MovieName name,
                                                 Point position, double scaleX, double scaleY,
                                                 bool isLooped) {
    // There is one figure at a time; a new one replaces the last.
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
    // createFrondelAnimation() has to come earlier in the chain.
    if (!_figure) throw Error("Can't add sound when no character yet added");
    _voice = sound;
    _isVoiceLooped = isLooped;
    if (_isSoundEnabled) speak();
    return this;
}

// Belongs before addAnimationSound(): either value stops a running voice, and neither starts one.
PopUpDialog* PopUpDialog::setSoundEnabled(bool isEnabled) {
    _isSoundEnabled = isEnabled;
    stopSpeaking();
    return this;
}

// A looped voice repeats by listening for its own end. The event tells of other sounds too, so
// onSoundCompleted() compares the class before speaking again.
void PopUpDialog::speak() {
    if (_isVoiceLooped)
        app()->snd->soundCompletedWithClass.addListener(on<&PopUpDialog::onSoundCompleted>(this));
    app()->snd->playSound(*_voice);
}

void PopUpDialog::onSoundCompleted(Object*, const SoundClass& sound) {
    if (sound == _voice) speak();
}

void PopUpDialog::stopSpeaking() {
    if (!_voice) return;
    // The listener goes first, so that stopping the sound can't be taken for its end and start it
    // anew.
    app()->snd->soundCompletedWithClass.removeListener(on<&PopUpDialog::onSoundCompleted>(this));
    app()->snd->stopSound(*_voice);
}

// ---- how it goes

PopUpDialog* PopUpDialog::createTextWithBackButton(StaticMovie* back, std::string_view text, Point place) {
    // The dialog now waits for the button instead of the clock.
    disableAutoHide();
    createBlackImage(_shadowAlpha);
    back->alignPivot();
    back->setTouchable(true);
    const ButtonLabel label{.text = std::string(text), .size = 86, .maxWidth = 260, .hasShadow = true};
    _hideButton = _panel->addChild(
        ButtonUtil::createDisplayTextButton(back, label, place, on<&PopUpDialog::hideWithButton>(this)));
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

// Takes the same way as the button on the screen, click sound included.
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

// Runs when the way out is finished, whereas `_onDisAppear` runs as it begins.
PopUpDialog* PopUpDialog::afterClosed(Callback<> call) {
    _afterClosed = std::move(call);
    return this;
}

// ---- coming and going

void PopUpDialog::showPopped(std::optional<double> atX, std::optional<double> atY) {
    // A missing coordinate means the middle of the stage. The bubble starts there without size or
    // opacity and grows in place.
    const double x = atX.value_or(Main::stageWidth() / 2), y = atY.value_or(Main::stageHeight() / 2);
    showCustom({x, y, 0, 0}, {x, y});
}

void PopUpDialog::showSlided(Edge edge) {
    const double x = std::round(Main::stageWidth() / 2), height = Main::stageHeight();
    const double safeZone = DeviceInfo::isiPhoneX() ? DeviceInfo::safeZoneTop() : 0;
    // Example with a height of 1000, no safe zone and no scaling: TOP slides from -200 to 150, the
    // other edge from 1200 to 850.
    const double outside = -adaptSize(OUTSIDE), inside = adaptSize(FROM_EDGE) + safeZone;
    if (edge == TOP)
        showCustom({x, outside}, {x, inside});
    else
        showCustom({x, height - outside}, {x, height - inside});
}

void PopUpDialog::showCustom(const Pose& initial, const Pose& ready) {
    // The first launch counts; later ones are ignored.
    if (std::exchange(_isLaunched, true)) return;
    // Remembered for hide(), which sends the panel back to this pose.
    _initial = initial;
    _panel->setPosition(initial.x, initial.y);
    _panel->setScale(initial.scale);
    _panel->setAlpha(initial.alpha);
    movePanel(ready).ease("easeOut").onComplete(on<&PopUpDialog::stay>(this));
    addDelayedCall(globalClock(), SOUND_DELAY, on<&PopUpDialog::playPopSound>(this));
}

Tween& PopUpDialog::movePanel(const Pose& pose) {
    // Ends a move still under way. If the dialog is hidden while it is coming in, stay() is
    // therefore not called for it.
    globalClock()->removeTweens(_panel);
    return globalClock()
        ->tween(_panel, _appearTime)
        .to(X, pose.x)
        .to(Y, pose.y)
        .to(SCALE, pose.scale)
        .to(ALPHA, pose.alpha);
}

void PopUpDialog::stay() {
    _onAppear();
    if (_isAutoHiding) addDelayedCall(globalClock(), _waitTime, on<&PopUpDialog::hide>(this));
}

void PopUpDialog::hideWithButton() {
    app()->snd->playSound(ClickS);
    hide();
}

void PopUpDialog::hide() {
    // The timer, the button and the Android back button can all lead here, so whichever comes
    // second must do nothing.
    if (std::exchange(_isHiding, true)) return;
    stopSpeaking();
    _onDisAppear();
    // Only the start of closing is told here; removal waits until the panel has moved out.
    startDestroyEvent.dispatch();
    movePanel(_initial).ease("easeIn").onComplete(on<&PopUpDialog::onRemove>(this));
    fadeBlackBack(0);
    if (!_hideButton) return;
    // No more touches while the button fades.
    _hideButton->setTouchable(false);
    globalClock()->tween(_hideButton, FADE_TIME).to(ALPHA, 0);
}

void PopUpDialog::onRemove() {
    // Comes before the base's removal, because destroy() empties this callback.
    _afterClosed();
    Dialog::onRemove();
}

void PopUpDialog::playPopSound() { app()->snd->playSound(Show_pop_upS); }

void PopUpDialog::destroy() {
    setAndroidBackButtonAction({});
    // The sound manager belongs to the app, so a looped voice would otherwise go on and call back
    // a destroyed dialog.
    stopSpeaking();
    // A dialog destroyed before its way out has ended drops this call without running it.
    _afterClosed = {};
    Dialog::destroy();
}

}  // namespace game
