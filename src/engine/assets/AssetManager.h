#pragma once
#include "core/Callback.h"
#include "core/Value.h"
#include "core/Xml.h"
#include "engine/gfx/Texture.h"

namespace engine {

class AssetLoad;
struct Asset;
struct AssetFile;

/// Loads files and keeps them under their names without folder and ending: "assets/2x/bg.jpg" is the texture
/// "bg"; a picture and a description of one name, "gate.png" and "gate.xml", are the atlas "gate". Several
/// managers live side by side: one for the whole run, one for each screen, one for a feature. Reading and
/// decoding go on beside the game. Pictures in a folder "2x" have half the pixels, and measure like those in
/// "4x".
class AssetManager : public Object {
public:
    AssetManager() = default;

    /// What to load next:
    ///     "assets/2x/gate"             a folder with all that is in it, or all files of that name
    ///     "assets/2x/gate.png"         a file; a picture brings the description that lies beside it
    ///     "https://…/paris.png?size=2" an address
    /// A path that holds the storage folder's mark lies there, any other in the install folder. A name
    /// replaces a file's own; a folder's files keep theirs.
    void enqueue(std::string_view place, std::string_view name = "");
    int queued() const { return static_cast<int>(_queue.size()); }

    /// Whether `enqueue` would find any file there. Of an address nobody knows before.
    static bool isThere(std::string_view place);

    struct Problem {
        std::string text, file;
    };
    /// Loads what was enqueued. `done` comes once, never inside this call, also when nothing was enqueued;
    /// with a GPU, once the frames that were drawn meanwhile have brought the pictures there.
    /// What fails is reported and the rest goes on. Progress is told after each file and ends with 1. A load
    /// may begin while another is under way; each ends with its own `done`.
    void load(Callback<> done, Callback<Problem> failed = {}, Callback<double> progress = {});
    bool isLoading() const { return !_loads.empty(); }

    /// Has from now on the other one's picture or atlas of this name, too. It lies in memory once, until both
    /// have let go. False when there is none.
    bool share(const AssetManager& other, std::string_view name);

    /// Keeps files as they are, without reading them as pictures or texts.
    void setKeepsRawBytes(bool isKept) { _keepsRawBytes = isKept; }

    /// Each gives nothing for an unknown name. A texture is looked for among lone pictures, then in all
    /// atlases.
    Texture* texture(std::string_view name) const;
    Atlas* atlas(std::string_view name) const;
    const Value* object(std::string_view name) const;       // of JSON files
    const XmlElement* xml(std::string_view name) const;     // fonts' descriptions too
    const std::string* bytes(std::string_view name) const;  // sounds and all else

    void removeTexture(std::string_view name);
    /// Forgets all that was loaded, and abandons what is still to be: its `done` never comes.
    void purge();
    /// The end: the same, and nothing is loaded any more.
    void dispose();

protected:
    void build() override;
    ~AssetManager() override;

private:
    friend class AssetLoad;
    struct Contents;

    /// Gives the page of a picture, and nothing for all else.
    TexturePage* keep(const AssetFile& file, Asset asset);
    void joinAtlas(const std::string& name);

    std::vector<std::pair<std::string, std::string>> _queue;  // place and name
    std::vector<Ref<AssetLoad>> _loads;
    Ref<Contents> _contents;
    bool _keepsRawBytes = false, _isDisposed = false;
};

}  // namespace engine
