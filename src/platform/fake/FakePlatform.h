#pragma once
#include "platform/fake/FakeApp.h"
#include "platform/fake/FakeAudio.h"
#include "platform/fake/FakeDevice.h"
#include "platform/fake/FakeFiles.h"
#include "platform/fake/FakeHttp.h"
#include "platform/fake/FakeRemoteValues.h"
#include "platform/fake/FakeTime.h"

namespace platform {

/// A device in the hands of a test:
///     Context context;
///     const FakePlatform device = makeFakePlatform(context);
///     context.enter([&] { … });
///     device.time->advance(1000);
struct FakePlatform {
    core::Ref<FakeTime> time;
    core::Ref<FakeFiles> files;
    core::Ref<FakeDevice> device;
    core::Ref<FakeApp> app;
    core::Ref<FakeAudio> audio;
    core::Ref<FakeHttp> http;
    core::Ref<FakeRemoteValues> remoteValues;
};

/// The context must live longer.
FakePlatform makeFakePlatform(core::Context& context);

}  // namespace platform
