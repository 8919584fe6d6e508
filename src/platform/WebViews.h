#pragma once
#include <functional>
#include <string_view>

#include "platform/Device.h"
#include "platform/Job.h"

namespace platform {

/// Shows a page inside the game. A desktop has none of it.
class WebViews : public core::Object {
public:
    /// `mayGoTo` is asked before the page changes. It stays until its job ends, which may be in that call.
    [[nodiscard]] virtual Job show(std::string_view url, Area area,
                                   std::function<bool(std::string_view url)> mayGoTo) = 0;
};

}  // namespace platform
