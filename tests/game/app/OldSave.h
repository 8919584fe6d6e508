/*
 * Holds one large save as text and turns it into a Value that tests put on the device and later
 * compare with what the game stored. Many values differ on purpose from a new player's, such as 77
 * diamonds instead of 30 or 11 bombs instead of 2, so a key that is lost and filled in again shows
 * up. Dates have two forms that must not be mixed: storySaleStartDate is a plain number, while
 * lastSeenStorySaleDate is a record with $date and is read as a Date. The largest finite double
 * and a NaN are there too, as numbers that are easily changed in writing.
 */
#pragma once
#include "core/Json.h"
#include "game/app/Framework.h"

namespace game {

/// A save with something in every key. Players have such files: a key that changes its name, or a value that
/// changes its form, takes away what they had there.
inline constexpr const char* FULL_SAVE = R"json({
"wasPlay":true, "firstlaunch":false,
"maxDoneLevel":3, "maxDonePlayCount":4, "lastLostLevel":9, "stars":[3,2,1], "scores":[5000,1200,90000],
"levelsLoseData":{"mainLevelsData":[{"levelNumber":4,"loseCount":2}],"expeditionLevelsData":[],"travelLevelsData":[{"levelNumber":1,"loseCount":1}],"buildEventLevelsData":[]},
"diamondCount":77, "diamondsTransactionStack":[5,-12], "extraDiamondCount":3, "isNewDiamonds":true,
"bomb1Count":11, "bomb2Count":12, "bomb3Count":13, "mittenCount":14, "isBoostersUpdated":true,
"collectibleCount":6, "collectiblesLevels":[41,-1,44], "candiesLastUpdateTimestamp":1701432000001,
"playerId":"aBcDeF", "deviceId":"dev1", "userName":"Оля", "wasUserNameSavedOnline":true, "installDateTime":"2023-04-15T10:20:30.456Z",
"deviceToken":"token", "isProperDeviceName":true, "isOldLevelDataSynced":true,
"currLangNum":7, "languageUpdated":true, "hintTime":-1,
"savedSessionsCount":21, "sessionsCount":2, "totalSessionsLengthMs":360000.5, "offlineSessionsLengthMs":1000.25, "daysActive":8,
"playDate":{"$date":1701000000000}, "prevPlayDate":{"$date":1700900000000},
"parseTasksList":[{"className":"Victories","data":{"levelNum":3},"id":5,"errorCount":1,"status":4}],
"localErrorsVector":[{"message":"oops"}], "consentDataRecordedOffline":[{"consent":true}], "consentObjectID":"c1",
"wasAnyPurchase":true, "iapsCounter":2, "totalRevenue":9.98, "lastPurchaseTime":1701431000000, "mostExpensivePurchasePrice":4.99, "adsCount":51,
"iapPushData":[{"product":"p"}], "starterPackSegments":[1], "starterPackTriggers":[2], "currentStarterPack":{"product":"kvl_starter_bomb_1"}, "currentStarterPackTestGroup":0,
"specialOffers":{"config":{"a":1},"IAPStory":[{"date":{"$date":5}}]}, "lastBoostersPurchasedDate":{"$date":1701400000000},
"boosterSaleData":{"count":1}, "boosterSaleConfig":{"discount":30},
"rewardedAdsData":{"lastWatchRewardedAdDate1":{"$date":1701430000000},"rvLevelMapCount":1,"rvPreDefeatCount":2,"rvTotalCount":30,"fortuneNewData":{"spins":4}},
"diamondsInPot":40, "seenEmptyPot":true, "seenHalfFullPot":true, "seenFullPot":true, "seenFullPotDate":{"$date":1701300000000}, "potBecomeFullDate":{"$date":1701200000000}, "potPurchasesCount":1, "potIteration":2,
"isPaidForStorySale":true, "boughtPack1StorySale":true, "boughtPack2StorySale":true, "boughtPack3StorySale":true, "storySaleIteration":3, "storySaleStartDate":1701100000000,
"seenStorySaleDialog":true, "lastSeenStorySaleDate":{"$date":1701100000001}, "firstStorySalePurchaseDate":{"$date":1701100000002},
"isFacebookConnected":true, "facebookUserId":"fb7", "wasFBConnected":true, "wasFbLoaded":true, "wasFbNameApplied":true, "friendsBehindYouIds":["f1","f2"],
"wasLeaderboardExclamationUsed":true, "leaderBoard":{"changeNameShowed":true,"previousPlace":12,"playerRecordId":"r"},
"appleUserId":"ap", "appleActive":true, "isConnectedToPlayerWithSocialSave":true,
"avatarsList":[{"avatarId":5,"league":1,"backgroundId":2}], "selectedAvatarId":5, "avatarsSeenIDs":[1,5], "lastUnseenAvatarsList":[5], "avatarsSavedOnline":["5_1_2",3],
"PRIVACY_wasCheckedForGDPRRegion":true, "PRIVACY_isUserInsideGDPRRegion":true, "PRIVACY_ATT_Asked":true, "PRIVACY_lastVersionShown":2,
"helpUkraineShown":true, "rateUsData":{"state":"rated","lastShowAtLevel":45},
"needShowStory":true, "levelTutorialShowed":true, "seenDiamondTip2":true, "seenCandyTip1":true, "usedPlayOn":true,
"streakEventVictoriesCount":4, "streakEventLastSeenVictoriesCount":3, "streakEventUserSeenWelcomeDialog":true, "streakEventUserSeenDialogOrIcon":true,
"streakEventLastIterationStartTime":1701000000003, "streakEventLastIterationEndTime":1701000000004,
"seasonPassUserProgressData":{"points":7}, "seasonPassConfig":{"id":1}, "seasonPassSegmentsConfig":{"segments":[1,2]}, "seasonPassAvatarIds":["7"],
"seasonPassTutorialShown":true, "seasonPassCoins":90, "seasonPassCoinsPendingUpdate":true,
"competitionData":{"iterationConfig":{"eventId":7,"eventType":"Husky","startAt":{"$date":9},"endAt":{"$date":10},"elementType":1,"rewardConfig":[{"leagueId":1,"giftData":[{"diamond":5}]}],"specialTileConfig":{"minStart":1,"maxStart":2,"minLevel":3,"maxLevel":4,"minCount":5,"maxCount":6}},
"eventConfig":{"enabled":true,"maxDoneLevel":30,"leagues":[{"league":1,"groupMaxCount":30,"downgradePlace":30,"upgradePlace":9}]},
"progressData":{"currentIterationId":7,"iterationActivated":true,"iterationInFinalizationProcess":false,"grabbedCount":120,"elementId":1,"group":2,"currentPlace":3,"previousPlace":4,"howToPlayDialogShown":true,"leaguesDialogShown":true,"wasWelcomeDialogShown":true,"playedLevelData":[{"levelNum":41,"gameMode":0,"looseCount":2}],"currentLeague":4,"currentPlaceShown":5,"levelEventStarted":31,"iterationsCounter":3,"wasWelcomeDialogLogged":true,"eventType":"Husky","avatarData":{"avatarId":3,"league":2,"backgroundId":6},"settledRaces":[5,6],"isResultUnsent":false}}, "lastLevelCompetitionHuskyMultiplier":2,
"levelUp":{"config":{"a":1},"data":{"chestState":1}}, "travelData":{"locations":[{"name":"JPN","maxDoneLevel":2,"wasWelcomeDialog":true,"lastShowWelcomeDate":{"$date":1701432000000},"skippedLevel":-1,"last_week_iteration":48,"lives":2,"reservedLives":0,"timeLeft":0,"receivedGiftList":[{"levelNum":4,"iteration":42}],"giftConfig":{"diamond":4}}]}, "travelCompletedLevelsCounter":6, "expeditionCompletedLevelsCounter":7,
"timeBoostersData":{"horizontalCount":1,"verticalCount":2,"movesCount":4,"horizontalBoughtTime":1,"verticalBoughtTime":2,"movesBoughtTime":3,"horizontalDuration":4,"verticalDuration":5,"movesDuration":6,"externalConfig":{"b":1},"announcementDialogShown":true,"tutorialShown":true},
"statisticData":{"pastDaysData":[{"winCount":3,"looseCount":1,"winCountEvents":2,"looseCountEvents":4,"date":{"$date":1701300000000}}]},
"appsFlyerData":{"firstCandyGiftOpen":true,"secondCandyGiftOpen":true,"thirdCandyGiftOpen":true,"fortuneSpinsCount":2,"firstBoosterUsedCount":3,"firstOpenLogged":true},
"needToCheckBuildEventSaves":true,
"abTestData":"a:1", "abTestEnabled":true, "hardLevelRandom":5, "newPredef":true, "isServerTimeEnabled":true, "userSettingsLogged":true,
"personName":"guest", "isPrivateLevels":1, "editorLevelNum":2, "editorLevelTime":301, "editorLevelMoves":21, "editorLevelScore":5001, "editorColorCount":6, "isAdCheatsActive":true,
"lastDailyBonusDate":{"$date":11}, "lastSmartDailyBonusDate":{"$date":12}, "smartDailyBonusIndex":3, "lastShare":0.5, "canShowFbDialog":true, "invitedFriendsIds":["i"], "seenFriends":["s"], "board1RecordId":"b",
"lastSaleShown":1701000000005, "lastPushNotShown":1701000000006, "levelsVersion":3, "lastUpdateVersionSkipped":1161, "wasLastUpdatedForced":true, "sndMuted":true, "musMuted":true,
"levelsConfig":{"level_packs":[{"name":"MLP","version":11,"id":0,"group":[{"lvlFrom":0,"lvlTo":1000,"path":"levels/mlp/level_mlp_0.json","levelPack":"MLP","name":"level_mlp_0","pathPrefix":"assets/","configSourceId":1}],"needUpdate":false}],"packs_to_update":[],"configSourceId":1,"filesSavedToLocalCache":false},
"doubleProfitLocalData":{"d":1}, "doubleProfitLocalConfig":{"d":2}, "accountDeletionLocalData":{"requestTimestamp":{"$number":"NaN"},"a":1}, "assetBundlesData":{"bundleConfigs":[{"name":"leaderboard","assets":[{"version":800,"refreshDate":{"$date":11},"resources":[{"path":"https://x/a.zip","localPath":"4x","fileSize":7,"files":["a"]}]}],"minIos":1,"minAndroid":900,"level":3,"notAllowedVersionsIos":null,"notAllowedVersionsAndroid":[901]}],"isHadSaveFileErrors":true,"lastNeeded":null},
"awesomeDealConfig":{"w":1}, "cardEventData":{"config":{"enabled":true,"minIos":1,"minAndroid":1,"notAllowedVersionsIos":[],"notAllowedVersionsAndroid":[7],"name":"house","eventClass":"card","typeId":2,"rewrite":true,"availableFromLevel":17,"attemptsRestore":2,"levelPack":"p","startTime":{"$date":2011},"endTime":{"$date":2012},"minDuration":72,"startCurrency":20,"extensionEnabled":true,"gameplayElementId":6,"gameplayElementName":"","resetSave":false},
"data":{"lives":4,"reservedLives":-1,"livesTimeLeft":5,"livesUnlimitedStartTimestamp":6,"livesUnlimitedTotalTime":7,"livesUnlimitedToCome":0,"adsWatchCount":1,"adsWatchDate":{"$date":2013},"isEventStarted":true,"firstStartDate":{"$date":2011},"timesBegunAnew":0,"welcomeShown":true,"isTutorOneShowed":true,"isTutorTwoShowed":true,"isTutorThreeShowed":false,"currencyCount":5,"totalCurrency":90,"maxDoneLevel":8,"upgradeObjects":[{"id":1,"openStateId":2,"lastResourceName":"lamp"}],"isEventCompleted":false,"completeEventTime":1.7976931348623157e+308,"extensionTime":8,"extensionMultiplier":3,"extensionPurchaseDate":{"$date":2012},"welcomeLastTime":2011,"isFarewellShowed":false},
"extensionData":{"offerStartDate":9,"offerBought":true}}, "cardEventTutorialSkip":true, "cardEventCompletedLevelsCounter":3, "buildEvent":{"config":{"enabled":true,"minIos":1,"minAndroid":1,"notAllowedVersionsIos":[],"notAllowedVersionsAndroid":[7],"name":"fair","eventClass":"decor","typeId":2,"rewrite":true,"availableFromLevel":17,"attemptsRestore":2,"levelPack":"p","startTime":{"$date":2011},"endTime":{"$date":2012},"minDuration":72,"startCurrency":20,"extensionEnabled":true,"gameplayElementId":6,"gameplayElementName":"","resetSave":false},
"data":{"lives":4,"reservedLives":-1,"livesTimeLeft":5,"livesUnlimitedStartTimestamp":6,"livesUnlimitedTotalTime":7,"livesUnlimitedToCome":0,"adsWatchCount":1,"adsWatchDate":{"$date":2013},"isEventStarted":true,"firstStartDate":{"$date":2011},"timesBegunAnew":0,"welcomeShown":true,"isTutorOneShowed":true,"isTutorTwoShowed":true,"isTutorThreeShowed":false,"currencyCount":7,"totalCurrency":90,"maxDoneLevel":8,"upgradeObjects":[{"id":1,"openStateId":2,"lastResourceName":"lamp"}],"isEventCompleted":false,"completeEventTime":1.7976931348623157e+308,"extensionTime":8,"extensionMultiplier":3,"extensionPurchaseDate":{"$date":2012},"welcomeLastTime":2011,"isFarewellShowed":false},
"extensionData":{"offerStartDate":9,"offerBought":true}}, "buildEventTutorialSkip":true, "buildEventCompletedLevelsCounter":4,
"userSegments":{"level":2}, "welcomeBackConfig":{"gifts":[]}, "collectionFeatureConfig":{"e":1}, "collectionRewardConfig":{"e":2}, "collectionSets":[{"id":"s"}], "collectedItems":[{"id":"i"}], "collectionUserData":{"u":1}, "collectionSeenSets":["s"],
"endlessOfferConfig":{"o":1}, "endlessOfferUserData":{"o":2}, "uncompletedLevel":{"levelNum":4,"dialogParent":2,"fromXmasToy":false,"isCloseLocked":false},
"save_kvl_ExpeditionSavableData":{"iteration":1}, "aKeyOfALaterVersion":[1,2]
})json";

// Parses the text anew at each call, so a test may change its record without touching another's.
// The result is dereferenced at once, so FULL_SAVE has to stay valid JSON. EXACT is also the form
// in which the stored values are compared with these. A key added to the text is checked by the
// test that walks over the members, without further work. Some numbers belong together:
// maxDoneLevel 3 goes with three entries in stars, and tests that replace the stars count on that
// 3, so changing it changes their sums.
inline Value fullSave() { return *parseJson(FULL_SAVE, JsonForm::EXACT); }

}  // namespace game
