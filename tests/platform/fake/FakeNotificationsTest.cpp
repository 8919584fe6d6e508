#include <gmock/gmock.h>

#include "core/Log.h"
#include "platform/fake/FakePlatform.h"

namespace platform {
namespace {

using core::always;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr double DAY = 24 * 60 * 60 * 1000;

class FakeNotificationsTest : public testing::Test {
protected:
    /// The program starts anew on the same device.
    void restart() {
        const auto ended = std::exchange(context, std::make_unique<core::Context>());
        const auto before = std::exchange(device, makeFakePlatform(*context));
        device.files->takeStorageOf(*before.files);
        device.time->setNow(before.time->now());
    }

    std::vector<int> scheduled() {
        std::vector<int> ids;
        for (const auto& note : device.notifications->notes()) ids.push_back(note.id);
        return ids;
    }

    void schedule(int id, double days, const char* text = "") {
        device.notifications->schedule(id, device.time->now() + days * DAY, {"Come back!", text});
    }

    std::unique_ptr<core::Context> context = std::make_unique<core::Context>();
    FakePlatform device = makeFakePlatform(*context);
};

TEST_F(FakeNotificationsTest, TheScheduleSurvivesTheGame) {
    context->enter([&] {
        schedule(900, 2);
        schedule(901, 4, "old");
        schedule(450, 1);
        schedule(901, 3, "new");
        device.notifications->cancel(450);
        device.notifications->setBadge(2);
        device.files->writesLeft = 1;
    });
    restart();
    EXPECT_THAT(scheduled(), ElementsAre(900, 901)) << "all of it was saved at once";
    EXPECT_EQ(device.notifications->notes()[1].text, "new");
    EXPECT_EQ(device.notifications->badge(), 2);
    context->enter([&] { device.notifications->cancelAll(); });
    restart();
    EXPECT_THAT(scheduled(), IsEmpty());
}

TEST_F(FakeNotificationsTest, DevelopersReadWhatFallsDue) {
    std::vector<std::string> lines;
    core::setLogWriter([&](core::Level, const std::string& line) { lines.push_back(line); });
    context->enter([&] {
        schedule(900, 2, "Levels wait");
        schedule(901, 4);
    });
    device.time->advance(2.5 * DAY);
    EXPECT_THAT(lines, ElementsAre("Reminder 900: Come back! – Levels wait"));
    device.time->setNow(device.time->now() + 2 * DAY);
    restart();
    device.time->deliver();
    EXPECT_EQ(lines.size(), 2) << "it fell due while the game was away";
    EXPECT_THAT(scheduled(), IsEmpty());
    core::setLogWriter({});
}

TEST_F(FakeNotificationsTest, TapsThatStartTheGameWait) {
    std::vector<std::string> taps;
    device.notifications->tap(900);
    device.notifications->tapPush(R"({"rewardItem":"bomb"})");
    device.time->deliver();
    device.notifications->listenToTaps(always([&](int id) { taps.push_back(std::to_string(id)); }));
    device.notifications->listenToPushes(
        always([&](const std::string& payload) { taps.push_back(payload); }));
    device.time->deliver();
    device.notifications->tap(901);
    device.time->deliver();
    EXPECT_THAT(taps, ElementsAre("900", R"({"rewardItem":"bomb"})", "901"));
}

TEST_F(FakeNotificationsTest, ThePlayerDecidesOnceAndChangesItInTheSettings) {
    std::vector<std::string> changes;
    device.notifications->statusChanged.addListener(
        always([&](core::Object*, const std::string& status) { changes.push_back(status); }));
    const auto decide = [&](void (Notifications::*question)(), const char* button) {
        context->enter([&] { (device.notifications->*question)(); });
        device.time->deliver();
        if (!device.prompt->question()) return false;
        device.prompt->answer(button);
        device.time->deliver();
        return true;
    };
    EXPECT_EQ(device.notifications->status(), "not_determined");
    EXPECT_TRUE(decide(&Notifications::ask, "Don't allow"));
    EXPECT_FALSE(decide(&Notifications::ask, "Allow")) << "the system asks once";
    EXPECT_TRUE(decide(&Notifications::openSettings, "Allow"));
    EXPECT_THAT(changes, ElementsAre("denied", "authorised"));
    restart();
    EXPECT_EQ(device.notifications->status(), "authorised");
}

}  // namespace
}  // namespace platform
