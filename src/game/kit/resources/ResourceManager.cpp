/*
 * Swaps the assets of one screen for those of the next. Screens in the table below bring sets,
 * which a SpecialResourceManager loads into `_incoming`; the others enqueue single files into
 * `_incomingFiles`. Unless the list of sets is empty, the old assets are freed before the new load
 * starts, and the new ones become the application's `assets` just before `loadedEvent`. With sets
 * the hand-over also waits for the shortest wait and for shared art that is still loading, and
 * whichever of these ends last brings it about.
 */
#include "game/kit/resources/ResourceManager.h"

#include "game/app/Application.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/resources/HeadStart.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/resources/SharedArt.h"
#include "game/kit/resources/SpecialResourceManager.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenNames.h"

namespace game {

namespace {

// A screen listed here must tell its sets in getResourcesLibraryForDownload; one that is missing
// here goes through loadFiles.
constexpr std::string_view SCREENS_WITH_SETS[] = {
    ScreenNames::TRAVEL_EVENT,      ScreenNames::LEVEL_SCREEN, ScreenNames::LEVEL_EDITOR,
    ScreenNames::BUILD_EVENT,       ScreenNames::MAIN_MENU,    ScreenNames::EXPEDITION_EVENT,
    ScreenNames::EXPEDITION_LOCKED, ScreenNames::STORY,        ScreenNames::LEVELS,
    ScreenNames::LEVEL_PACK};

/// The curtain stays closed for so many seconds at least, so that its tip can be seen.
constexpr double SHORTEST_LOAD = 1;

// The first attempt counts too, so a failed load is repeated once.
constexpr int TRIES = 2;

}  // namespace

bool ResourceManager::isNeedLoadResourcesNewWay(std::string_view screenName) {
    return std::ranges::find(SCREENS_WITH_SETS, screenName) != std::end(SCREENS_WITH_SETS);
}

std::string ResourceManager::atScale(std::string_view path) {
    return replaceAll(path, "{0}", toText(DeviceAdapt::scaleFactor()));
}

void ResourceManager::loadOneResource(AssetManager* assets, std::string_view path) {
    const std::string place = atScale(path);
    if (AssetManager::isThere(place)) assets->enqueue(place);
}

// With neither a given manager nor application assets the request is dropped without a word.
void ResourceManager::loadMidScreenAsset(std::string_view path, AssetManager* assetManager) {
    if (AssetManager* assets = assetManager ? assetManager : app()->assets.get())
        loadOneResource(assets, path);
}

// `_current` is null before the first hand-over of sets, and also while a screen with single files
// is shown, so both lookups then find nothing.
LibraryFrondel* ResourceManager::getFrondelLibrary(std::string_view name) const {
    return _current ? _current->getFrondelLibraryByName(name) : nullptr;
}

bool ResourceManager::isAtlasReady(std::string_view atlasName) const {
    return _current && _current->assetManager()->atlas(atlasName);
}

void ResourceManager::loadAhead(Screen* screen) {
    // Only one head start is kept, and a screen without sets drops the one before it as well.
    _headStart = free(_headStart);
    if (!isNeedLoadResourcesNewWay(screen->name())) return;
    // It chooses its art in its own mode, while the screen before it still goes on in another.
    const GameMode::Mode modeBefore = GameMode::GetMode();
    GameMode::set(screen->gameMode());
    guarded([&] { _headStart = make<HeadStart>(screen->getResourcesLibraryForDownload()); });
    // Without this the screen still on view would run on in the incoming one's mode.
    GameMode::set(modeBefore);
}

void ResourceManager::loadResourceForScreen(Screen* screen) {
    // First, so that no flag or loader of an earlier call can hand over in the middle of this one.
    abandonLoad();
    if (!isNeedLoadResourcesNewWay(screen->name())) return loadFiles(screen);
    _sets = screen->getResourcesLibraryForDownload();
    if (_sets.empty()) return loadedEvent.dispatch();  // it shows what the screen before it had loaded
    _setsOfViews = screen->setsOfViews();
    // Only after the return for an empty list, because such a screen goes on using these assets.
    freeScreenAssets();
    // Set before any load starts, so that tryToHandOver holds back however early the libraries are
    // built.
    _isWaiting = true;
    after(SHORTEST_LOAD, on<&ResourceManager::endWait>(this));
    _triesLeft = TRIES;
    if (_headStart)
        _headStart->whenRead(on<&ResourceManager::loadSets>(this));
    else
        loadSets();
}

// Leaves `_current` and the application's assets alone, so the screen on view stays whole.
// `_headStart` stays too, because loadResourceForScreen calls this first and needs it afterwards.
void ResourceManager::abandonLoad() {
    removeAllDelayedCalls();
    if (const auto sets = std::exchange(_incoming, nullptr)) sets->destroy();
    if (const auto files = std::exchange(_incomingFiles, nullptr)) files->dispose();
    _lateArt = nullptr;
    _artOfViews.clear();
    // With `_isLoaded` false, a late call of tryToHandOver does nothing.
    _isWaiting = _isLoaded = false;
}

void ResourceManager::freeScreenAssets() {
    // After a screen with sets this is the asset manager that `_current` owns; after single files
    // `_current` is null and this line alone frees them.
    if (app()->assets) app()->assets->dispose();
    if (const auto old = std::exchange(_current, nullptr)) old->destroy();
    CommonLoad::releaseCommonAtlas();  // otherwise its fonts would keep it in memory
}

// ---- screens with sets

void ResourceManager::loadSets() {
    // Runs once for each try: the first leaves 1, so onSetsFailed may call again; the second
    // leaves 0, and its failure is final.
    --_triesLeft;
    _incoming = make<SpecialResourceManager>();
    _incoming->resourceLibrary = _sets;
    _incoming->completeResourcesLoadEvent.addListener(on(this, [this] {
        _isLoaded = true;
        tryToHandOver();
    }));
    _incoming->failedEvent.addListener(on<&ResourceManager::onSetsFailed>(this));
    _incoming->loadResources();
    // Kept until the new load has been started with its files; a second try goes without it.
    _headStart = free(_headStart);
    std::vector<Ref<SharedArt>> art;  // what the last try has brought stays
    // The old list is replaced only when the new one is full. So art that is READY always has a
    // holder and is found again, while art that has FAILED is started afresh by `of`.
    for (const ResourceLoadLibrary& set : _setsOfViews) art.emplace_back(SharedArt::of(set));
    _artOfViews = std::move(art);
}

void ResourceManager::onSetsFailed() {
    // endWait may fire during the next try, and with the flag still set it would hand over sets
    // that aren't built.
    _isLoaded = false;
    std::exchange(_incoming, nullptr)->destroy();
    if (_triesLeft > 0) return loadSets();
    abandonLoad();
    failedEvent.dispatch();
}

void ResourceManager::endWait() {
    _isWaiting = false;
    tryToHandOver();
}

// Called when the wait ends, when the libraries are built and when late art has changed; the call
// that finds nothing left to wait for hands over.
void ResourceManager::tryToHandOver() {
    if (_isWaiting || !_isLoaded) return;
    // What events show on the screen shall be there when the curtain opens.
    if ((_lateArt = SharedArt::findLoading()))
        return listen(_lateArt->changed, on<&ResourceManager::tryToHandOver>(this));
    // Only the art of this screen's views counts here; art of others that has failed doesn't hold
    // up the screen. A failure loads the sets again too, although they were built.
    if (std::ranges::find(_artOfViews, SharedArt::FAILED, &SharedArt::state) != _artOfViews.end())
        return onSetsFailed();
    // Reset before the event, because another call would otherwise hand over an `_incoming` that
    // is already null.
    _isLoaded = false;
    _current = std::exchange(_incoming, nullptr);
    app()->assets = _current->assetManager();
    loadedEvent.dispatch();
    // Only after the event, in which listeners can take their own hold; art that nobody else holds
    // goes with this list.
    _artOfViews.clear();
}

// ---- screens with single files

void ResourceManager::loadFiles(Screen* screen) {
    freeScreenAssets();
    _incomingFiles = make<AssetManager>();
    for (const auto& path : {ResourceMapper::getAtlasPathByName(screen->name()),
                             ResourceMapper::getFrondelPathByName(screen->name())})
        if (path) loadOneResource(_incomingFiles, *path);
    const auto& paths = screen->uniqueResourcesPaths();
    // Of two files with one name, the one that was asked for first counts.
    for (auto last = paths.rbegin(); last != paths.rend(); ++last) loadOneResource(_incomingFiles, *last);
    // The callback holds a Ref, so the screen lives until its files are in.
    _incomingFiles->load(on(this, [this, screen = Ref<Screen>(screen)] { onFilesLoaded(screen); }));
}

void ResourceManager::onFilesLoaded(Screen* screen) {
    app()->assets = std::exchange(_incomingFiles, nullptr);
    // After `assets` is set, so that the screen finds its files there, and before others hear of
    // it.
    screen->onTexturesLoaded();
    loadedEvent.dispatch();
}

void ResourceManager::destroy() {
    abandonLoad();
    freeScreenAssets();
    Controller::destroy();
}

}  // namespace game
