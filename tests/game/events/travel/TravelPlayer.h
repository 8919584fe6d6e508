#pragma once
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/place/Places.h"
#include "game/events/travel/place/TravelEventScreen.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/files/LevelsConfigVO.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "tests/support/EventTest.h"

namespace game {

/// From a Sunday, 11:00 UTC. Slots open on their days for 72 hours.
inline Value journeyConfig(std::string_view slots, std::string_view changes = "{}") {
    return changed(join(R"({"enabled": true, "minAndroid": 1, "minIos": 1, "availableFromLevel": 40,
                            "startTime": "2023/01/01 11:00:00 GMT +0000", "duration": 72, "attemptsRestore": 2,
                            "skipLevels": [2, 3], "locations": [)",
                        slots, "]}"),
                   changes);
}

/// A slot whose places take turns.
inline std::string slot(int weekDay, std::string_view places, std::string_view pack = "TravelLevels_LP") {
    return join(R"({"name": ")", pack, R"(", "weekDay": )", weekDay, R"(, "locations": [)", places,
                R"(], "minLPIndex": 0, "maxLPIndex": 12, "giftConfig": {"diamond": 4, "bomb1": 1}})");
}

/// A new configuration, as it comes from the server.
inline void publishJourney(TestGame& game, const Value& config) {
    publish(game, "server", Value::record({{"travel_v2_config", config}}));
    journey()->refreshEventDataFromConfig();
}

constexpr const char* MONDAY_EVENING = "2024-03-04T20:00Z";

/// It is Monday evening, and that place has just opened for a player who has done level 40.
inline TravelStay openPlace(TestGame& game, std::string_view code) {
    setClock(game, MONDAY_EVENING);
    playUpTo(40);
    const bool isHill = Place::find(code)->isHill();
    publishJourney(
        game, journeyConfig(slot(1, join("\"", code, "\""), isHill ? "GrinchLevels_LP" : "TravelLevels_LP")));
    return journey()->offered().at(0);
}

/// So many of its levels are done.
inline void winLevels(const TravelStay& stay, int levels) {
    journey()->noteWelcome(stay);
    for (int level = 1; level <= levels; ++level) journey()->book({stay.code, stay.week, level});
}

inline TravelEventScreen* currentPlace() {
    return dynamic_cast<TravelEventScreen*>(app()->screenManager->currentScreen.get());
}

inline int levelsDone(const TravelStay& stay) { return journey()->progressIn(stay).maxDoneLevel; }

/// From the place. Swapping two pieces takes three hats.
inline void playNext(TestGame& game, std::string_view goals = "1:3", int moves = 4) {
    const int level = journey()->progressIn(*journey()->stay()).nextLevel();
    app()->levelDataProvider->standIn(smallLevel(level, goals, moves));
    game->tap(join("level ", level));
    waitForDialog<PreLevelDialog>(game);
    game->tap(getText("play_button"));
    beginLevel(game);
}

inline void winNext(TestGame& game) {
    playNext(game);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
}

inline void loseNext(TestGame& game) {
    playNext(game, "1:99", 1);
    loseByGivingUp(game);
}

/// Where he is.
inline void loseAllLives() {
    while (journey()->lives()->count() > 0) {
        journey()->lives()->reserve();
        journey()->lives()->onLost();
    }
}

inline int diamonds() { return appData()->diamondCount; }

inline void takePresent(TestGame& game) {
    game->waitFor(getText("tap_to_continue"), 20);
    game->tap(Point{768, 700});
}

/// Closes whatever there is, until he stands on the map and could play on there.
inline void goToMap(TestGame& game) {
    for (int tries = 0; !LevelPack::current(); ++tries) {
        if (tries > 60) throw Error("There is no way to the map");
        if (game->sees(getText("tap_to_continue"))) game->tap(Point{768, 700});
        game->pressBack();
        game.wait(0.7);
    }
    EXPECT_EQ(GameMode::GetMode(), GameMode::NORMAL);
    EXPECT_EQ(LevelDataProvider::getLevelPackNameByGameMode(), LevelsConfigVO::MAIN_PACK);
}

}  // namespace game
