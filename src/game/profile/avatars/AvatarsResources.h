#pragma once
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "game/kit/resources/bundles/BundleData.h"
#include "game/kit/views/Controller.h"

namespace game {

class BundleLoaderController;

/// The avatars' pictures, for every screen that shows some. They are installed with the game, but could as
/// well be downloaded.
class AvatarsResources : public Controller {
public:
    enum Source { INSTALLED, BUNDLE };
    static constexpr Source SOURCE = INSTALLED;
    static constexpr char ATLAS_NAME[] = "avatars", LIBRARY_NAME[] = "avatars";

    explicit AvatarsResources(Source source = SOURCE) : _source(source) {}

    static ResourceLoadLibrary createResources(Source source = SOURCE);
    static BundleData getBundlesConfig();
    bool isReadyToBeLoaded() const;

    /// Nothing on a screen that hasn't loaded them.
    static Atlas* atlas();
    static LibraryFrondel* library();

protected:
    void build() override;
    bool hasEnded() const override { return true; }

private:
    Source _source;
    Ref<BundleLoaderController> _loader;
};

}  // namespace game
