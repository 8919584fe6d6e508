/*
 * Fills a backend with a fixed set of friends and serves people's photos from the installed files.
 * `settleIn` adds a player and computed scores for each friend. The scores come from arithmetic
 * alone, without chance, so they are the same in each run. `answer` turns an address of the
 * network into a picture, or into JSON that tells where the picture is.
 */
#include "platform/fake/FakeFriends.h"

#include "core/Json.h"
#include "core/Text.h"

namespace platform {

namespace {

constexpr FakeFriends::Friend FRIENDS[] = {{"2001", "Theo", 3, 80},
                                           {"2002", "Mei", 9, 125},
                                           {"2003", "Amir", 27, 100},
                                           {"2004", "Otto", 58, 70},
                                           {"2005", "Rosa", 96, 115}};

/// Good days and bad days, so that the order under a level changes.
Value::List progressOf(const FakeFriends::Friend& person) {
    Value::List progress;
    for (int level = 0; level < person.levelsDone; ++level) {
        // The remainder is 0 to 60, so the form stays within 30 of the skill. Theo (3 levels,
        // skill 80) has 33 % 61 = 33 on level 0, so 83.
        const int form = person.skill + (level * 37 + person.levelsDone * 11) % 61 - 30;
        const int usual =
            level < 3 ? 2200 : 7000 + 50 * level;  // the first levels have no fireworks at the end
        // Percent of the usual score, rounded down to a multiple of ten: 2200 * 83 / 1000 is 182,
        // which gives 1820. The form 83 makes "st" 83 / 35 = 2.
        const int score = usual * form / 1000 * 10;
        progress.push_back(Value::record({{"l", level}, {"sc", score}, {"st", std::clamp(form / 35, 1, 3)}}));
    }
    return progress;
}

}  // namespace

std::span<const FakeFriends::Friend> FakeFriends::all() { return FRIENDS; }

void FakeFriends::settleIn(FakeBackend& backend) {
    for (const Friend& person : FRIENDS) {
        // Whoever has a player already is passed over, scores included, so a second call adds
        // nobody twice.
        if (!backend.data.first("Player", Value::record({{"fbId", person.id}})).isNone()) continue;
        const std::string player =
            backend.add("Player", Value::record({{"fbId", person.id},
                                                 {"fbActive", true},
                                                 {"nickname", person.firstName},
                                                 {"maxDoneLevel", person.levelsDone}}));
        backend.add("LevelDataShort", Value::record({{"playerId", Database::pointer("Player", player)},
                                                     {"progress", progressOf(person)}}));
    }
}

/// "graph/VERSION/ID/picture"
Reply FakeFriends::answer(const Request& request, const FakeBackend::Call& call, const Files& files) {
    const auto steps = core::split(call.path, "/");
    const auto file = steps.size() == 4 ? Path::from(core::join("stand-ins/people/person", steps[2], ".jpg"))
                                        : std::nullopt;
    const auto photo = file ? files.read(Root::INSTALL, *file) : std::nullopt;
    if (!photo) return {404};
    // Only the presence of `redirect` counts, not its value. The address sent back has no query,
    // so asking there without `redirect` brings the photo itself.
    if (!call.body.find("redirect")) return {200, *photo};
    return {200,
            core::toJson(Value::record({{"data", Value::record({{"url", withoutQuery(request.url)}})}}))};
}

}  // namespace platform
