#pragma once
#include <map>

#include "core/Value.h"
#include "core/Xml.h"
#include "engine/gfx/Texture.h"
#include "platform/Files.h"

namespace engine {

/// Loads files and keeps them under their names without folder and ending: "assets/2x/gate.png" is the
/// texture "gate", and with "gate.xml" beside it the atlas "gate". Several managers live side by side: one
/// for the whole run, one for each screen, one for a feature. Reading and decoding go on beside the game.
class AssetManager : public Object {
public:
    AssetManager() = default;

    /// A file, a folder with all that is in it, or an address (loaded through `setDownloader`). A path that
    /// holds the storage folder's mark lies there, any other in the install folder. A name replaces the
    /// file's own.
    void enqueue(std::string_view path, std::string_view name = "");
    int queued() const { return static_cast<int>(_queue.size()); }

    struct Problem {
        std::string text, file;
    };
    /// Loads what was enqueued. `done` comes once, never inside this call, also when nothing was enqueued.
    /// What fails is reported and the rest goes on. Progress runs from 0 to 1; the 1 may not be told.
    void load(Callback<> done, Callback<Problem> failed = {}, Callback<double> progress = {});
    bool isLoading() const;

    /// Keeps files as they are, without reading them as pictures or texts.
    void setKeepsRawBytes(bool isKept) { _keepsRawBytes = isKept; }
    /// How addresses are loaded: gives the bytes, or nothing.
    using Downloader =
        std::function<platform::Job(std::string address, Callback<std::optional<std::string>>)>;
    void setDownloader(Downloader downloader) { _downloader = std::move(downloader); }

    /// Each gives nothing for an unknown name. A texture is looked for among lone pictures, then in all
    /// atlases.
    Texture* texture(std::string_view name) const;
    Atlas* atlas(std::string_view name) const;
    const Value* object(std::string_view name) const;       // of JSON files
    const XmlElement* xml(std::string_view name) const;     // fonts' descriptions too
    const std::string* bytes(std::string_view name) const;  // sounds and all else

    void removeTexture(std::string_view name);
    /// Forgets all that was loaded, and what is still to be.
    void purge();
    /// The end: a load under way is abandoned, and nothing is reported any more.
    void dispose();

protected:
    ~AssetManager() override;

private:
    struct Load;
    template <typename T>
    using Table = std::map<std::string, T, std::less<>>;

    std::vector<std::pair<std::string, std::string>> _queue;  // path and name
    std::unique_ptr<Load> _load;
    bool _keepsRawBytes = false;
    Downloader _downloader;
    Table<Ref<Texture>> _textures;
    Table<Ref<Atlas>> _atlases;
    Table<Value> _objects;
    Table<XmlElement> _xmls;
    Table<std::string> _bytes;
};

}  // namespace engine
