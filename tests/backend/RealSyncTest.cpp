#include "tests/backend/RealServer.h"
#include "tests/game/cloud/SyncStories.h"

namespace game::cloud {
namespace {

using RealSyncTest = RealServerTest;

TEST_F(RealSyncTest, AFirstSessionLeavesAPlayerADeviceAndWhatWasWon) { SyncStories(connect).firstSession(); }

TEST_F(RealSyncTest, AReinstallFindsItsProgressAgain) { SyncStories(connect).reinstall(); }

TEST_F(RealSyncTest, TwoDevicesThatJoinByAnAccountBothEndWithTheBestOfBoth) {
    SyncStories(connect).twoDevices();
}

TEST_F(RealSyncTest, ADeletionLeavesNoPlayerNoDeviceAndNoToken) { SyncStories(connect).deletion(); }

}  // namespace
}  // namespace game::cloud
