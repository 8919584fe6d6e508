/*
 * Builds the ladder screen, decides whether the lesson or the show of opening steps comes first,
 * and runs what the player does there. Taps and claims come in from the parts, change the season,
 * and return to the eye through update(), which repaints rows and header. The lesson and a running
 * reward each own a hold on the show, so that steps don't open behind them. Windows that follow
 * one another are chained by events: the removal of one brings the next. From fill() to destroy()
 * the dialog also changes how a first purchase is thanked.
 */
#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"

#include "game/app/DiamondsBehind.h"
#include "game/calendar/EventMap.h"
#include "game/events/common/HowToPlayDialog.h"
#include "game/events/seasonPass/dialogs/SeasonPassFarewell.h"
#include "game/events/seasonPass/dialogs/SeasonPassPurchaseDialogs.h"
#include "game/events/seasonPass/ladder/LadderShow.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialogHeader.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialogScroller.h"
#include "game/events/seasonPass/ladder/SeasonPassPrizeHintController.h"
#include "game/events/seasonPass/ladder/SeasonPassTutorial.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "game/shop/purchase/SuccessPurchaseResolver.h"

namespace game {

namespace {

constexpr double SCROLL_SECONDS = 1.2;

/// The thanks for a first purchase come when the ladder has closed.
class SeasonPassFirstPurchaseHandler : public IFirstPurchaseHandler {
    // Parks the thanks as pending instead of showing them; onRemove() has them handled once the
    // ladder goes.
    void handle() override {
        SuccessPurchaseResolver::getInstance()->setPendingFirstPurchaseHandler(
            make<ShowAdsRemovedPurchaseHandler>());
    }
};

// The word may stand anywhere: "box" and "gold_box" both count, "simple" and an empty kind don't.
bool isBox(std::string_view kind) { return kind.find("box") != kind.npos; }

}  // namespace

// Callers must expect null, also when no season runs or no screen is there. The look and the
// screen are tested before the checks that use them.
SeasonPassMainDialog* SeasonPassMainDialog::open() {
    const PassLook* look = theSeasonPass()->look();
    const Screen* screen = app()->screenManager->currentScreen;
    if (!look || !theSeasonPass()->isRunning() || !screen) return nullptr;
    if (!SeasonPassResourceManager::getInstance()->isThere(*look)) return nullptr;
    if (screen->isHaveDialogByClass<SeasonPassMainDialog>()) return nullptr;
    return showDialog<SeasonPassMainDialog>(theSeasonPass(), *look);
}

/// A tablet has less room below the header, whose sky can do without its top.
void SeasonPassMainDialog::adaptDialogSize() {
    // The base goes first, so that its own layout can't undo the shift. createParts() reads the y
    // again for the height of the rows: at -40 they become 40 longer than at 0 and still reach the
    // lower edge of the stage.
    PassStage::adaptDialogSize();
    if (!DeviceInfo::isPhone()) panel()->setY(-40);
}

void SeasonPassMainDialog::fill() {
    // Done before the parts exist, so that rows and bar are built from a season that has it
    // already.
    season().completeFirstSegment();
    own(DiamondsBehind::hold());
    listen(theSeasonPass()->seasonClosed, on<&SeasonPassMainDialog::onSeasonClosed>(this));
    listen(theSeasonPass()->seasonChanged, on<&SeasonPassMainDialog::onSeasonChanged>(this));
    // The store's window sends the game away, too.
    listen(app()->onDeActivatedEvent, [this] {
        // Closing during that purchase would take away the listener on itemPurchasedEvent below,
        // and with it the celebration in onPurchased().
        if (!PurchaseManager::isOpen("seasonpass_goldkey")) forceClose();
    });
    // This handler stands only while the ladder does: destroy() puts the immediate one in its
    // place.
    SuccessPurchaseResolver::getInstance()->setFirstPurchaseHandler(make<SeasonPassFirstPurchaseHandler>());
    listen(app()->itemPurchasedEvent, on<&SeasonPassMainDialog::onPurchased>(this));

    createParts();
    createCornerButtons();
    _rows->scrollToPlace(0);
}

// The order counts. The header is added after the rows and so covers them as they scroll, and the
// show comes last because it is given both the rows and the header's bar.
void SeasonPassMainDialog::createParts() {
    constexpr Point COUNTDOWN{0, 672};
    _hint = own(make<SeasonPassPrizeHintController>(this));
    _rows = addChild(make<SeasonPassMainDialogScroller>(this, DeviceInfo::stageHeight() - panel()->y()));
    // Before the lesson the list stays still until onDialogShowEnd(), which turns touch on in
    // either case.
    _rows->setTouchable(theSeasonPass()->seasons().tutorialCompleted());  // or the lesson's prize may be gone
    listen(_rows->scrollStarted(), [this] { _hint->hide(); });
    _header = addChild(make<SeasonPassMainDialogHeader>(this));
    addCountdown(COUNTDOWN, {.maxWidth = 290, .size = 56, .color = WHITE});
    _show = own(make<LadderShow>(this, _rows, _header->bar()));
    // The rows take their new states first, then the list moves to the step now being reached. The
    // bubble must go, as the cell under it moves away.
    listen(_show->stepOpened, [this] {
        update();
        _rows->scrollToPlace(SCROLL_SECONDS);
        _hint->hide();
    });
    listen(_show->allOpened, on<&SeasonPassMainDialog::onAllOpened>(this));
}

void SeasonPassMainDialog::createCornerButtons() {
    // Both places are reckoned on the stage, and the panel's own place is taken off when they are
    // set, so the buttons keep to the screen's corners wherever the panel lies. On a phone 40 + 75
    // * 1.3 puts a button 137.5 from the side, on a tablet 115.
    const double scale = DeviceInfo::isPhone() ? 1.3 : 1, y = DeviceInfo::safeZoneTop() + 40 + 75 * scale;
    const auto add = [&](Node* picture, double x, std::string_view name, Callback<> act) {
        constexpr double SIDE = 220;  // for a finger
        Group* corner = addChild(make<Group>());
        corner->setPosition(x - panel()->x(), y - panel()->y());
        corner->setScale(scale);
        corner->addChild(picture);
        // It is added after the picture and so lies over it, moved back by half its side to be
        // centred on the corner. The group's scale counts here too: on a phone 220 becomes 286.
        // The action is copied into the closure, because the parameter is gone by the time a
        // finger comes.
        Node* button = corner->addChild(makeUnseenButton({SIDE, SIDE}, tied<TouchButton*>([act] { act(); })));
        button->setPosition(-SIDE / 2, -SIDE / 2);
        button->setName(name);
    };
    Image* information = ImageUtil::createNewImage(atlas(), seasonPass::btn_information_s1);
    information->alignPivot();
    add(information, 40 + 75 * scale, "how to play", on<&SeasonPassMainDialog::openRules>(this));
    add(ImageUtil::createStaticMovie(seasonPass::btn_orang_white_s1, art()),
        DeviceInfo::stageWidth() - 40 - 75 * scale, "close", on<&SeasonPassMainDialog::onClose>(this));
}

/// It springs open from the middle of its upper edge.
void SeasonPassMainDialog::tweenDialog() {
    // Both tweens wait 0.1 and run 0.3 seconds, so the dialog stands after 0.4. Only the second
    // one reports its end, or onDialogShowEnd() would run twice.
    constexpr double GROWS = 0.3, WAIT = 0.1;
    panel()->setAlpha(0);
    panel()->setScale(0.5);
    tween(panel(), GROWS).delay(WAIT).to(ALPHA, 1).ease("easeOut");
    tween(panel(), GROWS)
        .delay(WAIT)
        .to(SCALE, 1)
        .ease("easeOutBack")
        .onComplete(on<&SeasonPassMainDialog::onDialogShowEnd>(this));
}

void SeasonPassMainDialog::onDialogShowEnd() {
    PassStage::onDialogShowEnd();
    _rows->setTouchable(true);
    // Only one of the two begins here. After a lesson it is onTaught() that starts the show.
    theSeasonPass()->seasons().tutorialCompleted() ? _show->start() : teach();
}

/// Whoever pays first from now on is thanked at once, also when the ladder went with its screen.
void SeasonPassMainDialog::destroy() {
    // The rows exist only if fill() came as far as createParts(), and by then the delaying handler
    // was set. Without them there is nothing to put back.
    if (_rows)
        SuccessPurchaseResolver::getInstance()->setFirstPurchaseHandler(
            make<ShowAdsRemovedPurchaseHandler>());
    PassStage::destroy();
}

/// The map goes on with what has waited. A ladder that was never drawn has changed nothing.
void SeasonPassMainDialog::onRemove() {
    if (_rows) {
        SuccessPurchaseResolver::getInstance()->handlePendingFirstPurchaseHandler();
        EventMap::get().updateIcons();
        EventMap::get().askAll();
    }
    PassStage::onRemove();
}

// Enough when only states have changed. When the steps or prizes themselves may be others,
// onSeasonChanged() has the rows filled anew.
void SeasonPassMainDialog::update() {
    _rows->update();
    _header->updateActivatedState();
}

/// What the player has just taken he sees to its end.
void SeasonPassMainDialog::onSeasonClosed() {
    // The reference is weak: it is empty when no reward was shown and may point at one that is
    // over. In both cases there is nothing to wait for.
    if (!_reward || _reward->isDisposed()) return forceClose();
    listen(_reward->completed(), [this] { forceClose(); });
}

/// The lesson points at a row that is built anew.
void SeasonPassMainDialog::onSeasonChanged() {
    _hint->hide();
    // The lesson has to rest before fill() replaces the row it points at; teachOn() wakes it when
    // the new one can be found.
    if (_lesson) _lesson->rest();
    _rows->fill();
    _header->updateActivatedState();
    teachOn();
}

/// Without the ladder the rules lose their movie, and who buys its thanks and its first prize.
void SeasonPassMainDialog::closesWithThis(Dialog* dialog) {
    // Two events are heard, so the window on top goes whether this dialog is being destroyed or is
    // removed.
    startDestroyEvent.addListener(on<&Dialog::forceClose>(dialog));
    removeEvent.addListener(on<&Dialog::forceClose>(dialog));
}

// ---- the lesson

void SeasonPassMainDialog::teach() {
    // The lesson gets functions, not nodes, since a cell may be rebuilt between two of its steps.
    // Each call looks up the first row afresh and gives null while that row has no view.
    const auto cell = [this](bool isFree) {
        return [this, isFree]() -> Node* {
            const SeasonPassSegmentRow* row = _rows->viewOf(0);
            return row ? row->cell(isFree) : nullptr;
        };
    };
    _lesson = make<SeasonPassTutorial>(
        this,
        SeasonPassTutorial::Things{cell(true), [this] { return _header->bar()->content(); }, cell(false)});
    // The hold belongs to the lesson, so freeing the lesson in onTaught() also lets the show go.
    _lesson->own(_show->hold());
    content()->addChild(_lesson->content());
    listen(_lesson->completed, on<&SeasonPassMainDialog::onTaught>(this));
    _lesson->goOn();
}

/// As soon as the rows have been built anew.
void SeasonPassMainDialog::teachOn() {
    // The delay leaves the list time to make its views. The lesson is tested only when the time is
    // up, as it may have ended meanwhile; without one nothing happens, so callers needn't ask.
    after(0.1, [this] {
        if (_lesson) _lesson->goOn();
    });
}

void SeasonPassMainDialog::onTaught() {
    // Freed before the show starts, because the lesson still holds it.
    _lesson = free(_lesson);
    _rows->scrollToPlace(SCROLL_SECONDS);
    _show->start();
}

// ---- prizes

void SeasonPassMainDialog::claim(SeasonPassPrize prize, const std::vector<GiftData>& gifts) {
    // A closing ladder takes nothing, or the prize would be claimed with no place left to show it.
    if (isClosing()) return;
    showReward(claimPrize(season(), prize, gifts));
}

void SeasonPassMainDialog::claimAll() {
    if (isClosing()) return;
    showReward(claimAllPrizes(season(), ClaimedBy::PLAYER),
               {.title = makeUnclaimedTitle(unclaimedPassTitle(pass()), "season_reward_descr"_text)});
}

// Shared by single and collected claims. The reward may be null when nothing was given: then the
// view is brought up to date and a resting lesson goes on. Otherwise lesson and show both wait
// until the effect has completed.
void SeasonPassMainDialog::showReward(BoostersModel* reward, RewardStage stage) {
    _hint->hide();
    if (_lesson) _lesson->rest();
    update();
    if (!reward) return teachOn();
    const auto effect = make<RewardEffectController>(reward, std::move(stage));
    _reward = effect;
    // Hold and listener are in place before run(), so neither a step nor an early end can slip in
    // between.
    effect->own(_show->hold());
    listen(effect->completed(), [this] {
        teachOn();
        _show->goOn();
    });
    run(effect);
}

// There are three outcomes. A ready prize that is no box is claimed; a locked paid prize of
// segment 0 leads to the purchase; the rest get a bubble. So a ready box tells what is in it, and
// a locked prize of segment 3 tells how it is got.
void SeasonPassMainDialog::tapPrize(SeasonPassPrize prize, const std::vector<GiftData>& gifts, Node* cell) {
    playSound(ClickS);
    const PrizeState state = _rows->stateOf(prize);
    const bool isOpenedHere = !isBox(season().table.find(prize.segment)->giftType(prize.isFree));
    if (state == PrizeState::READY && isOpenedHere) return claim(prize, gifts);
    if (isBehindLock(state) && prize.segment == 0) return openPurchase();
    _hint->explain(prize, state, gifts, cell->localToGlobal({0, -170}));
}

// ---- what opens over it

void SeasonPassMainDialog::openRules() {
    if (isClosing()) return;
    playSound(ClickS);
    _hint->hide();
    std::vector<HowToPlay::Text> texts{{getText("season_info_hint1"), {-330, -130}, 0, {568, 170}},
                                       {getText("season_2_info_hint2"), {350, 110}, 0.6, {568, 170}},
                                       {getText("season_info_hint3"), {0, 700}, 1.3, {1000, 170}}};
    // Whoever has paid already isn't told about the golden pass, and sees three texts instead of
    // four.
    if (!season().progress.paidPrizesUnlocked)
        texts.push_back({getText("season_info_gold_descr"),
                         {260, 1070},
                         2,
                         {640, 200},
                         seasonPass::s_pass_bg_shop_dialogue_reward_key_a1});
    closesWithThis(showDialog<HowToPlayDialog>(this, HowToPlay{.title = getText("How_work_title"),
                                                               .movie = seasonPass::how_to_play_animation_mc1,
                                                               .library = art(),
                                                               .texts = std::move(texts),
                                                               .top = -300,
                                                               .bottom = 1320}));
}

void SeasonPassMainDialog::openPurchase() {
    _hint->hide();
    if (!isClosing()) closesWithThis(showDialog<SeasonPassSimplePurchaseDialog>(this, pass()));
}

void SeasonPassMainDialog::onAllOpened() {
    // The offer comes a second after the last step has opened. If it isn't due, but all is
    // completed and there is no bank, praise comes first and the offer is tried when that window
    // goes.
    if (isGoldenPassToBeOffered(season())) {
        after(1, on<&SeasonPassMainDialog::offerGoldenPass>(this));
    } else if (season().areAllSegmentsCompleted() && !season().hasBank()) {
        auto* praise = showDialog<SeasonPassLastSegmentCompletedDialog>(this, pass());
        listen(praise->removeEvent, on<&SeasonPassMainDialog::offerGoldenPass>(this));
    }
}

void SeasonPassMainDialog::offerGoldenPass() {
    // Asked again, because the player may have paid or left during the second or behind the
    // praise.
    if (isClosing() || season().progress.paidPrizesUnlocked) return;
    // Noted and saved before the window opens, so it is remembered even if the game ends while the
    // offer is up.
    season().progress.prizedPurchaseShown = true;
    theSeasonPass()->save();
    closesWithThis(showDialog<SeasonPassPrizedPurchaseDialog>(this, pass()));
}

// ---- the golden pass is bought

/// It is open by now. This only celebrates it.
void SeasonPassMainDialog::onPurchased(Object*, const std::string& product) {
    if (!Product::is(product, Product::SEASON_PASS) || isClosing()) return;
    // The season counts as paid by now, so without this flag update() would drop the locks before
    // springLocksOpen() can animate them.
    _rows->areLocksShown = true;
    update();
    auto* thanks = showDialog<SeasonPassPurchaseSuccessfulDialog>(this, pass());
    listen(thanks->removeEvent, on<&SeasonPassMainDialog::giveFirstPaidPrize>(this));
}

void SeasonPassMainDialog::giveFirstPaidPrize() {
    if (isClosing()) return;
    const SeasonPassPrize first{0, false};
    const Ref<BoostersModel> reward = claimPrize(season(), first, usableGifts(season(), first));
    // With nothing to give for segment 0 there is no window to wait for, and the locks open
    // directly.
    if (!reward) return springLocksOpen();
    auto* show = showDialog<SeasonPassFirstPaidRewardDialog>(this, pass(), reward);
    listen(show->removeEvent, on<&SeasonPassMainDialog::springLocksOpen>(this));
}

void SeasonPassMainDialog::springLocksOpen() {
    for (const SeasonPassSegmentData& step : season().table.segments)
        if (SeasonPassSegmentRow* row = _rows->viewOf(step.id)) row->unlock();
    after(0.7, [this] {
        _rows->areLocksShown = false;
        update();
        teachOn();
    });
}

}  // namespace game
