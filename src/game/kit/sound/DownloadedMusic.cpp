/*
 * Tells installed tracks from downloaded ones and finds the file of a downloaded one by its bundle
 * and name in the folders of the stored versions.
 */
#include "game/kit/sound/DownloadedMusic.h"

#include "game/app/Framework.h"
#include "game/kit/resources/downloads/BundleFileUtil.h"
#include "game/names/Sounds.h"

namespace game {

bool downloadedMusic::isDownloaded(MusicClass music) { return music != MenuS && music != GamePlayS; }

std::string downloadedMusic::bundleOf(MusicClass music) { return join("music/", music.name); }
std::string downloadedMusic::nameOfFile(MusicClass music) { return join(music.name, ".ogg"); }

std::string downloadedMusic::find(MusicClass music) {
    const std::string bundle = bundleOf(music);
    // The first version that has the file wins, so the order of the list decides. A version stored
    // without it is passed over.
    for (const int version : BundleFileUtil::storedVersions(bundle)) {
        const std::string file = BundleFileUtil::folderOf(bundle, version) + nameOfFile(music);
        if (BundleFileUtil::isFileExistInTheCache(file))
            return global<platform::Files>()->storageUrl() + file;
    }
    return "";
}

}  // namespace game
