/*
 * Keeps loaded things by name in one Contents object, with a table for each kind, and gives out
 * pointers to them. enqueue only notes places; load looks up their files and makes an AssetLoad,
 * which calls keep for what was read. keep sorts the content by its kind, and joinAtlas then turns
 * a picture and a description of one name into an atlas, whichever came first. purge abandons the
 * loads and puts an empty Contents in place of the old one.
 */
#include "engine/assets/AssetManager.h"

#include <map>

#include "core/Context.h"
#include "core/Log.h"
#include "engine/assets/AssetLoad.h"

namespace engine {

namespace {

// Gives a pointer into the table, or null. Entries of a map don't move, so it stays good while
// others are added, until its own entry is erased or the table goes.
template <typename Table>
auto* find(Table& table, std::string_view name) {
    const auto found = table.find(name);
    return found == table.end() ? nullptr : &found->second;
}

/// The pixels of a page whose file was read before. When another one lies there now, or none, the page stays
/// empty: that is better than a wrong part of it on every button.
Bitmap readAgain(const AssetFile& file, int width, int height) {
    // Needs a file with a path; makeTexture sets up this way back for no other.
    const auto bytes = global<platform::Files>()->read(file.root, *file.path);
    auto picture = bytes ? decodePicture(*bytes) : std::nullopt;
    const bool fits = picture && picture->width == width && picture->height == height;
    return fits ? std::move(*picture) : Bitmap(width, height);
}

Texture* makeTexture(const AssetFile& file, Bitmap picture) {
    // Read before the picture is moved away; the source keeps them too, to compare with the file
    // when it is read again.
    const int width = picture.width, height = picture.height;
    TexturePage::Source source;  // a download isn't made again: its page keeps a copy
    if (file.path) source = [file, width, height] { return readAgain(file, width, height); };
    TexturePage* page = make<TexturePage>(width, height, std::move(source), file.density());
    page->write(std::move(picture));
    Texture* texture = make<Texture>(page);
    texture->setName(file.name);
    return texture;
}

}  // namespace

/// An object, so that what a manager has forgotten can be read to the end of the turn.
struct AssetManager::Contents : Object {
    // std::less<> lets a table be searched with a string_view, without making a string first.
    template <typename T>
    using Table = std::map<std::string, T, std::less<>>;

    Table<Ref<Texture>> textures;
    Table<Ref<Atlas>> atlases;
    Table<Value> objects;
    Table<XmlElement> xmls;
    Table<std::string> bytes;
};

// Defined here because AssetLoad and Contents are complete types in this file, while the header
// just declares them.
AssetManager::~AssetManager() = default;

void AssetManager::build() {
    Object::build();
    // From here on the contents are never null, which the other methods count on without asking.
    _contents = make<Contents>();
}

void AssetManager::enqueue(std::string_view place, std::string_view name) {
    _queue.emplace_back(place, name);
}

bool AssetManager::isThere(std::string_view place) { return !findAssets(place).empty(); }

void AssetManager::load(Callback<> done, Callback<Problem> failed, Callback<double> progress) {
    // After dispose no listener is called at all, not even done.
    if (_isDisposed) return;
    std::vector<AssetFile> files;
    // The queue is emptied first, so what is enqueued from now on belongs to the next load.
    for (const auto& [place, name] : std::exchange(_queue, {})) {
        auto found = findAssets(place, name);
        if (found.empty()) found.push_back({name, place});  // its reading will tell that there is nothing
        for (AssetFile& file : found)
            if (std::ranges::find(files, file) == files.end()) files.push_back(std::move(file));
    }
    _loads.push_back(
        make<AssetLoad>(this, std::move(files),
                        AssetLoad::Listeners{std::move(done), std::move(failed), std::move(progress)}));
}

// The asset must have been read: an empty one would make std::get throw at the end of the chain. A
// newer thing of the same kind and name replaces the older.
TexturePage* AssetManager::keep(const AssetFile& file, Asset asset) {
    const std::string& name = file.name;
    const Texture* texture = nullptr;
    if (auto* picture = std::get_if<Bitmap>(&asset.content))
        texture = _contents->textures[name] = makeTexture(file, std::move(*picture));
    else if (auto* value = std::get_if<Value>(&asset.content))
        _contents->objects[name] = std::move(*value);
    else if (auto* element = std::get_if<XmlElement>(&asset.content))
        _contents->xmls[name] = std::move(*element);
    else
        _contents->bytes[name] = std::get<std::string>(std::move(asset.content));
    // This may take the new texture out of its table. Its page is still asked for below, which
    // relies on objects staying readable to the end of the turn.
    joinAtlas(name);
    return texture ? texture->page() : nullptr;
}

/// A picture and the list of its regions come in any order.
void AssetManager::joinAtlas(const std::string& name) {
    // Called after each file: with "gate.png" first, the description is missing and nothing
    // happens; "gate.xml" then completes the pair. An XML with another root, such as a font's,
    // stays beside its picture.
    const Ref<Texture>* picture = find(_contents->textures, name);
    const XmlElement* description = xml(name);
    if (!picture || !description || description->name != "TextureAtlas") return;
    const Atlas* atlas = _contents->atlases[name] = make<Atlas>((*picture)->page(), *description);
    if (atlas->textures().empty()) log(Level::WARNING, "The atlas \"", name, "\" has no regions");
    // The atlas has the page and has made its regions, so neither part is needed any more.
    // texture("gate") now finds just a region of that name.
    _contents->textures.erase(name);
    _contents->xmls.erase(name);
}

bool AssetManager::share(const AssetManager& other, std::string_view name) {
    // Copies the reference and not the picture, and replaces what this manager had under the name.
    const auto take = [name](auto& mine, const auto& theirs) {
        const auto* found = find(theirs, name);
        if (found) mine.insert_or_assign(std::string(name), *found);
        return found != nullptr;
    };
    // An atlas goes first; when there is one, a lone picture of the same name isn't taken.
    return take(_contents->atlases, other._contents->atlases) ||
           take(_contents->textures, other._contents->textures);
}

Texture* AssetManager::texture(std::string_view name) const {
    if (const Ref<Texture>* lone = find(_contents->textures, name)) return *lone;
    // Atlases are searched in the order of their names, so of two regions with one name, that of
    // "a" wins over that of "b".
    for (const auto& [atlasName, atlas] : _contents->atlases)
        if (Texture* texture = atlas->texture(name)) return texture;
    return nullptr;
}

Atlas* AssetManager::atlas(std::string_view name) const {
    const Ref<Atlas>* found = find(_contents->atlases, name);
    return found ? found->get() : nullptr;
}

// The pointer survives other loads, but loading the same name again changes the value behind it.
const Value* AssetManager::object(std::string_view name) const { return find(_contents->objects, name); }

const XmlElement* AssetManager::xml(std::string_view name) const { return find(_contents->xmls, name); }

const std::string* AssetManager::bytes(std::string_view name) const { return find(_contents->bytes, name); }

// Concerns lone pictures; a region of an atlas stays.
void AssetManager::removeTexture(std::string_view name) { _contents->textures.erase(std::string(name)); }

void AssetManager::purge() {
    _queue.clear();
    // An abandoned load no longer knows its manager and can't strike itself off the list, so the
    // list is emptied here.
    for (const Ref<AssetLoad>& load : std::exchange(_loads, {})) load->abandon();
    // A new object instead of cleared tables: pointers given out before stay readable to the end
    // of the turn.
    _contents = make<Contents>();
}

void AssetManager::dispose() {
    // Leaves empty contents behind, so look-ups still work afterwards and find nothing.
    purge();
    _isDisposed = true;
}

}  // namespace engine
