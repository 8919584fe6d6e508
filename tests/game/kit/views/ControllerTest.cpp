#include <gtest/gtest.h>

#include "engine/anim/Clock.h"
#include "game/board/GameLocation.h"
#include "game/kit/views/Controller.h"
#include "game/kit/views/DCObject.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

class Alarm : public Controller {
public:
    using Controller::addDelayedCall;
    using Controller::blockSize;

    void ring() { ++rings; }
    int rings = 0;
};

class ControllerTest : public testing::Test {
protected:
    ControllerTest() {
        game.launch();
        game.play([this] { alarm = make<Alarm>(); });
    }
    ~ControllerTest() override { alarm->destroy(); }

    TestGame game;
    Ref<Alarm> alarm;
};

TEST_F(ControllerTest, CallsLaterAsOftenAsAsked) {
    game.play([&] { alarm->addDelayedCall(globalClock(), 1, on<&Alarm::ring>(alarm.get()), 3); });
    game.wait(2.5);
    EXPECT_EQ(alarm->rings, 2);
    game.wait(5);
    EXPECT_EQ(alarm->rings, 3);
}

TEST_F(ControllerTest, OneCallCanBeCancelledAndTheEndCancelsAll) {
    DCObject* first = nullptr;
    game.play([&] {
        first = alarm->addDelayedCall(globalClock(), 1, on<&Alarm::ring>(alarm.get()));
        alarm->addDelayedCall(globalClock(), 1, on<&Alarm::ring>(alarm.get()), 0);
        first->destroy();
        first->destroy();
    });
    game.wait(2.5);
    EXPECT_EQ(alarm->rings, 2);
    game.play([&] {
        alarm->destroy();
        alarm->destroy();
    });
    game.wait(5);
    EXPECT_EQ(alarm->rings, 2);
    EXPECT_TRUE(alarm->isDisposed());
}

TEST_F(ControllerTest, ACallFindsItsOwnerGone) {
    int rings = 0;
    game.play([&] {
        Alarm* lost = make<Alarm>();
        globalClock()->delayCall(on(lost, [&] { ++rings; }), 1);
        lost->destroy();
    });
    game.wait(2);
    EXPECT_EQ(rings, 0);
}

TEST_F(ControllerTest, KnowsTheSizeOfACellWithoutABoard) {
    game.play([&] {
        EXPECT_EQ(Alarm::blockSize(), 148);
        GameLocation* board = make<GameLocation>();
        board->blockSize = 60;
        EXPECT_EQ(Alarm::blockSize(), 60);
        board->destroy();
    });
}

}  // namespace
}  // namespace game
