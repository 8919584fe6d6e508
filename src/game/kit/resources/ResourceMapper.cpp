/*
 * Describes as plain data where atlases and libraries lie; nothing is read here. The atlas paths
 * of the sets keep their "{0}", which ResourceManager::atScale fills in when the files are
 * enqueued. The two lookups by screen name both go through fileOf, so a screen has either both
 * paths or neither.
 */
#include "game/kit/resources/ResourceMapper.h"

#include "game/app/Application.h"
#include "game/app/Framework.h"
#include "game/kit/resources/bundles/BundlesManager.h"
#include "game/kit/screens/ScreenNames.h"
#include "platform/Files.h"

namespace game {

namespace {

// Screens may share a file: LEVELS gives "editor", and so "assets/{0}x/editor" and
// "assets/editor.json". The views point to constants and static strings, so they outlive the call.
std::optional<std::string_view> fileOf(std::string_view name) {
    if (name == ScreenNames::LEVEL_EDITOR || name == ScreenNames::LEVELS) return "editor";
    if (name == ScreenNames::LEVEL_PACK) return ResourceMapper::LEVEL_MAP;
    for (const std::string_view same : {ScreenNames::MAIN_MENU, std::string_view(ResourceMapper::UI),
                                        std::string_view(ResourceMapper::UI_2)})
        if (name == same) return same;
    return {};
}

}  // namespace

// The library is found under "library" but its atlas under "common", so the two names can't be
// swapped in a lookup.
ResourceLoadLibrary ResourceMapper::createCommonLibrary() {
    return {.atlasPath = atlasPrefix + COMMON,
            .objectName = COMMON,
            .frondelLibraries = {{COMMON_LIB, "assets/game/library.json", COMMON}}};
}

ResourceLoadLibrary ResourceMapper::createBigBoosterLibrary() {
    return {.atlasPath = join(atlasPrefix, "uiBigBoosters"), .objectName = "uiBigBoosters"};
}

ResourceLoadLibrary ResourceMapper::createEditorLibrary() {
    return {.atlasPath = join(atlasPrefix, "editor"), .objectName = "editor"};
}

ResourceLoadLibrary ResourceMapper::createInstalledLibrary(const std::string& set) {
    return {.atlasPath = atlasPrefix + set,
            .objectName = set,
            .frondelLibraries = {{set, "assets/" + set + ".json", set}}};
}

ResourceLoadLibrary ResourceMapper::createBundleLibrary(std::string_view bundle, const std::string& set) {
    // Names are appended directly, so the local path has to end with "/".
    const std::string folder =
        global<platform::Files>()->storageUrl() + app()->bundlesManager->getLocalDataPath(bundle);
    // Ends at the scale's folder, unlike the installed sets; only `objectName` tells the set.
    return {.atlasPath = folder + "{0}x/",
            .objectName = set,
            .frondelLibraries = {{set, folder + set + ".json", set}}};
}

std::optional<std::string> ResourceMapper::getAtlasPathByName(std::string_view screenName) {
    const auto file = fileOf(screenName);
    if (!file) return {};
    return join(atlasPrefix, *file);
}

std::optional<std::string> ResourceMapper::getFrondelPathByName(std::string_view screenName) {
    const auto file = fileOf(screenName);
    if (!file) return {};
    return join("assets/", *file, ".json");
}

}  // namespace game
