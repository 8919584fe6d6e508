#include <gtest/gtest.h>

#include "core/Callback.h"

namespace core {
namespace {

struct Pausable {
    virtual ~Pausable() = default;
    virtual void pause() { ++pauses; }
    virtual void resume() { ++resumes; }
    virtual void restart() { ++restarts; }
    int pauses = 0, resumes = 0, restarts = 0;
};

class Screen : public Object {
public:
    virtual void onClosed() { ++closed; }
    virtual void onOpened() { ++opened; }
    void onNumber(int number) { last = number; }
    void onBoth(int number, const std::string& text) { last = number + static_cast<int>(text.size()); }
    auto baseListener() { return Callback<>(on<&Screen::onClosed>(this)); }

    int closed = 0, opened = 0, last = 0;
};

class Map : public Screen, public Pausable {
public:
    void onClosed() override { closed += 10; }
    auto ownListener() { return Callback<>(on<&Map::onClosed>(this)); }
};

class CallbackTest : public testing::Test {
protected:
    void TearDown() override { emptyBin(); }
    Ref<Map> map = make<Map>();
};

TEST_F(CallbackTest, HandsOverAsManyArgumentsAsTheReceiverTakes) {
    using Given = Callback<int, std::string>;
    Given(on<&Map::onClosed>(map.get()))(1, "two");
    EXPECT_EQ(map->closed, 10);
    Given(on<&Map::onNumber>(map.get()))(1, "two");
    EXPECT_EQ(map->last, 1);
    Given(on<&Map::onBoth>(map.get()))(1, "two");
    EXPECT_EQ(map->last, 4);

    int sum = 0;
    Given(on(map.get(), [&](int number) { sum += number; }))(7, "");
    Given(always([&] { ++sum; }))(7, "");
    Given()(7, "");
    EXPECT_EQ(sum, 8);
}

TEST_F(CallbackTest, TellsListenersApart) {
    EXPECT_EQ(map->baseListener(), map->ownListener()) << "a method and its override are one";
    const Callback<> closed = on<&Map::onClosed>(map.get());
    EXPECT_NE(closed, Callback<>(on<&Map::onOpened>(map.get())));
    const Ref<Map> other = make<Map>();
    EXPECT_NE(closed, Callback<>(on<&Map::onClosed>(other.get())));

    const Callback<> lambda = always([] {});
    EXPECT_EQ(lambda, Callback<>(lambda));
    EXPECT_NE(lambda, Callback<>(always([] {})));
}

/// Two bases number their methods alike: the fifth of one must not pass for the fifth of the other.
TEST_F(CallbackTest, TellsMethodsOfTwoBasesApart) {
    const Callback<> ofPausable[] = {on<&Map::pause>(map.get()), on<&Map::resume>(map.get()),
                                     on<&Map::restart>(map.get())};
    for (const Callback<>& listener : ofPausable) {
        EXPECT_NE(listener, Callback<>(on<&Map::onClosed>(map.get())));
        EXPECT_NE(listener, Callback<>(on<&Map::onOpened>(map.get())));
        listener();
    }
    EXPECT_EQ(std::tuple(map->pauses, map->resumes, map->restarts), std::tuple(1, 1, 1));
    Pausable* pausable = map.get();
    EXPECT_EQ(ofPausable[0], Callback<>(on<&Pausable::pause>(pausable)));
}

TEST_F(CallbackTest, DoesNothingOnceItsOwnerIsGone) {
    int calls = 0;
    const Callback<> byLambda = on(map.get(), [&] { ++calls; });
    const Callback<> byMethod = on<&Map::onClosed>(map.get());
    byLambda();
    map = nullptr;
    emptyBin();
    byLambda();
    byMethod();
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(byMethod.isAlive());
    EXPECT_TRUE(byMethod) << "it is still something to call";
}

TEST_F(CallbackTest, MayBeDroppedWhileItRuns) {
    Callback<> self;
    std::string seen;
    self = always([&self, &seen, text = std::string(100, 'x')] {
        self = nullptr;
        seen = text;
    });
    self();
    EXPECT_EQ(seen.size(), 100);
    EXPECT_FALSE(self);
}

}  // namespace
}  // namespace core
