/*
 * Builds a whole set of fake services around one clock and puts it into a context. The test gets
 * the same objects through the returned `FakePlatform` as the game gets through `Platform`, so
 * both see one state. The exception is HTTP, where the game gets a `BackendHttp` and the test
 * keeps the plain `FakeHttp`.
 */
#include "platform/fake/FakePlatform.h"

#include "core/Json.h"
#include "platform/FileStores.h"
#include "platform/Platform.h"
#include "platform/fake/backend/BackendHttp.h"

namespace platform {

namespace {

// A part without a value is left out; one whose text can't be parsed is there as an empty value.
Value liveFile(const FakeRemoteValues& service) {
    Value live = Value::record();
    for (const char* part : {"server", "calendar"})
        if (const auto text = service.values.find(part); text != service.values.end())
            live[part] = core::parseJson(text->second).value_or(Value());
    return live;
}

}  // namespace

FakePlatform makeFakePlatform(core::Context& context, FakeBackend* backend) {
    FakePlatform fake;
    // Comes first, since most of the others are given this clock.
    fake.time = core::make<FakeTime>(context);
    fake.files = core::make<FakeFiles>(fake.time);
    fake.device = core::make<FakeDevice>(fake.time);
    fake.app = core::make<FakeApp>(fake.time);
    fake.audio = core::make<FakeAudio>(fake.time);
    fake.http = core::make<FakeHttp>(fake.time);
    fake.remoteValues = core::make<FakeRemoteValues>(fake.time);
    fake.prompt = core::make<FakePrompt>(fake.time);
    fake.crashes = core::make<FakeCrashes>();
    fake.telemetry = core::make<FakeTelemetry>(fake.time);
    fake.links = core::make<FakeLinks>();
    Platform services;
    services.time = fake.time;
    services.files = fake.files;
    services.device = fake.device;
    services.app = fake.app;
    services.audio = fake.audio;
    services.http = fake.http;
    services.stores = core::make<FileStores>(fake.files, fake.time);
    services.remoteValues = fake.remoteValues;
    services.prompt = fake.prompt;
    services.crashes = fake.crashes;
    services.telemetry = fake.telemetry;
    services.links = fake.links;
    // Assigning through the base fills only the `StandIns` part and leaves the members set above
    // alone.
    StandIns& phone = fake;
    phone = addStandIns(services, fake.app, backend ? backend : core::make<FakeBackend>().get());
    // `services.http` is still the plain fake while this is constructed, and `fake.backend` has
    // just been set. The lambda reads the remote values at each call, so later changes by the test
    // count.
    services.http = core::make<BackendHttp>(services, fake.backend,
                                            [service = fake.remoteValues] { return liveFile(*service); });
    // Last, so that the context gets the finished set.
    services.putInto(context);
    return fake;
}

}  // namespace platform
