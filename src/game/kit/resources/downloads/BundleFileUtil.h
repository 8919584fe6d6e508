#pragma once
#include <string>
#include <vector>

#include "core/Text.h"
#include "platform/Files.h"

namespace game {

/// What a stored file is measured by. What isn't above 0 isn't tested.
struct BundleFileValidationData {
    double actualFileDate = -1;  // it must not be older
    double fileSize = -1;
};

/// Bundles on the disk: each has a folder of its name below "assetbundles/", and in it one for its version.
/// The folder of a group, "season_pass/", may be a bundle's as well.
class BundleFileUtil {
public:
    static constexpr const char* FOLDER = "assetbundles";
    /// With a slash at its end.
    static std::string folderOf(std::string_view bundle, int version) {
        return core::join(FOLDER, '/', bundle, '/', version, '/');
    }

    static bool isFileExistInTheCache(const std::string& path,
                                      const BundleFileValidationData& validation = {});

    /// The versions of a bundle that have a folder, the newest first.
    static std::vector<int> storedVersions(const std::string& bundle);

    /// A file that can't be read: the next start finds it missing, and fetches it anew. Only a bundle's goes.
    static void deleteDamaged(const std::string& path);

    /// All versions of a bundle, before anybody looks for them.
    static void deleteNow(const std::string& bundle);

    // Both look at once and remove beside the game. `bundles` are the names of all that there are: none of
    // them loses anything.
    /// A version stays while it has one of the bundle's files that the new one lacks.
    static void deleteOutdatedVersionsDirectory(const std::string& bundle, int version,
                                                const std::vector<std::string>& files,
                                                const std::vector<std::string>& bundles);
    static void deleteOutdatedBundles(const std::vector<std::string>& bundles);
};

}  // namespace game
