#pragma once
#include "platform/Device.h"
#include "platform/Files.h"
#include "platform/desktop/DeviceProfile.h"

namespace platform {

/// The device of a profile, and what the desktop knows better.
class DesktopDevice : public Device {
public:
    DesktopDevice(const DeviceProfile& profile, Time* time, Files* files);

    const DeviceFacts& facts() const override { return _facts; }
    void advertisingId(Callback<std::string, bool> answer) override;
    void keepAwake(bool isAwake) override;
    void openKeyboard(bool isOpen) override;
    bool isReachable() const override;
    void watchReachability(bool isWatched) override;

private:
    void lookAtNetwork();

    core::Ref<Time> _time;
    DeviceFacts _facts;
    std::optional<bool> _hasNetwork;  // as the profile says
    bool _wasReachable = false;
    Job _watch;
};

}  // namespace platform
