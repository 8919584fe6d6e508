/*
 * Checks the row of places that ranks the player among friends, first as plain data and then on
 * screen. The ranking comes from FriendsStrip::placesOf, which needs no running game; the other
 * tests open FriendsDialog, a bare dialog around DialogFriends, and push scores into it with
 * refreshLeaderBoard. That call rebuilds what is shown, so a test changes the list by sending
 * another one. Each step that touches the game runs inside game.play, and the expectations read
 * the screen afterwards.
 */
#include "engine/ui/ScrollArea.h"
#include "game/app/AppData.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/profile/friends/DialogFriends.h"
#include "tests/game/kit/dialogs/GameWithDialogs.h"

namespace game {
namespace {

using testing::ElementsAre;

// Builds the nested shape that placesOf reads: the id lies in playerId.fbId, beside the score. An
// empty id stays in the record as an empty string.
Value::List scoresOf(const std::vector<std::pair<const char*, int>>& friends) {
    Value::List scores;
    for (const auto& [id, score] : friends)
        scores.push_back(Value::record({{"score", score}, {"playerId", Value::record({{"fbId", id}})}}));
    return scores;
}

// With scores 500, 300, 300, 200 and an own score of 300, the player lands after a and ahead of b,
// giving "aYoubc". The second b is a duplicate and takes no place of its own. With an empty list
// the player still gets one.
TEST(FriendsStripPlacesTest, ThePlayerComesBeforeThoseWhoAreAsGood) {
    const auto order = [](const Value::List& scores, double own) {
        std::string names;
        // The player's place is the one without a socialId. A friend with an empty id has one that
        // adds no letters, so it can't be mistaken for "You".
        for (const auto& place : FriendsStrip::placesOf(scores, own)) names += place.socialId.value_or("You");
        return names;
    };
    const auto scores = scoresOf({{"a", 500}, {"b", 300}, {"b", 300}, {"c", 200}});
    EXPECT_EQ(order(scores, 300), "aYoubc");
    EXPECT_EQ(order(scores, 900), "Youabc");
    EXPECT_EQ(order(scores, 0), "abcYou");
    EXPECT_EQ(order({}, 0), "You");
    EXPECT_EQ(order(scoresOf({{"", 500}, {"a", 400}}), 0), "aYou")
        << "A friend without an id isn't the player";
    EXPECT_EQ(FriendsStrip::placesOf(scoresOf({{"", 500}}), 900).size(), 2u);
}

class FriendsDialog : public PlainDialog {
public:
    void refreshLeaderBoard(int level, const Value::List& scores) {
        _friends->refreshLeaderBoard(level, scores);
    }

private:
    // _friends is set here, so refreshLeaderBoard may be called only once the dialog has been
    // filled.
    void fill() override { _friends = addChild(make<DialogFriends>(frame().height, "test")); }

    Ref<DialogFriends> _friends;
};

using FriendsStripTest = GameWithDialogs;

TEST_F(FriendsStripTest, InvitesThoseWithFewFriendsUntilTheyAreConnected) {
    const auto dialog = open<FriendsDialog>();
    game.wait(0.6);
    game.play([&] {
        // Only a has a picture; b arrives later without one and must still be shown with its
        // score.
        app()->friendsManager->fbFriendsData = {{.id = "a", .bitmap = Bitmap(2, 2)}};
        // The own score is looked up by level: index 1 holds the 12345 expected for level 1.
        appData()->scores = {0, 12345};
        dialog->refreshLeaderBoard(1, scoresOf({{"a", 500}}));
        dialog->refreshLeaderBoard(1, scoresOf({{"a", 500}, {"b", 400}}));
    });
    EXPECT_TRUE(game->sees("12345"));
    EXPECT_TRUE(game->sees("400"));
    game->tap("Connect");
    EXPECT_EQ(heard("ClickS"), 1);
    game.play([&] { app()->fbManager->facebookConnectedEvent.dispatch(); });
    EXPECT_FALSE(game->sees("Connect"));
    // Three friends after connecting: neither the event nor a later refresh may bring the
    // invitation back.
    game.play([&] { dialog->refreshLeaderBoard(1, scoresOf({{"a", 5}, {"b", 4}, {"c", 3}})); });
    EXPECT_FALSE(game->sees("Connect"));
}

TEST_F(FriendsStripTest, AFriendWithoutAnIdIsNamedLikeAStranger) {
    const auto dialog = open<FriendsDialog>();
    game.wait(0.6);
    // The dots must be absent beforehand, or finding them after the refresh would prove nothing.
    EXPECT_FALSE(game->sees("..."));
    game.play([&] { dialog->refreshLeaderBoard(1, scoresOf({{"", 500}})); });
    EXPECT_TRUE(game->sees("..."));
}

TEST_F(FriendsStripTest, PlacesStandLevelAndScrollOnlyWhenTheyDontFit) {
    game.play([&] {
        const double screen = 1209;  // a phone's, seen from its panel
        const auto areaOf = [](const FriendsStrip* strip) {
            auto* area = static_cast<ScrollArea*>(strip->content()->childAt(0));
            // These strips are on no screen, so the area is laid out by hand before its sizes are
            // read.
            area->layOut();
            return area;
        };
        const Ref<FriendsStrip> four =
            make<FriendsStrip>(1, scoresOf({{"a", 5}, {"b", 4}}), screen, Callback<>{});
        const auto* row = static_cast<Group*>(areaOf(four)->content()->childAt(0));
        // Two friends and the player take children 0 to 2, which leaves the invitation at index 3.
        const auto* invitation = static_cast<Group*>(row->childAt(3));
        const Rectangle plate = invitation->childAt(0)->bounds(row);
        EXPECT_NEAR(plate.y + plate.height / 2, FriendsStrip::PANEL_HEIGHT / 2, 0.01);
        EXPECT_LT(row->x() + row->childAt(2)->x() + (322 + FriendsStrip::PANEL_WIDTH), screen);
        EXPECT_LT(areaOf(four)->maxScrollX(), 1);

        const Ref<FriendsStrip> five =
            make<FriendsStrip>(1, scoresOf({{"a", 5}, {"b", 4}, {"c", 3}, {"d", 2}}), screen, Callback<>{});
        // Four friends and the player make five places: 18 + 1288 + 232 + 18 = 1556, wider than
        // the 1209 of the screen, so this strip has to scroll.
        EXPECT_NEAR(areaOf(five)->contentWidth(), (18 + 4 * 322 + 232 + 18), 0.01);
        const Ref<FriendsStrip> onTablet =
            make<FriendsStrip>(1, scoresOf({{"a", 5}, {"b", 4}}), 1536, Callback<>{});
        EXPECT_EQ(areaOf(onTablet)->content()->childAt(0)->x(), 178);
        free(onTablet);
        free(four);
        free(five);
    });
}

TEST_F(FriendsStripTest, WhatComesWhileTheGameIsAwayWaits) {
    const auto dialog = open<FriendsDialog>();
    game.wait(0.6);
    game.play([&] { game.device.app->enterBackground(); });
    // The scores arrive between the two app events: they must not be drawn in the background, nor
    // be lost by the time the game returns.
    game.play([&] { dialog->refreshLeaderBoard(1, scoresOf({{"a", 77}})); });
    EXPECT_FALSE(game->sees("77"));
    game.play([&] { game.device.app->enterForeground(); });
    EXPECT_TRUE(game->sees("77"));
}

}  // namespace
}  // namespace game
