#pragma once
#include "game/kit/resources/SharedArt.h"
#include "tests/support/TestGame.h"

namespace game {

/// The interface of the house of nine windows, in which the parts that events share are shown.
struct BuildArt {
    explicit BuildArt(TestGame& game) : art(SharedArt::of(set())) { game.wait(0.1); }

    static ResourceLoadLibrary set() {
        const std::string folder = "live/static/bundles/decor_event/nine_windows/", name = "nine_windows_ui";
        return {.atlasPath = folder + "{0}x/ui/" + name,
                .objectName = name,
                .frondelLibraries = {{name, folder + name + ".json", name}}};
    }
    LibraryFrondel* library() const { return art->library(); }

    Ref<SharedArt> art;
};

}  // namespace game
