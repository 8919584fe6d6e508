#include <gmock/gmock.h>

#include "core/Hold.h"

namespace core {
namespace {

using testing::ElementsAre;

TEST(Hold, TellsWhenTheFirstComesAndTheLastGoes) {
    std::vector<bool> told;
    Lock lock{[&](bool isHeld) { told.push_back(isHeld); }};
    Hold first = lock.hold();
    {
        const Hold second = lock.hold();
        first.release();
        first.release();
        EXPECT_TRUE(lock.isHeld());
    }
    EXPECT_FALSE(lock.isHeld());
    EXPECT_THAT(told, ElementsAre(true, false));
}

TEST(Hold, PassedOnTheLockIsNeverOpen) {
    std::vector<bool> told;
    Lock lock{[&](bool isHeld) { told.push_back(isHeld); }};
    Hold hold = lock.hold();
    hold = lock.hold();
    Hold moved = std::move(hold);
    EXPECT_TRUE(moved.isHeld());
    EXPECT_FALSE(hold.isHeld());
    EXPECT_THAT(told, ElementsAre(true));
}

TEST(Hold, LiftedForAllTheOldHoldsCountNoMore) {
    Lock lock;
    Hold old = lock.hold();
    lock.liftAll();
    EXPECT_FALSE(old.isHeld());
    const Hold fresh = lock.hold();
    old.release();
    EXPECT_TRUE(lock.isHeld());
}

TEST(Hold, OutlivesItsLock) {
    bool isTold = false;
    Hold hold;
    {
        Lock lock{[&](bool isHeld) { isTold = !isHeld; }};
        hold = lock.hold();
    }
    hold.release();
    EXPECT_FALSE(isTold);
}

}  // namespace
}  // namespace core
