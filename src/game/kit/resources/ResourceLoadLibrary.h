#pragma once
#include <string>
#include <vector>

namespace game {

/// An animation library: its JSON file bears its name, and the atlas has its pictures.
struct FrondelLibraryLoaderData {
    std::string name, path, atlasName;
};

/// A file of a server. The name is the caller's.
struct ServerLibraryLoaderData {
    std::string url, name;
};

/// What a screen or a feature needs loaded:
///     {.atlasPath = "assets/{0}x/story", .frondelLibraries = {{"story", "assets/story.json", "story"}}}
/// "{0}" in a path stands for the scale factor. A path that holds the storage folder's mark lies there, any
/// other in the install folder.
struct ResourceLoadLibrary {
    std::string atlasPath = {};   // an atlas, or a lone picture
    std::string objectName = {};  // under which that is found
    std::vector<FrondelLibraryLoaderData> frondelLibraries = {};
    std::vector<std::string> otherResources = {};
    std::vector<ServerLibraryLoaderData> serverResources = {};
};

}  // namespace game
