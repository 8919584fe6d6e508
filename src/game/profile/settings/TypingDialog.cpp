/*
 * Runs a one-line text entry: an invisible input takes the keys, and a text field with a blinking
 * caret shows them. Each change goes through showText, which also decides whether the OK button
 * works. OK and the keyboard's enter key both end in onClose, which hands the text to the subclass
 * and then closes. A bottom banner is hidden meanwhile and brought back at the end.
 */
#include "game/profile/settings/TypingDialog.h"

#include "game/app/Application.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/mobile/ads/AdManager.h"
#include "game/profile/names/ui.h"

namespace game {

namespace {

constexpr Point FIELD_MIDDLE{538, 280}, FIELD_SIZE{700, 130};
constexpr double FONT_SIZE = 96;
constexpr double KEYBOARD_DELAY = 0.1;  // the touch or the key is over by then

// Accepts printable ASCII without the refused signs, and the Cyrillic block from 0x400 to 0x4FF.
// So 'A', '7' and '-' pass, while a space, '@' and an accented 'é' (0xE9) don't.
bool isLetterOfNames(char32_t letter) {
    constexpr std::u32string_view REFUSED = U" !\"#$%&'()*+/<=>@[]^`{}~";
    const bool isLatin = letter >= 0x20 && letter < 0x7F, isCyrillic = letter >= 0x400 && letter <= 0x4FF;
    return isCyrillic || (isLatin && REFUSED.find(letter) == REFUSED.npos);
}

}  // namespace

DialogLook TypingDialog::look() const {
    return {.frame = {ui::ui_popUp6_bgMc, 1076, 578}, .title = title(), .closedBy = ClosedBy::NOTHING};
}

/// The lower half belongs to the keyboard.
void TypingDialog::adaptDialogSize() {
    FrondelDialog::adaptDialogSize();
    // Set after the base class has laid out the panel, which would otherwise overwrite it.
    _panel->setY(DeviceInfo::safeZoneTop() +
                 DeviceInfo::stageHeight() * (DeviceInfo::isPhone() ? 0.14 : 0.17));
}

void TypingDialog::fill() {
    setAndroidBackButtonAction(on(this, [] {}));
    // The order matters: showText uses the button, the field with its caret, and the input, so
    // they have to exist before it runs.
    _ok = addOkButton();
    createField();
    createInput();
    showText();
    _hidesBanner = app()->ads->isBottomAds;
    if (_hidesBanner) app()->ads->hideBanner();  // it would ride on the keyboard
}

void TypingDialog::restoreBanner() {
    // The flag is cleared as it is read. Closing and destroying both come here, yet the banner is
    // restored once, and not at all if this dialog didn't hide it.
    if (std::exchange(_hidesBanner, false)) app()->ads->restoreBanner();
}

void TypingDialog::createField() {
    _text = addChild(
        makeTextAround(FIELD_MIDDLE, "", FONT_SIZE, {.color = Style::COLOR_BROWN, .maxWidth = FIELD_SIZE.x}));

    Image* caret = ImageUtil::createSquare(uiAtlas(), ui::white_pix,
                                           {.y = FIELD_MIDDLE.y - 44, .width = 6, .height = 88});
    caret->setColor(Style::COLOR_BROWN);
    _caret = addChild(caret);
    tween(_caret, 0.3).to(ALPHA, 0).repeat(0, true, 0.3);

    Image* area = makeTouchArea({0, 0, FIELD_SIZE.x, FIELD_SIZE.y});
    TouchButton* field = addChild(ButtonUtil::createDisplayObjectsButton(area, nullptr, std::nullopt, {}));
    field->setName("name");
    field->setPosition(FIELD_MIDDLE - FIELD_SIZE * 0.5);
    field->addTouchCallbacks(on(this, [this] { after(KEYBOARD_DELAY, [this] { _input->setFocus(); }); }), {});
}

void TypingDialog::createInput() {
    _input = own(make<FocusTextInput>(MOST_LETTERS, isLetterOfNames));
    _input->setText(firstText());
    listen(_input->changed, on<&TypingDialog::showText>(this));
    // The enter key takes the same way as the button, so an empty text is refused in onClose here
    // too.
    listen(_input->entered, [this] { after(KEYBOARD_DELAY, on<&TypingDialog::onClose>(this)); });
    listen(_input->focusIn, [this] { _caret->setVisible(true); });
    listen(_input->focusOut, [this] { _caret->setVisible(false); });
    _input->setFocus();
}

void TypingDialog::showText() {
    const std::string text = shown(_input->text());
    // The game's font is used if it has the glyphs for the whole text; otherwise the whole text
    // changes font.
    _text->setFont(TextUtil::hasGlyphs(text, TextUtil::DU_DUD) ? TextUtil::DU_DUD : TextGetter::VERDANA);
    _text->setText(text);
    // The text is centred, so its end lies half its width right of the middle: a width of 300 puts
    // the caret at 538 + 150 = 688, and an empty text at 538.
    _caret->setX(FIELD_MIDDLE.x + (text.empty() ? 0 : _text->width() / 2));
    _ok->setEnabled(!text.empty());
    if (text.empty())
        ImageUtil::applyBlackWhiteFilter(_ok);
    else
        _ok->removeFilter();
}

void TypingDialog::onClose() {
    if (isLocked() || _input->text().empty()) return;
    // Drops a pending focus call, which would bring the keyboard back, and a second pending close.
    removeAllDelayedCalls();
    _input->dropFocus();
    // The subclass gets the letters as typed, not as shown() displays them.
    onEntered(_input->text());
    restoreBanner();
    FrondelDialog::onClose();
}

void TypingDialog::destroy() {
    restoreBanner();  // it may go with its screen
    FrondelDialog::destroy();
}

}  // namespace game
