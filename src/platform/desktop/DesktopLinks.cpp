/*
 * Opens a link in the desktop's own programs, once it has passed the check for safe links. Store
 * links are only logged. The log gets the address without its query, or just the package.
 */
#include "platform/desktop/DesktopLinks.h"

#include <SDL.h>

#include "core/Log.h"
#include "platform/Http.h"

namespace platform {

namespace {

/// Of "market://details?id=org.example.game&referrer=…" the id: the rest may tell of the player.
std::string_view packageOf(std::string_view url) {
    constexpr std::string_view MARK = "?id=";
    const size_t mark = url.find(MARK);
    if (mark == url.npos) return "no package";
    url.remove_prefix(mark + MARK.size());
    // Without a further mark, find_first_of gives npos and the whole rest is the id.
    return url.substr(0, url.find_first_of("&#"));
}

}  // namespace

bool DesktopLinks::open(std::string_view url) {
    const std::string place = withoutQuery(url);
    if (!isSafeLink(url)) {
        core::log(core::Level::WARNING, "No link that may be opened: ", place);
        return false;
    }
    if (url.starts_with("market:")) {
        core::log(core::Level::INFO, "The store opens the page of ", packageOf(url));
        return true;
    }
    // SDL wants a terminated string, which a view needn't be.
    if (SDL_OpenURL(std::string(url).c_str()) == 0) return true;
    core::log(core::Level::WARNING, place, " can't be opened: ", SDL_GetError());
    return false;
}

}  // namespace platform
