/*
 * Tests the level browser against a fake server: leafing through pages, copying and moving levels,
 * passwords, unsaved drafts and failing requests. The fixture starts the game, open() shows the
 * browser for an account, and drawLevelOfAnna() puts levels into the database. Most results are
 * read off the screen through numbers(), which gathers the number and author of the cards shown.
 * Requests take time, so a wait has to stand between a tap that sends one and the check of its
 * result.
 */
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/board/GameLocation.h"
#include "game/editor/browser/EditorLevels.h"
#include "game/editor/server/EditorApplication.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/support/Settings.h"
#include "tests/support/TestGame.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class BrowserTest : public testing::Test {
protected:
    void SetUp() override { game.start(); }

    void open(const std::string& account) {
        game.play([&] { appData()->personName = account; });
        game.show<EditorLevels>();
        game.wait(1);
    }
    /// What the bands of the cards say of their numbers, in their order.
    std::vector<std::string> numbers() {
        // An author's name is joined to the text before it, so "1", "anna", "2", "anna" become "1
        // anna" and "2 anna". Texts without a space, or beginning with a character above '9', are
        // then dropped as not belonging to a card.
        std::vector<std::string> numbers;
        for (const std::string& line : game->texts())
            if (!numbers.empty() && (line == "production" || line == "anna" || line == "ben"))
                numbers.back() += ' ' + line;
            else
                numbers.push_back(line);
        std::erase_if(numbers,
                      [](const std::string& text) { return text.find(' ') == text.npos || text[0] > '9'; });
        return numbers;
    }
    void drawLevelOfAnna(int num) {
        game.play([&] {
            appData()->personName = "anna";
            editorApp()->open({std::make_shared<const LevelData>(
                                   levels::readLevel(join("level ", num, " goals 1:9\n oooo\n oooo\n oooo"))),
                               {}});
            // With the id -1 the draft counts as one not saved yet, so each call adds a level
            // instead of overwriting the last.
            editorApp()->draft.id = -1;
            editorApp()->dataBaseManager->saveLevelToDB();
        });
        game.wait(1.5);
    }

    TestGame game;
    // Has to be declared after game, since members are initialized in the order of their
    // declaration and this one refers into game.
    platform::FakeBackend& server = *game.device.backend;
};

TEST_F(BrowserTest, ALevelThatShipsIsPlayedFromItsCard) {
    open("production");
    game->tap("next page");
    game.wait(1);
    game->tap("level 12");
    game->tap("play");
    game.wait(1);
    // The second page begins with level 11, so level 12 is at index 1 of the loaded ones.
    EXPECT_EQ(game.play([] { return loc()->levelData.moves; }),
              game.play([] { return editorApp()->levelsLoader->levels.at(1).level->moves; }));
    EXPECT_FALSE(game.play([] { return appData()->arePlayableLevel; }));
}

/// All of them with LEVELS_EVERY=1.
TEST_F(BrowserTest, TheCampaignIsLeafedThroughFromTheFirstPageToTheLast) {
    const int step = setting("LEVELS_EVERY", 41);
    open("production");
    // With a step of 41 the pages are 1, 42, 83 and so on up to 1190, then 1230. The last page is
    // thus visited whatever the step is, and 1231 ends the loop.
    for (int page = 1; page <= 1230; page = page == 1230 ? page + 1 : std::min(page + step, 1230)) {
        game.play([page] {
            editorApp()->showPage(page);
            dynamic_cast<EditorLevels*>(app()->screenManager->currentScreen.get())->loadPage();
        });
        game.wait(0.1);
        std::vector<std::string> expected;
        // Ten levels to a page: page 3 has 21 to 30.
        for (int num = 10 * page - 9; num <= 10 * page; ++num) expected.push_back(join(num, " production"));
        ASSERT_EQ(numbers(), expected);
    }
}

TEST_F(BrowserTest, LevelsAreCopiedToAnotherAccountAndMovedToAnotherPack) {
    for (const int num : {1, 2, 3}) drawLevelOfAnna(num);
    open("anna");
    EXPECT_THAT(numbers(), ElementsAre("1 anna", "2 anna", "3 anna"));
    game->tap("CO\nPY");
    game->tap("Copy");
    game.wait(1);
    EXPECT_TRUE(game->sees("There is no levels selected"));
    game->tap("Ok");
    game.wait(1);
    game->tap("Select All");
    // After Select All a tap takes level 2 out again, which leaves 1 and 3 to be copied.
    game->tap("level 2");
    game->tap("Copy");
    game.wait(1);
    // A selection alone isn't enough: the target has to differ from where the levels are, in pack
    // or in account.
    EXPECT_TRUE(game->sees("No any changes in\nLevelPack or User Account"));
    game->tap("Ok");
    game.wait(1);
    game->tap("user");
    game->tap("ben");
    game->tap("Copy");
    game.wait(1);
    game->tap("Ok");
    game.wait(2);
    // After the copy the browser shows the target account, where the levels keep their numbers.
    EXPECT_THAT(numbers(), ElementsAre("1 ben", "3 ben"));

    open("anna");
    game->tap("MO\nVE");
    game->tap("level 3");
    game->tap("pack");
    game->tap("Cave");
    game->tap("Save");
    game.wait(1);
    game->tap("Ok");
    game.wait(2);
    // The browser has followed the level to the pack Cave, so anna's other levels aren't listed.
    EXPECT_THAT(numbers(), ElementsAre("3 anna"));
    EXPECT_EQ(game.play([] { return editorApp()->selectedLevelPackId; }), 24);
}

TEST_F(BrowserTest, ACopyLeavesItsLevelWhereItIsAndATargetGoesWithItsAct) {
    drawLevelOfAnna(1);
    open("anna");
    game->tap("MO\nVE");
    game->tap("pack");
    game->tap("Cave");
    // The second tap ends moving, and the pack chosen for it has to be forgotten. Were it kept,
    // the copy below would find a target instead of reporting no changes.
    game->tap("MO\nVE");
    game->tap("CO\nPY");
    game->tap("level 1");
    game->tap("Copy");
    game.wait(1);
    EXPECT_TRUE(game->sees("No any changes in\nLevelPack or User Account"));
    game->tap("Ok");
    game.wait(1);
    game->tap("pack");
    game->tap("Cave");
    game->tap("Copy");
    game.wait(1);
    game->tap("Ok");
    game.wait(2);
    EXPECT_THAT(numbers(), ElementsAre("1 anna"));
    // Back from Cave to the first pack, to see that the original is still there.
    game.play([] { editorApp()->selectedLevelPackId = 0; });
    open("anna");
    EXPECT_THAT(numbers(), ElementsAre("1 anna"));
}

TEST_F(BrowserTest, NobodyMovesALevelToTheShippedOnesWithoutThePassword) {
    drawLevelOfAnna(1);
    open("anna");
    game->tap("MO\nVE");
    game->tap("level 1");
    game->tap("user");
    game->tap("production");
    // The wrong password comes first, so the second round also shows that a failed attempt doesn't
    // bar a later one.
    for (const char* password : {"1234", "0000"}) {
        game->tap("Save");
        game.wait(2);
        game.play([&] { game.device.app->typed.dispatch(password); });
        game->tap("ok_blue_icon_btn");
        game.wait(2);
        const bool isWrong = game->sees("Wrong password");
        // The comparison needs a std::string, as two const char pointers would be compared by
        // address.
        EXPECT_EQ(isWrong, password == std::string("1234"));
        EXPECT_EQ(game->sees("Are You Shure ?"), !isWrong);
        // Closes the password dialog, so that Save can be tapped again in the next round.
        if (isWrong) game->pressBack();
        game.wait(1);
    }
}

TEST_F(BrowserTest, ANewLevelHidesNoOther) {
    // Saved out of order and with gaps: the next number has to be 8, one above the highest, and
    // neither 4 from the count nor 4 from the level saved last.
    for (const int num : {1, 7, 3}) drawLevelOfAnna(num);
    const auto begin = [&](const char* account) {
        open(account);
        game->tap("New Lvl");
        game.wait(2);
        return game.play([] { return editorApp()->draft.level->num; });
    };
    EXPECT_EQ(begin("anna"), 8);
    EXPECT_EQ(begin("ben"), 1);
    EXPECT_EQ(begin("production"), Config::LEVEL_COUNT + 1);
}

TEST_F(BrowserTest, ChangesThatNobodyHasSavedAreNotLostUnasked) {
    drawLevelOfAnna(1);
    open("anna");
    game->tap("level 1");
    game->tap("edit");
    game.wait(1);
    game->tap("moves +");
    game->tap("levels");
    game.wait(2);
    const auto draftId = [&] { return game.play([] { return editorApp()->draft.id; }); };
    // Cancel leaves the draft of level 1 in place, so the second round meets the same id and the
    // same question; only Ok lets it go.
    for (const char* answer : {"Cancel", "Ok"}) {
        EXPECT_EQ(draftId(), 1);
        game->tap("New Lvl");
        game.wait(1);
        EXPECT_TRUE(game->sees("The changes of level 1\naren't saved. Go on without them?"));
        game->tap(answer);
        game.wait(2);
    }
    EXPECT_EQ(draftId(), -1);
    game->tap("levels");
    game.wait(2);
    game->tap("New Lvl");  // an untouched one is no loss
    game.wait(1);
    EXPECT_TRUE(game->sees("Level Num"));
}

TEST_F(BrowserTest, WhatIsRefusedIsNamedAndStaysAsItWas) {
    for (const int num : {1, 2}) drawLevelOfAnna(num);
    open("anna");
    // Refuses the first save and passes everything else on to the former handler, which is
    // captured before the new one replaces it. The counter stands behind the && and so counts
    // saves alone.
    server.answerForm = [posts = 0, working = server.answerForm](const auto& form) mutable {
        const bool isSave = form.fields.at("type") == "save";
        return isSave && ++posts == 1 ? platform::Reply{200, R"(<r status="error" msg="Not today"/>)"}
                                      : working(form);
    };
    game->tap("MO\nVE");
    game->tap("Select All");
    game->tap("user");
    game->tap("ben");
    game->tap("Save");
    game.wait(1);
    game->tap("Ok");
    game.wait(2);
    EXPECT_TRUE(game->sees("Not saved:\nLevel 1: Not today"));
    // Level 2 was moved to ben, while the refused level 1 still belongs to anna.
    EXPECT_THAT(numbers(), ElementsAre("1 anna"));
}

/// Whatever becomes of a page, the next one comes.
TEST_F(BrowserTest, ALostPageIsToldAndCanBeAskedForAgain) {
    open("production");
    // The first round gets no answer at all and runs into the timeout, the second gets an answer
    // that reports an error.
    for (const bool isRefused : {false, true}) {
        const auto working = server.answerForm;
        if (isRefused)
            server.answerForm = [](const auto&) {
                return platform::Reply{200, R"(<r status="error" msg="Busy"/>)"};
            };
        else
            server.isSilent = true;
        game->tap("page 2");
        // Long enough for the unanswered request to time out.
        game.wait(17);
        EXPECT_TRUE(game->sees(isRefused ? "Busy" : "Editor Levels Loader Error, Timeout was reached"));
        // The server works again from here on, so the same button has to bring the page that was
        // lost.
        server.isSilent = false;
        server.answerForm = working;
        game->tap("Ok");
        game.wait(1);
        game->tap("page 2");
        game.wait(1);
        EXPECT_THAT(numbers(), testing::SizeIs(10));
    }
}

TEST_F(BrowserTest, WithoutAListOfPacksThereIsTheCampaign) {
    server.isUnreachable = true;
    open("anna");
    EXPECT_TRUE(game->sees("Main"));
    EXPECT_TRUE(game->sees("New Lvl"));
}

TEST_F(BrowserTest, AStrangerSaysFirstWhoHeIs) {
    open("");
    // Tapped before an account is chosen, which has to be turned down without closing the dialog.
    game->tap("save");
    EXPECT_TRUE(game->sees("invalid data"));
    game->tap("clara");
    game->tap("save");
    game.wait(2);
    EXPECT_EQ(game.play([] { return appData()->personName; }), "clara");
    EXPECT_FALSE(game->sees("you have to register"));
}

TEST_F(BrowserTest, ProductionsLevelsAreRemovedWithAPassword) {
    open("production");
    const auto remove = [&](const char* password) {
        game->tap("remove");
        game.wait(2);
        game.play([&] { game.device.app->typed.dispatch(password); });
        game->tap("ok_blue_icon_btn");
        game.wait(2);
    };
    game->tap("level 1");
    remove("1234");
    EXPECT_TRUE(game->sees("Wrong password"));
    game->pressBack();
    game.wait(1);
    remove("0000");
    game->tap("yes");
    game.wait(3);
    game.settle();
    // Finding level 2 shows that the list has been loaded; otherwise an empty list would also pass
    // the check for the missing level 1.
    EXPECT_THAT(numbers(), testing::Contains("2 production"));
    EXPECT_THAT(numbers(), testing::Not(testing::Contains("1 production")));
}

TEST(LevelPacks, HaveShortNames) {
    // A number behind LP is kept, as AugustDecorLP_1 and AugustDecorLP would otherwise both read
    // August. A name with nothing to shorten, such as Main, stays as it is.
    constexpr std::pair<const char*, const char*> NAMES[] = {{"GrinchLevels_LP", "GrinchL"},
                                                             {"CaveTreasures_LP", "Cave"},
                                                             {"UnderwaterTreasuresLP", "Underwater"},
                                                             {"AugustDecorLP_1", "August_1"},
                                                             {"AugustDecorLP", "August"},
                                                             {"Halloween_LP", "Halloween_"},
                                                             {"MLP", "M"},
                                                             {"TravelEvent_GBR", "TrE.GBR"},
                                                             {"Main", "Main"}};
    for (const auto& [name, shortName] : NAMES) EXPECT_EQ(getShortName(name), shortName);
}

}  // namespace
}  // namespace game
