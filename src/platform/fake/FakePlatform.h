#pragma once
#include "platform/fake/FakeApp.h"
#include "platform/fake/FakeAudio.h"
#include "platform/fake/FakeCrashes.h"
#include "platform/fake/FakeDevice.h"
#include "platform/fake/FakeFiles.h"
#include "platform/fake/FakeHttp.h"
#include "platform/fake/FakeLinks.h"
#include "platform/fake/FakeRemoteValues.h"
#include "platform/fake/FakeTelemetry.h"
#include "platform/fake/FakeTime.h"
#include "platform/fake/StandIns.h"

namespace platform {

/// A device in the hands of a test:
///     Context context;
///     const FakePlatform device = makeFakePlatform(context);
///     context.enter([&] { … });
///     device.time->advance(1000);
///     device.prompt->answer("Buy");
struct FakePlatform : StandIns {
    core::Ref<FakeTime> time;
    core::Ref<FakeFiles> files;
    core::Ref<FakeDevice> device;
    core::Ref<FakeApp> app;
    core::Ref<FakeAudio> audio;
    core::Ref<FakeHttp> http;
    core::Ref<FakeRemoteValues> remoteValues;
    core::Ref<FakePrompt> prompt;
    core::Ref<FakeCrashes> crashes;
    core::Ref<FakeTelemetry> telemetry;
    core::Ref<FakeLinks> links;
};

/// The context must live longer. Without the backend of another device it gets one of its own, whose
/// configuration is what `remoteValues` has under "server".
FakePlatform makeFakePlatform(core::Context& context, FakeBackend* backend = nullptr);

}  // namespace platform
