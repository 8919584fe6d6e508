/*
 * Runs tasks through an Executor and checks the order in which they begin, end and are told, also
 * when they throw, are cancelled or meet a shutdown. A task here writes down its name and leaves
 * its future in begun, so that each test decides when and how it ends. The executor's signals go
 * into the same list as the names, and take() empties it between steps. New tasks wait for the
 * fake clock to move before they begin.
 */
#include <gmock/gmock.h>

#include "core/Context.h"
#include "core/Error.h"
#include "core/Text.h"
#include "frondel/archive/Executor.h"
#include "platform/fake/FakePlatform.h"

namespace frondel::archive {
namespace {

using core::always;
using core::Error;
using core::make;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StrEq;
using testing::ThrowsMessage;

class ExecutorTest : public testing::Test {
protected:
    ExecutorTest() {
        // What a listener throws is reported here instead of reaching the caller, and is written
        // down among the signals.
        context.report = [this](const std::exception& error) { told.emplace_back(error.what()); };
        executor->succeeded.addListener(tell("succeeded"));
        executor->failed.addListener(tell("failed"));
        executor->completed.addListener(tell("completed"));
        executor->terminated.addListener(tell("terminated"));
    }

    /// It runs until the test ends its future.
    Executor::Task task(std::string name) {
        return [this, name](FutureTask* future) {
            told.push_back(name);
            begun[name] = future;
        };
    }
    core::BoundFunction<std::function<void()>> tell(std::string text) {
        return always(std::function([this, text] { told.push_back(text); }));
    }
    std::vector<std::string> take() { return std::exchange(told, {}); }

    core::Context context;
    const platform::FakePlatform device = platform::makeFakePlatform(context);
    // Members are built in the order they are declared, so the context is entered before the
    // executor below is made, and left after it is gone.
    const core::Context::Entry entry{context};
    // With a limit of one, a task must end before the next begins.
    const Ref<Executor> executor = make<Executor>(1);
    std::map<std::string, Ref<FutureTask>> begun;
    std::vector<std::string> told;
};

TEST_F(ExecutorTest, KeepsToItsLimitAndOrderWhateverBecomesOfATask) {
    const auto futures =
        executor->submitAll({task("a"), [](FutureTask*) { throw Error("broken"); }, task("c")});
    futures[0]->succeeded.addListener(always([] { throw Error("a listener threw"); }));
    // This shutdown comes before any task has begun, yet those already submitted are still run;
    // only new ones are turned away.
    executor->shutdown();
    EXPECT_THAT(take(), IsEmpty()) << "nothing begins inside the call";
    device.time->advance(100);
    EXPECT_THAT(take(), ElementsAre("a"));
    begun["a"]->succeed();
    // Ending "a" carries on inside the same call: the throwing listener stops none of the signals,
    // the second task fails by its own exception, and "c" begins without the clock moving.
    EXPECT_THAT(take(),
                ElementsAre("a listener threw", "succeeded", "completed", "failed", "completed", "c"));
    EXPECT_EQ(futures[1]->error(), "broken");
    begun["c"]->succeed();
    executor->shutdown();
    // The last task to end brings the termination, and a second shutdown does not tell it again.
    EXPECT_THAT(take(), ElementsAre("succeeded", "completed", "terminated"));
}

TEST_F(ExecutorTest, WithoutALimitRunsAllAtOnceAndLivesUntilTheyEnd) {
    // Only a weak reference is kept, so what keeps the executor alive here is its unfinished work.
    const core::Weak<Executor> loose = make<Executor>();
    loose->submitAll({task("a"), task("b")});
    core::emptyBin();
    device.time->advance(1);
    EXPECT_THAT(take(), ElementsAre("a", "b"));
    for (const auto& [name, future] : begun) future->succeed();
    core::emptyBin();
    EXPECT_FALSE(loose);
}

TEST_F(ExecutorTest, ASuddenShutdownGivesBackWhatWaitsAndLetsTheRestFinish) {
    const auto futures = executor->submitAll({task("a"), task("b"), task("c")});
    futures[1]->cancelled.addListener(tell("cancelled"));
    device.time->advance(1);
    // The tasks that had not begun come back in order. Calling them with no future shows that they
    // are the ones submitted, as each writes down its name.
    for (const Executor::Task& waiting : executor->shutdownNow()) waiting(nullptr);
    EXPECT_THAT(take(), ElementsAre("a", "cancelled", "b", "c"));
    EXPECT_TRUE(futures[2]->isCancelled());
    EXPECT_THAT([&] { executor->submit(task("d")); },
                ThrowsMessage<Error>(StrEq("Submission to a shutdown executor!")));
    // "a" is still running, so the termination waits for it; a failure ends it as well as a
    // success would.
    EXPECT_FALSE(executor->isTerminated());
    begun["a"]->fail("no");
    EXPECT_THAT(take(), ElementsAre("failed", "completed", "terminated"));
}

TEST_F(ExecutorTest, AFutureEndsOnceAndItsStepsEndWithIt) {
    const auto future = make<FutureTask>();
    const auto step = [&] { told.emplace_back("step"); };
    const auto whilePending = future->monitoredCallback(step);
    whilePending();
    // The function ends the future itself, and succeedAfter() must accept that without ending it a
    // second time.
    future->succeedAfter([&] { future->succeed(executor); });
    whilePending();
    future->monitoredCallback(step, FutureTask::ALWAYS)();
    // One step ran while the future was pending and one is the callback bound with ALWAYS; the
    // second whilePending() did nothing.
    EXPECT_THAT(take(), ElementsAre("step", "step"));

    future->fail("too late");
    EXPECT_EQ(future->result<Executor>(), executor);
    EXPECT_TRUE(future->isSuccessful());
    // A late fail() is passed over and the result stays, whereas a late monitor() throws.
    EXPECT_THAT([&] { future->monitor([&] { future->succeed(); }); },
                ThrowsMessage<Error>(StrEq("already completed")));
}

}  // namespace
}  // namespace frondel::archive
