/*
 * Puts stories and configurations through what can go wrong, with a TestGame for the stories. For
 * kills, one undisturbed run yields the expected sums and a copy of files, server and clock for
 * each write; the game then goes back to each copy, plays the story again and has to reach the
 * same sums. For broken configurations, a walk through the value hands out copies that differ in
 * one place. For clocks, the device's time is moved while the server's offset makes up for it.
 */
#include "tests/support/Trials.h"

#include <gtest/gtest.h>

#include "core/DateText.h"
#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/kit/resources/downloads/BundleFileUtil.h"
#include "game/kit/tools/TimeUtils.h"
#include "tests/support/TimeZone.h"

namespace game {

namespace {

constexpr double FOR_THE_SAVE = 0.5;  // seconds

// ---- the program is ended

void begin(TestGame& game, const Story& story) {
    // Stays set on the game, so the launches in goOnFrom call it too.
    game.beforeLaunch = story.beforeLaunch;
    game.start();
    game.settle();
    game.playThrough([&] { story.prepare(game); });
    // Written before any end is kept, so every end already holds what prepare did, and a comeback
    // needn't repeat it.
    game.play([] { appData()->write(); });
    game.wait(FOR_THE_SAVE);
}

void finish(TestGame& game, const Story& story) {
    game.playThrough([&] { story.play(game); });
    // Lets the last write come, and the turn end that keeps it.
    game.wait(FOR_THE_SAVE);
}

/// What outlives the program, when it is ended: the device's files and clock, and the server.
struct Remains {
    Ref<platform::FakeFiles> files;
    platform::Database server;
    double now;
};

Ref<platform::FakeFiles> copyOf(const platform::FakeFiles& files) {
    // Needs no clock, since it just stores files until goOnFrom takes them back.
    const auto copy = make<platform::FakeFiles>(nullptr);
    copy->takeStorageOf(files);
    return copy;
}

/// Tells how it would be, had the program been ended before the first write, after it, after the second …
/// Each time as late as can be: the server may have heard more than the disk, but only until the next write.
std::vector<Remains> finishAndKeepEachEnd(TestGame& game, const Story& story) {
    std::vector<Remains> ends;
    Ref<platform::FakeFiles> written = copyOf(*game.device.files);  // until its end is kept
    // Runs at the next write or at the end of the turn, whichever is first, and pairs the older
    // files with what the server knows by then. If one turn writes A and then B, A's write keeps
    // the files before it, B's write keeps A, and the turn's end keeps B.
    const auto keep = [&] {
        if (written) ends.push_back({written, game.device.backend->data, game.device.time->now()});
        // Turns without a write then add no end.
        written = nullptr;
    };
    game.device.files->written = [&](const platform::Path& path) {
        // Such a file makes no end of its own, but the next copy contains it.
        if (path.text().starts_with(BundleFileUtil::FOLDER)) return;  // dozens of them save nothing
        keep();
        written = copyOf(*game.device.files);
    };
    game.turned = keep;
    finish(game, story);
    // Both hooks refer to locals of this function, so they must be gone before it returns.
    game.device.files->written = {};
    game.turned = {};
    return ends;
}

/// The player comes back, and does what is left.
void goOnFrom(const Remains& end, TestGame& game, const Story& story) {
    // Laid into the present device first, because killAndLaunch carries files, backend and time
    // over to the next one.
    game.device.files->takeStorageOf(*end.files);
    game.device.backend->data = end.server;
    game.device.time->setNow(end.now);
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.settle();
    finish(game, story);
}

// ---- a configuration is broken

/// The same value with one field changed. Nothing happens to what has no fields.
void spoilFields(const Value& value, const std::function<void(const Value&, const std::string& what)>& take) {
    // `with` puts a changed field back into a copy of its parent. Each level wraps the one below,
    // so `take` gets the whole configuration with one change, and a path such as "rewards.0.amount
    // is huge".
    const auto spoil = [&](const std::string& name, const Value& field,
                           const std::function<Value(Value)>& with) {
        const std::pair<const char*, Value> others[] = {{"none", {}},
                                                        {"a text", "snow"},
                                                        {"a list", Value::List{1, 2}},
                                                        {"a record", Value::record({{"snow", 1}})},
                                                        {"huge", 1e300},
                                                        {"below 0", -1}};
        // What equals the field already is passed over, as it would change nothing. {"lives": 5}
        // gives seven cases: missing, and the six others.
        for (const auto& [what, other] : others)
            if (other != field) take(with(other), name + " is " + what);
        spoilFields(field, [&](const Value& inner, const std::string& what) {
            take(with(inner), name + "." + what);
        });
    };
    if (value.isRecord())
        for (const auto& [name, field] : value.members()) {
            Value without = value;
            without.members().erase(name);
            take(without, name + " is missing");
            spoil(name, field, [&value, key = name](Value other) {
                Value changed = value;
                changed[key] = std::move(other);
                return changed;
            });
        }
    // Entries are replaced, but not removed, so a list keeps its length.
    if (value.isList())
        for (size_t index = 0; index < value.list().size(); ++index)
            spoil(std::to_string(index), value.list()[index], [&](Value other) {
                Value changed = value;
                changed.list()[index] = std::move(other);
                return changed;
            });
}

}  // namespace

void keptByARestart(const std::function<void()>& change, const std::function<bool()>& isKept) {
    TestGame game;
    game.start();
    game.play([&] {
        change();
        appData()->write();
    });
    // Some turns for the write to reach the files before the program ends.
    game.wait(0.1);
    game.killAndLaunch();
    game.waitForFirstScreen();
    EXPECT_TRUE(game.play(isKept));
}

void killedAtEachSave(const Story& story, const std::function<Value()>& sums) {
    TestGame game;
    begin(game, story);
    const std::vector<Remains> ends = finishAndKeepEachEnd(game, story);
    // Taken from the undisturbed run, before the first comeback changes the game. As text, a
    // mismatch shows both sums.
    const std::string expected = toJson(game.play(sums));
    // Number 0 is the end before the first write, so a story with three writes is taken up again
    // four times.
    for (size_t writes = 0; writes < ends.size(); ++writes) {
        goOnFrom(ends[writes], game, story);
        EXPECT_EQ(toJson(game.play(sums)), expected) << "The program was ended after write " << writes;
    }
}

void spoiled(const Value& config, const std::function<void(const Value&)>& check) {
    spoilFields(config, [&](const Value& changed, const std::string& what) {
        // Names the changed field in any failure that `check` reports.
        SCOPED_TRACE(what);
        check(changed);
    });
}

void underClocks(const std::function<void(TestGame&, const std::function<void()>&)>& story) {
    const struct {
        const char* what;
        // Both count from the right time, not from each other.
        double ahead, thenAhead;  // days
        const char* start = nullptr;
    } clocks[] = {
        {"a day ahead, then right", 1, 0},
        {"a year ahead, then right", 365, 0},
        {"right, then a day back", 0, -1},
        {"before summer time", 0, 0, "2024-03-31T00:59:30Z"},
        {"before winter time", 0, 0, "2024-10-27T00:59:30Z"},
    };
    for (const auto& clock : clocks) {
        SCOPED_TRACE(clock.what);
        // Made before the game and so destroyed after it: the game knows one zone from start to
        // end.
        const TimeZone zone(TimeZone::BERLIN);
        TestGame game;
        if (clock.start) game.device.time->setNow(parseDateText(clock.start).milliseconds);
        double ahead = 0;
        const auto setAhead = [&](double days) {
            // Moves by the difference to what is set already. From 1 to 0 the device goes back a
            // day, and the server's offset rises from minus one day to 0, so their sum stays the
            // same.
            game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(days - ahead));
            game.device.backend->clockAheadMilliseconds = -TimeUtils::daystoMs(days);
            ahead = days;
        };
        // Before the start, so that the first launch already reads the wrong clock.
        setAhead(clock.ahead);
        game.start();
        game.settle();
        game.playThrough([&] {
            story(game, [&] {
                setAhead(clock.thenAhead);
                // The clock is changed first, so the game meets it on its return, and then has a
                // second to act on it.
                game.goAway(60);
                game.wait(1);
            });
        });
    }
}

}  // namespace game
