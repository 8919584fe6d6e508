#pragma once
#include <string_view>

namespace game {

/// What screens are called. The name decides how a screen's resources are loaded.
struct ScreenNames {
    static constexpr std::string_view LEVELS = "levels";  // the editor's list of levels
    static constexpr std::string_view LEVEL_EDITOR = "levelEditor";
    static constexpr std::string_view LEVEL_PACK = "levelPack";  // the level map
    static constexpr std::string_view LEVEL_SCREEN = "levelScreen";
    static constexpr std::string_view MAIN_MENU = "mainMenu2022";
    static constexpr std::string_view EMPTY = "empty";
    static constexpr std::string_view STORY = "screenStory";
    static constexpr std::string_view TRAVEL_EVENT = "travelEventScreen";
    static constexpr std::string_view BUILD_EVENT = "buildEventScreen";
    static constexpr std::string_view EXPEDITION_EVENT = "expeditionEventScreen";
    static constexpr std::string_view EXPEDITION_LOCKED = "expeditionLockedScreen";

    /// The screen of a feature that a link names, or "".
    static constexpr std::string_view ofFeature(std::string_view featureName) {
        return featureName == "decor" ? BUILD_EVENT : "";
    }
};

}  // namespace game
