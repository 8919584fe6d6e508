#pragma once
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/album/CollectionExchange.h"
#include "game/events/collection/album/CollectionResourceManager.h"
#include "game/events/collection/dialogs/CollectionMainDialog.h"
#include "game/events/collection/dialogs/CollectionSetDialog.h"
#include "game/events/collection/dialogs/CollectionTokenDialog.h"
#include "game/events/collection/dialogs/CollectionWelcomeDialog.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/rewards/effect/RewardEffectController.h"
#include "tests/support/EventTest.h"

namespace game {

inline CollectionFeatureManager* collection() { return CollectionFeatureManager::getInstance(); }
inline CollectionAlbum& album() { return collection()->album(); }

/// Of the calendar only this event counts, so that no other one speaks up.
inline void publishNothingBut(TestGame& game, std::string_view event) {
    const Value live = liveValues(game);
    Value calendar = live["calendar"];
    std::erase_if(calendar["rows"].list(), [&](const Value& row) {
        return lowerCase(row["file"].text()).find(event) == std::string::npos;
    });
    game.device.remoteValues->values["calendar"] = toJson(calendar);
    game.device.remoteValues->values["assetsBundles"] = toJson(live["assetsBundles"]);
}

/// By the server's clock, whatever the device's says: the album began so many days ago.
inline void publishAlbum(TestGame& game, double daysAgo) {
    constexpr std::string_view KEY = "collection_feature_config_list";
    const Value files = liveValues(game)["calendar"]["files"];
    const double now = game.device.time->now() + game.device.backend->clockAheadMilliseconds;
    Value albums = files[join("service/", KEY)];
    Value& album = albums.list()[0];
    album["iteration"] = 16;
    album["startDate"] = toDateText({now - daysAgo * TimeUtils::DAY});
    album["endDate"] = toDateText({now + (84 - daysAgo) * TimeUtils::DAY});
    publishNothingBut(game, "server/collectionalbum");
    game.device.remoteValues->values[std::string(KEY)] = toJson(albums);
    game.device.remoteValues->values["collection_reward_config"] =
        toJson(files["service/collection_reward_config"]);
}

/// As players get it: an album runs, its bundle and its pages have come.
inline void haveAlbum(TestGame& game, int level = 60) {
    playUpTo(level);
    haveJustSeenAnOffer();
    if (game.device.remoteValues->values.count("collection_reward_config") == 0)
        publishNothingBut(game, "collection");
    ConfigManager::instance()->fetchConfigs();
    game.wait(1);
    app()->eventsManager->refreshData();
    for (int seconds = 0; seconds < 60 && !CollectionResourceManager::getInstance()->isResourcesReady();
         ++seconds)
        game.wait(1);
    if (!CollectionResourceManager::getInstance()->isResourcesReady())
        throw Error("The album's art doesn't come");
    if (album().sets.empty()) throw Error("The album has no pages");
}

/// He comes back then, and the configuration with him.
inline void passTime(TestGame& game, double days) {
    game.device.time->setNow(game.device.time->now() + days * TimeUtils::DAY);
    game.goAway(60);
    ConfigManager::instance()->fetchConfigs();
    game.wait(1);
    app()->eventsManager->refreshData();
    game.wait(4);
}

/// He has been welcomed, and knows his way.
inline void knowAlbum() {
    collection()->userData().welcomeShown = collection()->userData().duplicatesShown = true;
    collection()->userData().tutorialStep = 2;
    collection()->save();
}

/// Has the first items of so many pages, all or a few.
inline void find(int pages, size_t itemsOfEach = 9) {
    for (int page = 0; page < pages; ++page)
        for (size_t item = 0; item < itemsOfEach; ++item) album().sets[page].items[item].amount = 1;
    collection()->save();
}

inline void markPaid() {
    for (CollectionSet& set : album().sets) set.rewarded = set.isSetCompleted();
    collection()->save();
}

inline void openAlbum(TestGame& game) {
    game.show<LevelPack>();
    CollectionMainDialog::open();
    waitForDialog<CollectionMainDialog>(game);
    game.wait(1);
}

/// What the server has counted, of all albums of the kind.
inline int copiesOnServer(const TestGame& game, int kind = CollectionType::SIMPLE) {
    int copies = 0;
    for (const Value& row : game.device.backend->rows("PlayerSets"))
        if (row["collectionType"].integer() == kind)
            for (const auto& [item, count] : row["amounts"].members()) copies += count.integer();
    return copies;
}

/// As a chest or a present does.
inline void giveAndShow(const std::vector<GiftBoosterData>& gifts) {
    const auto reward = make<BoostersModel>(gifts, BoostersModel::PRESENT_NONE, "candy_prize");
    reward->addReward(false);
    app()->screenManager->currentScreen->run(make<RewardEffectController>(reward));
}

/// Taps on until nothing asks for it any more.
inline void tapOn(TestGame& game, double patience = 6) {
    constexpr int MOST_TAPS = 200;
    int taps = 0;
    for (double quiet = 0; quiet < patience; quiet += 0.5) {
        game.wait(0.5);
        if (!game->sees(getText("tap_to_continue"))) continue;
        if (++taps > MOST_TAPS) throw Error("The showing has no end\n" + game->tree());
        game->tap(Point{768, 1000});
        quiet = 0;
    }
}

}  // namespace game
