#pragma once
#include <optional>

#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

/// A picture that covers the stage.
struct BackgroundData {
    std::string name, path;
};

/// The sets that several screens load, and where atlases and libraries lie that are known by a screen's name.
class ResourceMapper {
public:
    ResourceMapper() = delete;

    inline static const std::string atlasPrefix = "assets/{0}x/";
    inline static const BackgroundData BACK_NORMAL{"bg", "assets/{0}x/bg.jpg"};
    inline static const std::string UI = "ui", UI_2 = "ui_2";  // the interface's atlases and libraries
    inline static const std::string COMMON = "common", COMMON_LIB = "library";  // those of the board
    inline static const std::string LEVEL_MAP = "levelMap", STORY = "story";

    static ResourceLoadLibrary createCommonLibrary();
    static ResourceLoadLibrary createBigBoosterLibrary();
    static ResourceLoadLibrary createEditorLibrary();
    /// A set of pictures and movies: its atlas and its library are both called like it. It is installed with
    /// the game, or lies in a downloaded bundle.
    static ResourceLoadLibrary createInstalledLibrary(const std::string& set);
    static ResourceLoadLibrary createBundleLibrary(std::string_view bundle, const std::string& set);

    /// Nothing for a name that has none.
    static std::optional<std::string> getAtlasPathByName(std::string_view screenName);
    static std::optional<std::string> getFrondelPathByName(std::string_view screenName);
};

}  // namespace game
