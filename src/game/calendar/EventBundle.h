#pragma once
#include <map>

#include "core/Value.h"
#include "game/app/Framework.h"
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "platform/Audio.h"

namespace game {

class AssetsBundle;

/// What an event downloads: the files of a published bundle that it needs, where "{0}" stands for the scale
/// factor. It may have several lists of one bundle, its interface and all of it.
///     _album = make<EventBundle>("lantern", EventBundle::filesOf({"album"}));
///     _album->fetch();  // at each refresh
///     if (_album->isThere()) showDialog<AlbumDialog>(this, _album->set("", "album", "album"));
/// While a newer version is on its way, the newest that lies complete on the device is read.
class EventBundle : public Object {
public:
    using Files = std::vector<std::string>;
    /// Of sets that lie at the top of the bundle: an atlas and a library each.
    static Files filesOf(std::initializer_list<std::string> sets);
    EventBundle(std::string name, Files files) : _name(std::move(name)), _files(std::move(files)) {}

    bool isPublished() const { return _newest; }
    bool isThere() const { return !_folder.empty(); }
    int progress() const { return _progress; }  // percent, of the newest version
    /// Downloads what is missing, as soon as the studio has published it, the player has agreed to the policy
    /// and has come far enough. Ask at each refresh: nothing waits for the level.
    void fetch();
    EventSender<> changed{this};

    // What is in it. Nothing before it is there.

    /// An atlas in "4x/FOLDER/", and the library of its pictures; for `SharedArt`, dialogs and screens.
    ResourceLoadLibrary set(std::string_view folder, const std::string& atlas,
                            const std::string& library) const;
    bool has(std::string_view file) const;
    Value json(std::string_view file) const;
    /// By their names in "sounds/": for `playSoundInstance` of the SoundManager, and the address of a file
    /// for the AllPlatformMusicManager.
    platform::Sound* sound(const std::string& id);
    std::string music(std::string_view id) const;

protected:
    void build() override;
    ~EventBundle() override;

private:
    void onPublished();
    void follow(const AssetsBundle* published);
    void onProgress(Object* bundle, int percent);
    void onLoaded();
    void findFolder();
    bool isComplete(const std::string& folder) const;
    std::optional<std::string> readFile(std::string_view name) const;
    std::string soundFile(std::string_view id) const;
    std::string address(std::string_view file) const;

    std::string _name;
    Files _files;
    Ref<AssetsBundle> _newest;  // of these files, as published for this game
    std::string _folder;
    int _progress = 0;
    bool _isWanted = false, _isLoading = false;
    std::map<std::string, Ref<platform::Sound>> _sounds;
};

}  // namespace game
