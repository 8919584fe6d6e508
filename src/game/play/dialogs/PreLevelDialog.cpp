/*
 * Builds the dialog before a level in two steps. What is known at once is laid out by fill(),
 * which then asks for the level's data; onLevelLoaded() adds the goals and the Play button when
 * the answer comes. Both ways out pass _data to a resolver, one for playing and one for
 * cancelling, so the dialog itself doesn't decide where they lead. The same two tests, for the
 * strip and for friends, are used in look() to reserve room below and in fill() to use it, so they
 * have to stay in step.
 */
#include "game/play/dialogs/PreLevelDialog.h"

#include <map>

#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/board/TileKind.h"
#include "game/calendar/LevelDialogEvents.h"
#include "game/cloud/friends/LeaderBoardManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/levels/CollectiblesManager.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/names/Sounds.h"
#include "game/play/dialogs/CandyMark.h"
#include "game/play/dialogs/CompleteStar.h"
#include "game/play/dialogs/DialogTaskView.h"
#include "game/play/dialogs/names/ui.h"
#include "game/shop/purchase/PurchaseLocation.h"

namespace game {

namespace {

// From left to right, which is also the order in which they are lit.
constexpr CompleteStar::Place STARS_SO_FAR[] = {
    {{264, 250}, 0.74, -12}, {{464, 236}, 0.87, 0}, {{666, 250}, 0.74, 12}};
constexpr double PAINTED_HEIGHT = 800;  // of the frame; the rest is for an offer

/// What the level names comes first, then these.
constexpr int GOAL_ORDER[] = {
    TileLockIceTask, TileBackSnowTask,   TileChocolate, TileDropDown1,   TileDropDown2,    TileCandle,
    TileBubble,      TileFirstCookiesId, TileSock1,     TileBag,         TileFirecracker1, TileSnowmanPlace,
    TileBasket,      TileGift,           TileApplePie,  TileGarlandHead, TileIceWall3};

// The multimap sorts by rank and keeps goals of equal rank in the order of goalsOf().
std::vector<Goal> goalsToShow(const LevelData& level) {
    std::multimap<ptrdiff_t, Goal> ranked;
    for (const Goal& goal : goalsOf(level)) {
        const bool isNamed = goal.isElement && goal.colorNum != TileChocolate;
        // Named elements get -1 and lead. Chocolate is ranked by the list even as an element, so
        // it gets 2. A goal that is not in the list gets the list's length, 17, and comes last.
        ranked.emplace(isNamed ? -1 : std::ranges::find(GOAL_ORDER, goal.colorNum) - GOAL_ORDER, goal);
    }
    std::vector<Goal> goals;
    for (const auto& [rank, goal] : ranked) goals.push_back(goal);
    return goals;
}

}  // namespace

DialogLook PreLevelDialog::look() const {
    const LevelLook& levels = levelLook();
    // A look may bring its own numbering for the title; everything else here goes on using
    // levelNum().
    const int number = levels.number ? levels.number() : levelNum();
    DialogLook look = lookOf(levels.before, join(getText("level_num"), " ", number), exitLevelMapAvailable());
    if (hasStrip() && !DeviceInfo::isPhoneLong()) look.phoneScale = 1.18;
    if (hasStrip() || hasRoomForFriends()) look.roomBelow = 306;
    return look;
}

bool PreLevelDialog::hasStrip() {
    return levelLook().before.strip && LevelDialogEvents::hasStrip(LevelDialogEvents::BEFORE_LEVEL);
}

// A Facebook connection replaces only the level threshold; the normal mode and an available map
// are needed in either case.
bool PreLevelDialog::hasRoomForFriends() {
    return GameMode::isNormal() && exitLevelMapAvailable() &&
           (appData()->maxDoneLevel() + 1 >= GamePlayConfig::FB_PANELS_FROM_LEVEL ||
            appData()->isFacebookConnected);
}

void PreLevelDialog::fill() {
    own(logPurchasesBeforeLevel());
    createScene(levelLook().before);
    if (levelLook().panels.hasScore) createStars();
    createHardLevelUpperText();
    // The strip and the friends share the same room below, so the strip wins and friends are not
    // even created.
    if (hasStrip())
        LevelDialogEvents::addStrip(LevelDialogEvents::BEFORE_LEVEL, panel(), *levelLook().before.strip);
    else if (GameMode::isNormal()) {
        if (hasRoomForFriends()) createFriends(PAINTED_HEIGHT, "preLevelDialog");
        app()->leaderBoardManager->processCloud(levelNum() - 1);
    }
    AppsFlyerLogger::logDialogView("pre_level");
    app()->levelDataProvider->loadLevelDataByPreLevel(
        levelNum(), tied<LevelAnswer>(on<&PreLevelDialog::onLevelLoaded>(this)));
}

/// Until then there is no Play, but the dialog can be closed.
void PreLevelDialog::onLevelLoaded(const LevelAnswer& answer) {
    // The answer can come while the dialog is on its way out; a second cancel() or a message about
    // loading would then be out of place.
    if (isClosing()) return;
    // A failed load ends like a closed dialog, through the cancel resolver, and then the player is
    // told.
    if (!answer.level) {
        cancel();
        return tellThatLevelIsNotLoaded(levelNum(), answer);
    }
    const LevelDialogLook& look = levelLook().before;
    if (look.goals)
        DialogTaskView::createRow(this, goalsToShow(*answer.level), *look.goals,
                                  DialogTaskView::WITHOUT_MARK);
    if (GameMode::isNormal() && CollectiblesManager::isHaveCollectibleOnLevel(levelNum()))
        addChild(make<CandyMark>())->content()->setPosition(CANDY_PLACE);
    // Added only now, so that onPlay() can't run before the level is there. The event decorates
    // this very button, and therefore comes after it.
    Node* play = addButtonOf(look.main, "play_button"_text, on<&PreLevelDialog::onPlay>(this));
    LevelDialogEvents::decorate(LevelDialogEvents::BEFORE_LEVEL, levelNum(), this, play);
}

void PreLevelDialog::createStars() {
    const std::vector<int>& saved = appData()->stars;
    // Level 5 is kept at saved[4]. Other modes, and levels beyond the saved list, show three unlit
    // stars.
    int won = GameMode::isNormal() && levelNum() >= 1 && levelNum() <= std::ssize(saved)
                  ? saved[levelNum() - 1]
                  : 0;
    for (const CompleteStar::Place& place : STARS_SO_FAR) {
        CompleteStar* star = addChild(make<CompleteStar>(place));
        // With two stars won the test sees 2, 1 and 0, so the first two places are lit.
        if (won-- > 0) star->showLit();
    }
}

void PreLevelDialog::createCloseButton() {
    if (GameMode::isNormal()) {
        drawGraphics(ui::close_back_dark_blue)->setPosition(843, -52);
        bringToBack();
    }
    LevelRelatedDialogBase::createCloseButton();
}

// The resolver is given cancel() as a callback instead of the dialog closing here, so a cancelled
// start takes the same way out as the close button.
void PreLevelDialog::onPlay() {
    decide();
    LevelDialogEvents::onPlay(levelNum());
    AppsFlyerLogger::logDialogAction("pre_level", "play");
    make<PreLevelPlayResolver>(tied(on<&PreLevelDialog::cancel>(this)))->resolveAction(_data);
}

void PreLevelDialog::onClose() {
    if (isLocked()) return;
    playSound(ClickS);
    AppsFlyerLogger::logDialogAction("pre_level", "close");
    cancel();
}

// Shared by closing, a failed load and the play resolver. The click sound and the log entry stay
// in onClose(), as only there has the player closed the dialog.
void PreLevelDialog::cancel() {
    make<PreLevelCancelPlayResolver>()->resolveAction(_data);
    forceClose();
}

}  // namespace game
