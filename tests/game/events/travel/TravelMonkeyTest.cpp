#include "game/events/travel/dialogs/TravelEventSkipLevelDialog.h"
#include "tests/game/events/travel/TravelPlayer.h"
#include "tests/support/MonkeyRun.h"
#include "tools/levels/Advice.h"

namespace game {
namespace {

/// What the monkey has done with the journey, for who lets it play for hours.
struct Deeds {
    int presents = 0, skips = 0, refills = 0, levels = 0;

    void count() {
        Deeds now;
        for (const OneLocationSavableData& record : LocationsSavableData::getInstance()->all()) {
            now.presents += !record.receivedGiftList.empty();
            now.skips += record.skippedLevel != OneLocationSavableData::NEVER;
            now.refills += record.lives;
            now.levels += record.maxDoneLevel;
        }
        presents += now.presents > _last.presents;
        skips += now.skips > _last.skips;
        refills += now.refills > _last.refills + 1 && now.levels == _last.levels;
        levels += now.levels > _last.levels;
        _last = {now.presents, now.skips, now.refills, now.levels};
    }

private:
    struct Numbers {
        int presents = 0, skips = 0, refills = 0, levels = 0;
    } _last;
};

/// In a place he plays the next level, or lets an advert pass it.
std::optional<player::Gesture> adviseInPlace() {
    if (!currentPlace()) return {};
    const TravelStay& stay = currentPlace()->stay();
    const int next = journey()->progressIn(stay).nextLevel();
    const bool isAsked = openDialog<TravelEventSkipLevelDialog>();
    if (currentPlace()->isHaveActiveDialogs() && !isAsked) return {};
    const std::string wanted = isAsked                          ? "watch"
                               : journey()->canSkip(stay, next) ? "skip"
                                                                : join("level ", next);
    std::optional<player::Gesture> tap;
    player::visitVisible(global<Display>()->stage(), 0, [&](const Node* node, int) {
        const Rectangle box = node->bounds(nullptr);
        const Point middle{box.x + box.width / 2, box.y + box.height / 2};
        if (node->name() == wanted) tap = {middle, middle};
    });
    return tap;
}

/// From the map he goes there again; if all is awake, it has fallen asleep meanwhile.
void goBackToPlace() {
    if (!LevelPack::current() || app()->gate) return;
    const std::vector<TravelStay> places = journey()->offered();
    if (places.empty()) return;
    const OneLocationSavableData progress = journey()->progressIn(places[0]);
    if (progress.isDone() && !progress.isGiftOwed()) journey()->clear();
    app()->changeScreen(make<TravelEventScreen>(places[0]));
}

void beginInPlace(TestGame& game) {
    constexpr const char* DAYS[] = {"2026-03-02T20:00Z", "2026-11-24T20:00Z", "2026-03-05T20:00Z"};
    game.useLiveConfiguration();
    game.hasAdverts = true;
    game.device.time->setNow(parseDateText(DAYS[game.seed % 3]).milliseconds);
    game.start();
    const TravelStay stay = game.play([] {
        playUpTo(60);
        appData()->diamondCount = 500;
        appData()->write();
        return journey()->offered().at(0);
    });
    game.show<TravelEventScreen>(stay);
}

/// In open countries and on hills, whose levels are easy enough to be won often.
TEST(TravelMonkeyTest, PlaysInOpenPlaces) {
    Deeds deeds;
    forEachSeed([&](TestGame& game, double seconds) {
        beginInPlace(game);
        levels::Bot bot{static_cast<uint64_t>(game.seed), levels::Bot::FLAWLESS};
        player::Monkey monkey = monkeyFor(game);
        monkey.adviser = [&] {
            const auto inPlace = adviseInPlace();
            return inPlace ? inPlace : levels::advise(bot);
        };
        monkey.checks.push_back([&] {
            if (!global<Application>() || !app()->wasLoadedToResponsiveState) return;
            deeds.count();
            goBackToPlace();
            if (!journey()->stay()) return;
            app()->levelDataProvider->standIn(
                smallLevel(journey()->progressIn(*journey()->stay()).nextLevel(), "1:3", 15));
            const int lives = journey()->lives()->count();
            if (lives < 0 || lives > 3) throw Error(join(lives, " lives"));
        });
        monkey.play(seconds);
    });
    std::printf("count %d levels of journeys\ncount %d of their presents\ncount %d skips\ncount %d refills\n",
                deeds.levels, deeds.presents, deeds.skips, deeds.refills);
}

}  // namespace
}  // namespace game
