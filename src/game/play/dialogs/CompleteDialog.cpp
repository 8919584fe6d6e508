/*
 * Books the win while it is built, then shows it and offers the ways on. The score and star count
 * are taken in build() and kept for the display. Closing, retrying and going on pass through
 * answer(), which decides the dialog before it acts; sharing and removing adverts leave it open.
 * When the next level follows directly, the dialog closes first and onRemove() opens the next one.
 */
#include "game/play/dialogs/CompleteDialog.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/GamePlayConfig.h"
#include "game/board/GameLocation.h"
#include "game/calendar/LevelDialogEvents.h"
#include "game/calendar/OwnLevels.h"
#include "game/cloud/friends/FbHelper.h"
#include "game/cloud/friends/LeaderBoardManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/server/Internet.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/levels/CollectiblesManager.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/levels/booking/WinDataCalculator.h"
#include "game/mobile/ads/AdUtils.h"
#include "game/names/Sounds.h"
#include "game/play/dialogs/CandyAward.h"
#include "game/play/dialogs/CompleteStar.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "game/play/hud/Stars.h"
#include "game/profile/friends/DialogFriends.h"
#include "game/shop/DiamondsShopFacade.h"

namespace game {

namespace {

// Middle, scale and degrees, from left to right: the outer stars are smaller and lean outwards.
constexpr CompleteStar::Place WON_STARS[] = {
    {{282, 220}, 0.68, -12}, {{464, 208}, 0.8, 0}, {{648, 220}, 0.68, 12}};
constexpr double FIRST_STAR_DELAY = 0.7, NEXT_STAR_DELAY = 0.4;
constexpr int REMOVE_ADS_TURN = 3;

/// Who has never paid is asked after every third win; the others share.
bool takeTurnOfRemoveAds() {
    // A reference, so the counter in appData itself moves on: 1 becomes 2, 2 becomes 3, and at 3
    // the offer is due and the count is 1 again. It moves for payers too, who get false. Only wins
    // with a button row count, as createButtonRow() is the one caller.
    int& turn = appData()->completeButtonNum;
    const bool isDue = turn >= REMOVE_ADS_TURN;
    turn = isDue ? 1 : turn + 1;
    return isDue && !appData()->wasAnyPurchase;
}

}  // namespace

CompleteDialog::CompleteDialog() : LevelRelatedDialogBase(appData()->levelNum) {}

// ---- booking

void CompleteDialog::build() {
    LevelRelatedDialogBase::build();
    _score = loc()->levelScore();
    // A level without a score has nothing to measure, so its win counts as all three stars.
    _starCount = levelLook().panels.hasScore ? Stars(*loc()).count() : static_cast<int>(std::size(WON_STARS));
    make<WinDataCalculator>()->calculateAndWriteData(_starCount);
    // Remembered for fill(), which shows the award; the candy itself is booked here, before
    // anything is shown.
    _hasCandy = loc()->setup.isCollectible;
    if (_hasCandy) CollectiblesManager::takeCandy(levelNum());
}

// ---- what it shows

bool CompleteDialog::canLeaveToMap() {
    return exitLevelMapAvailable(GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL + 1);
}

bool CompleteDialog::hasButtonRow() {
    return GameMode::isNormal() && appData()->maxDoneLevel() >= GamePlayConfig::FB_PANELS_FROM_LEVEL &&
           canLeaveToMap();
}

bool CompleteDialog::hasFriends() {
    // A connected player needs no minimum level for the friends, whereas hasButtonRow() insists on
    // it.
    const bool isFarEnough =
        appData()->maxDoneLevel() >= GamePlayConfig::FB_PANELS_FROM_LEVEL || appData()->isFacebookConnected;
    return isFarEnough && appData()->arePlayableLevel && GameMode::isNormal() && canLeaveToMap();
}

DialogLook CompleteDialog::look() const {
    DialogLook look = lookOf(levelLook().won, getText("completed"), canLeaveToMap());
    // onClose() ignores the player for as long as this lock holds.
    look.isLockedUntilItStands = true;
    // Must follow the same condition as createFriends() in fill(), or there would be friends
    // without room, or room without friends.
    if (hasFriends()) look.roomBelow = DialogFriends::ROOM;
    return look;
}

void CompleteDialog::fill() {
    const LevelDialogLook& look = levelLook().won;
    createScene(look);
    createHardLevelUpperText();
    if (levelLook().panels.hasScore) {
        createScore();
        createStars();
    }
    if (hasButtonRow()) createButtonRow();
    Node* next =
        addButtonOf(look.main, "next_story"_text, tied([this] { answer("next", &CompleteDialog::goOn); }));
    if (_hasCandy) content()->addChild(own(make<CandyAward>(panel(), CANDY_PLACE))->content());
    if (hasFriends()) createFriends(frame().height, "completeDialog");
    app()->leaderBoardManager->processCloud();
    // A look without this function always has its advert; one that has it is asked each time.
    if (!look.hasAdvert || look.hasAdvert())
        AdUtils::showFullscreenAd(GameMode::isNormal() ? AdUtils::FROM_LEVEL_10 : AdUtils::ALWAYS);
    LevelDialogEvents::decorate(LevelDialogEvents::WON, levelNum(), this, next);
    AppsFlyerLogger::logDialogView("complete");
}

void CompleteDialog::createScore() {
    const std::string text = join(getText("score_in_game"), " ", _score);
    // The button row stands at 566, so the score moves up and shrinks to make room for it.
    addLine(text, hasButtonRow() ? PanelText{.y = 384, .size = 72} : PanelText{.y = 462, .size = 92});
}

void CompleteDialog::createStars() {
    for (int index = 0; index < std::ssize(WON_STARS); ++index) {
        CompleteStar* star = addChild(make<CompleteStar>(WON_STARS[index]));
        // The others stay empty. With two stars won, they light up after 0.7 and 1.1 seconds.
        if (index < _starCount)
            after(FIRST_STAR_DELAY + NEXT_STAR_DELAY * index, [=] { star->lightUp(index); });
    }
}

void CompleteDialog::createButtonRow() {
    const auto add = [this](const LargeButtonKind& kind, double x, TextKey text, Callback<> act) {
        const LargeButtonData data{.x = x,
                                   .y = 566,
                                   .text = getText(text),
                                   .width = 380,
                                   .maxTextWidth = 280,
                                   .fontSize = 56,
                                   .scaleY = 0.85};
        return addChild(LargeButton::create(kind, data, tied<ButtonBase*>([act] {
                                                playSound(ClickS);
                                                act();
                                            })));
    };
    // Holds copies of what it needs, because the purchase listener below may run it long after
    // this method has returned.
    const auto addShare = [=, this] {
        add(FacebookShortButton, 664, "share"_text, on<&CompleteDialog::onShareTouch>(this));
    };
    add(BlueLargeButton, 266, "retry_complete_dialog"_text,
        tied([this] { answer("retry", &CompleteDialog::playAgain); }));
    // Asking moves the counter on, so it must happen just once for each row.
    if (!takeTurnOfRemoveAds()) return addShare();
    Node* noAds = add(YellowLargeButton, 664, "no_ads_complete_dialog"_text,
                      on<&CompleteDialog::onRemoveAdsTouch>(this));
    // After the first purchase the offer has no more sense, and the share button takes its place
    // at 664.
    listen(app()->onFirstPurchaseEvent, [=] {
        free(noAds);
        addShare();
    });
}

// ---- the ways on

void CompleteDialog::answer(std::string_view action, void (CompleteDialog::*act)()) {
    // Comes before the act, which may close the dialog or leave the level.
    decide();
    AppsFlyerLogger::logDialogAction("complete", action);
    (this->*act)();
}

void CompleteDialog::onClose() {
    // Checked before answer(), so that a close which comes too early neither decides nor logs
    // anything.
    if (isLocked()) return;
    playSound(ClickS);
    answer("close", &CompleteDialog::leave);
}

void CompleteDialog::leave() {
    if (const OwnLevels* own = OwnLevels::of()) return own->open(OwnLevels::AFTER_WIN);
    goToMap({.fromLevelNum = levelNum(), .fromColLvl = loc()->setup.isPlayFromXmasToy});
}

void CompleteDialog::playAgain() {
    make<PreLevelPlayResolver>(tied(on<&CompleteDialog::reconsider>(this)))
        ->resolveAction({.dialogParent = PreLevelData::AGAIN});
}

/// A new level is walked to on the map, but for the very first ones.
void CompleteDialog::goOn() {
    if (!GameMode::isNormal()) return leave();
    // There is no next level to walk to or to open after the last one.
    if (levelNum() >= Config::LEVEL_COUNT) return goToMap({.fromColLvl = loc()->setup.isPlayFromXmasToy});
    const int done = appData()->maxDoneLevel();
    // With 30 levels done, winning level 30 leads to the map if the threshold is 30 or less, while
    // winning level 12 again opens level 13 directly. An event that waits on the map sends the
    // player there in either case.
    if ((levelNum() == done && done >= GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL) ||
        LevelDialogEvents::waitsOnMap()) {
        ++appData()->levelNum;
        return goToMap({.moving = true});
    }
    // The next dialog has to wait until this one is removed. The flag tells onRemove() that this
    // was the reason, as other ways of closing end there too.
    _leadsToNextLevel = true;
    forceClose();
}

void CompleteDialog::goToMap(LevelPackInitData data) {
    // The argument is a copy, so what all ways to the map have in common can be set here and
    // callers give only their own fields.
    data.afterComplete = true;
    data.isFinalLevel = levelNum() >= Config::LEVEL_COUNT;
    app()->goToMap(data);
}

void CompleteDialog::onRemove() {
    LevelRelatedDialogBase::onRemove();
    if (_leadsToNextLevel)
        showDialog<PreLevelDialog>(
            loc(), PreLevelData{.levelNum = levelNum() + 1, .dialogParent = PreLevelData::COMPLETE});
}

void CompleteDialog::onShareTouch() {
    AppsFlyerLogger::logDialogAction("complete", "share");
    // The missing connection is reported first; when connected but without a helper, nothing more
    // happens.
    if (!Internet::isConnected())
        showDialog<NoInternetDialog>(this);
    else if (app()->fbHelper)
        app()->fbHelper->postLinkToFacebookWall();
}

void CompleteDialog::onRemoveAdsTouch() {
    AppsFlyerLogger::logDialogAction("complete", "rem_ads");
    // Nothing is decided here: the dialog stays, and a first purchase reaches it through the
    // listener in createButtonRow().
    DiamondsShopFacade::getInstance()->openShopDialog(true);
    CloudLog::logDialogsShowing("CD_No_Ads", "noADS_btn_complete_dialog");
}

}  // namespace game
