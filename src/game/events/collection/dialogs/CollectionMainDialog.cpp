/*
 * Builds the main album screen: a list of page pairs, a header with prizes and a progress bar, and
 * the crowns panel. fill lays these over one another and shows the progress as it was at the last
 * visit; once the dialog has appeared, onDialogShowEnd runs the bar to the present amount and may
 * start a lesson. Changes of the album, closed pages and ended lessons all lead to updateSetList,
 * which leaves things alone while _lesson is set. Whatever opens another dialog asks isInFront
 * first.
 */
#include "game/events/collection/dialogs/CollectionMainDialog.h"

#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/calendar/EventMap.h"
#include "game/cloud/CloudManager.h"
#include "game/events/collection/CollectionAvatarDataProvider.h"
#include "game/events/collection/album/CollectionLogger.h"
#include "game/events/collection/dialogs/AlbumRows.h"
#include "game/events/collection/dialogs/CollectionAvatarDialog.h"
#include "game/events/collection/dialogs/CollectionLesson.h"
#include "game/events/collection/dialogs/CollectionSetDialog.h"
#include "game/events/collection/dialogs/CollectionTokenDialog.h"
#include "game/events/collection/dialogs/CrownsPanel.h"
#include "game/events/collection/names/ui.h"
#include "game/events/common/HowToPlayDialog.h"
#include "game/events/common/PrizeBar.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"

namespace game {

using namespace collection;

namespace {

// The header hangs from this height. On a long phone its upper edge is 1392 - 60 - 892 = 440,
// elsewhere 1222 - 60 - 892 * 0.8 = 448.4, so a change here moves the list and the header
// together.
double listTop() { return DeviceInfo::isPhoneLong() ? 1392 : 1222; }
double headerScale() { return DeviceInfo::isPhoneLong() ? 1 : 0.8; }
/// Its upper edge; the owl looks over it.
double headerY() { return listTop() - 60 - 892 * headerScale(); }

}  // namespace

// No current screen counts as open already, so nothing is shown then either. An album without sets
// is refused too, and the caller has to expect nullptr.
CollectionMainDialog* CollectionMainDialog::open() {
    const Screen* screen = app()->screenManager->currentScreen;
    const bool isOpen = !screen || screen->isHaveDialogByClass<CollectionMainDialog>();
    if (isOpen || !art()->isResourcesReady() || album().sets.empty()) return nullptr;
    return showDialog<CollectionMainDialog>(collection());
}

// The order matters twice. The list comes before the header, which has to cover rows that scroll
// up, and the header comes before pendingProgressUpdate is cleared, because addBar still subtracts
// it.
void CollectionMainDialog::fill() {
    own(DiamondsBehind::hold());
    closeWithAlbum();
    addList();
    addHeader();
    const double scale = headerScale(), side = DeviceInfo::stageWidth() / 2 - 130;
    addRoundButton(btn_info_sprite, {-side, DeviceInfo::safeZoneTop() + 120 - top()}, scale, "how to play",
                   on<&CollectionMainDialog::explain>(this));
    addCloseButton();
    addCrowns();
    listen(collection()->pagesChanged, on<&CollectionMainDialog::updateSetList>(this));
    CollectionLogger::logDialogShowing("Main");
    // The exchange clears the counter and yields its old value, so the data is saved only when
    // there was something to clear.
    if (std::exchange(collection()->userData().pendingProgressUpdate, 0) > 0) collection()->save();
}

void CollectionMainDialog::onDialogShowEnd() {
    AlbumStage::onDialogShowEnd();
    // Undoes the lock that addList sets for the first lesson, whether or not a lesson follows.
    _list->setTouchable(true);
    if (_bar) _bar->run(album().getUniqItemsAmount(), 0.5);
    if (!isInFront()) return;  // he was faster
    // At most one lesson starts at a time. When teachPages can't find its page it returns false,
    // and the crowns may get their turn.
    if (collection()->userData().tutorialStep <= 1 && teachPages()) return;
    if (collection()->userData().duplicatesTutorialStep == 1) teachCrowns();
}

/// The map goes on with what has waited.
void CollectionMainDialog::onRemove() {
    // Without a list the dialog was never filled, and then the map is left alone.
    if (_list) {
        EventMap::get().updateIcons();
        EventMap::get().askAll();
    }
    AlbumStage::onRemove();
}

// ---- the pages

void CollectionMainDialog::addList() {
    constexpr double AROUND = 60, FADING = 140;
    // bannerTop() counts from the screen's edge and the panel from top(), hence the subtraction.
    // The list ends at the banner, or 100 above it on a long phone.
    const double width = DeviceInfo::stageWidth(), bottom = bannerTop() - top(),
                 height = bottom - listTop() - (DeviceInfo::isPhoneLong() ? 100 : 0);
    addChild(ImageUtil::createSquare(
        atlas(), bg_sprite,
        {.x = -width / 2, .width = width, .height = DeviceInfo::stageHeight() + 220, .touchable = true}));
    addStill(StaticMovieName::composed("collection_bg_pattern_1_mc"), {-width / 2, listTop()});
    _list = addChild(make<List>(width, height));
    _list->setPosition(-width / 2, listTop());
    _list->setElastic(false);
    _list->setTouchable(collection()->userData().tutorialStep > 1);  // or the lesson's page may be gone
    // Rows are drawn beyond the list's edges. Above, the header added later hides them; below, the
    // gradient and the dark quad do, so both must be added after the list.
    _list->setClips(false);
    _list->setPadding(AROUND, AROUND);
    // The list makes its row views through this, and the rows reach the atlas, the library and
    // openSet by the dialog given to them.
    _list->setView([this] { return make<AlbumRow>(this); });
    addChild(ImageUtil::createSquare(
        atlas(), ads_gradient, {.x = -width / 2, .y = bottom - FADING, .width = width, .height = FADING}));
    constexpr uint32_t DUSK = 0x2C0C66;  // where the fading ends
    addChild(make<Quad>(width, DeviceInfo::stageHeight() - bannerTop(), DUSK))
        ->setPosition(-width / 2, bottom);
    // _crowns and _bar don't exist yet at this first call, which is why updateSetList checks them.
    updateSetList();
}

/// During a lesson all stays as it is: the rows would take away what it has lifted.
void CollectionMainDialog::updateSetList() {
    // _lesson is cleared before the update that ends a lesson, otherwise this line would swallow
    // it. Changes that came during the lesson are caught up by that same update, since it reads
    // the whole album again.
    if (isClosing() || _lesson) return;
    if (_crowns) _crowns->show(album().crowns());
    if (_bar && isResponsive()) _bar->run(album().getUniqItemsAmount(), 0.5);
    _list->setRows(AlbumPair::of(album().sets));
}

/// Else two fingers could open two things at once.
bool CollectionMainDialog::isInFront() const {
    const Screen* screen = app()->screenManager->currentScreen;
    // The last dialog of the screen is the front one. Without a screen, or while this one closes,
    // the answer is no.
    return !isClosing() && screen && !screen->dialogs().empty() && screen->dialogs().back() == this;
}

/// During the lesson only the first page can be opened.
void CollectionMainDialog::openSet(int order) {
    if (!isInFront()) return;
    playSound(ClickS);
    // The rows may be older than the album, so the set is looked up afresh, and an order that is
    // gone opens nothing.
    const auto set = std::ranges::find(album().sets, order, &CollectionSet::order);
    // In the lesson the tap that opens page 1 is also the one that ends it, but the ending is put
    // off, so _lesson can still be set here.
    if (set == album().sets.end() || (_lesson && order != 1)) return;
    auto* page = showDialog<CollectionSetDialog>(this, *set);
    // An opened page marks its new items as seen, so the counters in the rows have to be drawn
    // again when it goes.
    listen(page->removeEvent, on<&CollectionMainDialog::updateSetList>(this));
}

// ---- the header

void CollectionMainDialog::addHeader() {
    constexpr Point TITLE{0, 56}, WORDS{0, 548}, TIME{30, 850}, CLOCK{-150, 850};
    // A tablet shows it flatter, or the houses would lie above the screen.
    Node* sky = addChild(ImageUtil::createSquare(atlas(), image_header,
                                                 {.x = -DeviceInfo::stageWidth() / 2,
                                                  .y = -top(),
                                                  .width = DeviceInfo::stageWidth(),
                                                  .height = listTop() + top(),
                                                  .touchable = true}));
    sky->setName("sky");
    const bool isSimple = album().isSimple();
    const double owlScale = DeviceInfo::isPhoneLong() ? 1 : 0.6;  // a tablet has less sky
    // Added before the header, so that the header's board covers its lower part.
    addMoving(isSimple ? owl_header_mc : grand_owl_header_mc, {0, headerY() + 100 * owlScale})
        ->setScale(owlScale);

    Group* header = addChild(make<Group>());
    header->setPosition(0, headerY());
    header->setScale(headerScale());
    addStill(isSimple ? collections_main_bg_header_c1 : grand_collections_main_bg_header_c1, {}, header)
        ->setTouchable(true);
    header->addChild(makeTextAround(TITLE, texts().title(), 112, {.maxWidth = 830, .shadow = TextShadow{}}));
    addPrizes(header);
    header->addChild(makeTextAround(WORDS, getText("collection_main_dg_txt1"), 68,
                                    {.color = Style::COLOR_BROWN, .maxWidth = 830}));
    addBar(header);
    addStill(timer_bg_mc, {0, TIME.y}, header);
    addMoving(timer_animation_mc, CLOCK, header);
    addCountdown(header, TIME, 64);
}

void CollectionMainDialog::addPrizes(Group* header) {
    constexpr Point LEFT{-428, 322}, MIDDLE{0, 306}, RIGHT{428, 322}, COUNT{66, 116}, AREA{400, 400};
    const bool isSimple = album().isSimple();
    addStill(grand_prize_icon_3mc, LEFT, header);
    // Without an avatar a plain prize icon takes the middle place, with another picture for the
    // grand album.
    if (Node* avatar = make<CollectionAvatarDataProvider>()->createAvatar()) {
        avatar->alignPivot();
        header->addChild(avatar)->setPosition(MIDDLE);
        avatar->setScale(1.75);
    } else {
        addStill(isSimple ? grand_prize_icon_1mc : prize_icon_1mc, MIDDLE, header);
    }
    addStill(grand_prize_icon_2mc, RIGHT, header);
    addMoving(grand_prize_vfx, MIDDLE, header);
    // Only the outer prizes have a count; these are fixed texts, not read from the reward config.
    for (const auto& [prize, count] : {std::pair{LEFT, "100"}, {RIGHT, "10"}}) {
        addStill(collection_reward_counter_mc, prize + COUNT, header);
        header->addChild(makeTextAround(prize + COUNT + Point{0, 4}, count, 50, {.maxWidth = 110}));
    }
    TouchButton* avatar = header->addChild(makeUnseenButton(AREA, tied<TouchButton*>([this] {
                                                                if (isInFront())
                                                                    showDialog<CollectionAvatarDialog>(this);
                                                            })));
    // The button is placed by its corner: half of 400 by 400 is taken off the middle {0, 306},
    // which gives {-200, 106}. It lies over the middle prize whether that is the avatar or the
    // icon.
    avatar->setPosition(MIDDLE - AREA * 0.5);
    avatar->setName("avatar prize");
}

/// What is new since the last visit is filled in before the player's eyes.
void CollectionMainDialog::addBar(Group* header) {
    constexpr Point PLACE{0, 660};
    // A full album gets a tick and words instead of a bar. _bar then stays null, and its other
    // users check for that.
    if (album().isAllSetsCompleted()) {
        Node* tick = header->addChild(ImageUtil::createNewImage(atlas(), collection_completed_icon));
        tick->alignPivot();
        SmartTextField* words =
            header->addChild(makeTextAround(PLACE + Point{70, 0}, getText("collection_set_dg_compl"), 102,
                                            {.color = Style::COLOR_BROWN, .maxWidth = 900}));
        // The tick is placed last, because the width of the translated words decides where their
        // left end is.
        tick->setPosition(words->x() - words->width() / 2 - 90, PLACE.y);
        return;
    }
    Node* items = ImageUtil::createStaticMovie(cards_icon_s_mc, library());
    Node* chest =
        ImageUtil::createStaticMovie(album().isSimple() ? chest_icon_mc : grand_chest_icon_mc, library());
    // The config may be absent; the bar then has its chest but no gifts.
    const CollectionRewardConfig* rewards = collection()->rewardConfig();
    const auto tell = [this, items] { showHintOver(items, getText("collection_main_dg_pop_up")); };
    _bar = makeBar({.view = items, .onTapped = tied(tell)},
                   {.value = static_cast<double>(album().getTotalItemsAmount()),
                    .gifts = rewards ? rewards->collectionReward : std::vector<GiftData>(),
                    .view = chest});
    header->addChild(_bar->content());
    _bar->setPosition(PLACE);
    // With 37 different items, 5 of them pending, the bar starts at 32, and onDialogShowEnd runs
    // it on to 37. The max keeps the start from falling below 0.
    _bar->show(std::max(0, album().getUniqItemsAmount() - collection()->userData().pendingProgressUpdate));
}

void CollectionMainDialog::explain() {
    if (!isInFront()) return;
    constexpr double SIDE = 400;
    const MovieName movie = album().isSimple() ? How_to_play_animation : How_to_play_grand_animation;
    showDialog<HowToPlayDialog>(
        this, HowToPlay{.title = getText("decorating_event_rules"),
                        .movie = movie,
                        .library = library(),
                        .texts = {{getText("collection_event_rules_step1"), {-SIDE, -250}, 8 / 60.0},
                                  {getText("collection_event_rules_step2"), {SIDE, 62}, 38 / 60.0},
                                  {getText("collection_event_rules_step3"), {-SIDE, 350}, 74 / 60.0}},
                        .top = -480,
                        .bottom = 580,
                        .canSkip = false});
}

// ---- crowns

void CollectionMainDialog::addCrowns() {
    // Comes after the list and the header, so the panel lies above the rows. It shares the
    // header's scale.
    _crowns = addChild(make<CrownsPanel>(library(), album().crowns()));
    _crowns->setPosition(
        {-DeviceInfo::stageWidth() / 2, listTop() + (DeviceInfo::isPhoneLong() ? 530 : 420)});
    _crowns->content()->setScale(headerScale());
    addIconButton(_crowns, "crowns", on<&CollectionMainDialog::openCrowns>(this));
}

void CollectionMainDialog::openCrowns() {
    if (isInFront()) showDialog<CollectionTokenDialog>(this);
}

// ---- lessons

/// Whatever a finger does to it ends the lesson.
void CollectionMainDialog::endLessonWith(Group* lifted) {
    // Only the end of a touch counts. The work is put off with after(0), so the lesson isn't
    // freed, nor the rows rebuilt, while the lifted thing is still handling that touch. _lesson
    // must be cleared before updateSetList, which does nothing as long as it is set.
    listen(lifted->touched(), [this](Object*, const Touch& touch) {
        if (touch.phase != TouchPhase::ENDED) return;
        after(0, [this] {
            _lesson = free(_lesson);
            hideHint();
            updateSetList();
        });
    });
}

/// The first page comes into the light.
bool CollectionMainDialog::teachPages() {
    // Needs a first row that has a view at the moment. Otherwise it returns false before any step
    // is counted or saved, and the lesson can come at another opening.
    const auto* row = _list->rows().empty() ? nullptr : _list->viewOf(_list->rows()[0]);
    if (!row || _lesson) return false;
    Group* cell = static_cast<const AlbumRow*>(row)->leftCell();
    // Taken before lift hands the cell to the lesson, so the hand goes by the place where the cell
    // lies in the list.
    const Point place = cell->localToGlobal({});
    _lesson = make<CollectionLesson>();
    content()->addChild(_lesson->content());
    _lesson->lift(cell);
    _lesson->point(place + Point{100, 140});
    endLessonWith(cell);
    // The step counts as soon as the lesson is shown, not when it ends. From 2 on, onDialogShowEnd
    // skips it and addList makes the list touchable at once.
    ++collection()->userData().tutorialStep;
    collection()->save();
    app()->cloudManager->syncPlayerData();
    return true;
}

// Works like teachPages but lifts the crowns panel and adds a hint, which endLessonWith hides at
// the tap. onDialogShowEnd asks for it only at step 1, and the step goes up here, so it isn't
// asked for again.
bool CollectionMainDialog::teachCrowns() {
    constexpr int UNTIL_TAPPED = 1000;
    if (_lesson) return false;
    const Point place = _crowns->content()->localToGlobal({});
    _lesson = make<CollectionLesson>();
    content()->addChild(_lesson->content());
    _lesson->lift(_crowns->content());
    _lesson->point(place + Point{330, 60});
    showHint(getText("collection_crowns_dg_desc1"), place + Point{130, -110}, UNTIL_TAPPED);
    endLessonWith(_crowns->content());
    ++collection()->userData().duplicatesTutorialStep;
    collection()->save();
    return true;
}

}  // namespace game
