#pragma once
#include "platform/Reports.h"
#include "platform/desktop/DesktopFiles.h"

namespace platform {

/// Writes down a crash while it happens, for the next start. Of caught errors the developer's log tells.
class DesktopCrashes : public Crashes {
public:
    explicit DesktopCrashes(DesktopFiles* files) : _files(files) {}

    /// For the whole program, until another one starts.
    bool start() override;
    void setUser(std::string_view) override {}  // nobody asks whose desktop it was
    void record(const ErrorInfo& error) override;
    std::optional<Last> takePending() override;

private:
    const core::Ref<DesktopFiles> _files;
};

}  // namespace platform
