/*
 * Turns the season's steps into list rows and keeps each row's state beside it, so that a change
 * rebuilds few views. build() makes the list, then fills it, then lays the column labels over it.
 * fill() replaces all rows and ends in update(), which compares states; scrollToPlace() finds the
 * row where the player stands. Views come and go with scrolling, so the lasting state is in the
 * LadderRow objects.
 */
#include "game/events/seasonPass/ladder/SeasonPassMainDialogScroller.h"

#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialogHeader.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

void SeasonPassMainDialogScroller::build() {
    QuickView::build();
    createList();
    fill();
    createLabels();
}

void SeasonPassMainDialogScroller::createList() {
    constexpr double TOP = SeasonPassMainDialogHeader::HEIGHT;
    const double width = DeviceInfo::stageWidth();
    _list = addChild(make<List>(width, _height - TOP));
    _list->setPosition(-width / 2, TOP);
    _list->setElastic(false);
    // The kind picks one of the four view makers below. The cast holds because fill() puts nothing
    // but LadderRow objects into the list.
    _list->setKindOf([](const Object* row) { return std::string(static_cast<const LadderRow*>(row)->kind); });
    // The last row must lift the others above the banner. With a banner 200 high it is 220, and
    // with none the 20 gives way to 150.
    const double foot = std::max(150.0, DeviceInfo::stageHeight() - bannerTop() + 20);
    _list->setView(LadderRow::CAP, [ladder = _ladder] {
        return make<SeasonPassGroundRow>(ladder, seasonPass::s_pass_bg_main_c3, 150);
    });
    _list->setView(LadderRow::STEP, [ladder = _ladder] { return make<SeasonPassSegmentRow>(ladder); });
    _list->setView(LadderRow::BANK, [ladder = _ladder] { return make<SeasonPassBonusBankRow>(ladder); });
    _list->setView(LadderRow::FOOT, [ladder = _ladder, foot] {
        return make<SeasonPassGroundRow>(ladder, seasonPass::s_pass_bg_main_c6, foot);
    });
}

/// They go behind the header with the first rows.
void SeasonPassMainDialogScroller::createLabels() {
    Group* labels = addChild(make<Group>());
    globalClock()->add(labels->addChild(
        ImageUtil::createLoopPlayMovie(seasonPass::s_pass_bookmark_both_bg_a1, _ladder->art())));
    const PassLook& look = _ladder->pass();
    labels->addChild(makePassText(look, {-384, 62}, getText("season_free_reward_title"), 72, 384));
    labels->addChild(makePassText(look, {384, 62}, getText("season_gold_reward_title"), 72, 384));
    const auto followList = [this, labels] {
        constexpr Point PLACE{0, 1062};
        constexpr double HIDDEN = 170;
        // The labels follow the list for its first 170 and then stay: at 50 they stand at 1012,
        // from 170 on at 892.
        labels->setPosition(PLACE - Point{0, std::clamp(_list->scrollY(), 0.0, HIDDEN)});
    };
    followList();
    listen(_list->scrolled, followList);
}

// Needs the list, so build() calls createList() first. The foot and, if there is one, the bank are
// remembered, because update() refreshes them by themselves.
void SeasonPassMainDialogScroller::fill() {
    const Season& season = _ladder->season();
    List::Rows rows{make<LadderRow>(LadderRow::CAP)};
    for (const SeasonPassSegmentData& step : season.table.segments)
        rows.push_back(make<LadderRow>(LadderRow::STEP, step.id));
    _bank = season.hasBank() ? make<LadderRow>(LadderRow::BANK) : nullptr;
    if (_bank) rows.push_back(_bank);
    rows.push_back(_foot = make<LadderRow>(LadderRow::FOOT));
    _list->setRows(std::move(rows));
    update();
}

void SeasonPassMainDialogScroller::update() {
    constexpr size_t FEW = 4;
    const Season& season = _ladder->season();
    size_t waiting = 0;
    // Gifts are counted, not prizes: two prizes with three gifts each make six, and claiming all
    // is worth it from five on.
    for (const SeasonPassPrize prize : season.owedPrizes()) waiting += usableGifts(season, prize).size();
    const LadderView view{.areLocksShown = areLocksShown, .isClaimAllWorth = waiting > FEW};
    for (Object* row : _list->rows()) {
        auto* step = static_cast<LadderRow*>(row);
        if (step->segment < 0) continue;
        const LadderStepState state = stateOnLadder(season, step->segment, view);
        // The new state is stored and the old one compared in one go, so a row whose state is the
        // same keeps its view.
        if (std::exchange(step->state, state) != state) _list->refresh(step);
    }
    // No state is kept for these two, so they are refreshed each time.
    if (_bank) _list->refresh(_bank);
    _list->refresh(_foot);
}

LadderRow* SeasonPassMainDialogScroller::rowOf(int segment) const {
    for (Object* row : _list->rows())
        if (auto* step = static_cast<LadderRow*>(row); step->segment == segment) return step;
    return nullptr;
}

SeasonPassSegmentRow* SeasonPassMainDialogScroller::viewOf(int segment) const {
    return dynamic_cast<SeasonPassSegmentRow*>(_list->viewOf(rowOf(segment)));
}

SeasonPassBonusBankRow* SeasonPassMainDialogScroller::viewOfBank() const {
    return dynamic_cast<SeasonPassBonusBankRow*>(_list->viewOf(_bank));
}

/// The step that is being reached is the second that one sees. Before the lesson it is the first one.
void SeasonPassMainDialogScroller::scrollToPlace(double seconds) {
    constexpr int FAR = 3;
    constexpr double FAR_SECONDS = 1.2;
    auto* pass = theSeasonPass();
    if (!pass->seasons().tutorialCompleted()) return;
    Season& season = _ladder->season();
    const int target = stepToSee(season);
    // From step 2 to step 5 is far and takes 1.2 seconds, even when the caller asked for 0; from 2
    // to 4 the caller's time holds. The target is stored at once for the next comparison and saved
    // at the end.
    const bool isFar = target - std::exchange(season.progress.lastUpdatedSegment, target) >= FAR;
    // The bank is shown only when no step waits to be opened, or the list would run past the show.
    const bool isToBank =
        _bank && season.areAllSegmentsCompleted() && season.progress.pendingSegmentsUpdate.empty();
    const Object* row = isToBank ? _bank.get() : rowOf(target);
    const List::Rows& rows = _list->rows();
    const auto index = std::ranges::find(rows, row, &Ref<Object>::get) - rows.begin();
    // One row is left visible above the target. For the first step, at index 1, that is the cap at
    // 0.
    _list->scrollToIndex(static_cast<int>(index) - (isToBank ? 0 : 1), isFar ? FAR_SECONDS : seconds);
    pass->save();
}

}  // namespace game
