#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"

#include "game/app/DiamondsBehind.h"
#include "game/events/common/HowToPlayDialog.h"
#include "game/events/seasonPass/dialogs/SeasonPassFarewell.h"
#include "game/events/seasonPass/dialogs/SeasonPassPurchaseDialogs.h"
#include "game/events/seasonPass/ladder/SeasonPassProgressBar.h"
#include "game/events/seasonPass/ladder/SeasonPassTutorial.h"
#include "game/events/seasonPass/names/Looks.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/map/LevelPack.h"
#include "game/names/Sounds.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "game/shop/purchase/SuccessPurchaseResolver.h"

namespace game {

namespace {

using namespace seasonPass;

constexpr double HEADER = 1074;  // its height
constexpr Point TITLE{0, 540}, COUNTDOWN{0, 672}, LABELS{0, 1062}, BAR{-626, 932}, BUY{413, 932},
    LANTERNS{530, 700};
constexpr double UNTIL_SHOW = 0.3, AFTER_STEP = 0.6, OPENING = 1.2;
constexpr int OFFER_FROM = 10;

/// The thanks for a first purchase come when the ladder has closed.
class SeasonPassFirstPurchaseHandler : public IFirstPurchaseHandler {
    void handle() override {
        SuccessPurchaseResolver::getInstance()->setPendingFirstPurchaseHandler(
            make<ShowAdsRemovedPurchaseHandler>());
    }
};

bool isBox(std::string_view kind) { return kind.find("box") != kind.npos; }

TextKey hintFor(const PassLook& pass, SeasonPassPrize prize, PrizeState state) {
    switch (state) {
        case PrizeState::TAKEN:
            return "season_hint4"_text;
        case PrizeState::LOCKED:
            return "season_hint1"_text;
        case PrizeState::LOCKED_AHEAD:
            return "season_hint3"_text;
        default:
            return prize.isFree ? pass.notYet : "season_hint2"_text;
    }
}

}  // namespace

SeasonPassMainDialog* SeasonPassMainDialog::open() {
    const PassLook* look = manager()->look();
    const Screen* screen = app()->screenManager->currentScreen;
    if (!look || !manager()->isRunning() || !manager()->bundleOf(*look)->isThere() || !screen) return nullptr;
    if (screen->isHaveDialogByClass<SeasonPassMainDialog>()) return nullptr;
    return showDialog<SeasonPassMainDialog>(manager(), *look);
}

/// A tablet has less room below the header, whose sky can do without its top.
void SeasonPassMainDialog::adaptDialogSize() {
    PassStage::adaptDialogSize();
    if (!DeviceInfo::isPhone()) panel()->setY(-170);
}

void SeasonPassMainDialog::fill() {
    season().completeFirstSegment();
    noteShown();
    own(DiamondsBehind::hold());
    closeWithSeason();
    listen(manager()->seasonChanged, on<&SeasonPassMainDialog::onSeasonChanged>(this));
    // The store's window sends the game away, too.
    listen(app()->onDeActivatedEvent, [this] {
        if (!PurchaseManager::isOpen("seasonpass_goldkey")) forceClose();
    });
    SuccessPurchaseResolver::getInstance()->setFirstPurchaseHandler(make<SeasonPassFirstPurchaseHandler>());
    listen(app()->itemPurchasedEvent, on<&SeasonPassMainDialog::onPurchased>(this));

    createList();
    createHeader();
    createCornerButtons();
    scrollToPlace(0);
}

void SeasonPassMainDialog::onDialogShowEnd() {
    PassStage::onDialogShowEnd();
    _list->setTouchable(true);
    if (manager()->tutorialCompleted()) return fillBar(UNTIL_SHOW);
    const auto cell = [this](bool isFree) {
        return [this, isFree]() -> Node* {
            const SeasonPassSegmentRow* row = viewOf(0);
            return row ? row->cell(isFree) : nullptr;
        };
    };
    _lesson = make<SeasonPassTutorial>(
        this, SeasonPassTutorial::Things{cell(true), [this] { return _bar->content(); }, cell(false)});
    content()->addChild(_lesson->content());
    listen(_lesson->completed, [this] {
        _lesson = free(_lesson);
        scrollToPlace(1.2);
        fillBar(UNTIL_SHOW);
    });
    _lesson->goOn();
}

/// Whoever pays first from now on is thanked at once, also when the ladder went with its screen.
void SeasonPassMainDialog::destroy() {
    if (_list)
        SuccessPurchaseResolver::getInstance()->setFirstPurchaseHandler(
            make<ShowAdsRemovedPurchaseHandler>());
    PassStage::destroy();
}

/// The map goes on with what has waited. A ladder that was never drawn has changed nothing.
void SeasonPassMainDialog::onRemove() {
    if (_list) {
        SuccessPurchaseResolver::getInstance()->handlePendingFirstPurchaseHandler();
        if (LevelPack* map = LevelPack::current()) {
            map->updateUiIcons();
            map->forceShowDefaultDialogs();
        }
    }
    PassStage::onRemove();
}

// ---- its parts

void SeasonPassMainDialog::createList() {
    const double width = DeviceInfo::stageWidth(), height = DeviceInfo::stageHeight() - HEADER - panel()->y();
    _list = addChild(make<List>(width, height));
    _list->setPosition(-width / 2, HEADER);
    _list->setElastic(false);
    _list->setTouchable(manager()->tutorialCompleted());  // or the lesson's prize may be gone
    _list->setKindOf([](const Object* row) { return std::string(static_cast<const LadderRow*>(row)->kind); });
    const double foot = std::max(150.0, DeviceInfo::stageHeight() - bannerTop() + 20);
    _list->setView(LadderRow::CAP,
                   [this] { return make<SeasonPassGroundRow>(this, s_pass_bg_main_c3, 150); });
    _list->setView(LadderRow::STEP, [this] { return make<SeasonPassSegmentRow>(this); });
    _list->setView(LadderRow::BANK, [this] { return make<SeasonPassBonusBankRow>(this); });
    _list->setView(LadderRow::FOOT,
                   [this, foot] { return make<SeasonPassGroundRow>(this, s_pass_bg_main_c6, foot); });

    fillList();

    _labels = addChild(make<Group>());
    globalClock()->add(_labels->addChild(ImageUtil::createLoopPlayMovie(s_pass_bookmark_both_bg_a1, art())));
    _labels->addChild(makePassText(pass(), {-384, 62}, getText("season_free_reward_title"), 72, 384));
    _labels->addChild(makePassText(pass(), {384, 62}, getText("season_gold_reward_title"), 72, 384));
    const auto followList = [this] {
        constexpr double HIDDEN = 170;  // behind the header
        _labels->setPosition(LABELS - Point{0, std::clamp(_list->scrollY(), 0.0, HIDDEN)});
    };
    followList();
    listen(_list->scrolled, followList);
    listen(_list->scrollStarted, on<&SeasonPassMainDialog::hideHint>(this));
    listen(content()->touched(), [this](Object*, const Touch& touch) {
        if (touch.phase == TouchPhase::ENDED && _hint && _hint->content()->alpha() == 1) hideHint();
    });
}

void SeasonPassMainDialog::createHeader() {
    for (const StaticMovieName part : {s_pass_main_bg_header_p1_c1, s_pass_main_bg_header_c1})
        drawGraphics(part);
    if (pass().hasLanterns)
        for (const double x : {-LANTERNS.x, LANTERNS.x})
            addMovie(s_pass_flashlight_color1_a1, {x, LANTERNS.y});
    addChild(makePassText(pass(), TITLE, manager()->titleOf(pass()), 124, 820));
    addCountdown(COUNTDOWN, {.maxWidth = 290, .size = 56, .color = WHITE});
    _bar = addChild(make<SeasonPassProgressBar>(pass(), art(), atlas()));
    _bar->setPosition(BAR);
    _bar->show(currentBar(season()));
    Node* button = makeUnseenButton({700, 190}, on<&SeasonPassMainDialog::explain>(this));
    addChild(button)->setPosition(BAR - Point{80, 95});
    button->setName("bar");
    updateBuyButton();
}

void SeasonPassMainDialog::updateBuyButton() {
    constexpr Point SIZE{470, 190};
    _buyButton = free(_buyButton);
    Group* button = make<Group>();
    _buyButton = addChild(button);
    _buyButton->setPosition(BUY - SIZE * 0.5);
    if (season().progress.paidPrizesUnlocked) {
        button->addChild(ImageUtil::createStaticMovie(s_pass_blue_header_bage_c1, art()));
        button->addChild(
            makePassText(pass(), {SIZE.x / 2, SIZE.y / 2 - 10}, getText("season_btn_boght_pass"), 84, 340));
        return;
    }
    globalClock()->add(button->addChild(ImageUtil::createLoopPlayMovie(s_pass_green_header_bage_c2, art())));
    button->addChild(
        makePassText(pass(), {SIZE.x / 2 + 58, SIZE.y / 2 - 12}, getText("season_btn_buy_pass"), 84, 280));
    const auto clickAndOffer = [this] {
        playSound(ClickS);
        openPurchase();
    };
    button->addChild(makeUnseenButton(SIZE, tied<TouchButton*>(clickAndOffer)))->setName("buy pass");
}

void SeasonPassMainDialog::createCornerButtons() {
    const double scale = DeviceInfo::isPhone() ? 1.2 : 1, y = DeviceInfo::safeZoneTop() + 40 + 75 * scale;
    const auto add = [&](Node* picture, double x, std::string_view name, Callback<> act) {
        constexpr double SIDE = 220;  // for a finger
        Group* corner = content()->addChild(make<Group>());
        corner->setPosition(x, y);
        corner->setScale(scale);
        corner->addChild(picture);
        Node* button = corner->addChild(makeUnseenButton({SIDE, SIDE}, tied<TouchButton*>([act] { act(); })));
        button->setPosition(-SIDE / 2, -SIDE / 2);
        button->setName(name);
    };
    Image* information = ImageUtil::createNewImage(atlas(), btn_information_s1);
    information->alignPivot();
    add(information, 40 + 75 * scale, "how to play", on<&SeasonPassMainDialog::explain>(this));
    add(ImageUtil::createStaticMovie(btn_orang_white_s1, art()), DeviceInfo::stageWidth() - 40 - 75 * scale,
        "close", on<&SeasonPassMainDialog::onClose>(this));
}

// ---- the rows

void SeasonPassMainDialog::fillList() {
    List::Rows rows{make<LadderRow>(LadderRow::CAP)};
    for (const SeasonPassSegmentData& step : season().table.segments)
        rows.push_back(make<LadderRow>(LadderRow::STEP, step.id));
    _bank = season().hasBank() ? make<LadderRow>(LadderRow::BANK) : nullptr;
    if (_bank) rows.push_back(_bank);
    rows.push_back(make<LadderRow>(LadderRow::FOOT));
    _list->setRows(std::move(rows));
    updateRows();
}

LadderRow* SeasonPassMainDialog::rowOf(int segment) const {
    for (Object* row : _list->rows())
        if (auto* step = static_cast<LadderRow*>(row); step->segment == segment) return step;
    return nullptr;
}

SeasonPassSegmentRow* SeasonPassMainDialog::viewOf(int segment) const {
    return dynamic_cast<SeasonPassSegmentRow*>(_list->viewOf(rowOf(segment)));
}

/// Only those that have changed are built anew.
void SeasonPassMainDialog::updateRows() {
    constexpr size_t FEW = 4;
    size_t waiting = 0;
    for (const SeasonPassPrize prize : season().owedPrizes()) waiting += usableGifts(season(), prize).size();
    const LadderView view{.areLocksShown = _areLocksShown, .isClaimAllWorth = waiting > FEW};
    for (Object* row : _list->rows()) {
        auto* step = static_cast<LadderRow*>(row);
        if (step->segment < 0) continue;
        const LadderStepState state = stateOnLadder(season(), step->segment, view);
        if (std::exchange(step->state, state) != state) _list->refresh(step);
    }
    if (_bank) _list->refresh(_bank);
    if (_buyButton) updateBuyButton();
}

/// The step that is being reached is the second that one sees. Before the lesson it is the first one.
void SeasonPassMainDialog::scrollToPlace(double seconds) {
    constexpr int FAR = 3;
    SeasonPassUserProgressData& progress = season().progress;
    if (!manager()->tutorialCompleted()) return;
    const std::vector<int>& toOpen = progress.pendingSegmentsUpdate;
    const int last = season().table.segments.back().id;
    const int target = toOpen.empty() ? std::min(last, season().lastCompletedSegment() + 1) : toOpen.front();
    const bool isFar = target - std::exchange(progress.lastUpdatedSegment, target) >= FAR;
    const List::Rows& rows = _list->rows();
    const Object* row =
        _bank && season().areAllSegmentsCompleted() && toOpen.empty() ? _bank.get() : rowOf(target);
    const auto index = std::ranges::find(rows, row, &Ref<Object>::get) - rows.begin();
    const int before = row == _bank ? 0 : 1;
    _list->scrollToIndex(static_cast<int>(index) - before, isFar ? 1.2 : seconds);
    manager()->save();
}

// ---- the show

/// The map needn't open the ladder for it.
void SeasonPassMainDialog::noteShown() {
    SeasonPassUserProgressData& progress = season().progress;
    progress.mainShownAfterSegmentWin = progress.mainShownAfterBonusBankUpdate = true;
    manager()->save();
}

void SeasonPassMainDialog::fillBar(double delay, bool hasOpenedStep) {
    noteShown();
    const PassBar bar = takeBarStep(season(), hasOpenedStep);
    _isMoving = bar.moves();
    if (!_isMoving) {
        _bar->show(bar);
        return showNext();
    }
    _bar->show({bar.from, bar.from, bar.total, bar.number, bar.isBank});
    after(delay, [this, bar] {
        after(_bar->show(bar), [this, bar] {
            _isMoving = false;
            bar.isBank&& bar.isFull() ? raiseBank() : showNext();
        });
    });
}

/// Of many diamonds each comes faster.
void SeasonPassMainDialog::raiseBank() {
    _isMoving = true;
    const bool areMore = season().diamondsOf(season().progress.pendingUpdatePoints) > 0;
    if (auto* bank = dynamic_cast<SeasonPassBonusBankRow*>(_list->viewOf(_bank))) bank->rise();
    after(areMore ? 0.2 : 1, [this] { fillBar(0); });
}

/// A claim that is being shown holds it up, and may bring coins itself.
void SeasonPassMainDialog::showNext() {
    if (_isMoving || _lesson || _claims.isHeld() || isClosing()) return;
    const SeasonPassUserProgressData& progress = season().progress;
    const std::vector<int>& toOpen = progress.pendingSegmentsUpdate;
    const bool hasNewCoins = progress.pointsBeforeUpdate != progress.NONE;
    if (!hasNewCoins && !toOpen.empty()) return openStep(toOpen.front());
    if (hasNewCoins || progress.pendingUpdatePoints > 0) fillBar(0);
}

void SeasonPassMainDialog::openStep(int segment) {
    _isMoving = true;
    if (SeasonPassSegmentRow* row = viewOf(segment)) row->open();
    if (SeasonPassSegmentRow* next = viewOf(segment + 1)) next->growLine();
    after(OPENING, on<&SeasonPassMainDialog::onStepOpened>(this));
}

void SeasonPassMainDialog::onStepOpened() {
    SeasonPassUserProgressData& progress = season().progress;
    std::vector<int>& toOpen = progress.pendingSegmentsUpdate;
    if (!toOpen.empty()) toOpen.erase(toOpen.begin());
    updateRows();
    scrollToPlace(1.2);
    hideHint();
    fillBar(AFTER_STEP, true);
    if (!toOpen.empty()) return;
    const bool isOfferDue = season().lastCompletedSegment() >= OFFER_FROM && !progress.paidPrizesUnlocked &&
                            !progress.prizedPurchaseShown;
    if (isOfferDue)
        after(1, on<&SeasonPassMainDialog::offerGoldenPass>(this));
    else if (season().areAllSegmentsCompleted() && !season().hasBank())
        celebrateLastStep();
}

void SeasonPassMainDialog::offerGoldenPass() {
    if (isClosing() || season().progress.paidPrizesUnlocked) return;
    season().progress.prizedPurchaseShown = true;
    manager()->save();
    closesWithThis(showDialog<SeasonPassPrizedPurchaseDialog>(this, pass()));
}

void SeasonPassMainDialog::celebrateLastStep() {
    auto* praise = showDialog<SeasonPassLastSegmentCompletedDialog>(this, pass());
    listen(praise->removeEvent, on<&SeasonPassMainDialog::offerGoldenPass>(this));
}

// ---- prizes

void SeasonPassMainDialog::claim(SeasonPassPrize prize, const std::vector<GiftData>& gifts) {
    if (isClosing()) return;
    showReward(claimPrize(season(), prize, gifts));
}

void SeasonPassMainDialog::claimAll() {
    if (isClosing()) return;
    showReward(
        claimAllPrizes(season(), ClaimedBy::PLAYER),
        {.title = makeUnclaimedTitle(manager()->unclaimedTitleOf(pass()), "season_reward_descr"_text)});
}

void SeasonPassMainDialog::showReward(BoostersModel* reward, RewardStage stage) {
    hideHint();
    if (_lesson) _lesson->rest();
    updateRows();
    if (!reward) return teachOn();
    const auto effect = make<RewardEffectController>(reward, std::move(stage));
    effect->own(_claims.hold());
    listen(effect->completed(), on<&SeasonPassMainDialog::teachOn>(this));
    run(effect);
}

/// As soon as the rows have been built anew.
void SeasonPassMainDialog::teachOn() {
    after(0.1, [this] {
        if (_lesson) _lesson->goOn();
    });
}

void SeasonPassMainDialog::tapPrize(SeasonPassPrize prize, const std::vector<GiftData>& gifts, Node* cell) {
    playSound(ClickS);
    const std::string& kind = season().table.find(prize.segment)->giftType(prize.isFree);
    const PrizeState state = rowOf(prize.segment)->state.of(prize);
    if (state == PrizeState::READY && !isBox(kind)) return claim(prize, gifts);
    const bool isLocked = state == PrizeState::LOCKED || state == PrizeState::LOCKED_AHEAD;
    if (isLocked && prize.segment == 0) return openPurchase();
    const Point place = cell->localToGlobal({0, -170});
    if (kind == "simple" || gifts.empty()) return showHint(getText(hintFor(pass(), prize, state)), place);
    const PopupAlign side = prize.isFree ? PopupAlign::LEFT : PopupAlign::RIGHT;
    showHint(CommonGiftsPopupFactory{.alignPosition = side}.createPrizePopup(gifts), place);
}

// ---- hints

void SeasonPassMainDialog::showHint(std::string_view text, Point place) {
    constexpr double WIDTH = 760, HEIGHT = 190, END = 70;
    auto* hint = make<ExpeditionPrizePopup>().get();
    const double middle =
        std::clamp(place.x, WIDTH / 2 + 30, DeviceInfo::stageWidth() - WIDTH / 2 - 30) - place.x;
    Group* bubble = hint->addChild(make<Group>());
    bubble->setPosition(middle - WIDTH / 2, -HEIGHT - 40);
    const auto add = [&](StaticMovieName name, double x) {
        Node* part = bubble->addChild(ImageUtil::createStaticMovie(name, art()));
        part->setX(x);
        return part;
    };
    add(s_pass_bg_popup_color1_centre1, END - 1)->setWidth(WIDTH - 2 * END + 2);
    add(s_pass_bg_popup_color1_side1, 0);
    add(s_pass_bg_popup_color1_side1, WIDTH)->setScaleX(-1);
    Image* pointer = ImageUtil::createNewImage(atlas(), s_pass_bg_popup_color1_s3);
    pointer->alignPivot(Align::CENTER, Align::END);
    hint->addPointer(pointer);
    bubble->addChild(
        makeTextAround({WIDTH / 2, HEIGHT / 2 - 4}, text, 54, {.box = {WIDTH - 90, HEIGHT - 46}}));
    showHint(hint, place);
}

void SeasonPassMainDialog::showHint(ExpeditionPrizePopup* hint, Point place) {
    hideHint();
    _hint = hint;
    content()->addChild(hint->content());
    hint->setPosition(place);
    listen(hint->hideAnimationCompleted, [hint] { free(hint); });
    hint->startShowAnimation();
}

/// It ends when it has faded.
void SeasonPassMainDialog::hideHint() {
    if (const auto hint = std::exchange(_hint, nullptr); hint && !hint->isDisposed())
        hint->startHideAnimation();
}

// ---- what opens over it

void SeasonPassMainDialog::explain() {
    if (isClosing()) return;
    playSound(ClickS);
    hideHint();
    std::vector<HowToPlay::Text> texts{{getText("season_info_hint1"), {-330, -130}, 0, {568, 170}},
                                       {getText("season_2_info_hint2"), {350, 110}, 0.6, {568, 170}},
                                       {getText("season_info_hint3"), {0, 700}, 1.3, {1000, 170}}};
    if (!season().progress.paidPrizesUnlocked)
        texts.push_back({getText("season_info_gold_descr"),
                         {260, 1070},
                         2,
                         {640, 200},
                         s_pass_bg_shop_dialogue_reward_key_a1});
    closesWithThis(showDialog<HowToPlayDialog>(this, HowToPlay{.title = getText("How_work_title"),
                                                               .movie = how_to_play_animation_mc1,
                                                               .library = art(),
                                                               .texts = std::move(texts),
                                                               .top = -300,
                                                               .bottom = 1320}));
}

void SeasonPassMainDialog::openPurchase() {
    hideHint();
    if (!isClosing()) closesWithThis(showDialog<SeasonPassSimplePurchaseDialog>(this, pass()));
}

/// Without the ladder the rules lose their movie, and who buys its thanks and its first prize.
void SeasonPassMainDialog::closesWithThis(Dialog* dialog) {
    startDestroyEvent.addListener(on<&Dialog::forceClose>(dialog));
    removeEvent.addListener(on<&Dialog::forceClose>(dialog));
}

/// The ladder has other steps, or other prizes. The lesson points at a row that is built anew.
void SeasonPassMainDialog::onSeasonChanged() {
    hideHint();
    if (_lesson) _lesson->rest();
    fillList();
    teachOn();
}

/// The pass is open by now. This only celebrates it.
void SeasonPassMainDialog::onPurchased(Object*, const std::string& product) {
    if (!Product::is(product, Product::SEASON_PASS) || isClosing()) return;
    _areLocksShown = true;
    updateRows();
    auto* thanks = showDialog<SeasonPassPurchaseSuccessfulDialog>(this, pass());
    listen(thanks->removeEvent, on<&SeasonPassMainDialog::giveFirstPaidPrize>(this));
}

void SeasonPassMainDialog::giveFirstPaidPrize() {
    if (isClosing()) return;
    const SeasonPassPrize first{0, false};
    const Ref<BoostersModel> reward = claimPrize(season(), first, usableGifts(season(), first));
    if (!reward) return springLocksOpen();
    auto* show = showDialog<SeasonPassFirstPaidRewardDialog>(this, pass(), reward);
    listen(show->removeEvent, on<&SeasonPassMainDialog::springLocksOpen>(this));
}

void SeasonPassMainDialog::springLocksOpen() {
    for (const SeasonPassSegmentData& step : season().table.segments)
        if (SeasonPassSegmentRow* row = viewOf(step.id)) row->unlock();
    after(0.7, [this] {
        _areLocksShown = false;
        updateRows();
        teachOn();
    });
}

}  // namespace game
