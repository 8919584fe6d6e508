/*
 * Plays the synchronisation stories against the real server, handing each the function that points
 * a game there.
 */
#include "tests/backend/RealServer.h"
#include "tests/game/cloud/RoughRide.h"
#include "tests/game/cloud/SyncStories.h"

namespace game::cloud {
namespace {

using RealSyncTest = RealServerTest;

TEST_F(RealSyncTest, AFirstSessionLeavesAPlayerADeviceAndWhatWasWon) { SyncStories(connect).firstSession(); }

TEST_F(RealSyncTest, AReinstallFindsItsProgressAgain) { SyncStories(connect).reinstall(); }

TEST_F(RealSyncTest, TwoDevicesThatJoinByAnAccountBothEndWithTheBestOfBoth) {
    SyncStories(connect).twoDevices();
}

TEST_F(RealSyncTest, TwoDevicesOfOneAccountLoseAndDoubleNothingEvenWhenSetUpAnew) {
    // PURSE_FIRST 7 with PURSE_RIDES 1 plays seed 7 alone, which helps to repeat a failure. Each
    // seed has its own account, such as "rider7", and the first failure ends the loop.
    const int first = setting("PURSE_FIRST", 1), rides = setting("PURSE_RIDES", 2);
    for (int seed = first; seed < first + rides && !HasFailure(); ++seed)
        rideOnTwoDevices(seed, join("rider", seed), connect, 150);
}

TEST_F(RealSyncTest, ADeletionLeavesNoPlayerNoDeviceAndNoToken) { SyncStories(connect).deletion(); }

}  // namespace
}  // namespace game::cloud
