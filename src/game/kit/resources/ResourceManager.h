#pragma once
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "game/kit/views/Controller.h"

namespace game {

class HeadStart;
class Screen;
class SharedArt;
class SpecialResourceManager;

/// Loads what the incoming screen shows, while the curtain is closed, and frees what the one before it had.
class ResourceManager : public Controller {
public:
    /// The curtain begins to close: what the incoming screen shows can be read already.
    void loadAhead(Screen* screen);
    /// `loadedEvent` or `failedEvent` answers, perhaps before this returns. A later call takes the place of
    /// one that is still under way.
    void loadResourceForScreen(Screen* screen);
    /// The screen can be added: what it needs lies in the application's `assets`.
    EventSender<> loadedEvent{this};
    /// Its libraries can't be built, also not when they are loaded again.
    EventSender<> failedEvent{this};

    /// A library of the current screen, or nothing.
    LibraryFrondel* getFrondelLibrary(std::string_view name) const;
    /// Whether one of the current screen's sets has brought this atlas.
    bool isAtlasReady(std::string_view atlasName) const;

    /// Its answer won't come any more.
    void abandonLoad();

    /// One more file for the next load of an asset manager: the given one, or the screen's.
    void loadMidScreenAsset(std::string_view path, AssetManager* assetManager = nullptr);

    void destroy() override;

    /// Whether screens of this name say in sets what they need. Others have an atlas and a library of their
    /// name, and single files.
    static bool isNeedLoadResourcesNewWay(std::string_view screenName);
    /// Enqueues a file if it is there.
    static void loadOneResource(AssetManager* assets, std::string_view path);
    /// The path with the scale factor in the place of "{0}".
    static std::string atScale(std::string_view path);

private:
    void freeScreenAssets();
    void loadSets();
    void onSetsFailed();
    void endWait();
    void tryToHandOver();
    void loadFiles(Screen* screen);
    void onFilesLoaded(Screen* screen);

    Ref<HeadStart> _headStart;
    Ref<SpecialResourceManager> _current, _incoming;
    Ref<AssetManager> _incomingFiles;
    Ref<SharedArt> _lateArt;
    std::vector<ResourceLoadLibrary> _sets, _setsOfViews;
    std::vector<Ref<SharedArt>> _artOfViews;  // until they hold it themselves
    int _triesLeft = 0;
    bool _isWaiting = false, _isLoaded = false;
};

}  // namespace game
