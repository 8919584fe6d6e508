#include <gmock/gmock.h>
#include <malloc.h>

#include "core/DateText.h"
#include "engine/gfx/TextureMemory.h"
#include "game/analytics/AppsFlyerSavedData.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/race/RaceProgress.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/storySale/StorySaleEventManager.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/menu/MainMenu.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "tests/support/Gallery.h"
#include "tests/support/MonkeyRun.h"
#include "tools/levels/Advice.h"

namespace game {
namespace {

/// The monkey in the game as `./play` has it: the live configuration, adverts, the store and friends.
class WholeGame {
public:
    WholeGame(TestGame& game, int firstLevel) : monkey(monkeyFor(start(game, firstLevel))), _game(game) {
        monkey.adviser = [this] { return levels::advise(_bot, _weather() % 2 == 0 ? _icon : ""); };
        monkey.launchAgain = [this] {
            _game.killAndLaunch();
            prepareStandIns(_game);
        };
        monkey.checks.push_back([this] { watch(); });
    }

    player::Monkey monkey;
    int wins = 0;
    double mostTextures = 0;  // MiB

    /// From now on the network is another about once a minute.
    void spoilNetwork() {
        monkey.checks.push_back([this] {
            if (_weather() % 150 == 0) changeNetwork();
        });
    }

    /// In lines that tests/monkey adds up.
    void report() const {
        for (const auto& [what, count] : monkey.counts()) std::printf("count %d %s\n", count, what.c_str());
        for (const auto& [what, deed] : _deeds) std::printf("count %d %s\n", deed.count, what.c_str());
        std::printf("count %d levels won\nmost %.0f MiB of textures\n", wins, mostTextures);
    }

private:
    /// Every third never pays, and so keeps the adverts.
    static void prepareStandIns(TestGame& game) {
        game.device.social->meetFriends(game.device.backend);
        if (game.seed % 3 == 0) game.device.prompt->answers["Test store"] = "Cancel";
    }

    static TestGame& start(TestGame& game, int level) {
        constexpr size_t MOST_ROWS = 200;
        if (const char* moment = std::getenv("MONKEY_BEGINS"))
            game.device.time->setNow(parseDateText(moment).milliseconds);
        game.useLiveConfiguration();
        game.hasAdverts = true;
        game.hasAcceptedPolicy = level > 1;
        game.device.backend->keepsRequests = false;
        game.device.backend->data.mostRows = MOST_ROWS;
        prepareStandIns(game);
        game.launch();
        if (level == 1) return game;
        game.waitForFirstScreen();
        game.startLevel(level);
        return game;
    }

    void watch() {
        const bool isWon = global<Application>() && loc() && loc()->outcome.isCompleted;
        if (!std::exchange(_isWon, isWon) && isWon) ++wins;
        if (global<Application>() && appData()) {
            countDeeds();
            if (_icon == "collection" && _game.seed % 2 == 0) fillAlbum();
        }
        mostTextures = std::max(mostTextures, textureMemory());
        if (mostTextures > MOST_TEXTURES)
            throw Error(join(std::round(mostTextures), " MiB of textures: ", largestTextures()));
    }

    /// A monkey's life is too short for an album. With an even seed it begins with a full one, or one that
    /// lacks a single treasure.
    void fillAlbum() const {
        CollectionFeatureManager* collection = CollectionFeatureManager::getInstance();
        const int total = collection->album().getTotalItemsAmount(),
                  missing = total - collection->album().getUniqItemsAmount();
        if (collection->eventAvailable() && missing > total / 2)
            collection->rewardUserWithUniqItem(missing - _game.seed / 2 % 2);
    }

    /// Each time that one of these numbers changes, and isn't set back to 0, something was won or taken.
    void countDeeds() {
        for (const auto& [what, number] : numbersOfEvents())
            if (Deed& deed = _deeds[what]; std::exchange(deed.number, number) != number && number != 0)
                ++deed.count;
    }

    static std::map<const char*, int> numbersOfEvents() {
        const auto& offer = EndlessOfferFeatureManager::getInstance()->endlessOfferUserData;
        const SeasonPassUserProgressData& pass = SeasonPassFeatureManager::getInstance()->season().progress;
        int passPrizes = 0;
        for (const auto& step : pass.completedSegments)
            passPrizes += step.freePrizeCollected + step.paidPrizeCollected;
        const CompetitionProgressData& race = CompetitionManager::progressData();
        const BuildEventData& place = BuildEventManager::getInstance()->eventData();
        int mendings = 0;
        for (const auto& thing : place.upgradeObjects) mendings += thing.openStateId;
        const auto packs = StorySaleEventManager::getInstance()->packs();
        const ExpeditionProgressSavableData& house = theExpedition()->saved.progress;
        const CollectionAlbum& album = CollectionFeatureManager::getInstance()->album();
        return {{"spins of the wheel", appData()->appsFlyerData->fortuneSpinsCount},
                {"chests opened", LevelUpManager::getInstance()->state() == LevelUpData::WAITING},
                {"steps of the endless offer", offer.lastPurchasedOfferId},
                {"packs of the story sale",
                 static_cast<int>(std::ranges::count(packs, true, &StoryPack::isOwned))},
                {"steps of the season pass", static_cast<int>(pass.completedSegments.size())},
                {"prizes of the season pass", passPrizes},
                {"golden passes", pass.paidPrizesUnlocked},
                {"races joined", race.currentIterationId + 1},
                {"wins in races", race.grabbedCount},
                {"races settled", race.settledRace() + 1},
                {"build event's levels won", place.maxDoneLevel},
                {"things mended", mendings},
                {"walks through the house", house.squirrelLevelPosition},
                {"rooms opened in it", static_cast<int>(house.completedLevels.size())},
                {"golden acorns", house.isFinalGiftTook},
                {"levels of journeys", appData()->travelCompletedLevelsCounter},
                {"treasures of the album", album.copies()},
                {"pages of the album paid",
                 static_cast<int>(std::ranges::count(album.sets, true, &CollectionSet::rewarded))},
                {"albums paid", album.isMainPrizeTaken()},
                {"wins in a row", StreakEventManager::getInstance()->victoriesCount()}};
    }

    void changeNetwork() {
        enum { SLOW, SILENT, FORGETFUL, UNREACHABLE, OFF, KINDS = 9 };  // the others are good ones
        const int kind = static_cast<int>(_weather() % KINDS);
        platform::FakeBackend& server = *_game.device.backend;
        server.delayMilliseconds = kind == SLOW ? static_cast<double>(_weather() % 12'000) : 0;
        server.isSilent = kind == SILENT;
        server.isForgetful = kind == FORGETFUL;
        server.isUnreachable = kind == UNREACHABLE;
        _game.device.device->setReachable(kind != OFF);
    }

    TestGame& _game;
    levels::Bot _bot{static_cast<uint64_t>(_game.seed), levels::Bot::FLAWLESS};
    std::mt19937 _weather{static_cast<unsigned>(-_game.seed)};
    const std::string _icon = setting("MONKEY_ICON");
    bool _isWon = false;
    struct Deed {
        int number = 0, count = 0;
    };
    std::map<std::string, Deed> _deeds;
};

/// For hours, on all cores, and in the middle of events: tests/monkey.
TEST(WholeGameTest, StandsTheMonkeyOnABadNetwork) {
    constexpr int FIRST_LEVELS[] = {1, 30, 300, 3000};
    forEachSeed([&](TestGame& game, double seconds) {
        const int usual = FIRST_LEVELS[game.seed / 2 % std::size(FIRST_LEVELS)];
        WholeGame run(game, setting("MONKEY_LEVEL", usual));
        run.spoilNetwork();
        run.monkey.play(seconds);
        run.report();
    });
}

struct Memory {
    int objects = 0;
    double heap = 0;  // KiB
};

double heapInUse() {
    const struct mallinfo2 heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / 1024;
}

/// It is exchanged for a copy, whose weight is known.
double heapOf(auto& thing) {
    const double without = heapInUse();
    auto copy = thing;
    const double weight = heapInUse() - without;
    thing = std::move(copy);
    return weight;
}

/// At the main menu. Without the monkey's notes, what the stand-ins have been sent, the files they store,
/// such as an event's pictures, and the photos that come with a login, one for each friend.
Memory memoryAtRest(TestGame& game, player::Monkey& monkey) {
    game.show<MainMenu>();
    game.wait(10);
    monkey.forgetVisits();
    game.device.telemetry->sent = std::vector<Value>();
    const double stored = (game.device.files->capacity - game.device.files->freeBytes()) / 1024;
    const double apart = heapOf(game.device.backend->data.classes) + stored + game.play([] {
        return heapOf(app()->friendsManager->fbFriendsData) +
               heapOf(app()->friendsManager->profilePictureBitmap);
    });
    Memory memory{.heap = heapInUse() - apart};
    for (const auto& [name, count] : livingObjects())
        if (!name.ends_with("Sound")) memory.objects += count;  // a sound stays once it was heard
    std::printf("%d objects, %.0f KiB\n", memory.objects, memory.heap);
    return memory;
}

/// The long form: MONKEY_LEVELS=200 ./test WholeGameTest.Memory
TEST(WholeGameTest, MemoryStaysWhereItWasAfterTenLevels) {
    constexpr int SPARE_OBJECTS = 15, MOST_MINUTES_A_LEVEL = 10;
    // Paid once: lists keep the room of their busiest moment, sounds and names stay, an event
    // has begun, the allocator holds some.
    constexpr double SPARE_HEAP = 500;
    // Progress: a level's stars and score in the save's text, and what friends have scored in it.
    constexpr double HEAP_A_LEVEL = 0.15;
    const int allLevels = setting("MONKEY_LEVELS", 20);
    TestGame game;
    game.seed = setting("MONKEY_FIRST", 1);
    WholeGame run(game, 300);
    run.monkey.isKilling = false;
    run.monkey.sense = 1;
    const auto memoryAfter = [&](int levels) {
        for (int minute = 0; run.wins < levels; ++minute) {
            if (minute > levels * MOST_MINUTES_A_LEVEL) throw Error("The monkey doesn't get on");
            run.monkey.play(60);
        }
        while (game.device.prompt->question()) run.monkey.play(1);
        return memoryAtRest(game, run.monkey);
    };
    const Memory early = memoryAfter(10), late = memoryAfter(allLevels);
    EXPECT_LE(late.objects, early.objects + SPARE_OBJECTS);
    EXPECT_LE(late.heap, early.heap + SPARE_HEAP + HEAP_A_LEVEL * (allLevels - 10));
}

}  // namespace
}  // namespace game
