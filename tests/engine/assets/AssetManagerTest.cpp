/*
 * Tests AssetManager on a pretended device whose files, clock and server the test fills and drives
 * itself. A test puts files in place, queues places with enqueue, starts load inside a turn of the
 * context and then lets the clock run in wait. Listeners write what they are told into the shared
 * list of events, so one comparison checks both the messages and their order. Nothing may be told
 * before the clock moves, so events has to be empty whenever the helper load is called.
 */
#include <gmock/gmock.h>

#include "core/Text.h"
#include "engine/assets/AssetManager.h"
#include "platform/fake/FakePlatform.h"
#include "tests/engine/assets/ServerOfFiles.h"

namespace engine {
namespace {

using platform::Root;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// The region lies inside the 16 x 16 picture that putAtlas writes. No test puts an x.png there, so
// an atlas has to find its picture by the shared file name and not by imagePath.
constexpr const char* REGIONS =
    R"(<TextureAtlas imagePath="x.png"><SubTexture name="star" x="2" y="4" width="6" height="8"/></TextureAtlas>)";

class AssetManagerTest : public testing::Test {
protected:
    AssetManagerTest() : device(platform::makeFakePlatform(context)), server(make<ServerOfFiles>()) {
        // Set once the fake platform stands and before the manager is made, so that web addresses
        // are answered by the test's own server.
        context.set<platform::Http>(server);
        // What a listener throws ends up here and becomes an event, so a test sees both that it
        // was reported and when.
        context.report = [this](const std::exception& error) {
            events.push_back(join("thrown ", error.what()));
        };
        enter([&] { assets = make<AssetManager>(); });
    }

    // Objects dropped during a turn stay usable until the bin is emptied. A test that looks
    // whether something was freed needs that done right after the turn.
    void enter(const std::function<void()>& turn) {
        context.enter(turn);
        emptyBin();
    }
    void put(const std::string& path, std::string bytes, Root root = Root::INSTALL) {
        device.files->put(root, path.c_str(), std::move(bytes));
    }
    void putAtlas(const std::string& path) {
        put(path + ".png", encodePng(Bitmap{16, 16}));
        put(path + ".xml", REGIONS);
    }

    // The callback names no arguments, yet tests also pass it for problems and progress, where the
    // arguments are dropped. The event is noted before then runs, so it stays in the list even if
    // then disposes or frees the manager.
    auto note(const std::string& event, std::function<void()> then = {}) {
        return always([this, event, then] {
            events.push_back(event);
            if (then) then();
        });
    }
    auto noteProblem() {
        return always([this](const AssetManager::Problem& problem) {
            events.push_back(join(problem.file, ": ", problem.text));
        });
    }
    auto noteProgress() {
        return always([this](double progress) { events.push_back(toText(progress)); });
    }

    // Twenty steps of 16 ms make 320 ms, enough for the slowest answer used here, which takes 100
    // ms.
    void wait() {
        for (int turn = 0; turn < 20; ++turn) {
            device.time->advance(16);
            emptyBin();
        }
    }
    /// Loads one thing more with all that is queued, and notes what is told.
    void load(std::string_view place, std::string_view name = "") {
        assets->enqueue(place, name);
        enter([&] { assets->load(note("done"), noteProblem()); });
        // Events left over from an earlier load would fail this check too, hence the clear()
        // before a second load in one test.
        EXPECT_THAT(events, IsEmpty()) << "told inside the call";
        wait();
    }

    Context context;
    const platform::FakePlatform device;
    const Ref<ServerOfFiles> server;
    Ref<AssetManager> assets;
    std::vector<std::string> events;
};

// The folder is loaded with its subfolders. A file is named by the last part of its path without
// the ending, whatever the case of that ending, so level.1.JSON becomes level.1.
TEST_F(AssetManagerTest, KeepsEveryKindOfFileUnderItsName) {
    putAtlas("assets/2x/shop/shop");
    put("assets/2x/shop/bg_shop.png", encodePng(Bitmap{8, 4}));
    put("assets/2x/shop/season_pass.fnt", "<font/>");
    put("assets/2x/shop/sounds/bell.ogg", "OggS");
    put("assets/2x/shop/levels/level.1.JSON", R"({"moves":20})");
    put("assets/2x/shop/.hidden", "?");
    // Begins like the folder but lies beside it, so it must stay out.
    put("assets/2x/shop_2.json", "{}");
    load("assets/2x/shop");

    EXPECT_THAT(events, ElementsAre("done"));
    ASSERT_TRUE(assets->atlas("shop"));
    EXPECT_EQ(assets->texture("star"), assets->atlas("shop")->texture("star"));
    // The region is 8 pixels high, so 8 x 2 = 16 units.
    EXPECT_EQ(assets->texture("star")->height(), 16) << "In 2x a pixel is two units";
    EXPECT_EQ(assets->texture("bg_shop")->width(), 16);
    EXPECT_EQ(assets->texture("bg_shop")->name(), "bg_shop");
    EXPECT_EQ(assets->xml("season_pass")->name, "font");
    EXPECT_EQ(*assets->bytes("bell"), "OggS");
    EXPECT_EQ((*assets->object("level.1"))["moves"].integer(), 20);

    // Nothing is kept under an empty name, which is all that .hidden would leave once its ending
    // is cut off.
    EXPECT_FALSE(assets->bytes(""));
    EXPECT_FALSE(assets->object("shop_2"));
    // The picture and the XML of an atlas belong to it and are not offered on their own.
    EXPECT_FALSE(assets->texture("shop"));
    EXPECT_FALSE(assets->xml("shop"));
    assets->removeTexture("bg_shop");
    EXPECT_FALSE(assets->texture("bg_shop"));
}

// A place may name an atlas without an ending, by its picture, or with doubled and trailing
// slashes. The picture and XML of that name make the atlas, while gate_2 is not drawn in by its
// similar beginning.
TEST_F(AssetManagerTest, FindsAnAtlasByItsFilesOfOneName) {
    putAtlas("assets/2x/gate");
    put("assets/2x/gate_2.json", "{}");
    for (const std::string place : {"assets/2x/gate", "assets/2x/gate.png", "assets//2x/gate/"}) {
        events.clear();
        context.enter([&] { EXPECT_TRUE(AssetManager::isThere(place)); });
        load(place);
        EXPECT_TRUE(assets->atlas("gate")) << place;
        EXPECT_FALSE(assets->object("gate_2")) << place;
        // Otherwise the atlas of this round would satisfy the checks of the next.
        assets->purge();
    }
    events.clear();
    load("assets/2x/gate", "curtain");
    EXPECT_TRUE(assets->atlas("curtain"));
}

TEST_F(AssetManagerTest, ReadsTheStorageFolderWhereItIsMarked) {
    put("bundles/7/ui.json", "[7]", Root::STORAGE);
    // The storage address counts even with something before it, here the x. A path without it is
    // looked for among the installed files, where isThere finds nothing.
    load("x" + device.files->storageUrl() + "bundles/7/ui.json");
    EXPECT_EQ(assets->object("ui")->text(), "[7]");
    context.enter([&] { EXPECT_FALSE(AssetManager::isThere("bundles/7/ui.json")); });
}

// With no files to count no progress is told, but the end still waits for a later turn, and
// isLoading holds until then.
TEST_F(AssetManagerTest, TellsTheEndOfAnEmptyQueueLaterAndOnce) {
    enter([&] { assets->load(note("done"), noteProblem(), noteProgress()); });
    EXPECT_THAT(events, IsEmpty());
    EXPECT_TRUE(assets->isLoading());
    wait();
    EXPECT_THAT(events, ElementsAre("done"));
    EXPECT_FALSE(assets->isLoading());
}

TEST_F(AssetManagerTest, ReportsWhatFailsAndLoadsTheRest) {
    put("a/broken.png", "\x89PNG\r\n");
    put("a/broken.json", "{");
    put("a/good.json", "{}");
    // A path that climbs out with .., an absolute one and an unknown scheme get the same answer as
    // a missing file. Problems come in the order of the queue.
    for (const char* place :
         {"a/broken.png", "a/none.json", "../secret.json", "/etc/passwd", "ftp://a/b.json", "a/broken.json"})
        assets->enqueue(place);
    load("a/good.json");
    EXPECT_THAT(events,
                ElementsAre(HasSubstr("a/broken.png: "), "a/none.json: There is no such file",
                            "../secret.json: There is no such file", "/etc/passwd: There is no such file",
                            "ftp://a/b.json: There is no such file",
                            "a/broken.json: Missing a name for object member at line 1, column 2", "done"));
    EXPECT_TRUE(assets->object("good"));
    EXPECT_FALSE(assets->object("broken"));
}

// The folder stands for 1, 2, 3 and 5, and a/1.json counts once although it is reached twice. With
// a/4.json that makes five files, each adding 0.2. A failed file counts as well, and its problem
// is told before the progress.
TEST_F(AssetManagerTest, TellsProgressAfterEachFile) {
    for (const char* path : {"a/1.json", "a/2.json", "a/3.json", "a/5.json"}) put(path, "{}");
    for (const char* place : {"a/1.json", "a", "a/4.json"}) assets->enqueue(place);
    // Places are counted here, not the files they stand for, and load takes them all over at once.
    EXPECT_EQ(assets->queued(), 3);
    enter([&] { assets->load(note("done"), noteProblem(), noteProgress()); });
    EXPECT_EQ(assets->queued(), 0);
    wait();
    EXPECT_THAT(events,
                ElementsAre("0.2", "0.4", "0.6", "0.8", "a/4.json: There is no such file", "1", "done"));
}

// Name and scale come from the address without its query: paris.png lies under 2x, so its 8 pixels
// are 16 units. Problems leave the query out as well, which keeps the key out of messages.
TEST_F(AssetManagerTest, LoadsAddresses) {
    server->put("https://host/travel/2x/paris.png?key=secret", encodePng(Bitmap{8, 8}));
    server->put("https://host/levels.json", "[1]");
    server->files["https://host/lost.png?key=secret"] = {{0, "", "No connection"}};
    assets->enqueue("https://host/travel/2x/paris.png?key=secret");
    assets->enqueue("https://host/lost.png?key=secret");
    assets->enqueue("https://host/none.png");
    load("https://host/levels.json", "level list");
    EXPECT_THAT(events, ElementsAre("https://host/lost.png: No connection",
                                    "https://host/none.png: The server answers 404", "done"));
    EXPECT_EQ(assets->texture("paris")->width(), 16);
    EXPECT_EQ(assets->object("level list")->text(), "[1]");
}

// The body would not parse as JSON, so it is looked up as bytes. The given name is kept whole,
// with its folder and ending.
TEST_F(AssetManagerTest, KeepsRawBytesWhenAsked) {
    server->put("https://host/ui.json", "no json");
    assets->setKeepsRawBytes(true);
    load("https://host/ui.json", "2x/ui.json");
    EXPECT_EQ(*assets->bytes("2x/ui.json"), "no json");
}

// The first answer takes 100 ms and the second 1 ms. The place in the queue decides, so the late
// [1] must not replace [2].
TEST_F(AssetManagerTest, OfTwoFilesWithOneNameTheLaterCountsHoweverSlowTheFirst) {
    server->put("https://host/old/config.json", "[1]", 100);
    server->put("https://host/new/config.json", "[2]");
    assets->enqueue("https://host/old/config.json");
    load("https://host/new/config.json");
    EXPECT_EQ(assets->object("config")->text(), "[2]");
}

// The second load ends while the first still waits for its address. The other manager is
// independent of both, and disposing it leaves the objects of the first alone.
TEST_F(AssetManagerTest, LoadsThatOverlapEndEachForItself) {
    const Ref<AssetManager> other = make<AssetManager>();
    server->put("https://host/slow.json", "[1]", 100);
    put("a/fast.json", "[2]");
    assets->enqueue("https://host/slow.json");
    enter([&] {
        assets->load(note("slow"));
        assets->enqueue("a/fast.json");
        assets->load(note("fast", [&] { EXPECT_FALSE(assets->object("slow")); }));
        other->enqueue("a/fast.json");
        other->load(note("other"));
    });
    wait();
    EXPECT_THAT(events, ElementsAre("fast", "other", "slow"));
    other->dispose();
    EXPECT_TRUE(assets->object("fast"));
    EXPECT_FALSE(other->object("fast"));
}

// Five files are queued, so the first gives 0.2. The second fails, and its listener disposes the
// manager. Neither the files after it nor the slow address may add an event, and a load begun
// afterwards stays silent too.
TEST_F(AssetManagerTest, DisposedInTheMiddleItTellsNothingMore) {
    for (const char* path : {"a/1.json", "a/2.json", "a/3.json"}) put(path, "{}");
    server->put("https://host/slow.json", "[1]", 100);
    for (const char* place : {"a/1.json", "a/none.json", "a/2.json", "https://host/slow.json", "a/3.json"})
        assets->enqueue(place);
    enter([&] { assets->load(note("done"), note("failed", [&] { assets->dispose(); }), noteProgress()); });
    wait();
    EXPECT_THAT(events, ElementsAre("0.2", "failed"));
    EXPECT_FALSE(assets->isLoading());

    assets->enqueue("a/1.json");
    enter([&] { assets->load(note("done after the end")); });
    wait();
    EXPECT_THAT(events, ElementsAre("0.2", "failed"));
}

// The manager is freed from inside its own callback, once by the progress and once by the end, so
// it must not rely on being alive after it has called a listener.
TEST_F(AssetManagerTest, MayBeFreedByWhatItCalls) {
    put("a/1.json", "[1]");
    for (const std::string last : {"progress", "done"}) {
        events.clear();
        enter([&] { assets = make<AssetManager>(); });
        // A weak reference does not keep the manager alive, so it shows at the end whether it was
        // really freed.
        const Weak<AssetManager> looked = assets.get();
        const auto noteAndFree = [&](const std::string& event) {
            return note(event, [&, event] {
                if (event != last) return;
                // Looked up before dispose and read after it: the value has to last until the bin
                // is emptied after the turn.
                const Value* value = assets->object("1");
                assets->dispose();
                assets = nullptr;
                EXPECT_EQ(value->text(), "[1]") << "what was looked up stays good in this turn";
            });
        };
        assets->enqueue("a/1.json");
        enter([&] { assets->load(noteAndFree("done"), {}, noteAndFree("progress")); });
        wait();
        EXPECT_EQ(events.back(), last);
        EXPECT_FALSE(looked);
    }
}

// Dropping the last reference has to silence the pending end just as dispose does.
TEST_F(AssetManagerTest, DroppedWithoutAnEndItTellsNothingMore) {
    put("a/1.json", "[1]");
    assets->enqueue("a/1.json");
    enter([&] {
        assets->load(note("done"));
        assets = nullptr;
    });
    wait();
    EXPECT_THAT(events, IsEmpty());
}

// The exception goes to context.report, which notes it, and the next file and the end follow as
// usual.
TEST_F(AssetManagerTest, WhatAListenerThrowsDoesNotStopTheLoad) {
    put("a/1.json", "[1]");
    for (const char* place : {"a/none.json", "a/1.json"}) assets->enqueue(place);
    enter([&] { assets->load(note("done"), always([] { throw std::runtime_error("in a listener"); })); });
    wait();
    EXPECT_THAT(events, ElementsAre("thrown in a listener", "done"));
    EXPECT_TRUE(assets->object("1"));
}

// Purging drops both what was loaded and what was queued, but unlike dispose it leaves the manager
// usable.
TEST_F(AssetManagerTest, PurgedItBeginsAnew) {
    put("a/1.json", "[1]");
    load("a/1.json");
    assets->enqueue("a/1.json");
    assets->purge();
    EXPECT_FALSE(assets->object("1"));
    EXPECT_EQ(assets->queued(), 0);
    events.clear();
    load("a/1.json");
    EXPECT_TRUE(assets->object("1"));
}

}  // namespace
}  // namespace engine
