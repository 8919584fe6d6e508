#pragma once
#include "game/kit/resources/SpecialResourceManager.h"
#include "tests/support/TestGame.h"

namespace game {

/// The interface of the house of nine windows, in which the parts that events share are shown.
class BuildArt {
public:
    explicit BuildArt(TestGame& game) {
        const std::string folder = "live/static/bundles/decor_event/nine_windows/", name = "nine_windows_ui";
        _art->resourceLibrary = {{.atlasPath = folder + "{0}x/ui/" + name,
                                  .objectName = name,
                                  .frondelLibraries = {{name, folder + name + ".json", name}}}};
        _art->loadResources();
        game.wait(0.1);
    }

    Atlas* atlas() const { return _art->assetManager()->atlas("nine_windows_ui"); }
    LibraryFrondel* library() const { return _art->getFrondelLibraryByName("nine_windows_ui"); }

private:
    Ref<SpecialResourceManager> _art = make<SpecialResourceManager>();
};

}  // namespace game
