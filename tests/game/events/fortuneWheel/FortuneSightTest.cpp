/*
 * Reads the wheel's icon and booth as a line of words and compares it with what the player should
 * see. The helpers turn nodes into such words, find the wheel in front and sort the prizes by
 * height. The tests set the saved data and the clock, go through the dialog by taps, and read the
 * screen again after each step. Waiting times matter here: a reading taken too early catches a
 * wheel or a notice still on its way.
 */
#include "game/app/AppLayers.h"
#include "game/kit/tools/Clocks.h"
#include "tests/game/events/fortuneWheel/FortunePlayer.h"
#include "tests/support/Sight.h"

/// What a player sees of the wheel.
namespace game {
namespace {

using testing::HasSubstr;

// The signs replace node names by words, so a turning wheel and a still one read differently.
// Without an icon on the map the answer is "nothing", and no node is touched.
std::string icon() {
    Node* icon = EventMap::get().icon("fortuneWheel");
    return icon ? sightOf(icon, {{"ContainerEffect", "glow"},
                                 {"WheelContainer", "turns"},
                                 {"WheelContainer_static", "rests"},
                                 {"icon_new_content_mc", "new"}})
                : "nothing";
}

/// What the hero says is called by its key.
std::string booth() {
    Signs signs{{"arrow_spin", "SPIN"},
                {"hand_anim", "hand"},
                {"Btn_wood_ticket", "wood"},
                {"Btn_silver_ticket", "silver"},
                {"Btn_gold_ticket", "gold"}};
    // The booth breaks its lines after an exclamation mark, so the text has to be broken in the
    // same way before it can be found and replaced by its key.
    for (const char* key : {"fortune_tip_dialog", "fortune_tip_first_ticket", "fortune_tip_second_ticket",
                            "fortune_pre_spin", "fortune_on_timer", "fortune_title"})
        signs.emplace_back(replaceAll(getText(TextKey::composed(key)), "! ", "!\n"), key);
    return sightOf(topDialog(), signs);
}

Value onlyPrize(const char* name, int count) {
    return Value::List{Value::record({{"name", name}, {"count", count}, {"chance", 1}, {"chance2", 1}})};
}

/// The wheel whose button is the largest.
int chosenWheel() {
    // Sorted by the scale of the button's parent, so the last entry is the largest. The place in
    // FACES plus one is the wheel: silver is at 1 and gives 2. The dialog must be open with its
    // buttons in sight, or there is no last entry to read.
    std::map<double, int> wheels;
    player::visitVisible(openDialog<FortuneWheelDialog>()->content(), 0, [&](Node* node, int) {
        constexpr std::string_view FACES[] = {"Btn_wood_ticket", "Btn_silver_ticket", "Btn_gold_ticket"};
        const auto* face = std::ranges::find(FACES, node->name());
        if (face != std::end(FACES)) wheels[node->parent()->scaleX()] = static_cast<int>(face - FACES) + 1;
    });
    return wheels.rbegin()->second;
}

MAP_TEST(FortuneSightTest, TheIconTellsWhatCanBeDone) {
    allowAdverts();
    constexpr const char* NOON = "2023-12-01T12:00Z";
    const Date noon = parseDateText(NOON);
    setClock(game, NOON);
    meetTheWheel(game);
    game.wait(2);
    EXPECT_EQ(icon(), "glow | turns | 1 | new");
    openWheel(game);
    game->pressBack();
    game.wait(2);
    EXPECT_EQ(icon(), "glow | turns | 1") << "It has been looked at";
    // Three wooden, two silver and one gold ticket and the day's spin make 7. With the day's spin
    // used, an advert counts as 1. Five minutes after a spin ten of the fifteen are left, and the
    // short wait takes them just below that, so 00:09 is shown.
    const struct {
        const char* what;
        FortuneSavedData saved;
        const char* seen;
    } cases[] = {
        {"tickets of all kinds",
         {.freeSpinCount = 3, .silverSpinCount = 2, .goldSpinCount = 1},
         "glow | turns | 7"},
        {"an advert", {.lastFreeSpinDate = noon}, "glow | turns | 1"},
        {"after an advert",
         {.lastSpinDate = noon - 5min, .lastFreeSpinDate = noon, .adsViewedCount = 1},
         "rests | 00:09"},
        {"after the last one",
         {.lastSpinDate = noon - 5min, .lastFreeSpinDate = noon, .adsViewedCount = 2},
         "rests"},
    };
    for (auto [what, saved, seen] : cases) {
        // The cases begin from empty saved data, which would bring back the tutorial and the "new"
        // sign.
        saved.isTutorialShowed = true, saved.canShowNewSign = false;
        // Set again for each case, as the waits of the one before have moved the time on.
        setClock(game, NOON);
        wheel()->change([&](FortuneSavedData& player) { player = saved; });
        game.wait(1.1);
        EXPECT_EQ(icon(), seen) << what;
    }
}

MAP_TEST(FortuneSightTest, ARestEndsBeforeThePlayersEyes) {
    allowAdverts();
    meetTheWheel(game, [](FortuneSavedData& player) {
        haveNoSpin(player);
        player.canShowNewSign = false;
        player.adsViewedCount = 1;
        // Leaves 20 seconds of the 15 minutes. One advert is already used, and the second becomes
        // free when they are over.
        player.lastSpinDate = deviceTime() - 15min + 20s;
        player.silverSpinCount = 1;
    });
    openWheel(game);
    // A few seconds went by while it opened, so the time reads 1 and some digit: the check stops
    // before that digit.
    EXPECT_THAT(booth(), HasSubstr("pale wood | silver | 1 | pale gold | 00:1"));
    EXPECT_EQ(chosenWheel(), 2) << "It opens where he can spin";
    game.wait(20);
    EXPECT_THAT(booth(), HasSubstr("wood | 1 | silver | 1 | pale gold | "));
    game->pressBack();
    game.wait(2);
    // Without the silver ticket there is nothing to do but wait, and so the icon shows the rest,
    // too.
    wheel()->change([](FortuneSavedData& player) {
        player.silverSpinCount = 0;
        player.lastSpinDate = deviceTime() - 15min + 6s;
    });
    game.wait(1.1);
    EXPECT_THAT(icon(), HasSubstr("rests | 00:0"));
    game->tap("fortuneWheel");
    waitForDialog<FortuneWheelDialog>(game);
    game.wait(1);
    // The dots stand for the bars and for the last digit, which depends on the moment of reading.
    // The time has to appear twice.
    EXPECT_THAT(booth(), testing::MatchesRegex(".*gold . 00:0. . 00:0. . fortune_on_timer"))
        << "Under the button and on the hub";
    game->pressBack();
    game.wait(6);
    EXPECT_EQ(icon(), "glow | turns | 1");
}

/// All that it is made of.
MAP_TEST(FortuneSightTest, NothingIsMissingInTheBooth) {
    meetTheWheel(game, [&](FortuneSavedData& player) { player.silverSpinCount = 1, player.multiStep = 2; });
    openWheel(game);
    // The whole list is compared, so a picture too many fails as well as one too few.
    EXPECT_EQ(picturesOf(topDialog()),
              "Btn_gold_ticket/ Btn_silver_ticket/ Btn_wood_ticket/ arrow/ arrow_spin bomb1 bomb2 bomb3 "
              "counter_blue_c3 diamond3 fortune_wheel_dialog_pb/paper fortune_wheel_s6_2_sectors/blue "
              "lamps_animation_2 mitten ping_pl pinguin_idle1 red_icon_el1 ticket_3 ui_tip2_bgMc_copy/mid");
}

/// Each wheel has but one prize: the ticket for the next one, and at last candies.
MAP_TEST(FortuneSightTest, TicketsLeadFromWheelToWheel) {
    allowAdverts();
    meetTheWheel(game, [](FortuneSavedData& player) { player.isTutorialShowed = false; });
    Value config = wheelConfig(game);
    config["prizesWheel_1"] = onlyPrize("silver_ticket", 4);
    config["prizesWheel_2"] = onlyPrize("gold_ticket", 5);
    config["prizesWheel_3"] = onlyPrize("candy", 6);
    // After meetTheWheel, which publishes the ordinary config. The map is shown anew below, so
    // that the tip comes with these prizes.
    publish(game, "fortune_wheel_config", config);
    // Gives him the day's spin, which pays for the wooden wheel.
    wheel()->change([](FortuneSavedData& player) { player.lastFreeSpinDate = LONG_PAST; });
    game.show<LevelPack>();
    game.wait(1);
    waitForDialog<FortuneTipLevelMapDialog>(game);
    game.wait(1.5);
    EXPECT_THAT(sightOf(app()->layers->diamonds, {{"hand_anim", "hand"}}), HasSubstr("hand"));
    openWheel(game);

    // The number after the title is the count of the prize on the wheel. Tickets that are won are
    // in the books as soon as the wheel turns: silver shows 4 in the first round already. The spin
    // is paid then, too, so silver falls to 3 and gold to 4. Wood keeps its 1, because an advert
    // takes the place of the day's spin.
    const struct {
        int wheel;
        const char *before, *turning;
    } moments[] = {
        {1, "fortune_title | 4 | SPIN | wood | 1 | pale silver | pale gold | fortune_tip_dialog",
         "fortune_title | 4 | wood | 1 | silver | 4 | pale gold"},
        {2, "fortune_title | 5 | SPIN | wood | 1 | silver | 4 | pale gold | fortune_tip_first_ticket",
         "fortune_title | 5 | wood | 1 | silver | 3 | gold | 5"},
        {3, "fortune_title | 6 | SPIN | wood | 1 | silver | 3 | gold | 5 | fortune_tip_second_ticket",
         "fortune_title | 6 | wood | 1 | silver | 3 | gold | 4"},
    };
    for (const auto& [step, before, turning] : moments) {
        EXPECT_EQ(booth(), before);
        EXPECT_EQ(chosenWheel(), step);
        // The hand comes and goes, so it is waited for and not expected at once.
        waitUntil(
            game, [] { return booth().find("hand") != std::string::npos; }, "The hint");
        game->tap("spin");
        game.wait(1);
        EXPECT_EQ(booth(), turning);
        EXPECT_THAT(picturesOf(topDialog()), HasSubstr("pinguin_idle2")) << "He claps";
        game->waitFor(getText("tap_to_continue"), 20);
        game.wait(1);
        EXPECT_THAT(picturesOf(topDialog()), HasSubstr("pinguin_prize2")) << "He is glad";
        // The words about a ticket belong to the first two wheels; the third gives candies.
        for (const char* words : {"fortune_ticket_title", "fortune_ticket_desc"})
            EXPECT_EQ(game->sees(getText(TextKey::composed(words))), step < 3);
        const std::string above = sightOf(app()->layers->diamonds, {{"key_counter_bg_mc", "counter"}});
        // Candies have a counter of their own above the booth, and it appears with them alone.
        EXPECT_EQ(above.find("counter") != above.npos, step == 3) << above;
        EXPECT_THAT(above, HasSubstr(join(appData()->diamondCount))) << "Diamonds would fly to their counter";
        game->tap(Point{768, 1000});
        // A won ticket leads on to the next wheel, which is announced by its number. After the
        // third there is none to announce.
        if (step < 3) game->waitFor(replaceAll(getText("fortune_round"), "{0}", join(step + 1)));
        game.wait(9);
        EXPECT_EQ(picturesOf(app()->layers->diamonds), "") << "Nothing lies over the booth";
    }
    EXPECT_THAT(booth(), HasSubstr("fortune_tip_second_ticket")) << "There are more golden tickets";
    EXPECT_THAT(booth(), HasSubstr("hand"));
    for (const int chosen : {1, 2}) {
        // Both can be chosen: wood has its advert and silver its three tickets.
        game->tap(join("wheel ", chosen));
        game.wait(8);
        EXPECT_EQ(chosenWheel(), chosen);
    }
    EXPECT_THAT(booth(), HasSubstr("fortune_title | 5 | SPIN"));
    auto before = inventoryOf(topDialog());
    before.erase("hand_anim");  // it comes and goes
    game->pressBack();
    game.wait(1);
    openWheel(game);
    // The silver wheel was the last one chosen and still has tickets, so the booth opens on it
    // again.
    EXPECT_EQ(inventoryOf(topDialog()), before) << "Who comes back finds the same";
}

/// Those whose pictures stand on the wheel, from its top to its foot. Nothing else of the booth shows one.
std::vector<FortuneWheelPrize> fromTheTop(const std::vector<FortuneWheelPrize>& prizes) {
    // Keyed by the height on the screen, where a smaller y is further up, so walking through the
    // map goes from top to foot. Prizes at the same height are both kept.
    std::multimap<double, FortuneWheelPrize> byHeight;
    player::visitVisible(openDialog<FortuneWheelDialog>()->content(), 0, [&](const Node* node, int) {
        // A prize is known by its picture, either as the node's own or as the node's name. Two
        // prizes with the same picture would each be listed for one node.
        for (const FortuneWheelPrize& prize : prizes)
            if (pictureOf(node) == prize.kind()->picture || node->name() == prize.kind()->picture)
                byHeight.emplace(node->localToGlobal({node->pivotX(), node->pivotY()}).y, prize);
    });
    std::vector<FortuneWheelPrize> sorted;
    for (const auto& [y, prize] : byHeight) sorted.push_back(prize);
    return sorted;
}

/// As the server's books have it.
MAP_TEST(FortuneSightTest, TheArrowPointsAtWhatIsGiven) {
    for (int step = FortuneWheelData::WOOD; step <= FortuneWheelData::GOLD; ++step)
        for (int spins = 0; spins < 3; ++spins) {
            // Each round starts on the wheel under test with a single ticket for it.
            meetTheWheel(game, [&](FortuneSavedData& player) {
                player.multiStep = step, player.ticketsFor(step) = 1;
            });
            // Keeps tickets out of the draw, so the prize is one of the others.
            wheel()->cheatSelection = FortuneWheelManager::NO_TICKET;
            openWheel(game);
            const auto prizes = wheel()->config().prizesOf(step);
            Signs pictures;
            for (const FortuneWheelPrize& prize : prizes)
                pictures.emplace_back(std::string(prize.kind()->picture), prize.name);
            const std::string sectors = sightOf(topDialog(), pictures);
            for (const FortuneWheelPrize& prize : prizes)
                EXPECT_THAT(sectors, HasSubstr(join(prize.name, " | ", prize.label())));
            // Read before the spin. The arrow is at the top, so the first two from there are the
            // ones beside it.
            const auto atFirst = fromTheTop(prizes);
            const char* best = step == FortuneWheelData::GOLD ? "chest1" : "golden_ticket_t1";
            EXPECT_TRUE(atFirst.at(0).name == best || atFirst.at(1).name == best)
                << "It lies beside the arrow";
            game->tap("spin");
            game->waitFor(getText("tap_to_continue"), 20);
            // After the stop the topmost picture is the one under the arrow. It must agree in kind
            // and count with the newest row the server was sent.
            const FortuneWheelPrize shown = fromTheTop(prizes).at(0);
            const Value row = game.device.backend->rows("GameEconomy").back();
            EXPECT_EQ(row["location"].text(), join("FortuneWheel_ticket_", step));
            EXPECT_EQ(row["itemType"].integer(), shown.kind()->economyType) << shown.name;
            EXPECT_EQ(row["itemAmount"].integer(), shown.count) << shown.name;
        }
}

TEST(FortuneWheelPrizeTest, TellsHowManyOrHowLong) {
    // A prize that is a time is told in minutes and seconds, so 15 becomes 15:00; the others show
    // their count.
    const struct {
        FortuneWheelPrize prize;
        const char* label;
    } cases[] = {{{"diamond5", 5}, "5"}, {{"vertical_time", 15}, "15:00"}, {{"season_pass_coins", 50}, "50"}};
    for (const auto& [prize, label] : cases) EXPECT_EQ(prize.label(), label);
}

MAP_TEST(FortuneSightTest, AfterTheLastSpinOfTheDayItClosesUntilTomorrow) {
    allowAdverts();
    meetTheWheel(game, [](FortuneSavedData& player) {
        haveNoSpin(player);
        player.adsViewedCount = 1;
        // An hour is more than the rest needs, so the second and last advert of the day is ready.
        player.lastSpinDate = deviceTime() - 1h;
    });
    publish(game, "assetsBundles", liveValues(game)["assetsBundles"]);
    wheel()->refreshEventDataFromConfig();
    game.wait(20);
    openWheel(game);
    EXPECT_THAT(musicHeard(game), testing::ElementsAre(HasSubstr("FortuneDialogMusic")));
    const std::string before = booth();
    EXPECT_THAT(before, HasSubstr("SPIN | wood | 1 | pale silver | pale gold | fortune_pre_spin"));
    game->tap("spin");
    // Closed early, the advert earns no spin: the booth must read as before, but for the hand,
    // which comes and goes.
    endAdvert(game, "Close");
    game->pressBack();  // the notice that there is nothing for that
    game.wait(1);
    EXPECT_EQ(replaceAll(booth(), "hand | ", ""), before);
    // Twice, since the notice must be able to come again after it has gone.
    for (int taps = 0; taps < 2; ++taps) {
        game->tap("wheel 3");
        game.wait(0.5);
        EXPECT_TRUE(game->sees(getText("fortune_pop_up_ticket_blocked")));
        game.wait(6);
        EXPECT_FALSE(game->sees(getText("fortune_pop_up_ticket_blocked")));
    }
    // A ticket as the prize would leave something to spin with, and the booth would stay open.
    wheel()->cheatSelection = FortuneWheelManager::NO_TICKET;
    game->tap("spin");
    endAdvert(game, "Reward");
    takePrize(game);
    EXPECT_FALSE(openDialog<FortuneWheelDialog>());
    EXPECT_THAT(musicHeard(game), testing::ElementsAre(HasSubstr("MenuS")));
    // A plain tap and not openWheel, which would wait for a dialog that doesn't come.
    game->tap("fortuneWheel");
    game.wait(1);
    EXPECT_TRUE(game->sees(getText("fortune_ad_limit")));
    game->pressBack();
    game.wait(1);
    // One silver ticket is enough to open the booth again, though the adverts are used up. No time
    // is shown, as no further advert is due today.
    FortuneWheelManager::addSpins<FortuneWheelData::SILVER>(1);
    openWheel(game);
    EXPECT_THAT(booth(), HasSubstr("SPIN | pale wood | silver | 1 | pale gold | fortune_tip_first_ticket"))
        << "Nothing to wait for";
}

}  // namespace
}  // namespace game
