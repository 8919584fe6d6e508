#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/app/Framework.h"
#include "game/app/saves/Boxed.h"
#include "game/app/saves/LongPast.h"
#include "platform/Stores.h"

namespace game {

class EditingLevelData;
class IAppDataDriven;
struct AppsFlyerSavedData;
struct AvatarRewardData;
struct LeaderBoardSavableData;
struct LevelUpSavableData;
struct LevelsLoseData;
struct ParsePostTask;
struct RateUsData;
struct RewardedAdsSaveData;
struct SpecialOfferSaveData;
struct StatisticSavableData;
struct TimeBoostersSavableData;
template <typename Owner>
struct SavedField;

/// The player's saved state. Nobody may ever lose it.
///
/// Plain fields are members; one whose change has effects has a getter and a setter. Change what you like,
/// then call `write`. What is stored, under which key, and what a new player and an older save have there,
/// stands in one table (AppData_fields.cpp). Features with rules of their own keep slices of the same store
/// (IAppDataDriven).
class AppData : public Object {
public:
    static constexpr int START_DIAMOND_COUNT = 30, START_BOMB_COUNT = 2, START_MITTEN_COUNT = 2,
                         START_CANDY_COUNT = 5;
    static constexpr int HINT_TIMES[] = {2, 5, 8, -1};  // seconds before a hint; the last one is never

    /// Whether the game has never been played on this device. Asked before `initialize`. A save that
    /// can't be read just now is no new player's: nothing is reset for it, and nothing written over it.
    bool isNew() const;
    /// Once: a new player begins, or the saved one goes on.
    void initialize();

    /// Saves all of it, once, when what the game is doing now has come to its end: a touch, a reply, a frame.
    /// So a price and what it bought reach the disk together or not at all. What may only happen afterwards,
    /// like telling the shop that its goods have arrived, is for `onDisk`: on a full device it waits.
    void write(Callback<> onDisk = {});
    /// Tries again what a full or broken device refused.
    void onDeactivate();
    bool notFlushed = false;

    /// A new player begins on this device.
    void clear();
    /// The levels begin anew, also on the server; what was bought stays.
    void clearUserProgress();

    // Progress. Lists have an entry for each level, from level 1.
    std::vector<int> stars, scores;
    Boxed<LevelsLoseData> levelsLoseData;
    int maxDonePlayCount = 0;  // starts of the level after `maxDoneLevel`
    int lastLostLevel = 0;
    int maxDoneLevel() const { return _maxDoneLevel; }
    void setMaxDoneLevel(int level);
    bool isNewLevel() const { return levelNum > _maxDoneLevel && arePlayableLevel; }
    int getStarCount(int levelNum) const { return stars.at(levelNum - 1); }
    int getTotalStarCount() const;
    struct LevelStars {
        int stars, level;
    };
    std::vector<LevelStars> getLevelsStars() const;

    // Currencies and boosters
    int diamondCount = 0;
    std::vector<int> collectiblesLevels;  // levels with a candy; -1 for none
    double candiesLastUpdateTimestamp = 0;
    int bomb1Count() const { return _bomb1Count; }  // area bombs
    int bomb2Count() const { return _bomb2Count; }  // cross bombs
    int bomb3Count() const { return _bomb3Count; }  // colour bombs
    int mittenCount() const { return _mittenCount; }
    int collectibleCount() const { return _collectibleCount; }
    void setBomb1Count(int count) { setBooster(_bomb1Count, count, bomb1Changed); }
    void setBomb2Count(int count) { setBooster(_bomb2Count, count, bomb2Changed); }
    void setBomb3Count(int count) { setBooster(_bomb3Count, count, bomb3Changed); }
    void setMittenCount(int count) { setBooster(_mittenCount, count, mittenChanged); }
    void setCollectibleCount(int count);

    // Who plays
    std::string deviceId, deviceToken, installDateTime;
    bool wasUserNameSavedOnline = false, isProperDeviceName = false, isOldLevelDataSynced = false;
    const std::string& playerId() const { return _playerId; }
    void setPlayerId(const std::string& id);
    void setPlayerIdCheat(const std::string& id) { _playerId = id; }
    /// The chosen name, or one made of the player's id.
    std::string userName() const;
    void setUserName(const std::string& name);
    bool isDefaultUserName() const { return _userName.empty(); }

    // Settings
    int hintTime = 0;
    bool languageUpdated = false;  // taken from the device once
    int currLangNum() const { return _currLangNum; }
    void setCurrLangNum(int number);
    bool sndMuted() const { return stored("sndMuted").flag(); }
    bool musMuted() const { return stored("musMuted").flag(); }
    void setSndMuted(bool isMuted) { store("sndMuted", isMuted); }
    void setMusMuted(bool isMuted) { store("musMuted", isMuted); }

    // Sessions and days. What the server hasn't been told of yet is "offline".
    int savedSessionsCount = 0, offlineSessionsCount = 0, daysActive = 0;
    double totalSessionsLengthMs = 0, offlineSessionsLengthMs = 0;
    Date playDate = LONG_PAST, prevPlayDate = LONG_PAST;
    bool isPlayDateUntold = false;
    double firstLaunchTime() const { return stored("firstlaunchtime").real(); }

    // What waits for the server
    Boxed<std::vector<ParsePostTask>> parseTasksList;
    std::vector<Value> localErrorsVector, consentDataRecordedOffline;
    std::string consentObjectID;

    // Purchases, adverts and offers
    bool wasAnyPurchase = false;
    int iapsCounter = 0, adsCount = 0;
    double totalRevenue = 0, lastPurchaseTime = 0, mostExpensivePurchasePrice = 0;
    Value iapPushData, starterPackSegments, starterPackTriggers, currentStarterPack;
    int currentStarterPackTestGroup = -1;
    Boxed<SpecialOfferSaveData> specialOffers;
    std::optional<Date> lastBoostersPurchasedDate;
    Value boosterSaleData, boosterSaleConfig;
    Boxed<RewardedAdsSaveData> rewardedAdsData;
    double lastSaleShown() const { return stored("lastSaleShown").real(); }
    void setLastSaleShown(double time) { store("lastSaleShown", time); }

    // Golden pot
    int diamondsInPot = 0, potPurchasesCount = 0, potIteration = 0;
    bool seenEmptyPot = false, seenHalfFullPot = false, seenFullPot = false;
    Date seenFullPotDate = LONG_PAST, potBecomeFullDate = LONG_PAST;

    // Friends, leaderboard and avatars
    bool isFacebookConnected = false, wasFBConnected = false, wasFbLoaded = false, wasFbNameApplied = false;
    std::string facebookUserId, appleUserId;
    std::vector<std::string> friendsBehindYouIds;
    bool wasLeaderboardExclamationUsed = false, appleActive = false;
    bool isConnectedToPlayerWithSocialSave = false;
    Boxed<LeaderBoardSavableData> leaderBoard;
    Boxed<std::vector<AvatarRewardData>> avatarsList;
    int selectedAvatarId = 0;
    std::vector<int> avatarsSeenIDs, lastUnseenAvatarsList;
    std::vector<Value> avatarsSavedOnline;  // texts; ids in older saves

    // Privacy and questions to the player
    bool PRIVACY_wasCheckedForGDPRRegion = false, PRIVACY_isUserInsideGDPRRegion = false;
    bool PRIVACY_ATT_Asked = false;
    int PRIVACY_lastVersionShown = -1;
    bool helpUkraineShown = false;
    Boxed<RateUsData> rateUsData;
    double nextPushNotShown() const { return stored("lastPushNotShown").real(); }
    void setNextPushNotShown(double time) { store("lastPushNotShown", time); }
    int lastUpdateVersionSkipped() const { return stored("lastUpdateVersionSkipped").integer(); }
    void setLastUpdateVersionSkipped(int version) { store("lastUpdateVersionSkipped", version); }
    bool wasLastUpdatedForced() const { return stored("wasLastUpdatedForced").flag(); }
    void setWasLastUpdatedForced(bool wasForced) { store("wasLastUpdatedForced", wasForced); }

    // Story and tips
    bool needShowStory = false, levelTutorialShowed = false;
    bool seenDiamondTip2 = false, seenCandyTip1 = false, usedPlayOn = false;

    // Events
    Boxed<LevelUpSavableData> levelUp;
    int travelCompletedLevelsCounter = 0, expeditionCompletedLevelsCounter = 0;
    Boxed<TimeBoostersSavableData> timeBoostersData;
    Boxed<StatisticSavableData> statisticData;
    Boxed<AppsFlyerSavedData> appsFlyerData;
    bool needToCheckBuildEventSaves = false;

    // Experiments
    std::string abTestData;
    bool abTestEnabled = false, isServerTimeEnabled = false, newPredef = false, userSettingsLogged = false;
    int hardLevelRandom() const { return _hardLevelRandom; }  // of seven levels one is hard: this one

    // Level editor and developers
    std::string personName;
    int isPrivateLevels = 0, editorLevelNum = 0, editorColorCount = 0;
    int editorLevelTime = 0, editorLevelMoves = 0, editorLevelScore = 0;
    bool isAdCheatsActive = false;  // only for those who write it into the file by hand

    // Of features that are gone
    Date lastDailyBonusDate = LONG_PAST, lastSmartDailyBonusDate = LONG_PAST;
    int smartDailyBonusIndex = 0;
    double lastShare = 0;
    bool canShowFbDialog = false;
    std::vector<std::string> invitedFriendsIds;
    std::vector<Value> seenFriends;
    std::string board1RecordId;

    // Slices that the whole game looks at; each is saved by its feature.
    Value doubleProfitLocalData, doubleProfitLocalConfig, accountDeletionLocalData, userSegments;
    Value cardEventData, buildEvent;
    bool cardEventTutorialSkip = false, buildEventTutorialSkip = false;
    int cardEventCompletedLevelsCounter = 0, buildEventCompletedLevelsCounter = 0;

    // Only in memory
    int levelNum = 28;             // chosen or being played
    int levelID = -1;              // of a level from the developers' server
    bool arePlayableLevel = true;  // false for developers' levels, whose progress doesn't count
    Ref<EditingLevelData> editingLevelData;
    int editorMoveCount = 25;
    bool savingProcess = false;
    int shopOpeningIndex = 0, completeButtonNum = 1;
    int levelWithSale = -1, levelWithSaleDefeatIndex = 0;
    bool availableToLogSteps = false;
    std::vector<Value> friendsNames;

    EventSender<> bomb1Changed{this}, bomb2Changed{this}, bomb3Changed{this}, mittenChanged{this};
    EventSender<> boosterSpent{this};
    EventSender<> collectibleChanged{this}, userNameChanged{this};
    EventSender<> maxDoneLevelChanged, onPlayerIdChanged;
    EventSender<> hintsAreChanged{this}, languageIsChangedEvent{this};
    EventSender<std::string> savedLevelEvent{this};  // the level server's answer: "success: …" or "error: …"

    /// The store itself, for the slices and their keys.
    Ref<platform::Store> sharedObject;

protected:
    void build() override;

private:
    using Slices = std::vector<Ref<IAppDataDriven>>;

    static const std::vector<SavedField<AppData>>& savedFields();

    void initAppDataDriven();
    void defineFirstLaunchTime();
    void convertOldDataToNew();
    void convertOldRewardedAdsData();
    void read();
    void removeWrongStarsData();
    void checkFields();

    void save();
    void storeFields();
    void tryFlush();
    void onFlushed(bool isWritten, const std::vector<Callback<>>& askers);
    Slices forEachSlice(void (IAppDataDriven::*act)(), const Slices& except = {});

    void setBooster(int& booster, int count, EventSender<>& changed);
    const Value& stored(std::string_view key) const;
    void store(std::string_view key, Value value);

    int _maxDoneLevel = 0;
    int _bomb1Count = 0, _bomb2Count = 0, _bomb3Count = 0, _mittenCount = 0, _collectibleCount = 0;
    std::string _playerId, _userName;
    int _currLangNum = 0;
    int _hardLevelRandom = 0;

    Slices _appDataDrivenList;
    Slices _unreadSlices;  // what they hold is not the player's, so their keys stay as they are
    bool _isWriteDue = false, _isFlushDue = false;
    std::vector<Callback<>> _askers;  // wait for the disk
};

}  // namespace game
