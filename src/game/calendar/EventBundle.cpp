/*
 * Keeps one list of files from a published bundle on the device and hands out what is in them.
 * Each published configuration goes through `onPublished` to `follow`, which replaces `_newest`
 * and lets `findFolder` choose the folder to read from. `fetch` starts the download, and its end
 * leads back to `findFolder`. The readers at the end depend on `_folder` alone: while it is empty,
 * nothing is there. Progress and download state belong to `_newest`, so an older folder can be in
 * use while `progress()` still says 0.
 */
#include "game/calendar/EventBundle.h"

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"
#include "game/kit/resources/bundles/BundleMinVersionConfig.h"
#include "game/kit/resources/bundles/BundlesManager.h"
#include "game/kit/resources/downloads/BundleFileUtil.h"
#include "platform/Files.h"

namespace game {

namespace {

// A restrict level of -1 lets nobody download. Otherwise the level itself is enough: with 20, a
// player who has done 20 levels may, one with 19 may not.
bool isAllowed(const AssetsBundle& bundle) {
    const int level = bundle.restrict_level();
    return level != -1 && appData()->maxDoneLevel() >= level && app()->privacyManager->isPolicyAccepted();
}

/// A sound may come as either.
std::string asMp3(const std::string& file) { return replaceAll(file, ".ogg", ".mp3"); }

EventBundle::Files withMp3(EventBundle::Files files) {
    // Counts down from the first size, so that the names appended on the way aren't visited
    // themselves. {"sounds/a.ogg"} becomes {"sounds/a.ogg", "sounds/a.mp3"}.
    for (size_t index = files.size(); index-- > 0;)
        if (std::string other = asMp3(files[index]); other != files[index]) files.push_back(std::move(other));
    return files;
}

}  // namespace

// {"album"} gives "{0}x/album.png", "{0}x/album.xml" and "album.json": the pictures depend on the
// scale, the library doesn't.
EventBundle::Files EventBundle::filesOf(std::initializer_list<std::string> sets) {
    Files files;
    for (const std::string& set : sets)
        files.insert(files.end(), {"{0}x/" + set + ".png", "{0}x/" + set + ".xml", set + ".json"});
    return files;
}

void EventBundle::build() {
    BundlesManager* bundles = app()->bundlesManager;
    bundles->onExternalConfigReceived.addListener(on<&EventBundle::onPublished>(this));
    // The list may have come before this object began to listen, so it is asked once here. Null,
    // for an unknown name, is a valid answer.
    follow(bundles->getBundleByName(_name));
}

EventBundle::~EventBundle() {
    if (_newest) _newest->clear();
}

// ---- the download

/// The list comes with every configuration, and is nearly always the old one.
void EventBundle::onPublished() {
    const AssetsBundle* published = app()->bundlesManager->getBundleByName(_name);
    // Compared by content. Following an unchanged configuration would drop a running download and
    // set its progress back to 0.
    if (published && _newest && toValue(published->config()) == toValue(_newest->config())) return;
    follow(published);
    if (_isWanted) fetch();
    changed.dispatch();
}

// With null, or a configuration that doesn't fit this game, `_newest` stays empty. Then
// `findFolder` chooses no folder either, even if an older version lies on the device.
void EventBundle::follow(const AssetsBundle* published) {
    if (const auto last = std::exchange(_newest, nullptr)) last->clear();
    _isLoading = false;
    _progress = 0;
    if (published && ConfigValidator::isConfigFitsByVersion(published->config())) {
        // An own object instead of the published one, because the mask holds only this list's
        // files, and another EventBundle may want others of the same bundle.
        _newest = make<AssetsBundle>(published->config(), app()->bundlesManager);
        _newest->setAssetMask(withMp3(_files));
        _newest->init();
        _newest->onLoadingProgress.addListener(on<&EventBundle::onProgress>(this));
        _newest->onLoadingCompletedEvent.addListener(on<&EventBundle::onLoaded>(this));
        if (_newest->version() == -1) _newest = nullptr;  // all are for newer games
    }
    findFolder();
}

void EventBundle::fetch() {
    // Remembered even when the download isn't allowed yet, so that `onPublished` fetches a new
    // version by itself.
    _isWanted = true;
    if (!_newest || !isAllowed(*_newest)) return;
    AssetBundleLocalDataManager::getInstance()->noteNeed(_name);
    // 100 is set only by `findFolder`, once the newest version is complete. After a failure it is
    // still below that, and the next call tries again.
    if (_isLoading || _progress == 100) return;
    _isLoading = true;
    _newest->loadAssets();
}

void EventBundle::onProgress(Object*, int percent) {
    // All is there only when it is stored.
    _progress = std::min(percent, 99);
    changed.dispatch();
}

void EventBundle::onLoaded() {
    findFolder();
    changed.dispatch();
    _isLoading = false;  // now, so that no listener begins anew what has just failed
}

// ---- what lies on the device

void EventBundle::findFolder() {
    const std::string last = std::exchange(_folder, "");
    if (!_newest) return;
    if (_newest->isAssetsLoaded() && isComplete(_newest->localDataPath())) {
        _folder = _newest->localDataPath();
        _progress = 100;
    }
    // Older versions stand in while the newest is missing. With 3 as the oldest and 7 as the
    // newest, 3 to 6 are considered, and the first complete one in the order of `storedVersions`
    // is taken. `_progress` stays as it is, since it speaks of the newest.
    const int oldest = BundleMinVersionConfig::getMinVersionForBundle(_name);
    for (const int version : BundleFileUtil::storedVersions(_name)) {
        const std::string folder = BundleFileUtil::folderOf(_name, version);
        const bool isOlder = version < _newest->version() && version >= oldest;
        if (_folder.empty() && isOlder && isComplete(folder)) _folder = folder;
    }
    // The kept sounds were read from the former folder and must be read anew from this one.
    if (_folder != last) _sounds.clear();
}

bool EventBundle::isComplete(const std::string& folder) const {
    const auto isStored = [&](const std::string& file) {
        return BundleFileUtil::isFileExistInTheCache(ResourceManager::atScale(folder + file));
    };
    // Either form of a sound will do, though both were in the mask. An empty list counts as
    // complete.
    return std::ranges::all_of(
        _files, [&](const std::string& file) { return isStored(file) || isStored(asMp3(file)); });
}

bool EventBundle::has(std::string_view file) const {
    return isThere() && BundleFileUtil::isFileExistInTheCache(ResourceManager::atScale(join(_folder, file)));
}

std::optional<std::string> EventBundle::readFile(std::string_view name) const {
    const auto file = isThere() ? platform::Path::from(_folder + std::string(name)) : std::nullopt;
    return file ? global<platform::Files>()->read(platform::Root::STORAGE, *file) : std::nullopt;
}

/// "" before it is there.
std::string EventBundle::address(std::string_view file) const {
    return isThere() ? join(global<platform::Files>()->storageUrl(), _folder, file) : "";
}

ResourceLoadLibrary EventBundle::set(std::string_view folder, const std::string& atlas,
                                     const std::string& library) const {
    if (!isThere()) return {};
    // Without a folder, "album" gives "{0}x/album"; with "items" it gives "{0}x/items/album". The
    // library's file is always looked for at the top of the bundle.
    const std::string pictures = join("{0}x/", folder, folder.empty() ? "" : "/", atlas);
    ResourceLoadLibrary set{.atlasPath = address(pictures), .objectName = atlas};
    if (!library.empty()) set.frondelLibraries = {{library, address(library + ".json"), atlas}};
    return set;
}

Value EventBundle::json(std::string_view file) const {
    const auto text = readFile(file);
    if (!text) return {};
    const auto value = parseJson(*text);
    // A text that doesn't parse is given up for deletion, and the caller gets none, as for a file
    // that is missing.
    if (!value) BundleFileUtil::deleteDamaged(join(_folder, file));
    return value.value_or(Value());
}

std::string EventBundle::soundFile(std::string_view id) const {
    const std::string file = join("sounds/", id, ".ogg");
    // Falls back to the ".ogg" name without looking whether that exists; the reader finds out.
    return has(asMp3(file)) ? asMp3(file) : file;
}

platform::Sound* EventBundle::sound(const std::string& id) {
    // When the file can't be read, the entry stays empty and the next call tries again.
    Ref<platform::Sound>& sound = _sounds[id];
    if (!sound)
        if (auto file = readFile(soundFile(id)))
            sound = global<platform::Audio>()->newSound(id, std::move(*file));
    return sound;
}

std::string EventBundle::music(std::string_view id) const { return address(soundFile(id)); }

}  // namespace game
