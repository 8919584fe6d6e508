#include <gmock/gmock.h>

#include "core/Context.h"
#include "core/Error.h"
#include "core/Log.h"

namespace core {
namespace {

using testing::ElementsAre;

std::vector<std::string> events;

class Floor : public Object {
public:
    ~Floor() override { events.emplace_back("floor"); }
};

/// Needs the floor until its own end.
class Wall : public Object {
public:
    ~Wall() override { events.emplace_back(global<Floor>() ? "wall on its floor" : "wall without floor"); }
};

struct Plain {
    int number = 3;
};

class ContextTest : public testing::Test {
protected:
    void SetUp() override {
        events.clear();
        setLogWriter([](Level, const std::string& line) { events.push_back(line); });
    }
    void TearDown() override { setLogWriter({}); }
};

TEST_F(ContextTest, KeepsOneOfEachClassAndFreesTheLastFirst) {
    {
        Context context;
        context.enter([] {
            EXPECT_EQ(global<Floor>(), nullptr);
            const Floor* floor = singleton<Floor>();
            EXPECT_EQ(singleton<Floor>(), floor);
            singleton<Wall>();
            EXPECT_EQ(singleton<Plain>()->number, 3);
            emptyBin();
            EXPECT_EQ(global<Floor>(), floor);
        });
    }
    EXPECT_THAT(events, ElementsAre("wall on its floor", "floor"));
}

TEST_F(ContextTest, StandsAside) {
    EXPECT_THROW(Context::current(), Error);
    Context first, second;
    Plain plain{4};
    first.set(&plain);
    first.enter([&] {
        second.enter([] { EXPECT_EQ(global<Plain>(), nullptr); });
        EXPECT_EQ(global<Plain>()->number, 4);
    });
}

TEST_F(ContextTest, ReportsWhatIsThrownAndGoesOn) {
    Context context;
    context.report = [](const std::exception& error) {
        if (error.what() == std::string("worst")) throw Error("no line");
        events.emplace_back(error.what());
    };
    context.enter([] { throw Error("bad"); });
    context.enter([] { throw Error("worst"); });
    context.enter([] { throw 5; });
    context.enter([&] {
        context.enter([] { throw Error("inner"); });
        events.emplace_back("outer goes on");
    });
    EXPECT_THAT(events, ElementsAre("bad", "While an error was reported: no line",
                                    "Something was thrown that is no error", "inner", "outer goes on"));
}

TEST_F(ContextTest, TellsTheEndOfTheOutermostEntryOnce) {
    Context context;
    context.leaving.addListener(always([&] { context.enter([] { events.emplace_back("left"); }); }));
    context.enter([&] {
        context.enter([] {});
        events.emplace_back("work");
    });
    context.enter([] { throw Error("bad"); });
    EXPECT_THAT(events, ElementsAre("work", "left", "bad", "left"));
}

}  // namespace
}  // namespace core
