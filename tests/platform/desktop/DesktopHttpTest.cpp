/*
 * Sends requests through DesktopHttp to small servers on the loopback address and checks both what
 * the servers see and what comes back. Most tests run on the fake clock, where send() returns a
 * Job, deliver() brings the answers, and ask() joins the two into one call. The last ones use
 * DesktopTime and its workers, to see that requests don't wait for each other and that connections
 * end with their jobs. The servers say whatever a test wants, so replies can be cut off, endless,
 * slow or sent elsewhere.
 */
#include <gmock/gmock.h>
#include <semaphore>

#include "platform/desktop/DesktopHttp.h"
#include "platform/desktop/DesktopTime.h"
#include "platform/fake/FakeTime.h"
#include "tests/platform/TemporaryFolder.h"
#include "tests/support/LoopbackServer.h"

namespace platform {
namespace {

using core::always;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class DesktopHttpTest : public testing::Test {
protected:
    DesktopHttpTest() : time(core::make<FakeTime>(context)), http(core::make<DesktopHttp>(time)) {}
    ~DesktopHttpTest() override {
        // Both are released before the bin is emptied, so that they are gone while context still
        // exists.
        http = nullptr;
        time = nullptr;
        core::emptyBin();
    }

    Reply ask(const Request& request) {
        std::optional<Reply> answer;
        // The Job has to be held until the delivery, as dropping it would give up the request.
        const Job job = http->send(request, always([&](const Reply& reply) { answer = reply; }));
        EXPECT_FALSE(answer) << "inside the call";
        time->deliver();
        // Throws if the delivery brought no answer, so a missing reply fails the test.
        return answer.value();
    }

    core::Context context;
    core::Ref<FakeTime> time;
    core::Ref<Http> http;
};

TEST_F(DesktopHttpTest, SendsWhatItWasGivenAndNothingElse) {
    // Sends the whole request back as the body, so the tests can compare what really went over the
    // connection.
    const LoopbackServer echo([](Visitor& visitor) { visitor.answer("200 OK", visitor.request()); });
    const auto seen = [&](Request request) {
        request.url = echo.url("/parse/classes/Player?limit=5");
        return ask(request).body;
    };
    const std::string post = seen({.method = "POST",
                                   .body = R"({"a":1})",
                                   .contentType = "application/json",
                                   .headers = {{"X-Parse-Application-Id", "id"}}});
    EXPECT_TRUE(post.starts_with("POST /parse/classes/Player?limit=5 HTTP/1.1\r\n")) << post;
    EXPECT_THAT(post, HasSubstr("\r\nX-Parse-Application-Id: id\r\n"));
    EXPECT_THAT(post, HasSubstr("\r\nContent-Type: application/json\r\n"));
    EXPECT_TRUE(post.ends_with("\r\n\r\n{\"a\":1}")) << post;

    // A DELETE without a body names its content type but no length, while an empty POST states a
    // length of 0 and no type.
    const std::string remove = seen({.method = "DELETE", .contentType = "application/json"});
    EXPECT_TRUE(remove.starts_with("DELETE ")) << remove;
    EXPECT_THAT(remove, AllOf(HasSubstr("application/json"), Not(HasSubstr("Content-Length"))));
    EXPECT_THAT(seen({.method = "POST"}),
                AllOf(HasSubstr("Content-Length: 0"), Not(HasSubstr("Content-Type"))));
    EXPECT_THAT(seen({}), AllOf(HasSubstr("GET "), Not(HasSubstr("Content-"))));
}

TEST_F(DesktopHttpTest, TellsWhateverAServerSays) {
    struct Case {
        const char* said;
        int status;
        const char* body;
        bool isOk;
    };
    // Without a Content-Length the reply ends with the connection, so the text cut off after
    // "broken" counts as whole. The redirect is told as it is, because nobody asked to follow it.
    const Case cases[] = {
        {"HTTP/1.1 200 OK\r\n\r\n{\"results\":[]}", 200, "{\"results\":[]}", true},
        {"HTTP/1.1 201 Created\r\nContent-Length: 0\r\n\r\n", 201, "", true},
        {"HTTP/1.1 200 OK\r\n\r\n{\"broken", 200, "{\"broken", true},
        {"HTTP/1.1 404 Not Found\r\n\r\n{\"code\":101}", 404, "{\"code\":101}", false},
        {"HTTP/1.1 302 Found\r\nLocation: /other\r\n\r\n", 302, "", false},
    };
    for (const Case& one : cases) {
        const LoopbackServer server([&](Visitor& visitor) { visitor.say(one.said); });
        const Reply reply = ask({.url = server.url("/")});
        // An error status is still an answer: only isOk() turns false, and problem stays empty.
        EXPECT_EQ(reply.problem, "");
        EXPECT_EQ(reply.status, one.status);
        EXPECT_EQ(reply.body, one.body);
        EXPECT_EQ(reply.isOk(), one.isOk) << one.said;
    }
}

TEST_F(DesktopHttpTest, GivesNothingOfAReplyThatIsNotWhole) {
    // Two bytes where 100 were promised, no reply at all, and the greeting of something that
    // doesn't speak HTTP.
    const char* const cases[] = {"HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\n{}", "",
                                 "220 mail.example.org ready\r\n"};
    for (const char* said : cases) {
        const LoopbackServer server([&](Visitor& visitor) { visitor.say(said); });
        const Reply reply = ask({.url = server.url("/")});
        EXPECT_NE(reply.problem, "") << said;
        // The two bytes that did arrive are withheld as well.
        EXPECT_EQ(reply.body, "");
        EXPECT_FALSE(reply.isOk());
    }
}

TEST_F(DesktopHttpTest, LeavesAReplyThatHasNoEnd) {
    const LoopbackServer server([](Visitor& visitor) {
        // No length is given, so the client can't know beforehand how much will come. The loop
        // below ends when say() fails, which takes the client to close the connection.
        visitor.say("HTTP/1.1 200 OK\r\n\r\n");
        while (visitor.say(std::string(1000, 'x'))) continue;
    });
    const Reply reply = ask({.url = server.url("/"), .mostBytes = 100'000});
    EXPECT_EQ(reply.problem, "The reply has more than 100000 bytes");
    EXPECT_EQ(reply.body, "");
}

TEST_F(DesktopHttpTest, WaitsForWhoeverIsSlowButNotForTheSilent) {
    const LoopbackServer server([](Visitor& visitor) {
        const bool isSlow = visitor.asksFor("/slow");
        // The slow one sends its 8 bytes 150 milliseconds apart. That takes 1.2 seconds, longer
        // than the idle limit of 1, but no single gap comes near it.
        if (!visitor.asksFor("/silent")) visitor.say("HTTP/1.1 200 OK\r\nContent-Length: 8\r\n\r\n");
        if (visitor.asksFor("/half")) visitor.say("xxxx");
        for (int i = 0; isSlow && i < 8; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(150));
            visitor.say("x");
        }
        // Keeps the connection open, so that it is the client's limit that ends the silent and the
        // half reply, not a closing server.
        if (!isSlow) visitor.waitUntilGone();
    });
    std::map<std::string, Reply> replies;
    std::vector<Job> jobs;
    // The path is copied into each callback, as the answers come after the loop has ended.
    for (const std::string path : {"/slow", "/silent", "/half"})
        jobs.push_back(http->send({.url = server.url(path), .idleSeconds = 1},
                                  always([&, path](const Reply& reply) { replies[path] = reply; })));
    time->deliver();
    EXPECT_EQ(replies["/slow"].body, "xxxxxxxx");
    EXPECT_EQ(replies["/silent"].problem, "Timeout was reached");
    EXPECT_EQ(replies["/half"].problem, "Timeout was reached");
}

TEST_F(DesktopHttpTest, GoesOnlyWhereItIsSafe) {
    // Plain HTTP is meant for the loopback address itself. The first addresses only resemble it: a
    // longer name that begins with it, a user name before the real host, another machine in a
    // local network. The rest have another scheme or none.
    const char* const cases[] = {
        "http://example.org/",
        "http://127.0.0.1.example.org/",
        "http://127.0.0.1@example.org/",
        "http://192.168.0.1/",
        "ftp://127.0.0.1/",
        "file:///etc/hostname",
        "127.0.0.1:80/index.htm",
        "",
    };
    for (const char* url : cases)
        EXPECT_EQ(ask({.url = url}).problem, "Only HTTPS addresses are allowed") << url;
}

TEST_F(DesktopHttpTest, FollowsToAnotherAddressWithoutWhatWasMeantForTheFirst) {
    const LoopbackServer server([](Visitor& visitor) {
        const auto send = [&](const std::string& place) {
            // The body lets a test tell the redirect itself from the page it leads to.
            visitor.answer("302 Found", "moved", "Location: " + place + "\r\n");
        };
        if (visitor.asksFor("/old")) return send("/new");
        // Leads back to itself. The client has to stop at some point and then gives the last 302
        // as its reply.
        if (visitor.asksFor("/round")) return send("/round");
        if (visitor.asksFor("/out")) return send("http://example.org/");
        visitor.answer("200 OK", visitor.request());
    });
    const auto follow = [&](const char* path) {
        return ask({.url = server.url(path), .headers = {{"Secret", "1"}}, .followsRedirects = true});
    };
    // The header is left out after a redirect even though the server is the same.
    EXPECT_THAT(follow("/old").body, AllOf(HasSubstr("GET /new "), Not(HasSubstr("Secret"))));
    EXPECT_THAT(follow("/new").body, HasSubstr("Secret"));
    EXPECT_EQ(follow("/round").status, 302);
    // The target of a redirect has to pass the same check as the first address.
    EXPECT_EQ(follow("/out").problem, "Only HTTPS addresses are allowed");
    EXPECT_EQ(ask({.url = server.url("/old")}).body, "moved");
}

TEST_F(DesktopHttpTest, TrustsNoCertificateThatAnybodyCanMake) {
    const TemporaryFolder folder;
    const std::string command =
        "cd " + folder.path() + " && openssl req -x509 -newkey rsa:2048 -nodes -subj /CN=127.0.0.1" +
        " -addext subjectAltName=IP:127.0.0.1 -keyout key -out certificate 2>&1" +
        " && timeout 20 openssl s_server -www -naccept 1 -accept 127.0.0.1:0 -key key -cert certificate 2>&1";
    // pclose() waits for the command to end, which those two limits bring about.
    const std::unique_ptr<FILE, decltype(&::pclose)> server{::popen(command.c_str(), "r"), &::pclose};
    std::string said, address = "ACCEPT ";
    // Reads one character at a time up to the end of the line with the address, since asking for
    // more could block while the server waits for a visitor.
    for (int sign; !said.ends_with('\n') || said.find(address) == std::string::npos;
         said += static_cast<char>(sign))
        ASSERT_NE(sign = std::fgetc(server.get()), EOF) << said;
    address = said.substr(said.find(address) + address.size());
    address.pop_back();
    EXPECT_THAT(ask({.url = "https://" + address + "/"}).problem, HasSubstr("certificate"));
}

TEST_F(DesktopHttpTest, AnswersInTheOrderOfAskingAndOnlyWhoStillWaits) {
    const LoopbackServer server([&](Visitor& visitor) {
        // The first answer is ready later than the others could be, and must still be told first.
        if (visitor.asksFor("/1")) std::this_thread::sleep_for(std::chrono::milliseconds(50));
        visitor.answer("200 OK", "");
    });
    std::vector<std::string> answers;
    std::map<std::string, Job> jobs;
    for (const std::string path : {"/1", "/2", "/dropped", "/dropped-by-2", "/5"})
        jobs[path] = http->send({.url = server.url(path)}, always([&, path](const Reply& reply) {
                                    answers.push_back(path);
                                    EXPECT_TRUE(reply.isOk()) << reply.problem;
                                    // Gives up a request during the delivery, when its answer may
                                    // be ready already; it must not be told any more.
                                    if (path == "/2") jobs.erase("/dropped-by-2");
                                }));
    // Dropped before the delivery, so this one isn't told either.
    jobs.erase("/dropped");
    time->deliver();
    EXPECT_THAT(answers, ElementsAre("/1", "/2", "/5"));
}

/// With the real clock, whose workers go on while the game does other things.
class LiveHttpTest : public testing::Test {
protected:
    LiveHttpTest() : time(core::make<DesktopTime>(context)), http(core::make<DesktopHttp>(time)) {}
    ~LiveHttpTest() override { end(); }

    // Also called in the middle of a test. Running again in the destructor does no harm, as both
    // references are null by then.
    void end() {
        http = nullptr;
        time = nullptr;
        core::emptyBin();
    }

    core::Context context;
    core::Ref<Time> time;
    core::Ref<Http> http;
};

TEST_F(LiveHttpTest, NobodyWaitsForTheSlow) {
    std::binary_semaphore isFastTold{0};
    const LoopbackServer server([&](Visitor& visitor) {
        // The slow server answers only after the fast answer has been told, so the order doesn't
        // hang on chance. If one request blocked the other, the test would not end.
        if (visitor.asksFor("/slow")) isFastTold.acquire();
        visitor.answer("200 OK", "");
    });
    std::vector<std::string> answers;
    const Job slow = http->send({.url = server.url("/slow")}, always([&] { answers.emplace_back("slow"); }));
    const Job fast = http->send({.url = server.url("/fast")}, always([&] {
                                    answers.emplace_back("fast");
                                    isFastTold.release();
                                }));
    while (answers.size() < 2) time->deliver();
    EXPECT_THAT(answers, ElementsAre("fast", "slow"));
}

TEST_F(LiveHttpTest, LeavesTheServerWhenNobodyWaitsAnyMore) {
    std::counting_semaphore hasCome{0}, hasGone{0};
    const LoopbackServer server([&](Visitor& visitor) {
        // Tells the test that the request has arrived; hasGone tells it that the client has closed
        // the connection.
        hasCome.release();
        visitor.waitUntilGone();
        hasGone.release();
    });
    // None of these requests may ever be answered, so a callback is a failure.
    const auto ask = [&] { return http->send({.url = server.url("/")}, always([] { FAIL(); })); };
    // The client leaves on another thread, so the test gives it up to five seconds.
    const auto hasLeft = [&] { return hasGone.try_acquire_for(std::chrono::seconds(5)); };
    Job cancelled = ask();
    // Cancelling before the server has its visitor would leave no open connection to break off.
    hasCome.acquire();
    cancelled.cancel();
    EXPECT_TRUE(hasLeft());

    const Job forgotten = ask();
    hasCome.acquire();
    // The Job is still held here, so it is the end of the client and its clock that has to close
    // the connection.
    end();
    EXPECT_TRUE(hasLeft());
}

}  // namespace
}  // namespace platform
