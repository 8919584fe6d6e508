#pragma once
#include <functional>

#include "platform/QueuedPrompt.h"
#include "platform/SteppedTime.h"
#include "platform/desktop/DesktopApp.h"
#include "platform/desktop/DesktopDevice.h"
#include "platform/desktop/DesktopFiles.h"
#include "platform/desktop/DesktopTelemetry.h"
#include "platform/fake/FakeAds.h"
#include "platform/fake/backend/FakeBackend.h"

namespace platform {

struct DesktopOptions {
    std::string device = "phone";  // a name, or a file (see DeviceProfile)
    std::string installFolder{};   // empty: "content" beside the program
    std::string storageFolder{};   // empty: the user's folder for this game
    std::string simulation{};      // a file that tells the stand-ins how they do (see StandIns)
    std::string push{};            // the payload of a tapped push that starts the game
    std::string reminder{};        // the id of a tapped reminder that does
    std::vector<std::string> links{};
    bool isOffscreen = false;
    /// Milliseconds since 1970: time starts there and moves only by hand. Then nothing comes from the machine
    /// that another one would tell otherwise.
    std::optional<double> steppedFrom{};
};

/// Takes what stands for an option out of a program's arguments: "--device NAME", "--save FOLDER",
/// "--sim FILE", "--push JSON", "--tap-notification ID", links. "--push=JSON" is the same.
DesktopOptions takeOptions(std::vector<std::string>& arguments);

/// The game on a desktop, or on none: in a window, or off-screen.
struct DesktopPlatform {
    core::Ref<Time> time;
    core::Ref<SteppedTime> steppedTime;  // the same, if it is moved by hand
    core::Ref<DesktopFiles> files;
    core::Ref<DesktopDevice> device;
    core::Ref<DesktopApp> app;
    core::Ref<QueuedPrompt> prompt;
    core::Ref<DesktopTelemetry> telemetry;
    core::Ref<FakeAds> ads;  // only developers have these two
    core::Ref<FakeBackend> backend;

    /// Turn after turn until the game quits: what came from outside, then a picture, unless the game is in
    /// the background. `frame` is told how many seconds have passed.
    void run(core::Context& context, const std::function<void(double seconds)>& frame) const;
};

/// Opens the window and puts everything into the context, which must live longer. What makes that impossible,
/// like a missing display or another game on the same save, is said in one line, and the program ends with 1.
DesktopPlatform makeDesktopPlatform(core::Context& context, const DesktopOptions& options);

}  // namespace platform
