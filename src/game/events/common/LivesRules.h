#pragma once
#include <string_view>

#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/app/saves/LongPast.h"
#include "game/kit/tools/Clocks.h"

namespace game {

/// The lives of an event's levels, as they are saved. An event's record has one as a field, or saves its
/// members beside its own ones:
///     struct Place : LivesRecord {
///         std::string name;
///         static constexpr auto fields =
///             record<&Place::name, &LivesRecord::lives, Named<"timeLeft", &LivesRecord::restoringSince>>();
///     };
/// All times are milliseconds: moments since 1970, where 0 is never, or lengths.
struct LivesRecord {
    int lives = 5;              // also those that levels hold
    int reservedLives = 0;      // minus these
    double restoringSince = 0;  // when the next life, or with it all, began to come back
    double unlimitedSince = 0, unlimitedLength = 0;
    int unlimitedToCome = 0;  // minutes that were won; their time begins when the player has seen them
    int adsWatchCount = 0;    // for a life each, on this day
    Date adsWatchDate = LONG_PAST;

    static constexpr auto fields =
        core::record<&LivesRecord::lives, &LivesRecord::reservedLives,
                     core::Named<"livesTimeLeft", &LivesRecord::restoringSince>,
                     core::Named<"livesUnlimitedStartTimestamp", &LivesRecord::unlimitedSince>,
                     core::Named<"livesUnlimitedTotalTime", &LivesRecord::unlimitedLength>,
                     core::Named<"livesUnlimitedToCome", &LivesRecord::unlimitedToCome>,
                     &LivesRecord::adsWatchCount, &LivesRecord::adsWatchDate>();
    bool operator==(const LivesRecord&) const = default;
};

/// What an event makes of its lives: a constant in its room. The functions are asked at each use.
struct LivesRules {
    int most = 5;
    double (*hours)() = nullptr;  // until a life comes back. With a time of 0 nobody ever lacks one
    enum Restore {
        ONE_BY_ONE,
        ALL_AT_ONCE  // so long after the last one was taken
    } restore = ONE_BY_ONE;
    int price = 9;   // diamonds, for all that are missing
    int videos = 1;  // a day, for a life each

    Date (*now)() = deviceTime;  // or a clock that the player can't set
    void (*save)() = savePlayer;

    // What the logs say.
    std::string_view source = {};  // "decoration_lives": where diamonds are spent, adverts watched
    std::string_view (*location)() = nullptr;  // "lives-decoration", for the server
    int itemType = 0, videoItemType = 0;       // a life that was paid for, and one for a video

    static void savePlayer();
};

/// How lives go and come back, as functions of the record, the rules and the time. Only EventLives needs
/// them.
namespace lives {

int count(const LivesRecord& record);
bool areFull(const LivesRecord& record, const LivesRules& rules);
double unlimitedLeft(const LivesRecord& record, double now);
double untilNext(const LivesRecord& record, const LivesRules& rules, double now);
double untilFull(const LivesRecord& record, const LivesRules& rules, double now);

/// What has happened by itself until now. While the player was away, each life that came back also freed one
/// that a level held: that level is over. What a wrong clock has written is put right: nothing has begun
/// later than now.
enum Meanwhile { PLAYING, AWAY };
void passTime(LivesRecord& record, const LivesRules& rules, double now, Meanwhile meanwhile);

void reserve(LivesRecord& record, const LivesRules& rules, double now);
/// The level gives its life back, if it still holds one.
void release(LivesRecord& record);
/// What levels still hold is lost.
void close(LivesRecord& record, const LivesRules& rules);

void addOne(LivesRecord& record, const LivesRules& rules);
void refill(LivesRecord& record, const LivesRules& rules);
void addUnlimited(LivesRecord& record, const LivesRules& rules, double now, int minutes);

}  // namespace lives

}  // namespace game
