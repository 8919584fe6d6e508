#pragma once
namespace game {

/// Where the Play buttons of events lead.
struct EventLevelsActions {
    /// As from the map, in place of all dialogs that wait there. Beyond the last level there are only thanks.
    static void showPreLevelDialog(int levelNum);
    static void openBuildLocation();
};

}  // namespace game
