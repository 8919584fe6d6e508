#include "platform/desktop/DesktopLinks.h"

#include <SDL.h>

#include "core/Log.h"
#include "platform/Http.h"

namespace platform {

bool DesktopLinks::open(std::string_view url) {
    const std::string place = withoutQuery(url);
    if (!isSafeLink(url)) {
        core::log(core::Level::WARNING, "No link that may be opened: ", place);
        return false;
    }
    if (url.starts_with("market:")) {
        core::log(core::Level::INFO, "The store's page opens: ", url);
        return true;
    }
    if (SDL_OpenURL(std::string(url).c_str()) == 0) return true;
    core::log(core::Level::WARNING, place, " can't be opened: ", SDL_GetError());
    return false;
}

}  // namespace platform
