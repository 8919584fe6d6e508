/*
 * Shows the group's table in a scrolled window and plays the player's climb since the last look.
 * build sorts the players, sets the player's row back to the place shown last and starts travel
 * after a pause; travel, makeRoom and arrive bring the row to its real place, and notePlace saves
 * that. _rows and _ownIndex follow the order on the screen, while player.place holds the real one.
 * The own row hangs either in the list or over the window, and setLifted moves it between the two.
 */
#include "game/events/competition/table/Leaderboard.h"

#include "game/app/AppData.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/race/RacePrizes.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/layout/ExtendedScrollContainer.h"
#include "game/profile/settings/ChangeNameDialog.h"
#include "game/rewards/GiftBoosterData.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

namespace {

constexpr double UNTIL_JOURNEY = 1.5, STEP_TIME = 0.2, LONGEST_JOURNEY = 8;
constexpr int BUBBLE_STAYS = 10;
constexpr double TIP_ABOVE = 30;  // no bubble points at a chest that is farther out

}  // namespace

Leaderboard::Leaderboard(const RaceLook& look, CompetitionPlayers players, double height, Atlas* atlas,
                         LibraryFrondel* library)
    : _look(look), _players(std::move(players)), _height(height), _atlas(atlas), _library(library) {}

void Leaderboard::build() {
    QuickView::build();
    _players = sortedByPlace(std::move(_players));
    changeYouRowToPrevious(_players, CompetitionManager::progressData().currentPlaceShown);
    _scroll = addChild(make<ExtendedScrollContainer>(_look.rowWidth + 2 * _look.glowRoom,
                                                     _look.runsOnAbove + _height + _look.runsOnBelow));
    // The scrolled area is larger than the table, so that glows and rows running on past the edges
    // aren't cut. placeInList adds the same margins back, and the first row still begins at 0 0.
    _scroll->setPosition(-_look.glowRoom, -_look.runsOnAbove);
    _scroll->setScrolls(false, true);
    if (!_look.veil.empty()) addChild(ImageUtil::createStaticMovie(_look.veil, _library));
    createRows();
    showThoseInWindow();
    listen(_scroll->scrolled, [this] {
        hideBubble();
        showThoseInWindow();
        stayInWindow();
    });
    if (!_own) return;
    after(UNTIL_JOURNEY, on<&Leaderboard::travel>(this));
    if (yOf(static_cast<double>(_rows.size())) > _height) _scroll->setScrollY(yToCenter(_ownIndex));
}

// ---- the rows

void Leaderboard::createRows() {
    for (const CompetitionPlayerData& player : _players) createRow(player, static_cast<int>(_rows.size()));
    // The list keeps its length while the last row is elsewhere.
    const double end = placeInList(static_cast<double>(_rows.size())).y + _look.runsOnBelow;
    _scroll->content()->addChild(make<Group>())->setY(end);
    if (!_own) return;
    // Added again as the last child, it lies over its neighbours; a changed parent means it has to
    // glow again.
    _scroll->content()->addChild(_own->content());
    _own->glowAgain();
    _own->showPlace(_own->player.place == _ownIndex + 1);
}

LeaderboardRow* Leaderboard::createRow(const CompetitionPlayerData& player, int index) {
    LeaderboardRow* row = _rows.emplace_back(make<LeaderboardRow>(_look, player, _atlas, _library));
    _scroll->content()->addChild(row->content());
    row->setPosition(placeInList(index));
    listen(row->chestTapped, [this, row] { toggleBubble(row); });
    if (!player.isYou) return row;
    _own = row;
    _ownIndex = index;
    listen(row->nameTapped, on<&Leaderboard::rename>(this));
    return row;
}

/// The others cost nothing.
void Leaderboard::showThoseInWindow() {
    // A row that is partly scrolled out still counts. With runsOnAbove 0 and scrollY 400 the limit
    // is 206: row 1 at 194 is hidden, row 2 at 388 shows.
    const double top = _scroll->scrollY() - LeaderboardRow::PITCH;
    const double bottom = _scroll->scrollY() + _scroll->windowHeight();
    for (LeaderboardRow* row : _rows) {
        const double y = row->content()->y();
        row->content()->setVisible(row == _own || (y > top && y < bottom));
    }
}

double Leaderboard::yToCenter(int index) const {
    const double last = std::max(0.0, yOf(static_cast<double>(_rows.size())) - _height);
    // Centred, but not beyond either end of the list. With 10 rows and a height of 970, index 5
    // gives 970 - 389 = 581, index 0 is held at 0, and index 9 gives 1357, held at 970.
    return std::clamp(yOf(index) + (LeaderboardRow::HEIGHT - _height) / 2, 0.0, last);
}

// ---- the player's row

void Leaderboard::stayInWindow() {
    if (!_own || _isTravelling) return;
    // Where the row's slot lies in the window. At a height of 970 and scrollY 0 the slot of index
    // 5 is at 970, so the row waits lifted at 778.
    const double y = yOf(_ownIndex) - _scroll->scrollY(), lowest = _height - LeaderboardRow::HEIGHT;
    setLifted(y < 0 || y > lowest);
    if (_isLifted) _own->setPosition({0, std::clamp(y, 0.0, lowest)});
}

void Leaderboard::setLifted(bool isLifted) {
    if (std::exchange(_isLifted, isLifted) == isLifted) return;
    if (isLifted) {
        content()->addChild(_own->content());
        _own->setPosition({0, yOf(_ownIndex) - _scroll->scrollY()});
    } else {
        _scroll->content()->addChild(_own->content());
        _own->setPosition(placeInList(_ownIndex));
    }
    _own->glowAgain();
}

/// It stays where it is, while the list goes by below it.
void Leaderboard::travel() {
    const int to = _own->player.place - 1, from = _ownIndex;
    if (to >= from) return notePlace();
    _isTravelling = true;
    hideBubble();
    _scroll->stopScrolling();
    _scroll->setTouchable(false);
    // This finds the row on the screen through _ownIndex, so it has to come before the new index
    // is set.
    setLifted(true);
    makeRoom(from, to);
    _ownIndex = to;
    tween(_scroll, std::min(STEP_TIME * (from - to), LONGEST_JOURNEY))
        .to(SCROLL_Y, yToCenter(to))
        .delay(STEP_TIME)
        .ease("easeInOut")
        .onComplete(tied([this, to] { arrive(to); }));
}

void Leaderboard::makeRoom(int from, int to) {
    // Goes from the bottom up, so that no other row is overwritten before it has moved on. From 5
    // to 2, rows 4, 3 and 2 slide to 5, 4 and 3, and slot 2 is left for the own row.
    for (int index = from - 1; index >= to; --index) {
        tween(_rows[index]->content(), 0.3).to(Y, placeInList(index + 1).y).ease("easeInOut");
        _rows[index + 1] = _rows[index];
    }
    _rows[to] = _own;
}

void Leaderboard::arrive(int index) {
    _own->showPlace(true);
    tween(_own->content(), 0.3)
        .to(Y, yOf(index) - _scroll->scrollY())
        .ease("easeInOut")
        .onComplete(tied([this] {
            // Cleared first, because stayInWindow does nothing during a journey; it is what hands
            // the row back to the list.
            _isTravelling = false;
            _scroll->setTouchable(true);
            stayInWindow();
            notePlace();
        }));
}

/// Only now it has been seen.
void Leaderboard::notePlace() {
    CompetitionManager::progressData().currentPlaceShown = _own->player.place;
    appData()->write();
}

// ---- what is tapped

void Leaderboard::toggleBubble(LeaderboardRow* row) {
    // Asked before hideBubble clears _bubble: a second tap on the same chest only closes, a tap on
    // another opens there.
    const bool wasOpen = _bubble && _inBubble == row;
    hideBubble();
    if (wasOpen) return;
    const auto gifts = GiftBoosterData::convertToGiftData(RacePrizes::getPrizeByPlace(row->player.place - 1));
    const Point tip = row->content()->matrixTo(content()).apply(row->chest());
    if (gifts.empty() || tip.y < -TIP_ABOVE) return;
    const double scale = DeviceInfo::isPhone() && !_look.hasCoins() ? 1 / DialogLook::PHONE_SCALE : 1;
    _inBubble = row;
    _bubble = addChild(CommonGiftsPopupFactory{
        .alignPosition = gifts.size() == 1 ? PopupAlign::CENTER : PopupAlign::RIGHT, .scale = scale}
                           .createPrizePopup(gifts));
    _bubble->setPosition(tip);
    _bubble->showDelay = BUBBLE_STAYS;
    listen(_bubble->hideAnimationCompleted, [this, bubble = _bubble.get()] {
        // After hideBubble the pointer is already empty or belongs to a newer bubble, which must
        // stay. The old one is freed either way.
        if (_bubble == bubble) _bubble = nullptr;
        free(bubble);
    });
    _bubble->startShowAnimation();
}

void Leaderboard::hideBubble() {
    if (const auto bubble = std::exchange(_bubble, nullptr)) bubble->startHideAnimation();
}

void Leaderboard::rename() {
    hideBubble();
    auto* dialog = showDialog<ChangeNameDialog>(this);
    listen(dialog->onNameChangeConfirmed, [this] { _own->showName(appData()->userName()); });
}

}  // namespace game
