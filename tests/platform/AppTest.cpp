#include <gmock/gmock.h>

#include "platform/fake/FakePlatform.h"

namespace platform {
namespace {

using core::always;
using core::on;
using testing::ElementsAre;

class Owner : public core::Object {};

class AppTest : public testing::Test {
protected:
    auto note(const std::string& event) {
        return always([this, event] { events.push_back(event); });
    }

    AppTest() : device(makeFakePlatform(context)), app(device.app) {
        app->focusLost.addListener(note("focus lost"));
        app->focusGained.addListener(note("focus gained"));
        app->background.addListener(note("background"));
        app->foreground.addListener(note("foreground"));
    }

    std::vector<std::string> takeEvents() { return std::exchange(events, {}); }

    std::vector<std::string> events;
    core::Context context;
    const FakePlatform device;
    FakeApp* app;
};

TEST_F(AppTest, FocusAndBackgroundComeInEitherOrderAndOnce) {
    context.enter([&] {
        app->loseFocus();
        app->enterBackground();
        app->loseFocus();
        app->enterForeground();
        app->gainFocus();
        EXPECT_THAT(takeEvents(), ElementsAre("focus lost", "background", "foreground", "focus gained"));

        app->enterBackground();
        app->loseFocus();
        app->gainFocus();
        EXPECT_FALSE(app->isInForeground());
        app->enterForeground();
        app->enterForeground();
        EXPECT_THAT(takeEvents(), ElementsAre("background", "focus lost", "focus gained", "foreground"));

        app->loseFocus();
        EXPECT_TRUE(app->isInForeground());
    });
}

TEST_F(AppTest, WhatWaitsForTheForegroundComesInOrderAndOnlyToTheLiving) {
    context.report = [&](const std::exception& error) { events.emplace_back(error.what()); };
    context.enter([&] {
        app->whenActive(note("at once"));
        app->enterBackground();
        app->whenActive(always([&] {
            events.emplace_back("first");
            app->whenActive(note("asked meanwhile"));
            throw std::runtime_error("broken");
        }));
        core::Ref<Owner> owner = core::make<Owner>();
        app->whenActive(on(owner.get(), [&] { events.emplace_back("dead"); }));
        app->whenActive(note("second"));
        owner = nullptr;
        core::emptyBin();
        EXPECT_THAT(takeEvents(), ElementsAre("at once", "background"));
        app->enterForeground();
        EXPECT_THAT(takeEvents(), ElementsAre("foreground", "first", "broken", "second", "asked meanwhile"));
    });
}

TEST_F(AppTest, ACallThatSendsTheGameAwayLeavesTheOthersWaiting) {
    context.enter([&] {
        app->enterBackground();
        app->whenActive(on<&FakeApp::enterBackground>(app));
        app->whenActive(note("later"));
        app->enterForeground();
        EXPECT_THAT(takeEvents(), ElementsAre("background", "foreground", "background"));
        app->enterForeground();
        EXPECT_THAT(takeEvents(), ElementsAre("foreground", "later"));
    });
}

TEST_F(AppTest, LinksWaitForWhoeverListens) {
    app->openLink("game://start");
    device.time->deliver();
    app->listenToLinks(always([&](const std::string& link) { events.push_back(link); }));
    EXPECT_TRUE(events.empty());
    app->openLink("game://next");
    device.time->deliver();
    EXPECT_THAT(events, ElementsAre("game://start", "game://next"));
}

TEST_F(AppTest, QuittingFirstSendsTheGameToTheBackground) {
    app->background.addListener(always([&] { events.emplace_back(app->isOver() ? "over" : "goes on"); }));
    app->terminateAfter(1);
    device.time->advance(999);
    EXPECT_FALSE(app->isOver());
    device.time->advance(1);
    EXPECT_TRUE(app->isOver());
    context.enter([&] { app->quit(); });
    EXPECT_THAT(events, ElementsAre("background", "over"));
}

}  // namespace
}  // namespace platform
