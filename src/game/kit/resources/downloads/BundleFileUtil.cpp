#include "game/kit/resources/downloads/BundleFileUtil.h"

#include <algorithm>

#include "game/app/Framework.h"
#include "game/app/saves/LongPast.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

using platform::Files;
using platform::Path;
using platform::Root;

using Names = std::vector<std::string>;

/// What the names say of the inside of a folder: "spring" for "season_pass/spring".
Names namesIn(const std::string& folder, const Names& names) {
    Names inner;
    for (const std::string& name : names)
        if (name.starts_with(folder + '/')) inner.push_back(name.substr(folder.size() + 1));
    return inner;
}

bool holds(const Names& names, const std::string& name) {
    return std::ranges::find(names, name) != names.end();
}

bool isVersion(std::string_view name) {
    return name.find_first_not_of("0123456789") == std::string_view::npos;
}

void removeLater(const Path& path) {
    const auto work = [files = Ref<Files>(global<Files>()), path] { files->remove(path); };
    global<platform::Time>()->inBackground(work, {}).detach();
}

void forEachIn(const Path& folder, const std::function<void(const std::string& name, const Path&)>& visit) {
    for (const Files::Entry& entry : global<Files>()->list(Root::STORAGE, folder))
        if (const auto name = Path::from(entry.name)) visit(entry.name, folder / *name);
}

void deleteUnlisted(const Path& folder, const Names& bundles, bool hasVersions) {
    forEachIn(folder, [&](const std::string& name, const Path& path) {
        const Names inner = namesIn(name, bundles);
        const bool isBundle = holds(bundles, name);
        if (!inner.empty())
            deleteUnlisted(path, inner, isBundle);
        else if (!isBundle && !(hasVersions && isVersion(name)))
            removeLater(path);
    });
}

}  // namespace

bool BundleFileUtil::isFileExistInTheCache(const std::string& path,
                                           const BundleFileValidationData& validation) {
    const auto checked = Path::from(path);
    const auto file = checked ? global<Files>()->stat(Root::STORAGE, *checked) : std::nullopt;
    if (!file) return false;
    const double modified = file->modified > 0 ? file->modified : LONG_PAST.milliseconds;
    const bool isOtherSize = validation.fileSize > 0 && validation.fileSize != file->size;
    // A date to come tells of a clock that is behind: whatever is stored by that would look old at once.
    const double date = validation.actualFileDate;
    const bool isOld = modified < date && date <= TimeUtils::now().milliseconds;
    return !isOtherSize && !isOld;
}

std::vector<int> BundleFileUtil::storedVersions(const std::string& bundle) {
    std::vector<int> versions;
    forEachIn(Path(FOLDER) / *Path::from(bundle), [&](const std::string& name, const Path&) {
        if (isVersion(name)) versions.push_back(std::atoi(name.c_str()));
    });
    std::ranges::sort(versions, std::greater());
    return versions;
}

void BundleFileUtil::deleteDamaged(const std::string& path) {
    const auto file = Path::from(path);
    if (file && file->text().starts_with(core::join(FOLDER, '/'))) global<Files>()->remove(*file);
}

void BundleFileUtil::deleteNow(const std::string& bundle) {
    for (const int version : storedVersions(bundle))
        global<Files>()->remove(*Path::from(core::join(FOLDER, "/", bundle, "/", version)));
}

void BundleFileUtil::deleteOutdatedVersionsDirectory(const std::string& bundle, int version,
                                                     const Names& files, const Names& bundles) {
    const Names inner = namesIn(bundle, bundles);
    const std::string folder = core::join(FOLDER, "/", bundle, "/"), newest = std::to_string(version);
    const auto isIn = [&](const std::string& name, const std::string& file) {
        return isFileExistInTheCache(core::join(folder, name, "/", file));
    };
    forEachIn(*Path::from(folder), [&](const std::string& name, const Path& path) {
        const bool isGroupsOwn = holds(inner, name) || !namesIn(name, inner).empty();
        const auto isLost = [&](const auto& file) { return isIn(name, file) && !isIn(newest, file); };
        if (name != newest && !isGroupsOwn && std::ranges::none_of(files, isLost)) removeLater(path);
    });
}

void BundleFileUtil::deleteOutdatedBundles(const Names& bundles) {
    if (!bundles.empty()) deleteUnlisted(FOLDER, bundles, false);
}

}  // namespace game
