#pragma once
#include "core/Log.h"
#include "platform/Business.h"
#include "platform/Http.h"

namespace platform {

/// Pages that nobody opens; a test looks at them.
class FakeLinks : public Links {
public:
    std::vector<std::string> opened;

    bool open(std::string_view url) override {
        if (!isSafeLink(url)) return false;
        core::log(core::Level::INFO, "Opened: ", withoutQuery(url));
        opened.emplace_back(url);
        return true;
    }
};

}  // namespace platform
