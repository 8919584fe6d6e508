/*
 * Sends requests to a FakeBackend through BackendHttp on fake time and fake files. A request
 * leaves its answer in reply, which waitForReply() waits for by advancing the clock. Calling
 * start() again makes a new backend on the same files, so what it still knows must have been
 * written to them.
 */
#include <gtest/gtest.h>

#include "core/Context.h"
#include "platform/fake/FakePlatform.h"
#include "platform/fake/backend/BackendHttp.h"

namespace platform {
namespace {

class BackendHttpTest : public testing::Test {
protected:
    /// As on a desktop that has just been started.
    void start() {
        Platform services;
        services.time = device.time;
        services.device = device.device;
        services.files = device.files;
        backend = core::make<FakeBackend>();
        http = core::make<BackendHttp>(services, backend, [] { return Value(); });
        http->folder = core::make<BackendFolder>(device.files, backend);
    }
    void SetUp() override { start(); }

    void send(const char* method, const std::string& path) {
        // Drops the answer to the request before, which would otherwise end the wait at once.
        reply.reset();
        http->send({method, "https://any.stand-in.invalid/" + path, R"({"n": 1})"},
                   core::always([this](const Reply& one) { reply = one; }))
            .detach();
    }
    /// How many whole seconds it has taken.
    int waitForReply() {
        int tenths = 0;
        // Goes on until an answer comes, so a request must have been sent that will get one. Steps
        // of 100 ms are counted, and the division drops the rest: 34 steps are 3 seconds.
        for (; !reply; ++tenths) device.time->advance(100);
        return tenths / 10;
    }

    core::Context context;
    const core::Context::Entry entry{context};
    const FakePlatform device = makeFakePlatform(context);
    core::Ref<FakeBackend> backend;
    core::Ref<BackendHttp> http;
    std::optional<Reply> reply;
};

TEST_F(BackendHttpTest, FailsInEachOfItsWays) {
    // isDone tells whether the row was stored, isAnswered whether the sender heard of it. The two
    // differ when the answer is lost or takes 20 seconds, as the wait is given up after 15.
    const struct {
        core::Member mood;
        bool isDone, isAnswered;
        int seconds;
    } cases[] = {{{"isUnreachable", true}, false, false, 0},
                 {{"isSilent", true}, false, false, 15},
                 {{"isForgetful", true}, true, false, 15},
                 {{"delayMilliseconds", 3000}, true, true, 3},
                 {{"delayMilliseconds", 20'000}, true, false, 15}};
    for (const auto& row : cases) {
        start();
        // Rows of earlier cases come back with start(), so the difference is what counts: 1 if the
        // row was stored, 0 if not.
        const size_t before = backend->rows("Notes").size();
        core::readValue(Value::record({row.mood}), *backend);
        send("POST", "parse/classes/Notes");
        EXPECT_EQ(waitForReply(), row.seconds) << row.mood.name;
        EXPECT_EQ(reply->isOk(), row.isAnswered) << row.mood.name;
        EXPECT_EQ(backend->rows("Notes").size() - before, row.isDone) << row.mood.name;
    }
}

TEST_F(BackendHttpTest, ConfirmsOnlyWhatItWillRemember) {
    // While background work is held nothing gets written, and the reply must wait for that, even
    // for a second.
    core::Hold slowDisk = device.time->holdBackgroundWork();
    send("POST", "parse/classes/Player");
    device.time->advance(1000);
    EXPECT_FALSE(reply);
    slowDisk.release();
    waitForReply();
    const Value::List players = backend->rows("Player");
    start();
    EXPECT_EQ(backend->rows("Player"), players);
    // The type was found from the number in the body that send() posts, and it outlives the
    // restart as the rows do.
    EXPECT_EQ(backend->data.classes["Player"].types["n"], "Number");
}

TEST_F(BackendHttpTest, RefusesWhatAFullDiskWontKeepAndKeepsItWhenThereIsRoomAgain) {
    device.files->isReadOnly = true;
    send("POST", "parse/classes/Player");
    waitForReply();
    EXPECT_FALSE(reply->isOk());
    device.files->isReadOnly = false;
    // Another request, even one that just reads, gets the refused row written now that there is
    // room. The restart below finds it.
    send("GET", "parse/classes/Player");
    waitForReply();
    EXPECT_TRUE(reply->isOk());
    start();
    EXPECT_EQ(backend->rows("Player").size(), 1);
}

TEST_F(BackendHttpTest, LogsDontGrowForEver) {
    for (size_t i = 0; i < BackendFolder::MOST_ROWS + 5; ++i) {
        send("POST", "parse/classes/Victories");
        waitForReply();
    }
    EXPECT_TRUE(backend->requests.empty());
    start();
    // Five rows more were sent than are kept after a restart.
    EXPECT_EQ(backend->rows("Victories").size(), BackendFolder::MOST_ROWS);
}

TEST_F(BackendHttpTest, ServesItsStaticFilesAndNoOthers) {
    device.files->put(Root::INSTALL, "live/static/a b.txt", "Hello");
    device.files->put(Root::INSTALL, "settings.json", "Secret");
    // The name is decoded and the part from the ? on is left out before the file is looked up in
    // live/static.
    send("GET", "a%20b.txt?v=2");
    waitForReply();
    EXPECT_EQ(reply->body, "Hello");
    // %2E%2E is an encoded "..", so decoded this path leads two folders up from live/static, to
    // the settings.json put there above. The answer must be 404 although that file exists.
    send("GET", "%2E%2E/../settings.json");
    waitForReply();
    EXPECT_EQ(reply->status, 404);
}

}  // namespace
}  // namespace platform
