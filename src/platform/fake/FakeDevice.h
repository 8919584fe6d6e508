#pragma once
#include "platform/Device.h"
#include "platform/Time.h"

namespace platform {

/// A phone of 1080 x 1920 pixels, unless a test says otherwise.
class FakeDevice : public Device {
public:
    explicit FakeDevice(Time* time);

    const DeviceFacts& facts() const override { return _facts; }
    DeviceFacts& change() { return _facts; }

    std::string advertisingIdText = "11111111-2222-3333-4444-555555555555";
    bool isAdvertisingLimited = false;
    void advertisingId(Callback<std::string, bool> answer) override;

    bool isReachable() const override { return _isReachable; }
    void watchReachability(bool isWatched) override { this->isWatched = isWatched; }
    /// The network comes and goes.
    void setReachable(bool isReachable);

    void keepAwake(bool isAwake) override { this->isAwake = isAwake; }
    void openKeyboard(bool isOpen) override { isKeyboardOpen = isOpen; }

    /// What the game asked for.
    bool isWatched = false, isAwake = false, isKeyboardOpen = false;

private:
    core::Ref<Time> _time;
    DeviceFacts _facts;
    bool _isReachable = true;
};

}  // namespace platform
