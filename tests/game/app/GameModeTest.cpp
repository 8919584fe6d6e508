/*
 * Checks when the game mode follows a screen and when it returns to the campaign. An event screen
 * notes the mode at the moments when it names its resources and when it is destroyed. The tests
 * show screens, wait for the gate between them and then compare these notes and the current mode.
 */
#include "game/app/GameMode.h"
#include "tests/game/kit/screens/GameWithScreens.h"

namespace game {
namespace {

using GameModeTest = GameWithScreens;

// A screen of the card event that writes down the mode in force whenever it is asked for resources
// or destroyed.
struct EventScreen : PlainScreen {
    using PlainScreen::PlainScreen;
    GameMode::Mode gameMode() const override { return GameMode::CARD_EVENT; }
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override {
        modes.push_back(GameMode::GetMode());
        return PlainScreen::getResourcesLibraryForDownload();
    }
    void destroy() override {
        // Noted before the base class cleans up, since the event's mode must still hold while the
        // screen is taken down.
        modes.push_back(GameMode::GetMode());
        PlainScreen::destroy();
    }
    std::vector<GameMode::Mode> modes;
};

TEST_F(GameModeTest, HoldsFromTheChoiceOfAScreensArtToItsEnd) {
    const Ref<EventScreen> screen = make<EventScreen>();
    // Making a screen doesn't change the mode yet; showing it does.
    game.play([] { EXPECT_TRUE(GameMode::isNormal()); });
    show(screen);
    waitForGate();
    game.play([] {
        EXPECT_TRUE(GameMode::isUpgradeEvent());
        EXPECT_EQ(GameMode::campaignLevel(), 0);
    });
    // Showing another screen ends the event screen, which adds its last note. Only then is there a
    // campaign level again; during the event it was 0.
    show(make<PlainScreen>());
    waitForGate();
    game.play([] { EXPECT_GT(GameMode::campaignLevel(), 0); });
    EXPECT_THAT(screen->modes, testing::Each(GameMode::CARD_EVENT));
    // The check above would also pass for an empty list, so at least the two notes, from the
    // choice of resources and from the end, have to be there.
    EXPECT_GE(screen->modes.size(), 2u);
}

TEST_F(GameModeTest, TheMainMenuThatComesInTheirPlaceIsTheCampaigns) {
    // A library that can't be loaded, so the event screen never opens and the main menu is shown
    // in its place. The event's mode must not remain in force there.
    const ResourceLoadLibrary missing{.objectName = "missing",
                                      .frondelLibraries = {{"missing", "missing.json", "no"}}};
    show(make<EventScreen>(std::vector{missing}));
    waitForGate();
    // The failed load reports errors that are expected here, so they are taken out.
    game.takeErrors();
    EXPECT_TRUE(game.play([] { return shown()->name() == ScreenNames::MAIN_MENU && GameMode::isNormal(); }));
}

}  // namespace
}  // namespace game
