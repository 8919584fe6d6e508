#include "game/start/Main.h"

#include <cmath>
#include <cstdio>
#include <filesystem>

#include "core/DateText.h"
#include "core/Error.h"
#include "engine/ui/PromptOverlay.h"
#include "game/app/Config.h"
#include "game/editor/server/StandInLevelServer.h"
#include "game/kit/tools/MathUtils.h"
#include "game/mobile/ads/StandInAds.h"
#include "platform/desktop/DesktopPlatform.h"
#include "platform/desktop/ScratchFolder.h"
#include "tools/drive/Script.h"

namespace {

constexpr const char* USAGE =
    "./drive [--device NAME] [--save FOLDER] [--sim FILE] [--push JSON] [--tap-notification ID] [--cheats] "
    "[LINK] SCRIPT OUT\n"
    "./drive --gallery [--device NAME] [--language de] OUT [ROOM]\n"
    "./drive --evening [--device NAME] [--day N] OUT\n"
    "./drive --year OUT\n\n"
    "Each line of a script is an act or a # remark. Places are design units: the screen is 1536 wide.\n";

/// One that begins with `clock` begins on that day, since some events go by what they hear first.
double startOf(std::string_view script) {
    constexpr double USUALLY = 1'701'432'000'000;  // noon of the first of December 2023
    constexpr std::string_view CLOCK = "clock ";
    if (!script.starts_with(CLOCK)) return USUALLY;
    const double day =
        core::parseDateText(script.substr(CLOCK.size(), script.find('\n') - CLOCK.size())).milliseconds;
    return std::isnan(day) ? USUALLY : day;
}

/// Plays on in steps. Whatever loads is waited for, so that a script gives the same pictures everywhere.
void turn(core::Context& context, const platform::DesktopPlatform& desktop, double seconds) {
    constexpr double ALL_THERE_IS = 60'000;  // milliseconds
    desktop.steppedTime->advance(1000 * seconds);
    context.enter([] { core::global<engine::Renderer>()->upload(ALL_THERE_IS); });
    if (desktop.app->isInForeground())
        context.enter([&] { core::global<engine::Display>()->advance(seconds); });
    context.enter([&] { context.leaving.dispatch(); });  // a script never leaves the game, which saves then
    core::emptyBin();
}

void play(core::Context& context, const platform::DesktopPlatform& desktop, const std::string& script,
          const std::string& outputs) {
    core::singleton<game::RandomSource>()->seed(1);
    context.set<engine::Renderer>(core::make<engine::Renderer>());
    game::useStandInAds(desktop.ads);
    game::useStandInLevelServer(desktop.backend);
    context.set<game::Main>(core::make<game::Main>());
    player::Player player{core::global<engine::Display>(),
                          [&](double seconds) { turn(context, desktop, seconds); }};
    std::filesystem::create_directories(outputs);
    drive::Script(player, outputs).run(script);
}

}  // namespace

/// Plays a script without a window and saves pictures. With no saved state to go on with, the player is new.
int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    platform::DesktopOptions options = platform::takeOptions(words);
    const bool hasCheats = std::erase(words, "--cheats") > 0;
    if (words.size() != 2) {
        std::fputs(USAGE, stderr);
        std::fputs(drive::Script::help().c_str(), stderr);
        return 1;
    }
    const platform::ScratchFolder newPlayer;
    if (options.storageFolder.empty()) options.storageFolder = newPlayer.path();
    options.isOffscreen = true;
    try {
        const std::string script = drive::textOf(words[0]);
        options.steppedFrom = startOf(script);
        core::Context context;
        const platform::DesktopPlatform desktop = platform::makeDesktopPlatform(context, options);
        desktop.prompt->overlay = engine::PromptOverlay::show;
        context.set(desktop.backend.get());
        // Until a script asks for one.
        if (options.simulation.empty()) desktop.ads->hasInterstitials = false;
        const core::Context::Entry entry{context};
        game::Config::CONFIG().hasCheats = hasCheats;
        play(context, desktop, script, words[1]);
    } catch (const core::Error& problem) {
        std::fprintf(stderr, "%s\n", problem.what());
        return 1;
    }
}
