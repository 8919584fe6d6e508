#include <gmock/gmock.h>

#include "core/Json.h"
#include "core/Text.h"
#include "platform/Future.h"

namespace platform {
namespace {

using core::always;
using core::join;
using core::on;
using testing::ElementsAre;

class Asker : public core::Object {};

class FutureTest : public testing::Test {
protected:
    ~FutureTest() override { core::emptyBin(); }

    template <typename... Result>
    void listenTo(const Future<Result...>& future) {
        future.onSuccess(
            always([this](const Result&... result) { events.push_back(join("done", result...)); }));
        future.onFailure(always([this](const Value& error) { events.push_back("failed " + error.text()); }));
    }

    std::vector<std::string> events;
};

TEST_F(FutureTest, TellsThoseWhoWaitAndThoseWhoComeLate) {
    const Promise<int> good, bad;
    listenTo(good);
    listenTo(bad);
    EXPECT_THAT(events, ElementsAre());
    good.succeed(1);
    bad.fail("offline");
    EXPECT_THAT(events, ElementsAre("done1", "failed offline"));
    listenTo(good);
    listenTo(bad);
    listenTo(Future<int>(2));
    listenTo(Future<>());
    EXPECT_THAT(events, ElementsAre("done1", "failed offline", "done1", "failed offline", "done2", "done"));
    EXPECT_THROW(good.fail("too late"), core::Error);
    EXPECT_THROW(bad.succeed(3), core::Error);
}

TEST_F(FutureTest, StepsMakeValuesOrFuturesOfTheResult) {
    const Promise<std::string> text;
    const Promise<Value> reply;
    const auto chain = text.then(always([](const std::string& name) { return name.size(); }))
                           .then(always([&](size_t size) {
                               events.push_back(join("size ", size));
                               return reply.future();
                           }))
                           .then(always([&](const Value& value) { events.push_back(core::toJson(value)); }));
    listenTo(chain);
    text.succeed("four");
    EXPECT_THAT(events, ElementsAre("size 4"));
    reply.succeed(true);
    EXPECT_THAT(events, ElementsAre("size 4", "true", "done"));
}

TEST_F(FutureTest, AnErrorPassesAllStepsBy) {
    const Promise<int> first;
    const auto step = always([this](int number) {
        events.emplace_back("step");
        const Promise<int> next;
        next.fail(number);
        return next;
    });
    listenTo(first.then(step).then(step).then(step));
    first.succeed(7);
    EXPECT_THAT(events, ElementsAre("step", "failed 7"));
}

TEST_F(FutureTest, NobodyWhoHasGoneIsCalled) {
    const Promise<> promise;
    core::Ref<Asker> owner = core::make<Asker>();
    promise.onSuccess(on(owner.get(), [this] { events.emplace_back("listener"); }));
    listenTo(promise.then(on(owner.get(), [this] { events.emplace_back("step"); })));
    owner = nullptr;
    core::emptyBin();
    promise.succeed();
    EXPECT_THAT(events, ElementsAre());
}

TEST_F(FutureTest, AllIsDoneWhenTheLastHasEndedWhicheverWay) {
    const Promise<int> first, second;
    listenTo(all<int>({first, 5, second}));
    second.fail("offline");
    EXPECT_THAT(events, ElementsAre());
    first.succeed(1);
    EXPECT_THAT(events, ElementsAre("done"));
    listenTo(all<int>({}));
    EXPECT_THAT(events, ElementsAre("done", "done"));
}

}  // namespace
}  // namespace platform
