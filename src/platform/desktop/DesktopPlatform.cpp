/*
 * Puts the desktop's platform together and runs its main loop. Time, files, device and window are
 * made first, in that order, then the services built upon them, which go into the context together
 * at the end. A core::Error on the way is printed and ends the program with code 1. Once all
 * stands, run() takes events, delivers what the time has ready and draws a frame, until the app is
 * over.
 */
#include "platform/desktop/DesktopPlatform.h"

#include <SDL.h>
#include <cmath>
#include <cstdio>
#include <cstdlib>

#include "core/Error.h"
#include "platform/FileStores.h"
#include "platform/desktop/DesktopAudio.h"
#include "platform/desktop/DesktopCrashes.h"
#include "platform/desktop/DesktopHttp.h"
#include "platform/desktop/DesktopLinks.h"
#include "platform/desktop/DesktopRemoteValues.h"
#include "platform/desktop/DesktopTime.h"
#include "platform/desktop/JsonFile.h"
#include "platform/fake/FakeLinks.h"
#include "platform/fake/StandIns.h"
#include "platform/fake/backend/BackendHttp.h"

namespace platform {

namespace {

// Names the default storage folder as well as the window: with another name the game would look
// for its saves elsewhere.
constexpr const char* NAME = "Winterglow";

// Takes over a string from SDL, which its caller has to free, and returns a copy.
std::string textOf(char* owned) {
    const std::unique_ptr<char, decltype(&SDL_free)> text{owned, &SDL_free};
    return text ? text.get() : ".";
}

// With stepped time, languages, network and id are filled in wherever the profile leaves them
// open, so DesktopDevice asks none of them of the machine and a run doesn't depend on where it
// takes place.
DeviceProfile profileFor(const DesktopOptions& options) {
    DeviceProfile profile = findDevice(options.device);
    if (options.steppedFrom) {
        if (profile.languages.empty()) profile.languages = {"en"};
        if (!profile.hasNetwork) profile.hasNetwork = true;
        if (!profile.uniqueId) profile.uniqueId = "0123456789abcdef";
    }
    return profile;
}

// The order matters: the device may read its id from the files, and the app needs the device's
// screen.
DesktopPlatform openDesktop(core::Context& context, const DesktopOptions& options) {
    const DeviceProfile profile = profileFor(options);
    DesktopPlatform desktop;
    // With ordinary time steppedTime stays empty, which addServices uses to tell the two apart.
    if (options.steppedFrom)
        desktop.time = desktop.steppedTime =
            core::make<SteppedTime>(context, *options.steppedFrom, DesktopTime::THREADS);
    else
        desktop.time = core::make<DesktopTime>(context);
    desktop.files = core::make<DesktopFiles>(
        options.installFolder.empty() ? textOf(SDL_GetBasePath()) + "content" : options.installFolder,
        options.storageFolder.empty() ? textOf(SDL_GetPrefPath(nullptr, NAME)) : options.storageFolder);
    // Checked before the device is made, as that may write a new id into a storage that belongs to
    // another program.
    if (desktop.files->isStorageTaken())
        throw core::Error(
            core::join(NAME, " is running already, with the save in ", desktop.files->storageFolder()));
    desktop.device = core::make<DesktopDevice>(profile, desktop.time, desktop.files);
    desktop.app = core::make<DesktopApp>(desktop.time, desktop.device->facts().screen);
    desktop.app->open(NAME, options.isOffscreen);
    for (const std::string& link : options.links) desktop.app->openLink(link);
    return desktop;
}

/// Off-screen nobody sees a question: a script answers it.
core::Ref<QueuedPrompt> makePrompt(Time* time, const DesktopOptions& options) {
    if (options.isOffscreen) return core::make<FakePrompt>(time);
    return core::make<QueuedPrompt>(time);
}

core::Ref<Links> makeLinks(const DesktopOptions& options) {
    if (options.isOffscreen) return core::make<FakeLinks>();
    return core::make<DesktopLinks>();
}

// Used only in developer builds. The callback holds the files themselves and not the services,
// which are a local of addServices and gone when it returns.
[[maybe_unused]] core::Ref<Http> makeWayTo(FakeBackend* backend, const Platform& services) {
    const auto http = core::make<BackendHttp>(
        services, backend, [files = services.files] { return DesktopRemoteValues::readAll(*files); });
    http->folder = core::make<BackendFolder>(services.files, backend);
    return http;
}

/// What a desktop lacks of a phone. Players must not have it: they would get paid goods for nothing.
void addStandIns([[maybe_unused]] DesktopPlatform& desktop, [[maybe_unused]] const DesktopOptions& options,
                 [[maybe_unused]] Platform& services) {
#ifdef WINTERGLOW_DEVELOPER
    const StandIns phone = addStandIns(services, desktop.app, core::make<FakeBackend>());
    // BackendHttp is built before the assignment, so it still sees the http that was there until
    // now.
    services.http = makeWayTo(phone.backend, services);
    phone.social->meetFriends(phone.backend);
    desktop.ads = phone.ads;
    desktop.backend = phone.backend;
    if (!options.push.empty()) phone.notifications->tapPush(options.push);
    if (!options.reminder.empty()) phone.notifications->tap(Value(options.reminder).integer());
    // What follows needs the plan; a push or a reminder works without one.
    if (options.simulation.empty()) return;
    const Value plan = readJsonFile(options.simulation);
    phone.simulate(plan);
    // Prompt and telemetry must exist by now: addServices makes both before it calls this.
    core::readValue(plan["answers"], desktop.prompt->answers);
    core::readValue(plan["telemetry"], *desktop.telemetry);
#endif
}

void addServices(DesktopPlatform& desktop, const DesktopOptions& options, core::Context& context) {
    Platform services;
    services.time = desktop.time;
    services.files = desktop.files;
    services.device = desktop.device;
    services.app = desktop.app;
    services.audio = core::make<DesktopAudio>(desktop.time, desktop.files, !desktop.steppedTime);
    services.http = core::make<DesktopHttp>(desktop.time);
    services.stores = core::make<FileStores>(desktop.files, desktop.time);
    services.remoteValues = core::make<DesktopRemoteValues>(desktop.files, desktop.time);
    services.prompt = desktop.prompt = makePrompt(desktop.time, options);
    services.crashes = core::make<DesktopCrashes>(desktop.files);
    services.telemetry = desktop.telemetry =
        core::make<DesktopTelemetry>(desktop.time, desktop.files->storageFolder() + "/telemetry.jsonl");
    services.links = makeLinks(options);
    addStandIns(desktop, options, services);
    services.putInto(context);
}

}  // namespace

// Takes the known options and the links out of the arguments and leaves the others there in their
// order. Both "--save=/tmp/a" and "--save /tmp/a" are understood. An option given twice keeps its
// last value.
DesktopOptions takeOptions(std::vector<std::string>& arguments) {
    constexpr std::pair<std::string_view, std::string DesktopOptions::*> OPTIONS[] = {
        {"--device", &DesktopOptions::device},
        {"--save", &DesktopOptions::storageFolder},
        {"--sim", &DesktopOptions::simulation},
        {"--push", &DesktopOptions::push},
        {"--tap-notification", &DesktopOptions::reminder},
    };
    DesktopOptions options;
    std::vector<std::string> rest;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string& argument = arguments[i];
        // Without a '=' the name is the whole argument, which is how the two forms are told apart
        // below.
        const std::string name = argument.substr(0, argument.find('='));
        const auto* option = std::ranges::find(OPTIONS, name, [](const auto& pair) { return pair.first; });
        if (option != std::end(OPTIONS) && name != argument)
            options.*option->second = argument.substr(name.size() + 1);
        else if (option != std::end(OPTIONS) && i + 1 < arguments.size())
            options.*option->second = arguments[++i];
        else if (argument.find("://") != std::string::npos)
            options.links.push_back(argument);
        else
            rest.push_back(argument);
    }
    // Only now, since the loop refers to the old strings.
    arguments = std::move(rest);
    return options;
}

// Runs on the calling thread until the app is over. The frame gets the seconds since the round
// before: 16 ms become 0.016.
void DesktopPlatform::run(core::Context& context, const std::function<void(double seconds)>& frame) const {
    double last = time->steady();
    while (!app->isOver()) {
        app->takeEvents();
        time->deliver();
        const double now = time->steady();
        // Behind a test advert the game is in the background: it stands still, but its window shows the
        // question.
        if (app->isInForeground() || prompt->isAsking()) {
            context.enter([&] { frame(app->isInForeground() ? (now - last) / 1000 : 0); });
            app->showPicture();
        }
        // Moves on in the background too, or the first frame after it would get all the time spent
        // there in one leap.
        last = now;
        context.enter([] { core::emptyBin(); });  // what ends may let go of something in the game
    }
}

// Only core::Error is caught here; anything else goes on to the caller.
DesktopPlatform makeDesktopPlatform(core::Context& context, const DesktopOptions& options) {
    try {
        DesktopPlatform desktop = openDesktop(context, options);
        addServices(desktop, options, context);
        return desktop;
    } catch (const core::Error& problem) {
        std::fprintf(stderr, "%s\n", problem.what());
    }
    // Unwinding has let go of the half-made desktop by now, and std::exit destroys no locals, so
    // the bin is emptied by hand.
    core::emptyBin();
    std::exit(1);
}

}  // namespace platform
