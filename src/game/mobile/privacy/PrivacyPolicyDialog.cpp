#include "game/mobile/privacy/PrivacyPolicyDialog.h"

#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/mobile/privacy/PrivacyPolicyLocalizationProvider.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr Rectangle PAPER{98, 140, 880, 330};  // the room for the message
constexpr uint32_t LINK_COLOR = 0x1F63D6;

/// What players agree to is never shortened. Where its first row, the longest, is too long, all rows are
/// smaller.
double letterSize(const PrivacyPolicyLocalizationData& texts) {
    constexpr double USUAL = 48, NARROWEST = 0.9;
    const double length = makeText(texts.message1Part, USUAL)->width();
    return USUAL * std::min(PAPER.width / (NARROWEST * length), 1.0);
}

}  // namespace

/// On its way down the button passes the menu's Play: a tap that was meant for that is no consent.
DialogLook PrivacyPolicyDialog::look() const {
    return {.frame = TITLED_FRAME,
            .title = PrivacyPolicyLocalizationProvider::getTexts().title,
            .closedBy = ClosedBy::NOTHING,
            .isLockedUntilItStands = true};
}

void PrivacyPolicyDialog::fill() {
    const PrivacyPolicyLocalizationData texts = PrivacyPolicyLocalizationProvider::getTexts();
    createMessage(texts);
    LargeButton* agree = LargeButton::create(
        GreenLargeButton, {.x = middle().x, .y = 570, .text = texts.buttonLabel, .minSize = 300},
        on(this, [this] { agreeClicked.dispatch(); }));
    addChild(agree, ANIMATED)->setName("Agree");  // in every language
}

void PrivacyPolicyDialog::createMessage(const PrivacyPolicyLocalizationData& texts) {
    const bool hasEnding = !texts.message3Part.empty();
    _rowHeight = PAPER.height / (hasEnding ? 5 : 4);
    _letterSize = letterSize(texts);
    createLine(texts.message1Part, 0, Style::COLOR_DEFAULT);
    createLink(texts.termsOfService, 1, termsOfServiceClicked);
    createLine(texts.message2Part, 2, Style::COLOR_DEFAULT);
    createLink(texts.privacyPolicy, 3, privacyPolicyClicked);
    if (hasEnding) createLine(texts.message3Part, 4, Style::COLOR_DEFAULT);
}

SmartTextField* PrivacyPolicyDialog::createLine(std::string_view text, int row, uint32_t color) {
    SmartTextField* line = makeText(
        text, _letterSize,
        {.x = middle().x, .y = PAPER.y + (row + 0.5) * _rowHeight, .color = color, .maxWidth = PAPER.width});
    line->alignPivot();
    return addChild(line);
}

void PrivacyPolicyDialog::createLink(std::string_view text, int row, EventSender<>& clicked) {
    SmartTextField* line = createLine(text, row, LINK_COLOR);
    TextFormat format = line->front()->format();
    format.isUnderlined = true;
    line->front()->setFormat(format);
    // A finger needs more room than the letters have: half of the rows above and below belong to it.
    Image* room = ImageUtil::createSquare(uiAtlas(), ui::blackBackReal,
                                          {.x = PAPER.x,
                                           .y = PAPER.y + (row - 0.5) * _rowHeight,
                                           .width = PAPER.width,
                                           .height = 2 * _rowHeight,
                                           .touchable = true});
    room->setAlpha(0);
    const auto open = on(this, [&clicked] { clicked.dispatch(); });
    addChild(ButtonUtil::createDisplayObjectsButton(room, line, std::nullopt, open));
}

}  // namespace game
