#include "tests/game/cloud/SyncStories.h"

namespace game::cloud {
namespace {

TEST(SyncStoriesTest, AFirstSessionLeavesAPlayerADeviceAndWhatWasWon) { SyncStories().firstSession(); }

TEST(SyncStoriesTest, AReinstallFindsItsProgressAgain) { SyncStories().reinstall(); }

TEST(SyncStoriesTest, TwoDevicesThatJoinByAnAccountBothEndWithTheBestOfBoth) { SyncStories().twoDevices(); }

TEST(SyncStoriesTest, ADeletionLeavesNoPlayerNoDeviceAndNoToken) { SyncStories().deletion(); }

}  // namespace
}  // namespace game::cloud
