#include "game/start/Main.h"

#include <cstdio>

#include "engine/Display.h"
#include "engine/ui/PromptOverlay.h"
#include "game/app/Config.h"
#include "game/editor/server/StandInLevelServer.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/ads/StandInAds.h"
#include "platform/desktop/DesktopPlatform.h"
#include "platform/desktop/ScratchFolder.h"

namespace {

/// The N of "--level N", which the words lose; 0 without one.
int takeLevel(std::vector<std::string>& words) {
    // atoi gives 0 for what isn't a number, so "--level abc" ends like a level out of range: the
    // words stay, and main() prints the help.
    const int level = words.size() == 2 && words[0] == "--level" ? std::atoi(words[1].c_str()) : 0;
    if (level < 1 || level > game::Config::LEVEL_COUNT) return 0;
    words.clear();
    return level;
}

}  // namespace

/// The game in a window, in real time.
int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    platform::DesktopOptions options = platform::takeOptions(words);
#ifdef WINTERGLOW_DEVELOPER
    // Taken out before takeLevel(), which wants exactly two words. In other builds the word stays
    // and leads to the help.
    const bool hasCheats = std::erase(words, "--cheats") > 0;
#else
    constexpr bool hasCheats = false;
#endif
    int level = takeLevel(words);
    if (!words.empty()) {
        std::printf(
            "./play [--device NAME] [--save FOLDER] [--sim FILE] [--push JSON] [--tap-notification ID] "
            "[--level N] [--cheats] [LINK]\n"
            "--level opens a level, on a save of its own\n"
            "--cheats gives a developer's build the menu and the keys for testers\n"
            "Devices: %s, or a file (see DeviceProfile.h)\n"
            "--sim tells how adverts, the store and the like do (see StandIns.h)\n",
            platform::deviceNames().c_str());
        // Asking for help ends with 0, and words that nobody took end with 1.
        return words.front() != "--help";
    }

    // Declared out here so that the folder's owner lives until the game has ended. Its path
    // replaces the storage folder from the options.
    std::optional<platform::ScratchFolder> ownSave;
    if (level) options.storageFolder = ownSave.emplace().path();

    core::Context context;
    const platform::DesktopPlatform desktop = platform::makeDesktopPlatform(context, options);
    desktop.prompt->overlay = engine::PromptOverlay::show;
    context.enter([&] {
        context.set<engine::Renderer>(core::make<engine::Renderer>());
        game::useStandInAds(desktop.ads);
        game::useStandInLevelServer(desktop.backend);
        if (level) game::QZMobileUtils::savePPAcceptionDate();
        game::Config::CONFIG().hasCheats = hasCheats;
        context.set<game::Main>(core::make<game::Main>());
    });
    desktop.run(context, [&](double seconds) {
        // Asked in each frame until the game is ready. The exchange sets level to 0, so that it is
        // opened only once.
        if (level && game::canOpenLevelAtOnce()) game::openLevelAtOnce(std::exchange(level, 0));
        auto* display = core::global<engine::Display>();
        display->advance(seconds);
        display->draw(desktop.app->windowPixels());
    });
}
