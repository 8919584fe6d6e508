/*
 * Checks when the appeal shows itself on the map, as a dialog or as an icon, and which page it
 * opens. configureAppeal writes the remote configuration, and enter then brings up the map that
 * reads it, so the order matters. The flag helpUkraineShown in the player's data decides whether
 * the dialog still comes.
 */
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/kit/texts/Language.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

void configureAppeal(bool isEnabled, std::string_view url = "https://example.org/help") {
    RemoteConfigSlots::instance().helpUkraineConfig =
        Value::record({{"enabled", isEnabled}, {"url", url}, {"enabledDialog", true}, {"enabledIcon", true}});
}

MAP_TEST(AppealTest, TheDialogComesOnceAndLeadsToThePage) {
    configureAppeal(true);
    playUpTo(6);
    enter();
    game.wait(1);
    game->tap("Help");
    game.wait(1);
    EXPECT_THAT(game.device.links->opened, ElementsAre("https://example.org/help"));
    enter();
    game.wait(1);
    EXPECT_THAT(dialogs(), IsEmpty());

    // Forgetting that the dialog was shown brings it back, this time to be closed. The log
    // therefore holds two pairs: shown and button, then shown and closed.
    appData()->helpUkraineShown = false;
    enter();
    closeDialog();
    std::vector<std::string> logged;
    for (const Value& row : game.device.backend->rows("DialogsShowing"))
        if (row["dialogType"].text() == "dialog_patriot") logged.push_back(row["dialogName"].text());
    EXPECT_THAT(logged, ElementsAre("show_dialog_patriot", "btn_dialog_patriot", "show_dialog_patriot",
                                    "close_dialog_patriot"));
}

MAP_TEST(AppealTest, TheIconStandsWhereTheSocialOneDoesNot) {
    // On level 3 the switch alone decides. On level 6 it isn't enough: the icon comes only for a
    // player who was connected before.
    const struct {
        int level;
        bool isEnabled, wasConnected, hasIcon;
    } cases[] = {
        {3, false, false, false}, {3, true, false, true}, {6, true, false, false}, {6, true, true, true}};
    appData()->helpUkraineShown = true;
    for (const auto& [level, isEnabled, wasConnected, hasIcon] : cases) {
        configureAppeal(isEnabled);
        playUpTo(level);
        appData()->wasFBConnected = wasConnected;
        enter();
        EXPECT_EQ(game->sees("Support"), hasIcon) << level << isEnabled << wasConnected;
    }
    appData()->setCurrLangNum(DUTCH);
    // The last case has left the icon on the map, and its text has to change on this event,
    // without entering the map again.
    appData()->languageIsChangedEvent.dispatch();
    EXPECT_TRUE(game->sees("Oekraïne"));
    game->tap("appeal");
    EXPECT_THAT(game.device.links->opened, ElementsAre("https://example.org/help"));
}

MAP_TEST(AppealTest, AnAddressThatIsNoPageOpensNothing) {
    appData()->helpUkraineShown = true;
    // The last one begins like a page but has a space in it. One check after the loop is enough,
    // since opened collects the links of all rounds.
    for (const char* url : {"", "file:///etc/passwd", "javascript:alert(1)", "https://a.org/ --evil"}) {
        configureAppeal(true, url);
        enter();
        game->tap("appeal");
    }
    EXPECT_THAT(game.device.links->opened, IsEmpty());
}

}  // namespace
}  // namespace game
