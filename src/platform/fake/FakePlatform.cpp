#include "platform/fake/FakePlatform.h"

#include "platform/FileStores.h"
#include "platform/Platform.h"

namespace platform {

FakePlatform makeFakePlatform(core::Context& context) {
    FakePlatform fake;
    fake.time = core::make<FakeTime>(context);
    fake.files = core::make<FakeFiles>(fake.time);
    fake.device = core::make<FakeDevice>(fake.time);
    fake.app = core::make<FakeApp>(fake.time);
    fake.audio = core::make<FakeAudio>(fake.time);
    fake.http = core::make<FakeHttp>(fake.time);
    fake.remoteValues = core::make<FakeRemoteValues>(fake.time);
    const auto stores = core::make<FileStores>(fake.files, fake.time);
    Platform{fake.time, fake.files, fake.device, fake.app, fake.audio, fake.http, stores, fake.remoteValues}
        .putInto(context);
    return fake;
}

}  // namespace platform
