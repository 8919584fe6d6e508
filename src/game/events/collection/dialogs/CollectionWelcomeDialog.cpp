/*
 * Builds the two dialogs of the owl, one for the start of an album and one for its end. Both take
 * their layout from withOwl(), and both own a hold on DiamondsBehind and a lock on the Android
 * back button, so the player leaves by the green button. The farewell also records that it was
 * seen, and refreshes the event when it is removed.
 */
#include "game/events/collection/dialogs/CollectionWelcomeDialog.h"

#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/calendar/EventMap.h"
#include "game/events/collection/names/ui.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

using namespace collection;

namespace {

constexpr Point OWL_BUTTON{585, 1226};

/// The owl looks over the frame, and the ribbon lies far below its upper edge.
DialogLook withOwl(StaticMovieName frame, std::string title) {
    return {.frame = {frame, 1170, 1380, 344, 800},
            .title = std::move(title),
            .titleSize = 92,
            .closedBy = ClosedBy::NOTHING,
            .phoneScale = 1.1};
}

}  // namespace

DialogLook CollectionWelcomeDialog::look() const {
    return dressed(
        withOwl(album().isSimple() ? ui_ivent_world_bgMc : grand_ui_ivent_world_bgMc, texts().title()));
}

void CollectionWelcomeDialog::fill() {
    own(DiamondsBehind::hold());
    own(AndroidBackButton::getInstance()->lock());
    closeWithAlbum();
    addCountdown(panel(), {585, 560}, 64, Style::COLOR_BROWN);
    addText(getText("collection_well_dg_desc"), {.y = 735, .size = 68, .width = 880, .height = 260});
    addGreenButton(getText("play_button"), OWL_BUTTON, on<&CollectionWelcomeDialog::forceClose>(this));
    // The pointing hand is only for players whose tutorial hasn't begun.
    if (collection()->userData().tutorialStep > 0) return;
    Movie* hand = ImageUtil::createLoopPlayMovie(ui::hand_duble_tap, app()->uiLib);
    addChild(hand)->setPosition(OWL_BUTTON + Point{190, 60});
    globalClock()->add(hand);
}

DialogLook CollectionTimeOverDialog::look() const {
    // Kind and name were handed in, because the album that ends may be an earlier one than the
    // album now held by the manager.
    const bool isSimple = _kind == CollectionType::SIMPLE;
    return dressed(withOwl(isSimple ? ui_end_ivent_world_bgMc : grand_ui_end_ivent_world_bgMc,
                           AlbumTexts{_name, _kind}.title()));
}

void CollectionTimeOverDialog::fill() {
    own(DiamondsBehind::hold());
    own(AndroidBackButton::getInstance()->lock());
    addText(getText("collection_end_dg_desc"), {.y = 780, .size = 72, .width = 900, .height = 420});
    addGreenButton(getText("BTN_OK"), OWL_BUTTON, on<&CollectionTimeOverDialog::forceClose>(this));
    // Only the current event's record gets the mark. An earlier album's record is dropped by the
    // reset below, which keeps its farewell from coming back.
    if (_name == collection()->eventName()) collection()->userData().timeOverShown = true;
    collection()->lastIterationUserData.reset();
    collection()->save();
}

void CollectionTimeOverDialog::onRemove() {
    // The data is refreshed before the icons, since the album's icon depends on whether the event
    // is available.
    collection()->refreshEventDataFromConfig();
    EventMap::get().updateIcons();
    AlbumDialog::onRemove();
}

}  // namespace game
