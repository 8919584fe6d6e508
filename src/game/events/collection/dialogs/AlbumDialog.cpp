/*
 * The parts that dialogs of the collection are built from: pictures, buttons, countdown, prize bar
 * and hints. Pictures go into the panel unless a group is given, while hints lie in the content,
 * outside of it. Each hint passes through `show`, which removes the one before, so there is one at
 * a time. AlbumStage adds what a dialog over the whole screen needs: its place, its way in and
 * out, and a close button that makes up for the panel's shift.
 */
#include "game/events/collection/dialogs/AlbumDialog.h"

#include "game/events/collection/album/CollectionGlobalTimer.h"
#include "game/events/collection/names/ui.h"
#include "game/events/common/PrizeBar.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

using namespace collection;

DialogLook AlbumDialog::dressed(DialogLook look) const {
    look.library = eventLibrary(_dress);  // also asked before it has come
    look.atlas = eventAtlas(_dress);
    return look;
}

void AlbumDialog::closeWithAlbum() {
    listen(collection()->albumClosed, [this] { forceClose(); });
}

Node* AlbumDialog::addStill(StaticMovieName name, Point place, Group* parent) {
    Node* picture = ImageUtil::createStaticMovie(name, eventLibrary());
    (parent ? parent : panel())->addChild(picture)->setPosition(place);
    return picture;
}

Movie* AlbumDialog::addMoving(MovieName name, Point place, Group* parent) {
    Movie* movie = ImageUtil::createLoopPlayMovie(name, eventLibrary());
    (parent ? parent : panel())->addChild(movie)->setPosition(place);
    // Unlike a still picture, a movie needs the clock to move it on.
    globalClock()->add(movie);
    return movie;
}

// ---- buttons and time

TouchButton* AlbumDialog::addRoundButton(PictureName face, Point middle, double scale, std::string_view name,
                                         Callback<> act) {
    // Larger than the face, which is 150 wide, so that a touch close beside it counts too.
    constexpr double SIDE = 200;  // for a finger
    Group* button = addChild(make<Group>());
    button->setPosition(middle);
    button->setScale(scale);
    button->addChild(ImageUtil::createNewImage(eventAtlas(), face))->alignPivot();
    return makeButtonOf(button, Point{SIDE, SIDE}, name, tied<TouchButton*>(clickAnd(std::move(act))));
}

TouchButton* AlbumDialog::addGreenButton(std::string_view text, Point middle, Callback<> act) {
    constexpr Point SIZE{580, 190};
    Group* button = addChild(make<Group>());
    button->setPosition(middle);
    // Pictures are placed by their upper left corner: -290, -95 puts this one's middle at the
    // group's 0 0, where the text is.
    addStill(btn_long_green_bg5, SIZE * -0.5, button);
    button->addChild(makeTextAround({0, -8}, text, 84, {.maxWidth = 460, .shadow = TextShadow{}}));
    return makeButtonOf(button, SIZE, "go on", tied<TouchButton*>(clickAnd(std::move(act))));
}

void AlbumDialog::addCountdown(Group* parent, Point middle, double size, uint32_t color) {
    auto* countdown = CollectionGlobalTimer::getInstance();
    // The room for the text grows with its size: 60 gives 300. It starts with the present time, so
    // the field isn't blank until the timer's next update.
    SmartTextField* time = parent->addChild(makeTextAround(
        middle, countdown->timerString(), size, {.color = color, .maxWidth = static_cast<int>(size * 5)}));
    listen(countdown->timerUpdated, [time](Object*, const std::string& text) { time->setText(text); });
}

Ref<PrizeBar> AlbumDialog::makeBar(Prize from, Prize to) {
    constexpr double LENGTH = 1114;
    Group* track = make<Group>();
    addStill(Progress_bat_top_boarder_2_mc, {}, track);
    Node* filling = track->addChild(ImageUtil::createNewImage(eventAtlas(), main_header_progress_b_e3));
    // Its pivot is at the left end and sits at -557, the start of the track, so the filling grows
    // to the right only.
    filling->alignPivot(Align::START, Align::CENTER);
    filling->setX(-LENGTH / 2);
    from.view->setPosition(-LENGTH / 2, 0);
    to.view->setPosition(LENGTH / 2, 0);
    // Read before `to` is moved into the bar. It must be at least 1, since the length is divided
    // by it: with a total of 20 each point is 55.7 wide.
    const int total = static_cast<int>(to.value);
    return make<PrizeBar>(PrizeBarLook{.body = track,
                                       .fill = PrizeBarLook::stretch(filling, LENGTH / total),
                                       .number = PrizeBarLook::outOf(total),
                                       .numberPlace = {0, 4},
                                       .numberSize = 58},
                          std::vector{std::move(from), std::move(to)});
}

// ---- hints

/// In the album's own bubble, which stays within the screen.
void AlbumDialog::showHint(std::string_view text, Point place, int seconds) {
    constexpr double WIDTH = 860, END = 64, HEIGHT = 196, POINTER = 60;
    const double room = WIDTH / 2 + 20;
    // How far the bubble moves aside while the pointer stays at the place. On a stage 1200 wide, a
    // place at 100 gives 450 - 100 = 350; the bubble then reaches from 20 to 880. The stage has to
    // be at least 900 wide, or the clamp has no valid range.
    const double middle = std::clamp(place.x, room, DeviceInfo::stageWidth() - room) - place.x;
    ExpeditionPrizePopup* hint = make<ExpeditionPrizePopup>();
    Group* bubble = hint->addChild(make<Group>());
    bubble->setPosition(middle - WIDTH / 2, -HEIGHT - POINTER + 6);
    // Reaches from 63 to 797 and so lies one unit under each end piece, which keeps a gap from
    // showing at the seams.
    addStill(h_progress_bar_popup_bg_color1_centre1, {END - 1, 0}, bubble)->setWidth(WIDTH - 2 * END + 2);
    addStill(h_progress_bar_popup_bg_color1_side1, {}, bubble);
    // The left end mirrored. It then extends to the left of its position, which is why that is the
    // outer edge.
    addStill(h_progress_bar_popup_bg_color1_side1, {WIDTH, 0}, bubble)->setScaleX(-1);
    bubble->addChild(makeTextAround({WIDTH / 2, HEIGHT / 2 - 6}, text, 58,
                                    {.color = Style::COLOR_BROWN, .box = {WIDTH - 90, HEIGHT - 50}}));
    Image* pointer = ImageUtil::createNewImage(eventAtlas(), progress_bar_popup_bg_el4);
    // The lower tip becomes the pivot, so it touches exactly the place that was asked for.
    pointer->alignPivot(Align::CENTER, Align::END);
    hint->addPointer(pointer);
    show(hint, seconds);
    hint->setPosition(place);
}

void AlbumDialog::showHintOver(const Node* thing, std::string_view text) {
    const Rectangle seen = thing->bounds(nullptr);
    // Ten below the upper edge, so the pointer reaches a little into the thing.
    showHint(text, {seen.x + seen.width / 2, seen.y + 10});
}

/// Above the place, or near the top of the screen below it.
void AlbumDialog::showGifts(const std::vector<GiftData>& gifts, Point place) {
    constexpr double ROOM = 700;
    // Without gifts nothing happens, and a hint that is open stays.
    if (!gifts.empty()) show(addFittingPopup(content(), gifts, place, place.y < ROOM));
}

void AlbumDialog::show(ExpeditionPrizePopup* hint, int seconds) {
    // Also runs before the first hint, when there is none to free.
    hideHint();
    _hint = hint;
    hint->showDelay = seconds;
    content()->addChild(hint->content());
    // A hint that ends by itself is freed only after its hiding has been played; one that is
    // replaced goes at once.
    listen(hint->hideAnimationCompleted, [hint] { free(hint); });
    hint->startShowAnimation();
}

void AlbumDialog::hideHint() { free(_hint); }

// ---- over the whole screen

DialogLook AlbumStage::look() const { return dressed({.closedBy = ClosedBy::BACK_KEY, .phoneScale = 1}); }

// Shorter screens lose the upper 220 of the panel. What must stay visible there has to subtract
// this, as the close button does.
double AlbumStage::top() const { return DeviceInfo::isPhoneLong() ? 0 : -220; }

void AlbumStage::adaptDialogSize() { panel()->setPosition(DeviceInfo::stageWidth() / 2, top()); }

void AlbumStage::tweenDialog() {
    // The start of the tween: invisible and half as large. The base class's end of showing is
    // called when it is over, 0.4 seconds from here.
    panel()->setAlpha(0);
    panel()->setScale(0.5);
    tween(panel(), 0.3)
        .delay(0.1)
        .to(ALPHA, 1)
        .to(SCALE, 1)
        .ease("easeOutBack")
        .onComplete(on<&AlbumStage::onDialogShowEnd>(this));
}

void AlbumStage::tweenPanelOut() {
    // Without a panel there is nothing to fade, and no tween whose end would remove the dialog.
    if (!panel()) return onRemove();
    tween(panel(), 0.1).delay(0.1).to(ALPHA, 0).onComplete(on<&AlbumStage::onRemove>(this));
}

void AlbumStage::addCloseButton() {
    const double scale = DeviceInfo::isPhoneLong() ? 1 : 0.9;
    // In the panel's measure, whose 0 is the middle of the screen and `top` high. With no safe
    // zone and a top of -220, y is 340, which lies 120 below the screen's edge.
    const Point corner{DeviceInfo::stageWidth() / 2 - 130, DeviceInfo::safeZoneTop() + 120 - top()};
    addRoundButton(bnt_close_sprite, corner, scale, "close", on<&AlbumStage::forceClose>(this));
}

}  // namespace game
