#pragma once
#include "platform/App.h"
#include "platform/Audio.h"
#include "platform/Device.h"
#include "platform/Files.h"
#include "platform/Http.h"
#include "platform/Reports.h"
#include "platform/Stores.h"
#include "platform/Time.h"

namespace core {
class Context;
}

namespace platform {

/// The device and all its services. In a context the game finds them by `global<Files>()` and so on.
struct Platform {
    core::Ref<Time> time;
    core::Ref<Files> files;
    core::Ref<Device> device;
    core::Ref<App> app;
    core::Ref<Audio> audio;
    core::Ref<Http> http;
    core::Ref<Stores> stores;
    core::Ref<RemoteValues> remoteValues;

    void putInto(core::Context& context) const;
};

}  // namespace platform
