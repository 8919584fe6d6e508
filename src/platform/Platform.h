#pragma once
#include "platform/App.h"
#include "platform/Audio.h"
#include "platform/Business.h"
#include "platform/Device.h"
#include "platform/Files.h"
#include "platform/Http.h"
#include "platform/Notifications.h"
#include "platform/Prompt.h"
#include "platform/Reports.h"
#include "platform/Stores.h"
#include "platform/Time.h"

namespace core {
class Context;
}

namespace platform {

/// The device and all its services. In a context the game finds them by `global<Files>()` and so on; what a
/// device lacks isn't there.
struct Platform {
    core::Ref<Time> time;
    core::Ref<Files> files;
    core::Ref<Device> device;
    core::Ref<App> app;
    core::Ref<Audio> audio;
    core::Ref<Http> http;
    core::Ref<Stores> stores;
    core::Ref<RemoteValues> remoteValues;
    core::Ref<Prompt> prompt;
    core::Ref<Crashes> crashes;
    core::Ref<Telemetry> telemetry;
    core::Ref<Links> links;
    core::Ref<Notifications> notifications;
    core::Ref<Ads> ads;
    core::Ref<Shop> shop;
    core::Ref<Social> social;

    void putInto(core::Context& context) const;
};

}  // namespace platform
