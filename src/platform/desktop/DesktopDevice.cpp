/*
 * Answers what the game asks about its device. The constructor gathers the facts once, from a
 * profile, and asks the desktop or the saved file for languages and an id only where the profile
 * has none. Reachability is looked up anew on demand: while it is watched, a repeating job
 * compares it with the last state seen and dispatches a change.
 */
#include "platform/desktop/DesktopDevice.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <random>

namespace platform {

namespace {

constexpr double NETWORK_PERIOD = 2000;  // milliseconds

std::vector<std::string> languagesOfDesktop() {
    std::vector<std::string> languages;
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales{SDL_GetPreferredLocales(), &SDL_free};
    // SDL ends the list with an entry whose language is null; a null list skips the loop.
    for (const SDL_Locale* locale = locales.get(); locale && locale->language; ++locale) {
        std::string language = locale->language;
        if (language.size() > 3) continue;  // "POSIX"
        // "de" with the country "AT" becomes "de-AT". The first of equal entries keeps its place,
        // as the order is that of preference.
        if (locale->country) language += std::string("-") + locale->country;
        if (std::ranges::find(languages, language) == languages.end()) languages.push_back(language);
    }
    if (languages.empty()) languages = {"en"};
    return languages;
}

std::string randomId() {
    std::random_device source;
    std::string id;
    for (int i = 0; i < 16; ++i) id += "0123456789abcdef"[source() % 16];
    return id;
}

/// Made at the first start, so that it tells nothing of the machine.
std::string savedId(Files* files) {
    const Path path = "device-id";
    // An empty file counts as no id, so a new one is made and written over it.
    if (const auto saved = files->read(Root::STORAGE, path); saved && !saved->empty()) return *saved;
    const std::string id = randomId();
    files->write(path, id);
    return id;
}

/// Whether there is a way out of this machine.
bool hasNetwork() {
    ifaddrs* all = nullptr;
    if (::getifaddrs(&all) != 0) return false;
    const std::unique_ptr<ifaddrs, decltype(&::freeifaddrs)> owned{all, &::freeifaddrs};
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        // An interface without an address has a null ifa_addr.
        const bool isInternet =
            one->ifa_addr && (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
        const bool isUp = (one->ifa_flags & IFF_UP) && (one->ifa_flags & IFF_RUNNING);
        if (isInternet && isUp && !(one->ifa_flags & IFF_LOOPBACK)) return true;
    }
    return false;
}

}  // namespace

DesktopDevice::DesktopDevice(const DeviceProfile& profile, Time* time, Files* files)
    : _time(time), _hasNetwork(profile.hasNetwork) {
    _facts.screen = {profile.width, profile.height};
    _facts.dpi = profile.dpi;
    _facts.osName = profile.osName;
    _facts.osVersion = profile.osVersion;
    _facts.osText = profile.osText;
    _facts.manufacturer = profile.manufacturer;
    _facts.product = _facts.model = profile.device;
    _facts.languages = profile.languages.empty() ? languagesOfDesktop() : profile.languages;
    _facts.uniqueId = profile.uniqueId ? *profile.uniqueId : savedId(files);
}

void DesktopDevice::advertisingId(Callback<std::string, bool> answer) {
    // The id is copied into the callback, which thus needs nothing of this object when it runs.
    _time->post([answer = std::move(answer), id = *_facts.uniqueId] { answer(id, false); });
}

void DesktopDevice::keepAwake(bool isAwake) { isAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

void DesktopDevice::openKeyboard(bool isOpen) { isOpen ? SDL_StartTextInput() : SDL_StopTextInput(); }

// A profile that says false wins too: the machine is asked only when the profile is silent.
bool DesktopDevice::isReachable() const { return _hasNetwork ? *_hasNetwork : hasNetwork(); }

void DesktopDevice::watchReachability(bool isWatched) {
    // Taken before the watch begins, so that only later changes are told.
    _wasReachable = isReachable();
    _watch = isWatched ? _time->every(NETWORK_PERIOD, core::on<&DesktopDevice::lookAtNetwork>(this)) : Job();
}

void DesktopDevice::lookAtNetwork() {
    const bool isNow = isReachable();
    // The new state is stored in the same step: true, false, false dispatches once.
    if (std::exchange(_wasReachable, isNow) != isNow) reachabilityChanged.dispatch();
}

}  // namespace platform
