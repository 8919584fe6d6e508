/*
 * Tells where the atlases and libraries of screens and shared parts are. Both lookups by name go
 * through fileOf(), so a screen has either both paths or none. The "{0}" of an atlas path is left
 * in the result, for the caller's side to fill in.
 */
#include "project/managers/resources/ResourceMapper.h"

#include "project/screen/ScreenNames.h"
#include "teskFramework/Framework.h"

namespace game {

namespace {

constexpr const char* ATLASES = "assets/{0}x/";

std::optional<std::string_view> fileOf(std::string_view name) {
    // Two screens share the editor's files.
    if (name == ScreenNames::LEVEL_EDITOR || name == ScreenNames::LEVELS) return "editor";
    if (name == ScreenNames::LEVEL_PACK) return "levelMap";
    // These have files of their own name. Any other name has no entry, and the lookups then return
    // nothing.
    for (const std::string_view same : {ScreenNames::MAIN_MENU, std::string_view(ResourceMapper::UI),
                                        std::string_view(ResourceMapper::UI_2)})
        if (name == same) return same;
    return {};
}

}  // namespace

ResourceLoadLibrary ResourceMapper::createCommonLibrary() {
    return {.atlasPath = ATLASES + COMMON,
            .objectName = COMMON,
            .frondelLibraries = {{COMMON_LIB, "assets/game/library.json", COMMON}}};
}

ResourceLoadLibrary ResourceMapper::createBigBoosterLibrary() {
    // An atlas alone, without frondel libraries, unlike the common one.
    return {.atlasPath = join(ATLASES, "uiBigBoosters"), .objectName = "uiBigBoosters"};
}

ResourceLoadLibrary ResourceMapper::createEditorLibrary() {
    return {.atlasPath = join(ATLASES, "editor"), .objectName = "editor"};
}

std::optional<std::string> ResourceMapper::getAtlasPathByName(std::string_view screenName) {
    const auto file = fileOf(screenName);
    if (!file) return {};
    // The level pack gives "assets/{0}x/levelMap" here, and "assets/levelMap.json" as its library,
    // which has no folder for a scale.
    return join(ATLASES, *file);
}

std::optional<std::string> ResourceMapper::getFrondelPathByName(std::string_view screenName) {
    const auto file = fileOf(screenName);
    if (!file) return {};
    return join("assets/", *file, ".json");
}

}  // namespace game
