#pragma once
#include "game/kit/resources/SharedArt.h"
#include "tests/support/TestGame.h"

namespace game {

/// The house of nine windows, in whose interface the parts that events share are shown; or its icons.
struct BuildArt {
    explicit BuildArt(TestGame& game, const std::string& part = "ui") : art(SharedArt::of(set(part))) {
        game.wait(0.1);
    }

    static ResourceLoadLibrary set(const std::string& part) {
        const std::string folder = "live/static/bundles/decor_event/nine_windows/",
                          name = "nine_windows_" + part;
        return {.atlasPath = join(folder, "{0}x/", part, "/", name),
                .objectName = name,
                .frondelLibraries = {{name, folder + name + ".json", name}}};
    }
    LibraryFrondel* library() const { return art->library(); }

    Ref<SharedArt> art;
};

}  // namespace game
