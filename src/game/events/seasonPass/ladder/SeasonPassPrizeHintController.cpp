/*
 * Chooses between a line of text and a popup of gifts, and keeps at most one of them as the
 * current bubble. Both kinds end in the private show(), which sends the former bubble away before
 * it adds the new one. A bubble that was sent away fades by itself and is freed when its animation
 * is over.
 */
#include "game/events/seasonPass/ladder/SeasonPassPrizeHintController.h"

#include "engine/input/Touch.h"
#include "game/app/GamePlayConfig.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

namespace {

TextKey hintFor(const PassLook& pass, SeasonPassPrize prize, PrizeState state) {
    switch (state) {
        case PrizeState::TAKEN:
            return "season_hint4"_text;
        case PrizeState::LOCKED:
            return "season_hint1"_text;
        case PrizeState::LOCKED_AHEAD:
            return "season_hint3"_text;
        // What is left, a ready prize among it, is told apart only by its side: free prizes take
        // the season's own text.
        default:
            return prize.isFree ? pass.notYet : "season_hint2"_text;
    }
}

/// An avatar has the event that lends it in place of a count.
std::vector<GiftData> withFaceOf(const PassLook& pass, std::vector<GiftData> gifts) {
    // Works on a copy, so the caller's gifts keep their counts.
    for (GiftData& gift : gifts)
        if (gift.bonusName == GamePlayConfig::AVATAR) gift.count = pass.avatar;
    return gifts;
}

}  // namespace

void SeasonPassPrizeHintController::build() {
    Controller::build();
    listen(_ladder->content()->touched(), [this](Object*, const Touch& touch) {
        // Only a bubble that has fully appeared is hidden here. Otherwise the end of the very
        // touch that called it could send it off while it fades in.
        if (touch.phase == TouchPhase::ENDED && _hint && _hint->content()->alpha() == 1) hide();
    });
}

void SeasonPassPrizeHintController::explain(SeasonPassPrize prize, PrizeState state,
                                            const std::vector<GiftData>& gifts, Point place) {
    const bool isSimple = _ladder->season().table.find(prize.segment)->giftType(prize.isFree) == "simple";
    // A simple prize has no contents worth a popup, and without gifts there would be nothing to
    // put in one.
    if (isSimple || gifts.empty()) return show(getText(hintFor(_ladder->pass(), prize, state)), place);
    const PopupAlign side = prize.isFree ? PopupAlign::LEFT : PopupAlign::RIGHT;
    show(CommonGiftsPopupFactory{.alignPosition = side}.createPrizePopup(withFaceOf(_ladder->pass(), gifts)),
         place);
}

void SeasonPassPrizeHintController::show(std::string_view text, Point place) {
    constexpr double WIDTH = 760, HEIGHT = 190, END = 70, MARGIN = WIDTH / 2 + 30;
    auto* hint = make<ExpeditionPrizePopup>().get();
    // Moves the bubble sideways to stay 30 inside the stage, while the pointer keeps to the place.
    // For x = 100 the middle is held at 410, thus 310 to the right, and the left edge comes to 30.
    const double middle = std::clamp(place.x, MARGIN, DeviceInfo::stageWidth() - MARGIN) - place.x;
    Group* bubble = hint->addChild(make<Group>());
    bubble->setPosition(middle - WIDTH / 2, -HEIGHT - 40);
    const auto add = [&](StaticMovieName name, double x) {
        Node* part = bubble->addChild(ImageUtil::createStaticMovie(name, _ladder->art()));
        part->setX(x);
        return part;
    };
    // One unit wider than the gap on either side, 69 to 691, so that no seam shows between it and
    // the ends.
    add(seasonPass::s_pass_bg_popup_color1_centre1, END - 1)->setWidth(WIDTH - 2 * END + 2);
    add(seasonPass::s_pass_bg_popup_color1_side1, 0);
    add(seasonPass::s_pass_bg_popup_color1_side1, WIDTH)->setScaleX(-1);
    Image* pointer = ImageUtil::createNewImage(_ladder->atlas(), seasonPass::s_pass_bg_popup_color1_s3);
    pointer->alignPivot(Align::CENTER, Align::END);
    hint->addPointer(pointer);
    bubble->addChild(
        makeTextAround({WIDTH / 2, HEIGHT / 2 - 4}, text, 54, {.box = {WIDTH - 90, HEIGHT - 46}}));
    show(hint, place);
}

void SeasonPassPrizeHintController::show(ExpeditionPrizePopup* hint, Point place) {
    hide();
    _hint = hint;
    _ladder->content()->addChild(hint->content());
    hint->setPosition(place);
    // Captures the bubble itself, since by then the member may be empty or hold the next one.
    listen(hint->hideAnimationCompleted, [hint] { free(hint); });
    hint->startShowAnimation();
}

void SeasonPassPrizeHintController::hide() {
    // The member is emptied first, so a second call does nothing. The bubble may also have been
    // disposed of with the ladder's content.
    if (const auto hint = std::exchange(_hint, nullptr); hint && !hint->isDisposed())
        hint->startHideAnimation();
}

}  // namespace game
