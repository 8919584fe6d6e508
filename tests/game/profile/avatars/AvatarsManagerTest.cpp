/*
 * Covers the avatars from the list of those a player may choose, through the merge with the
 * server's copy, to the panel where one is picked. onTheMap gives each story a fresh game at level
 * 5 with the map open, and choosable reduces the opened avatars to their ids in order. Prizes come
 * from three sources: those won here, the collection's rewards and avatarsSavedOnline. The tests
 * change these in the player's data and then ask the managers, so later lines of a story build on
 * earlier ones.
 */
#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/AppLayers.h"
#include "game/cloud/CloudManager.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/menu/MainMenu.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/profile/avatars/AvatarsCloudService.h"
#include "game/profile/avatars/AvatarsFactory.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/profile/avatars/AvatarsResources.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/support/TestGame.h"

namespace game {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// The game lives only as long as the story, so nothing that is won or chosen carries over to
// another call.
void onTheMap(const std::function<void(TestGame&)>& story) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        playUpTo(5);
        game.show<LevelPack>();
        game.wait(1);
        story(game);
    });
}

std::vector<int> choosable() {
    std::vector<int> ids;
    for (const AvatarRewardData& avatar : app()->avatarsManager->openedAvatarsIDs())
        ids.push_back(avatar.avatarId);
    return ids;
}

void tapAndWait(TestGame& game, const auto& what) {
    game->tap(what);
    game.wait(0.6);
}

TEST(AvatarsFactoryTest, TwoLettersChooseTheAnimal) {
    // The id goes before the name, and case doesn't matter: k7abc and K7 both give {11, 15},
    // though the second has the name Anna. Where no two usable letters are found, as with a lone x
    // or a letter outside the Latin alphabet, the pair is {1, 1}.
    const struct {
        const char *id, *name;
        AvatarsFactory::Animal animal;
    } cases[] = {{"k7abc", "", {11, 15}}, {"K7", "Anna", {11, 15}}, {"", "Player_default", {20, 12}},
                 {"k", "bc", {3, 2}},     {"", "x", {1, 1}},        {"_Ж", "", {1, 1}},
                 {"", "b🎄", {1, 1}}};
    for (const auto& [id, name, animal] : cases)
        EXPECT_EQ(AvatarsFactory::animalOf(id, name), animal) << id << name;
}

TEST(AvatarsManagerTest, PrizesStandInTheirOrderAndEveryIdCanBeDrawn) {
    onTheMap([](TestGame&) {
        EXPECT_THAT(choosable(), ElementsAre(0, 2));
        auto* collection =
            AvatarDataProvidersStorage::getInstance()->getDataProviderByAvatarRewardType(COLLECTION_01);
        collection->addAvatarReward({8, 1, 0});
        collection->addAvatarReward({8, 77, 1});  // of which there is no picture
        // The 3 is won twice but may be listed once only.
        for (const int id : {6, 3, 4, 3}) AvatarsManager::addAvatarReward({id, 0, id});
        // A mixture of forms as the server may hold them. Of these only the bare 5 adds an avatar:
        // 7:0 lacks its third part, null is nothing, and 6 has been won here already.
        appData()->avatarsSavedOnline = {"7:0", 1, 5, "6:0:1", nullptr};
        // With a profile picture at hand, avatar 1 can be chosen too.
        app()->friendsManager->profilePictureBitmap = Bitmap(3, 2);
        EXPECT_THAT(choosable(), ElementsAre(0, 1, 2, 4, 3, 6, 9, 5));
        // Until now 5 was known from the server's copy alone and stood last. Won here, it moves up
        // between 3 and 6.
        AvatarsManager::addAvatarReward({5});
        EXPECT_THAT(choosable(), ElementsAre(0, 1, 2, 4, 3, 5, 6, 9))
            << "won here, too, it has its own place";
        // The collection's reward was added under id 8 and is found under 9, with its other two
        // numbers, 77 and 1, unchanged.
        EXPECT_EQ(AvatarsManager::getAvatarDataById(9)->toString(), "9:77:1");

        // The entry 6:0:1 is still in avatarsSavedOnline, so the removal has to outweigh it.
        AvatarsManager::removeAvatarReward(6);
        EXPECT_FALSE(app()->avatarsManager->avatarOpened(6)) << "nor does the server's copy bring it back";
        // Runs from below the lowest id listed above to beyond the highest, so that an id without
        // a picture also gets something to draw, at about the width asked for.
        for (int id = -1; id <= 10; ++id) {
            appData()->selectedAvatarId = id;
            EXPECT_NEAR(AvatarsManager::createAvatar(160)->width(), 160, 2) << id;
            EXPECT_TRUE(AvatarsFactory::createNotMyAvatarGraphics(id, "", "", nullptr, 99));
        }
    });
}

TEST(AvatarsManagerTest, AsABundleThePicturesHaveToBeDownloadedFirst) {
    onTheMap([](TestGame&) {
        const auto resources = make<AvatarsResources>(AvatarsResources::BUNDLE);
        EXPECT_FALSE(resources->isReadyToBeLoaded());
        free(resources);
    });
}

TEST(AvatarsCloudServiceTest, BothListsAreMerged) {
    onTheMap([](TestGame& game) {
        // When there is no merged list to store, this gives the word later, which can't be
        // mistaken for a JSON list.
        const auto merge = [](const char* json) {
            const auto stored = AvatarsCloudService::compareSavedAvatars(*parseJson(json));
            return stored ? toJson(*stored) : "later";
        };
        AvatarsManager::addAvatarReward({6, 0, 2});
        EXPECT_EQ(merge("null"), R"(["6:0:2"])");
        EXPECT_EQ(merge(R"(["3:2:5"])"), "later");
        // Entries that can't be read as three numbers fall out: 7:0, the empty record and a:b:c.
        // What stays is 3 from the server and 6 from here.
        EXPECT_EQ(merge(R"(["3:2:5", "7:0", {}, "a:b:c"])"), R"(["3:2:5","6:0:2"])");
        // The calls build on each other: 3 is still there from the call before, though this list
        // lacks it. The ids 0, 1 and 2 aren't kept as prizes, and the bare 5 is completed with a
        // last number from 1 to 6, which is why a pattern is needed.
        EXPECT_THAT(merge("[0, 1, 2, 5]"), testing::MatchesRegex(R"(\["3:2:5","5:0:[1-6]","6:0:2"\])"));
        AvatarsCloudService::updateCloudAvatars();
        game.wait(1);
        EXPECT_EQ(game.device.backend->rows("Player").at(0)["avatars"].list().size(), 3u);
    });
}

TEST(AvatarsCloudServiceTest, TheChoiceGoesToTheRunningRaceOrElseTheLatest) {
    onTheMap([](TestGame& game) {
        // The rows are added in the order 12, 15, 3, and the result below is read in the same
        // order.
        for (const int race : {12, 15, 3})
            game.device.backend->add("CompetitionData",
                                     Value::record({{"playerId", appData()->playerId()}, {"eventId", race}}));
        // No race is running yet, so confirming avatar 2 goes to the one with the highest eventId,
        // 15.
        for (const char* what : {"avatar", "avatar2", "confirm"}) tapAndWait(game, what);
        // Now 12 is running and gets the next choice, 0. Race 15 keeps its 2, and race 3 never
        // gets any, hence the null.
        app()->avatarsManager->runningRace = 12;
        appData()->selectedAvatarId = 0;
        AvatarsCloudService::save();
        game.wait(1);
        Value::List chosen;
        for (const Value& row : game.device.backend->rows("CompetitionData"))
            chosen.push_back(row["avatarSelected"]);
        EXPECT_EQ(toJson(chosen), "[0,2,null]");
    });
}

TEST(AvatarSelectionPanelTest, ScrollingChoosesNothing) {
    onTheMap([](TestGame& game) {
        appData()->avatarsSavedOnline = {3, 4, 5, 6, 7, 8, 9};
        app()->friendsManager->profilePictureBitmap = Bitmap(2, 2);
        tapAndWait(game, "avatar");
        const Rectangle panel = app()->layers->superDialog->childAt(2)->bounds(nullptr);
        const Point middle{panel.x + panel.width / 2, panel.y + panel.height / 2};
        // The finger goes down on the panel and comes up on it as well, but since it has moved 220
        // in between, this must count as scrolling and not as a tap on an avatar.
        game->drag(middle, middle - Point{0, 220}, 1);
        game.wait(1);
        EXPECT_EQ(appData()->selectedAvatarId, AvatarType::SANTA);
        // The panel has to have scrolled far enough for the last avatar to be within reach.
        tapAndWait(game, "avatar9");
        EXPECT_EQ(appData()->selectedAvatarId, AvatarType::COLLECTION_CLAIMED);
    });
}

TEST(AvatarSelectionPanelTest, OnlyTheTickKeepsAChoice) {
    // Each case is one way to leave the panel, with the avatar worn afterwards. Where none is
    // given it is SANTA, the one from before, so the tick is the only case that names another.
    const struct {
        const char* how;
        std::function<void(TestGame&)> end;
        int worn = AvatarType::SANTA;
    } cases[] = {{"tick", [](TestGame& game) { game->tap("confirm"); }, AvatarType::ANIMAL},
                 {"beside",
                  [](TestGame& game) {
                      game->tap(Point{20, 20});
                  }},
                 {"back", [](TestGame& game) { game->pressBack(); }},
                 {"away", [](TestGame& game) { game.goAway(5); }},
                 {"dialog", [](TestGame& game) { game.open<NoInternetDialog>()->forceClose(); }},
                 {"screen", [](TestGame& game) { game.show<LevelPack>(); }},
                 {"sync", [](TestGame&) {
                      // Progress that arrives from the cloud while the panel is open must end the
                      // trial too.
                      playUpTo(7);
                      app()->cloudManager->maxDoneLevelUpdatedEvent.dispatch();
                  }}};
    for (const auto& test : cases)
        onTheMap([&](TestGame& game) {
            SCOPED_TRACE(test.how);
            tapAndWait(game, "avatar");
            EXPECT_THAT(game->tree(), HasSubstr("exclamation_mark_a1"));
            tapAndWait(game, "avatar2");
            // A tap puts the avatar on at once, already in the player's data. So each way out
            // other than the tick has to undo it actively.
            EXPECT_EQ(appData()->selectedAvatarId, AvatarType::ANIMAL);
            test.end(game);
            game.wait(2);
            EXPECT_EQ(appData()->selectedAvatarId, test.worn);
            // The map's own icon must agree with the data: icon_face20 is in the tree exactly when
            // SANTA is worn.
            EXPECT_EQ(game->tree().find("icon_face20") != std::string::npos, test.worn == AvatarType::SANTA);
            EXPECT_EQ(app()->layers->superDialog->childCount(), 0);

            // The panel has to open again after each of the endings, now without the mark that was
            // there the first time.
            tapAndWait(game, "avatar");
            EXPECT_TRUE(app()->avatarsManager->isPanelOpened());
            EXPECT_THAT(game->tree(), Not(HasSubstr("exclamation_mark_a1")));
        });
}

}  // namespace

}  // namespace game
