#include "game/analytics/AppsFlyerSavedData.h"
#include "game/analytics/StatisticSavableData.h"
#include "game/app/AppData.h"
#include "game/app/saves/LeaderBoardSavableData.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/app/saves/RewardedAdsSaveData.h"
#include "game/app/saves/SavedField.h"
#include "game/calendar/Events.h"
#include "game/cloud/BoostersManager.h"
#include "game/cloud/friends/FaceBookDataDriven.h"
#include "game/cloud/logs/ParsePostTask.h"
#include "game/cloud/player/AbsentPlayers.h"
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/cloud/player/Purse.h"
#include "game/cloud/player/UserSegmentsManager.h"
#include "game/events/levelUp/LevelUpSavableData.h"
#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/levels/FTUEManager.h"
#include "game/levels/booking/UnbookedWin.h"
#include "game/levels/files/LevelsLoaderDataProvider.h"
#include "game/profile/avatars/AvatarRewardData.h"
#include "game/profile/rating/RateUsData.h"
#include "game/rewards/FreeGifts.h"
#include "game/shop/offers/AwesomeDealManager.h"
#include "game/shop/offers/SpecialOfferSaveData.h"
#include "game/shop/purchase/PurchaseLedger.h"
#include "game/wallet/TimeBoostersSavableData.h"

namespace game {

namespace {

constexpr int USUAL_HINT_TIME = AppData::HINT_TIMES[2];

const Value::List NO_LEVELS = {-1, -1, -1};

int drawHardLevel() { return MathUtils::getRandomInt(0, 6); }
bool drawHalf() { return MathUtils::getRandomInt(1, 50) > 25; }

}  // namespace

/// The field, which is also its key; what a new player has; what a save gets that is older than the field.
/// What isn't given is 0, false, empty or a new record.
const std::vector<SavedField<AppData>>& AppData::savedFields() {
    static const std::vector<SavedField<AppData>> FIELDS = {
        field<&AppData::_maxDoneLevel>(),
        field<&AppData::stars>(),
        field<&AppData::scores>(),
        field<&AppData::levelsLoseData>(),
        field<&AppData::maxDonePlayCount>(),
        field<&AppData::lastLostLevel>(),

        field<&AppData::diamondCount>(START_DIAMOND_COUNT, START_DIAMOND_COUNT),
        field<&AppData::_bomb1Count>(START_BOMB_COUNT),
        field<&AppData::_bomb2Count>(START_BOMB_COUNT),
        field<&AppData::_bomb3Count>(START_BOMB_COUNT),
        field<&AppData::_mittenCount>(START_MITTEN_COUNT),
        field<&AppData::_collectibleCount>(START_CANDY_COUNT, START_CANDY_COUNT),
        field<&AppData::collectiblesLevels>(NO_LEVELS, NO_LEVELS),
        field<&AppData::candiesLastUpdateTimestamp>(),

        field<&AppData::_playerId>(),
        field<&AppData::deviceId>(),
        field<&AppData::_userName>(),
        field<&AppData::wasUserNameSavedOnline>(true),
        field<&AppData::installDateTime>().kept(),
        field<&AppData::deviceToken>().kept(),
        field<&AppData::isProperDeviceName>(),
        field<&AppData::isOldLevelDataSynced>(),

        field<&AppData::_currLangNum>(),
        field<&AppData::languageUpdated>(true),
        field<&AppData::hintTime>(USUAL_HINT_TIME, USUAL_HINT_TIME),

        field<&AppData::savedSessionsCount>(),
        field<&AppData::offlineSessionsCount>({}, {}, "sessionsCount"),
        field<&AppData::totalSessionsLengthMs>(),
        field<&AppData::offlineSessionsLengthMs>(),
        field<&AppData::daysActive>(),
        field<&AppData::playDate>(LONG_PAST, LONG_PAST),
        field<&AppData::prevPlayDate>(TimeUtils::now, TimeUtils::now),
        field<&AppData::isPlayDateUntold>(),

        field<&AppData::parseTasksList>(),
        field<&AppData::localErrorsVector>(),
        field<&AppData::consentDataRecordedOffline>(),
        field<&AppData::consentObjectID>(),

        field<&AppData::wasAnyPurchase>(),
        field<&AppData::iapsCounter>(),
        field<&AppData::totalRevenue>(),
        field<&AppData::lastPurchaseTime>(),
        field<&AppData::mostExpensivePurchasePrice>(),
        field<&AppData::adsCount>(),
        field<&AppData::iapPushData>(),
        field<&AppData::starterPackSegments>(),
        field<&AppData::starterPackTriggers>(),
        field<&AppData::currentStarterPack>(),
        field<&AppData::currentStarterPackTestGroup>(-1, -1),
        field<&AppData::specialOffers>(),
        field<&AppData::lastBoostersPurchasedDate>(),
        field<&AppData::boosterSaleData>().kept(),
        field<&AppData::boosterSaleConfig>().kept(),
        field<&AppData::rewardedAdsData>(),

        field<&AppData::diamondsInPot>(),
        field<&AppData::seenEmptyPot>(),
        field<&AppData::seenHalfFullPot>(),
        field<&AppData::seenFullPot>(),
        field<&AppData::seenFullPotDate>(LONG_PAST, LONG_PAST),
        field<&AppData::potBecomeFullDate>(LONG_PAST, LONG_PAST),
        field<&AppData::potPurchasesCount>(),
        field<&AppData::potIteration>(),

        field<&AppData::isFacebookConnected>(),
        field<&AppData::facebookUserId>(),
        field<&AppData::wasFBConnected>(),
        field<&AppData::wasFbLoaded>(),
        field<&AppData::wasFbNameApplied>(),
        field<&AppData::friendsBehindYouIds>(),
        field<&AppData::wasLeaderboardExclamationUsed>(),
        field<&AppData::leaderBoard>(),
        field<&AppData::appleUserId>(),
        field<&AppData::appleActive>(),
        field<&AppData::isConnectedToPlayerWithSocialSave>(),
        field<&AppData::avatarsList>(),
        field<&AppData::selectedAvatarId>(),
        field<&AppData::avatarsSeenIDs>(),
        field<&AppData::lastUnseenAvatarsList>(),
        field<&AppData::avatarsSavedOnline>(),

        field<&AppData::PRIVACY_wasCheckedForGDPRRegion>(),
        field<&AppData::PRIVACY_isUserInsideGDPRRegion>(true),
        field<&AppData::PRIVACY_ATT_Asked>(),
        field<&AppData::PRIVACY_lastVersionShown>(-1),
        field<&AppData::helpUkraineShown>(),
        field<&AppData::rateUsData>(),

        field<&AppData::needShowStory>(true, true),
        field<&AppData::levelTutorialShowed>(),
        field<&AppData::seenDiamondTip2>(),
        field<&AppData::seenCandyTip1>(),
        field<&AppData::usedPlayOn>(),

        field<&AppData::levelUp>(),
        field<&AppData::travelCompletedLevelsCounter>(),
        field<&AppData::expeditionCompletedLevelsCounter>(),
        field<&AppData::timeBoostersData>(),
        field<&AppData::statisticData>(),
        field<&AppData::appsFlyerData>(),
        field<&AppData::needToCheckBuildEventSaves>(true, true),

        field<&AppData::abTestData>(),
        field<&AppData::abTestEnabled>(true, true),
        field<&AppData::_hardLevelRandom>(drawHardLevel, drawHardLevel),
        field<&AppData::newPredef>(drawHalf, drawHalf),
        field<&AppData::isServerTimeEnabled>(true, true),
        field<&AppData::userSettingsLogged>().kept(),

        field<&AppData::personName>(),
        field<&AppData::isPrivateLevels>(1),
        field<&AppData::editorLevelNum>(1),
        field<&AppData::editorLevelTime>(300),
        field<&AppData::editorLevelMoves>(20),
        field<&AppData::editorLevelScore>(5000),
        field<&AppData::editorColorCount>(7),
        field<&AppData::isAdCheatsActive>().kept(),

        field<&AppData::lastDailyBonusDate>(LONG_PAST, LONG_PAST),
        field<&AppData::lastSmartDailyBonusDate>(LONG_PAST, LONG_PAST),
        field<&AppData::smartDailyBonusIndex>(),
        field<&AppData::lastShare>(),
        field<&AppData::canShowFbDialog>(true, true),
        field<&AppData::invitedFriendsIds>(),
        field<&AppData::seenFriends>(),
        field<&AppData::board1RecordId>(),
    };
    return FIELDS;
}

void AppData::initAppDataDriven() {
    _appDataDrivenList = {
        LevelsLoaderDataProvider::getInstance(),
        AccountDeletionManager::getInstance(),
        AssetBundleLocalDataManager::getInstance(),
        AwesomeDealManager::getInstance(),
        UserSegmentsManager::getInstance(),
        singleton<FaceBookDataDriven>(),
        singleton<FTUEManager>(),
        singleton<UnbookedWin>(),
        PurchaseLedger::getInstance(),
        Purse::getInstance(),
        AbsentPlayers::getInstance(),
        BoostersManager::getInstance(),
        PushGifts::getInstance(),
    };
    for (const Event& event : events())
        for (const auto slice : event.saved) _appDataDrivenList.emplace_back(slice());
}

}  // namespace game
