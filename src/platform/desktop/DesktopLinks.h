#pragma once
#include "platform/Business.h"

namespace platform {

/// Pages and mails in the programs that the desktop has for them. It has no store: that goes to the log.
class DesktopLinks : public Links {
public:
    bool open(std::string_view url) override;
};

}  // namespace platform
