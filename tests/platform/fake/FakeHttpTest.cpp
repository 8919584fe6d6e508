#include <gmock/gmock.h>

#include "core/Error.h"
#include "platform/fake/FakePlatform.h"

namespace platform {
namespace {

using core::always;
using testing::ElementsAre;

class FakeHttpTest : public testing::Test {
protected:
    ~FakeHttpTest() override { core::emptyBin(); }

    Job ask(const std::string& url) {
        return device.http->send({.url = url}, always([this, url](const Reply& reply) {
                                     answers.push_back(url + ": " + reply.body + reply.problem);
                                 }));
    }

    core::Context context;
    const FakePlatform device = makeFakePlatform(context);
    std::vector<std::string> answers;
};

TEST_F(FakeHttpTest, TheTestAnswersWhenAndHowItLikes) {
    const Job first = ask("first"), second = ask("second");
    {
        const Job forgotten = ask("forgotten");
        EXPECT_EQ(device.http->waiting().size(), 3);
    }
    EXPECT_EQ(device.http->waiting().size(), 2);
    device.time->advance(5000);
    device.http->answer("sec", {200, "{broken"});
    EXPECT_THAT(answers, ElementsAre());
    EXPECT_THROW(device.http->answer("sec", {200}), core::Error);
    device.time->advance(0);
    device.http->answer("first", {.problem = "unreachable"});
    device.time->advance(0);
    EXPECT_THAT(answers, ElementsAre("second: {broken", "first: unreachable"));
}

TEST_F(FakeHttpTest, AServerAnswersByItselfAndASilentOneTimesOut) {
    device.http->server = [](const Request& request) -> std::optional<Reply> {
        if (request.url == "silent") return {};
        return Reply{200, "hello"};
    };
    const Job silent = ask("silent"), polite = ask("polite");
    EXPECT_THAT(answers, ElementsAre());
    device.time->advance(14'999);
    EXPECT_THAT(answers, ElementsAre("polite: hello"));
    device.time->advance(1);
    EXPECT_THAT(answers, ElementsAre("polite: hello", "silent: Timeout was reached"));
}

}  // namespace
}  // namespace platform
