#include "platform/desktop/DesktopPlatform.h"

#include <SDL.h>
#include <cstdio>
#include <cstdlib>

#include "core/Error.h"
#include "platform/FileStores.h"
#include "platform/Platform.h"
#include "platform/desktop/DesktopAudio.h"
#include "platform/desktop/DesktopHttp.h"
#include "platform/desktop/DesktopRemoteValues.h"
#include "platform/desktop/DesktopTime.h"

namespace platform {

namespace {

constexpr const char* NAME = "Winterglow";

std::string textOf(char* owned) {
    const std::unique_ptr<char, decltype(&SDL_free)> text{owned, &SDL_free};
    return text ? text.get() : ".";
}

DeviceProfile profileFor(const DesktopOptions& options) {
    DeviceProfile profile = findDevice(options.device);
    if (options.steppedFrom) {
        if (profile.languages.empty()) profile.languages = {"en"};
        if (!profile.hasNetwork) profile.hasNetwork = true;
        if (!profile.uniqueId) profile.uniqueId = "0123456789abcdef";
    }
    return profile;
}

DesktopPlatform make(core::Context& context, const DesktopOptions& options) {
    const DeviceProfile profile = profileFor(options);
    DesktopPlatform desktop;
    if (options.steppedFrom)
        desktop.time = desktop.steppedTime =
            core::make<SteppedTime>(context, *options.steppedFrom, DesktopTime::THREADS);
    else
        desktop.time = core::make<DesktopTime>(context);
    desktop.files = core::make<DesktopFiles>(
        options.installFolder.empty() ? textOf(SDL_GetBasePath()) + "content" : options.installFolder,
        options.storageFolder.empty() ? textOf(SDL_GetPrefPath(nullptr, NAME)) : options.storageFolder);
    desktop.device = core::make<DesktopDevice>(profile, desktop.time, desktop.files);
    desktop.app = core::make<DesktopApp>(desktop.time, desktop.device->facts().screen);
    desktop.app->open(NAME, options.isOffscreen);
    for (const std::string& link : options.links) desktop.app->openLink(link);
    return desktop;
}

}  // namespace

DesktopOptions takeOptions(std::vector<std::string>& arguments) {
    DesktopOptions options;
    std::vector<std::string> rest;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string& argument = arguments[i];
        const bool hasNext = i + 1 < arguments.size();
        if (argument == "--device" && hasNext)
            options.device = arguments[++i];
        else if (argument == "--save" && hasNext)
            options.storageFolder = arguments[++i];
        else if (argument.find("://") != std::string::npos)
            options.links.push_back(argument);
        else
            rest.push_back(argument);
    }
    arguments = std::move(rest);
    return options;
}

void DesktopPlatform::run(core::Context& context, const std::function<void(double seconds)>& frame) const {
    double last = time->steady();
    while (!app->isOver()) {
        app->takeEvents();
        time->deliver();
        const double now = time->steady();
        if (app->isInForeground()) {
            context.enter([&] { frame((now - last) / 1000); });
            app->showPicture();
        }
        last = now;
        core::emptyBin();
    }
}

DesktopPlatform makeDesktopPlatform(core::Context& context, const DesktopOptions& options) {
    try {
        const DesktopPlatform desktop = make(context, options);
        const auto http = core::make<DesktopHttp>(desktop.time);
        const auto stores = core::make<FileStores>(desktop.files, desktop.time);
        const auto audio = core::make<DesktopAudio>(desktop.time, desktop.files, !desktop.steppedTime);
        const auto remoteValues = core::make<DesktopRemoteValues>(desktop.files);
        Platform{desktop.time, desktop.files, desktop.device, desktop.app, audio, http, stores, remoteValues}
            .putInto(context);
        return desktop;
    } catch (const core::Error& problem) {
        std::fprintf(stderr, "%s\n", problem.what());
    }
    core::emptyBin();
    std::exit(1);
}

}  // namespace platform
