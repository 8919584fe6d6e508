#include "game/start/Main.h"

#include <cstdio>

#include "engine/Display.h"
#include "engine/ui/PromptOverlay.h"
#include "platform/desktop/DesktopPlatform.h"

/// The game in a window, in real time.
int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    const platform::DesktopOptions options = platform::takeOptions(words);
    if (!words.empty()) {
        std::printf(
            "./play [--device NAME] [--save FOLDER] [--sim FILE] [--push JSON] [--tap-notification ID] "
            "[LINK]\n"
            "Devices: %s, or a file (see DeviceProfile.h)\n"
            "--sim tells how adverts, the store and the like do (see StandIns.h)\n",
            platform::deviceNames().c_str());
        return words.front() != "--help";
    }

    core::Context context;
    const platform::DesktopPlatform desktop = platform::makeDesktopPlatform(context, options);
    desktop.prompt->editor = engine::PromptOverlay::show;
    context.enter([&] {
        context.set<engine::Renderer>(core::make<engine::Renderer>());
        context.set<game::Main>(core::make<game::Main>());
    });
    desktop.run(context, [&desktop](double seconds) {
        auto* display = core::global<engine::Display>();
        display->advance(seconds);
        display->draw(desktop.app->windowPixels());
    });
}
