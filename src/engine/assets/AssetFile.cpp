/*
 * Finds the files behind a path or an address, and turns the bytes of a file into a picture, a
 * JSON value, an XML element or plain bytes. An address becomes one entry without any look at the
 * disk. A path goes to a Search that serves once: it takes a folder's content, the file itself, or
 * the files that bear that name with an ending. Decoding goes by the ending of the place and keeps
 * no state between calls.
 */
#include "engine/assets/AssetFile.h"

#include "core/Context.h"
#include "core/Json.h"
#include "core/Text.h"

namespace engine {

namespace {

using platform::Files;
using platform::Path;
using platform::Root;

// The folder asked for has depth 0, so files up to eight folders below it are found; deeper ones
// are left out without a word.
constexpr int DEEPEST_FOLDER = 8;  // a link may lead back to where it stands

// The result points into the text that was given, so that text must outlive it.
std::string_view fileName(std::string_view place) {
    return place.substr(place.rfind('/') + 1);  // the whole text when there is no slash
}

// Cuts at the last point: "a.b.png" gives "a.b". A whole path may come in too when it has an
// ending, since its last point then lies in the file name.
std::string_view withoutEnding(std::string_view fileName) { return fileName.substr(0, fileName.rfind('.')); }

// Looks at the file name alone, so that "v1.2/gate" has no ending. Lower case lets "BG.PNG" count
// as a picture.
std::string endingOf(std::string_view place) {
    const std::string_view name = fileName(place);
    const size_t point = name.rfind('.');
    return point == name.npos ? "" : lowerCase(name.substr(point + 1));
}

std::string_view withoutQuery(std::string_view address) {
    return address.substr(0, address.find_first_of("?#"));
}

bool isPicture(std::string_view ending) { return ending == "png" || ending == "jpg" || ending == "jpeg"; }

/// Looks for files below one of the two folders.
class Search {
public:
    explicit Search(Root root) : _root(root) {}

    void add(const Path& path, std::string_view name = "") {
        const std::string_view ownName = withoutEnding(fileName(path.text()));
        _found.push_back({std::string(name.empty() ? ownName : name), path.text(), _root, path});
    }

    void addFolder(const Path& folder, int depth = 0) {
        forEachIn(folder, [&](const Path& inner, bool isFolder) {
            if (!isFolder)
                add(inner);
            else if (depth < DEEPEST_FOLDER)
                addFolder(inner, depth + 1);
        });
    }

    /// "assets/2x/gate" for gate.png and gate.xml in that folder.
    void addFilesNamed(const Path& path, std::string_view name) {
        // "assets/2x/gate" is split into "gate" and "assets/2x/".
        const std::string_view wanted = fileName(path.text());
        const auto folder = Path::from(path.text().substr(0, path.text().size() - wanted.size()));
        if (!folder) return;
        forEachIn(*folder, [&](const Path& inner, bool isFolder) {
            // Folders inside are not entered. "gate.png" and "gate.xml" match "gate", but
            // "gate.big.png" doesn't, as its name without ending is "gate.big".
            if (!isFolder && withoutEnding(fileName(inner.text())) == wanted) add(inner, name);
        });
    }

    // The description gets the same name as its picture, because the manager joins the two into an
    // atlas by name.
    void addDescriptionOf(const Path& picture, std::string_view name) {
        const auto description = Path::from(join(withoutEnding(picture.text()), ".xml"));
        if (description && _files->stat(_root, *description)) add(*description, name);
    }

    std::vector<AssetFile> find(const Path& path, std::string_view name) {
        const auto stat = _files->stat(_root, path);
        if (!stat) {
            // A missing path with an ending, such as "gate.png", finds nothing, even when
            // "gate.jpg" lies there.
            if (endingOf(path.text()).empty()) addFilesNamed(path, name);
        } else if (stat->isFolder) {
            // The name isn't passed on: all files of the folder would share it and replace one
            // another.
            addFolder(path);
        } else {
            add(path, name);
            if (isPicture(endingOf(path.text()))) addDescriptionOf(path, name);
        }
        // Leaves the search empty-handed, so a Search is good for one call.
        return std::move(_found);
    }

private:
    void forEachIn(const Path& folder, const std::function<void(const Path&, bool isFolder)>& visit) const {
        for (const Files::Entry& entry : _files->list(_root, folder)) {
            const auto name = Path::from(entry.name);
            const bool isHidden = entry.name.starts_with('.');  // what a system hides is no part of the game
            if (name && !isHidden) visit(folder / *name, entry.stat.isFolder);
        }
    }

    const Files* _files = global<Files>();
    Root _root;
    std::vector<AssetFile> _found;
};

// On success the problem keeps its default text, so a caller must ask isRead() and not look at the
// problem.
template <typename T>
Asset assetOf(std::optional<T> read, std::string problem) {
    if (!read) return {{}, std::move(problem)};
    return {std::move(*read)};
}

}  // namespace

bool AssetFile::isAddress() const { return place.starts_with("https://") || place.starts_with("http://"); }

std::string AssetFile::shownPlace() const { return std::string(isAddress() ? withoutQuery(place) : place); }

double AssetFile::density() const {
    // The slash put in front lets "2x/bg.png" match as well. A "/2x/" in the query of an address
    // doesn't count.
    return join("/", shownPlace()).find("/2x/") == std::string::npos ? 1 : 0.5;
}

std::vector<AssetFile> findAssets(std::string_view place, std::string_view name) {
    AssetFile address{std::string(name), std::string(place)};
    if (address.isAddress()) {
        // The query goes first, as a slash or point in it would spoil the name:
        // ".../paris.png?size=2/3" gives "paris".
        if (name.empty()) address.name = withoutEnding(fileName(withoutQuery(place)));
        return {address};
    }
    const auto found = global<Files>()->placeOf(place);
    return found ? Search(found->root).find(found->path, name) : std::vector<AssetFile>();
}

Asset decodeAsset(const AssetFile& file, std::string bytes, Decoding decoding) {
    if (decoding == Decoding::NONE) return {std::move(bytes)};
    const std::string ending = endingOf(file.shownPlace());
    std::string problem;
    if (isPicture(ending)) {
        // A measured picture has its width and height but no pixels.
        auto picture =
            decoding == Decoding::FULL ? decodePicture(bytes, &problem) : measurePicture(bytes, &problem);
        return assetOf(std::move(picture), problem);
    }
    if (ending == "json") {
        auto value = parseJson(bytes, JsonForm::PLAIN, &problem);
        return assetOf(std::move(value), problem);
    }
    if (ending == "xml" || ending == "fnt") {
        auto element = parseXml(bytes, &problem);
        return assetOf(std::move(element), problem);
    }
    // An unknown ending is no failure: the bytes become the content as they are.
    return {std::move(bytes)};
}

}  // namespace engine
