#include <gmock/gmock.h>

#include "core/EventSender.h"
#include "core/Text.h"

namespace core {
namespace {

using testing::ElementsAre;

class Source : public Object {
public:
    EventSender<int> changed{this};
};

class EventSenderTest : public testing::Test {
protected:
    using Listener = EventSender<int>::Listener;

    Listener note(std::string name, std::function<void()> then = {}) {
        return always([this, name, then](Object* sender, int number) {
            calls.push_back(join(name, sender ? "" : " without sender", " ", number));
            if (then) then();
        });
    }
    std::vector<std::string> dispatch(int number) {
        calls.clear();
        signal.dispatch(number);
        return calls;
    }
    void TearDown() override { emptyBin(); }

    std::vector<std::string> calls;
    const Ref<Source> source = make<Source>();
    EventSender<int>& signal = source->changed;
};

TEST_F(EventSenderTest, CallsPlainListenersOnceInOrderThenThoseForOnce) {
    const Listener first = note("first"), second = note("second");
    signal.listenOnce(first);
    signal.listenOnce(first);
    signal.addListener(second);
    signal.addListener(first);
    signal.addListener(second);
    EXPECT_THAT(dispatch(1), ElementsAre("second 1", "first 1", "first 1", "first 1"));
    EXPECT_THAT(dispatch(2), ElementsAre("second 2", "first 2"));
    signal.dispatch();
    EXPECT_EQ(calls.back(), "first 0");
}

TEST_F(EventSenderTest, ChangesMeanwhileCountFromTheNextDispatch) {
    const Listener later = note("later");
    const Listener added = note("added");
    signal.addListener(note("first", [&] {
        signal.removeListener(later);
        signal.addListener(added);
        signal.listenOnce(note("once"));
    }));
    signal.addListener(later);
    EXPECT_THAT(dispatch(1), ElementsAre("first 1", "later 1", "once 1"));
    EXPECT_THAT(dispatch(2), ElementsAre("first 2", "added 2", "once 2"));
}

TEST_F(EventSenderTest, RemovesAndAsksByKindOfListener) {
    const Listener plain = note("plain"), once = note("once");
    signal.addListener(plain);
    signal.listenOnce(once);
    EXPECT_TRUE(signal.hasListener(plain));
    EXPECT_FALSE(signal.hasListener(once));
    signal.removeListener(once);
    signal.freeListeners();
    EXPECT_TRUE(signal.isListened());
    EXPECT_THAT(dispatch(1), ElementsAre("once 1"));
    signal.addListener(plain);
    signal.listenOnce(once);
    signal.removeAllListeners();
    EXPECT_FALSE(signal.isListened());
    EXPECT_THAT(dispatch(1), ElementsAre());
}

TEST_F(EventSenderTest, DestroyedByAListenerItStillCallsThePlainOnesWithoutSender) {
    signal.addListener(note("first", [&] { signal.destroy(); }));
    signal.addListener(note("second"));
    signal.listenOnce(note("once"));
    EXPECT_THAT(dispatch(1), ElementsAre("first 1", "second without sender 1"));
    signal.addListener(note("late"));
    signal.listenOnce(note("late"));
    signal.destroy();
    EXPECT_FALSE(signal.isListened());
    EXPECT_THAT(dispatch(2), ElementsAre());
}

TEST_F(EventSenderTest, AListenerForOnceIsCalledOnceEvenWhenItDispatchesOrThrows) {
    signal.listenOnce(note("again", [&] { signal.dispatch(2); }));
    signal.listenOnce(note("next"));
    EXPECT_THAT(dispatch(1), ElementsAre("again 1", "next 2"));

    signal.listenOnce(note("throws", [] { throw std::runtime_error("no"); }));
    EXPECT_THROW(signal.dispatch(3), std::runtime_error);
    EXPECT_THAT(dispatch(4), ElementsAre());
}

TEST_F(EventSenderTest, AListenerForOnceMayStartAnew) {
    signal.listenOnce(note("first", [&] {
        signal.removeAllListeners();
        signal.listenOnce(note("second"));
    }));
    EXPECT_THAT(dispatch(1), ElementsAre("first 1", "second 1"));
}

TEST_F(EventSenderTest, ANewListenerAtTheAddressOfOneThatIsGoneIsHeard) {
    struct Ear : Object {
        int heard = 0;
        void hear() { ++heard; }
    };
    for (int round = 0; round < 20; ++round) {  // the same memory soon comes again
        emptyBin();
        const Ref<Ear> ear = make<Ear>();
        signal.addListener(on<&Ear::hear>(ear.get()));
        dispatch(round);
        EXPECT_EQ(ear->heard, 1) << round;
    }
}

TEST_F(EventSenderTest, ForgetsListenersWhoseOwnerIsGone) {
    Ref<Source> owner = make<Source>();
    signal.addListener(on(owner.get(), [&] { calls.emplace_back("owned"); }));
    EXPECT_THAT(dispatch(1), ElementsAre("owned"));
    owner = nullptr;
    emptyBin();
    EXPECT_THAT(dispatch(2), ElementsAre());
    EXPECT_FALSE(signal.isListened());
}

}  // namespace
}  // namespace core
