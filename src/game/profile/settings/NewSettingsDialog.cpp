/*
 * Draws the settings from the saved data and turns taps into events, leaving the changes
 * themselves to the listeners. Filling the dialog lays a closing tap area behind the panel and
 * makes an empty group, which refreshButtons then replaces with a fresh set of buttons. A later
 * refresh does the same, so labels, switch faces and the connect button follow the data together.
 * The title lies outside that group and has to be renewed separately.
 */
#include "game/profile/settings/NewSettingsDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/cloud/player/AppleSignInManager.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/buttons/glossy/ButtonWithGlares.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/profile/names/ui.h"
#include "game/profile/settings/LanguageButton.h"

namespace game {

// A background for a wide button, with the middle of its label in the picture's own coordinates
// and the width that the label may take.
struct NewSettingsDialog::LongButton {
    StaticMovieName back;
    double labelX, labelWidth;
};

namespace {

constexpr DialogFrame BAND{.width = 1536, .height = 1300, .titleWidth = 920, .closeButton = {-160, 110}};
constexpr double ROUND_BUTTONS_Y = 290, LABEL_Y = 80;
constexpr double ENTRANCE_DELAY = 0.2;

}  // namespace

DialogLook NewSettingsDialog::look() const {
    return {.frame = BAND, .title = getText("settings"), .shadow = 0.85, .phoneScale = 1};
}

void NewSettingsDialog::createFrame() { _dialogBackMovie = drawAni(ui::blue_line_snow_settings_c1, LOOP); }

/// As large as on a phone's other dialogs, which are enlarged as a whole.
Node* NewSettingsDialog::closeButtonContent() {
    Node* face = AnimatedDialog::closeButtonContent();
    face->setScale(DialogLook::PHONE_SCALE);
    return face;
}

void NewSettingsDialog::fill() {
    own(DiamondsBehind::hold());
    closeAtTapsBesideButtons();
    _buttons = addChild(make<Group>());
    refreshButtons();
}

// The area covers the stage but is inserted at the panel's index, just beneath it, so a button on
// the panel gets its tap before the area does.
void NewSettingsDialog::closeAtTapsBesideButtons() {
    Image* stage = makeTouchArea({0, 0, DeviceInfo::stageWidth(), DeviceInfo::stageHeight()});
    Node* outside = ButtonUtil::createDisplayObjectsButton(stage, nullptr, std::nullopt,
                                                           on<&NewSettingsDialog::onClose>(this));
    content()->addChildAt(outside, content()->childIndex(_panel));
}

// The band, title, close button and settings buttons each come in by themselves, instead of the
// panel as a whole. The end of the show is set by the timer and not by these animations, so a
// change to their length doesn't move it.
void NewSettingsDialog::tweenDialog() {
    animateIn(_dialogBackMovie.get());
    animateIn(_title.get());
    animateIn(_closeBtn.get());
    for (int i = 0; i < _buttons->childCount(); ++i)
        animateIn(_buttons->childAt(i), &AnimationsConfig::objectInScale);
    after(ENTRANCE_DELAY, on<&NewSettingsDialog::onDialogShowEnd>(this));
}

void NewSettingsDialog::updateDialogTitle() { _title->setText(getText("settings")); }

// ---- the buttons

void NewSettingsDialog::refreshButtons() {
    constexpr LongButton CONNECT{ui::btn_bg_blue_fb_c1, 462, 540};
    constexpr LongButton WIDE{ui::btn_restore_purchases_c1, 400, 680},
        HALF{ui::btn_privacy_long_c1, 255, 410};
    // The group doesn't exist until fill has run, and a refresh may be asked for earlier.
    if (!_buttons) return;
    // The new group is in place before the old one is freed, so the member never points to a freed
    // group.
    free(std::exchange(_buttons, addChild(make<Group>())));

    const AppData* data = appData();
    _buttons->addChild(make<LanguageButton>(468, ROUND_BUTTONS_Y, on(this, telling(languageClicked))))
        ->setName("language");
    addSwitch("sound", 768, data->sndMuted() ? ui::btn_sound_big_c2 : ui::btn_sound_big_c1, soundClicked);
    addSwitch("music", 1068, data->musMuted() ? ui::btn_music_big_c2 : ui::btn_music_big_c1, musicClicked);
    // Either connection is enough for the logout button; the tap sends the same event in both
    // cases, and the listener finds out which one to end.
    if (data->isFacebookConnected || app()->appleSignIn->isSignedIn())
        addLongButton(WIDE, {768, 540}, "logout"_text, telling(fbClicked));
    else
        addLongButton(CONNECT, {768, 540}, "connect"_text, telling(fbClicked));
    addLongButton(HALF, {498, 750}, "contact_support_new"_text, telling(supportClicked));
    addLongButton(HALF, {1038, 750}, "privacy_policy_new"_text, telling(privacyPolicyClicked));
    // This one doesn't go through telling, as it also has to close the dialog.
    addLongButton(WIDE, {768, 960}, "contact_support_problem5_mail"_text,
                  on<&NewSettingsDialog::onDeletionTapped>(this));
}

void NewSettingsDialog::addSwitch(std::string_view name, double x, StaticMovieName face,
                                  EventSender<>& clicked) {
    _buttons
        ->addChild(make<StaticButtonWithGlares>(x, ROUND_BUTTONS_Y, on(this, telling(clicked)), face,
                                                glares::CIRCLE))
        ->setName(name);
}

void NewSettingsDialog::addLongButton(const LongButton& kind, Point place, TextKey label, Callback<> onTap) {
    Node* back = ImageUtil::createStaticMovie(kind.back, libraryDefault(), {.touchable = true});
    Node* text = makeTextAround({kind.labelX, LABEL_Y}, getText(label), 72,
                                {.maxWidth = kind.labelWidth, .shadow = TextShadow{}});
    Node* button =
        _buttons->addChild(ButtonUtil::createDisplayObjectsButton(back, text, std::nullopt, on(this, onTap)));
    // The pivot is aligned before the button is placed, so that the given place refers to the
    // pivot and not to the picture's corner.
    button->alignPivot();
    button->setPosition(place);
}

// Wraps an event into a tap handler. Whether the dialog responds is asked at the tap and not when
// the button is made; a tap at the wrong moment gives neither sound nor event. The event is held
// by reference, so it has to be a member that lives as long as the buttons.
Callback<> NewSettingsDialog::telling(EventSender<>& clicked) {
    return on(this, [this, &clicked] {
        if (!isResponsive()) return;
        playSound(ClickS);
        clicked.dispatch();
    });
}

// Listeners are told first, while the dialog is still open, and the closing starts after them.
void NewSettingsDialog::onDeletionTapped() {
    if (!isResponsive()) return;
    accountDeletionClicked.dispatch();
    onClose();
}

}  // namespace game
