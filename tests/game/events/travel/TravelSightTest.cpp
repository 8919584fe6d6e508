#include "game/app/AppLayers.h"
#include "game/events/common/LivesShop.h"
#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"
#include "game/events/travel/dialogs/TravelEventWelcomeDialog.h"
#include "game/shop/offers/views/StarterPackDialog.h"
#include "tests/game/events/travel/TravelPlayer.h"
#include "tests/support/Sight.h"

/// What a player sees and hears of the journey.
namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// Levels, lives and presents have the same words everywhere.
Signs signs() {
    return {{"icon_ok", "ok"},
            {"icon_level_done_base", "done"},
            {"icon_level_play_base", "next"},
            {"icon_level_next_base", "later"},
            {"icon_level_next", "later"},
            {"holiday_level_done_base", "done"},
            {"holiday_level_play_base", "next"},
            {"holiday_level_next_base", "later"},
            {"icon_skip_level", "skip"},
            {"reward_world_static_animMc", "suitcase"},
            {"present3_done", "open suitcase"},
            {"life_icon_travel", "life"},
            {"heart_lives_icon", "heart"},
            {"disc_EGY/", "flag of Egypt"},
            {"grinch_icon_a1", "grump"},
            {"santa_travel_animation_GBR", "Santa"},
            {"grump_w_animation1", "thief"},
            {"grump_idle_a1", "grump"},
            {getText("travel_welcome_descr"), "words of a country"},
            {getText("grinch_welcome_descr"), "words of a hill"},
            {getText("travel_complete_descr_for sharing"), "card of a country"},
            {getText("grinch_finalwindow"), "card of a hill"},
            {getText("travel_complete_descr"), "farewell of a country"},
            {getText("grinch_final_without_inet"), "farewell of a hill"},
            {getText("exit_world_level"), "it costs a life"},
            {getText("play_button"), "Play"}};
}

std::string place() {
    Signs all = signs();
    for (int picture = 1; picture <= 5; ++picture)
        all.emplace_back(join("world_level", picture, "_end"), join("picture ", picture));
    all.emplace_back("animObj", "woken picture");
    all.emplace_back("place_light", "light");
    all.emplace_back("lamp_on/", "lamp");
    for (const PlacePicture& picture : Place::find(journey()->stay()->code)->pictures)
        if (picture.asleep.text() != picture.awake.text()) {
            all.insert(all.begin(), {{std::string(picture.asleep.text()), "sleeper"},
                                     {std::string(picture.awake.text()), "awake"}});
        }
    return sightOf(currentPlace()->content(), all);
}

std::string lastDialog() { return sightOf(topDialog(), signs()); }
std::string icon() { return sightOf(EventMap::get().icon("travel"), signs()); }

/// That of hills and postcards is fetched after the start.
void fetchTunes(TestGame& game) {
    publish(game, "assetsBundles", liveValues(game)["assetsBundles"]);
    journey()->refreshEventDataFromConfig();
    game.wait(20);
}

/// So far he is in a place.
struct Progress {
    const char* code;
    int levels;
};

/// In a game of his own.
void follow(Progress progress, const std::function<void(TestGame&, const TravelStay&)>& look) {
    SCOPED_TRACE(join(progress.code, " ", progress.levels));
    TestGame game;
    game.start();
    game.playThrough([&] {
        const TravelStay stay = openPlace(game, progress.code);
        haveJustSeenAnOffer();
        winLevels(stay, progress.levels);
        if (progress.levels == 5) journey()->takeGift(stay);
        look(game, stay);
    });
}

TEST(TravelSightTest, APlaceShowsHowFarHeIs) {
    const std::pair<Progress, const char*> cases[] = {
        {{"EGY", 0},
         "pale picture 5 | pale picture 4 | pale picture 3 | pale picture 2 | pale picture 1 | "
         "Egypt | 3 days | next | 1 | later | 2 | later | 3 | later | 4 | later | 5 | suitcase | "
         "life | life | life"},
        {{"EGY", 2},
         "pale picture 5 | pale picture 4 | pale picture 3 | light | woken picture | light | picture 1 | "
         "Egypt | 3 days | done | ok | done | ok | next | 3 | skip | later | 4 | later | 5 | suitcase | "
         "life | life | life"},
        {{"EGY", 5},
         "light | woken picture | light | picture 4 | light | picture 3 | light | picture 2 | "
         "light | picture 1 | Egypt | 3 days | done | ok | done | ok | done | ok | done | ok | done | ok | "
         "life | life | life"},
        {{"GRH", 0},
         "sleeper | sleeper | sleeper | sleeper | sleeper | "
         "next | 1 | later | 2 | later | 3 | later | 4 | later | 5 | suitcase | heart | heart | heart"},
        {{"GRH", 3},
         "sleeper | sleeper | lamp | awake | lamp | awake | lamp | awake | "
         "done | ok | done | ok | done | ok | next | 4 | skip | later | 5 | suitcase | "
         "heart | heart | heart"},
        {{"GRH", 5},
         "lamp | awake | lamp | awake | lamp | awake | lamp | awake | lamp | awake | "
         "done | ok | done | ok | done | ok | done | ok | done | ok | heart | heart | heart"},
    };
    for (const auto& [progress, seen] : cases)
        follow(progress, [seen = seen](TestGame& game, const TravelStay& stay) {
            game.show<TravelEventScreen>(stay);
            game.wait(5);
            EXPECT_EQ(place(), seen);
            EXPECT_EQ(sightOf(app()->layers->diamonds), join(diamonds()));
            const int next = journey()->progressIn(stay).nextLevel();
            for (const int level : {next - 1, next + 1})
                if (level >= 1 && level <= 5) game->tap(join("level ", level)), game.wait(0.5);
            EXPECT_FALSE(openDialog<Dialog>()) << "Only the next level can be played";
        });
}

/// The one that has just woken is called by its movement.
auto inventoryOfPlace() {
    auto all = inventoryOf(currentPlace()->content());
    if (auto woken = all.extract("animObj")) {
        woken.value() = Place::find(journey()->stay()->code)->pictures[2].awake.text();
        all.insert(std::move(woken));
    }
    return all;
}

/// Who comes back finds what he has left.
TEST(TravelSightTest, WhatHasWokenStaysAwake) {
    for (const char* code : {"EGY", "GRH", "GRH_2"})
        follow({code, 2}, [&](TestGame& game, const TravelStay& stay) {
            game.show<TravelEventScreen>(stay);
            game.wait(5);
            winNext(game);
            game->tap(getText("next_story"));
            waitUntil(game, currentPlace, "The place");
            game.wait(6);
            EXPECT_GT(game.device.audio->started[std::string(Place::find(code)->sounds[3].name)], 0);
            int lamps = 0;
            player::visitVisible(currentPlace()->content(), 0,
                                 [&](const Node* node, int) { lamps += pictureOf(node) == "lamp_on/"; });
            EXPECT_EQ(lamps, Place::find(code)->isHill() ? 3 : 0);
            const auto after = inventoryOfPlace();
            EXPECT_TRUE(after.contains("icon_skip_level")) << "For the fourth level, too";
            game.show<LevelPack>();
            game.wait(1);
            game.show<TravelEventScreen>(stay);
            game.wait(6);
            EXPECT_EQ(inventoryOfPlace(), after);
        });
}

/// All that it is made of.
TEST(TravelSightTest, NothingIsMissingInAPlace) {
    const std::pair<Progress, const char*> cases[] = {
        {{"EGY", 1},
         "Background_gradient Level_base_el2 Location_background_s animObj back_icon "
         "head_travel_iphoneX ice_pill_mid/ icon_level_done_base icon_level_next_base "
         "icon_level_play_base icon_ok letter_paper/ life_icon_travel place_light "
         "reward_world_static_animMc ui_counter_bg world_level2_end world_level3_end "
         "world_level4_end world_level5_end"},
        {{"GRH", 1},
         "back_icon bear_idle_a1 bg cat_idle_a2 grump_idle_a1 heart_lives_icon "
         "holiday_level_done_base holiday_level_next_base holiday_level_play_base icon_ok "
         "lamp_goes_on penguin_idle_a1 reward_world_static_animMc snowman_idle_a1 sweet/ "
         "ui_counter_bg"}};
    for (const auto& [progress, pictures] : cases)
        follow(progress, [pictures = pictures](TestGame& game, const TravelStay& stay) {
            game.show<TravelEventScreen>(stay);
            game.wait(6);
            EXPECT_EQ(picturesOf(currentPlace()->content()), pictures);
        });
}

TEST(TravelSightTest, SoDoTheMapAndTheInvitation) {
    const std::tuple<Progress, const char*, const char*> cases[] = {
        {{"EGY", 0},
         "flag of Egypt | 3 days | 5",
         "Egypt | Santa | flag of Egypt | words of a country | "
         "next | 1 | later | 2 | later | 3 | later | 4 | later | 5 | suitcase | Ends in 3 days | Play"},
        {{"EGY", 3},
         "flag of Egypt | 3 days | 2",
         "Egypt | Santa | flag of Egypt | words of a country | "
         "done | ok | done | ok | done | ok | next | 4 | later | 5 | suitcase | Ends in 3 days | Play"},
        {{"EGY", 5},
         "flag of Egypt | 3 days",
         "Egypt | Santa | flag of Egypt | words of a country | "
         "done | ok | done | ok | done | ok | done | ok | done | ok | Ends in 3 days | Play"},
        {{"GRH_2", 1},
         "grump | 3 days | 4",
         "Holiday Hill | grump | words of a hill | "
         "done | ok | next | 2 | later | 3 | later | 4 | later | 5 | suitcase | Ends in 3 days | Play"},
        {{"GRH", 1},
         "grump | 3 days | 4",
         "Holiday Hill | thief | words of a hill | "
         "done | ok | next | 2 | later | 3 | later | 4 | later | 5 | suitcase | Ends in 3 days | Play"}};
    for (const auto& [progress, onMap, invitation] : cases)
        follow(progress, [onMap = onMap, invitation = invitation](TestGame& game, const TravelStay& stay) {
            game.show<LevelPack>();
            game.wait(2);
            EXPECT_EQ(icon(), onMap);
            game.open<TravelEventWelcomeDialog>(stay);
            EXPECT_EQ(lastDialog(), invitation);
        });
}

/// Within a few seconds, without a touch.
MAP_TEST(TravelSightTest, WhatIsOverGoesByItself) {
    const TravelStay stay = openPlace(game, "EGY");
    haveJustSeenAnOffer();
    game.show<LevelPack>();
    waitForDialog<TravelEventWelcomeDialog>(game);
    game->pressBack();
    game.wait(1);
    game.show<LevelPack>();
    game.wait(3);
    EXPECT_FALSE(openDialog<Dialog>()) << "He has been invited";

    game.device.time->setNow(stay.end.milliseconds - 5000);
    game.open<TravelEventWelcomeDialog>(stay);
    EXPECT_THAT(lastDialog(), HasSubstr("Ends in 00:0"));
    game.wait(6);
    EXPECT_FALSE(openDialog<Dialog>());
    EXPECT_FALSE(EventMap::get().icon("travel"));
    game.device.time->setNow(stay.end.milliseconds - 10'000);
    game.show<TravelEventScreen>(stay);
    EXPECT_THAT(place(), HasSubstr("Egypt | 00:0"));
    game.wait(10);
    EXPECT_TRUE(openDialog<TravelEventNoHaveTimeDialog>());
}

TEST(TravelSightTest, ALevelCostsALifeBeforeHisEyes) {
    const struct {
        const char *code, *life, *tune, *levelTune, *pack;
    } cases[] = {{"EGY", "life", "MenuS", "GamePlay", "TravelLevels_LP"},
                 {"IND", "life", "India", "GamePlay", "TravelLevels_LP"},
                 {"GRH", "heart", "PatrickGamePlayS", "GrinchGamePlayS", "GrinchLevels_LP"}};
    for (const auto& [code, life, tune, levelTune, pack] : cases)
        follow({code, 2}, [&](TestGame& game, const TravelStay& stay) {
            fetchTunes(game);
            game.show<TravelEventScreen>(stay);
            game.wait(5);
            EXPECT_THAT(musicHeard(game), ElementsAre(HasSubstr(tune)));
            EXPECT_EQ(LevelDataProvider::getLevelPackNameByGameMode(), pack);
            EXPECT_EQ(OwnLevels::of()->offset(), 10) << "Each week has its levels";
            playNext(game, "1:99", 1);
            EXPECT_THAT(musicHeard(game), ElementsAre(HasSubstr(levelTune)));
            beAskedToGiveUp(game);
            EXPECT_EQ(lastDialog(), join(life, " | it costs a life | Continue | 9 | Give up"));
            game->pressBack();
            waitForDialog<DefeatDialog>(game);
            EXPECT_GT(game.device.audio->started[Place::find(code)->isHill() ? "FailLevelS" : "FailS"], 0);
            game->waitFor("-1", 3);
            game.wait(3);
            EXPECT_EQ(sightOf(app()->layers->diamonds, signs()), join(life, " | ", life, " | pale ", life));
        });
}

MAP_TEST(TravelSightTest, AnOfferIsAnnouncedAfterALevel) {
    const TravelStay stay = openPlace(game, "EGY");
    winLevels(stay, 2);
    raisePack(R"({"view": "purple offer", "diamond": 50})");
    game.show<TravelEventScreen>(stay, OwnLevels::AFTER_WIN);
    waitForDialog<StarterPackDialog>(game);
}

MAP_TEST(TravelSightTest, WithoutLivesNoLevelBegins) {
    const TravelStay stay = openPlace(game, "EGY");
    game.show<TravelEventScreen>(stay);
    game.wait(3);
    loseAllLives();
    game.wait(1);
    EXPECT_THAT(place(), HasSubstr("pale life | pale life | pale life | 1:59"));
    game->tap("level 1");
    waitForDialog<LivesShop>(game);
    EXPECT_THAT(lastDialog(), HasSubstr("pale life | pale life | pale life"));
    EXPECT_THAT(lastDialog(), testing::EndsWith("life | +3 | 5"));
}

MAP_TEST(TravelSightTest, TheGiftTellsWhatItHolds) {
    const TravelStay stay = openPlace(game, "EGY");
    game.show<TravelEventScreen>(stay);
    game.wait(3);
    for (const bool isOpen : {true, false, true}) {
        game->tap("gift");
        game.wait(1);
        const std::string seen = sightOf(currentPlace()->content(), {{"bomb1", "bomb"}});
        EXPECT_EQ(seen.find("bomb | 1 | 4") != seen.npos, isOpen) << seen;
    }
}

TEST(TravelSightTest, AllPlacesSayFarewell) {
    const struct {
        const char *code, *card, *withoutCard, *tune;
    } cases[] = {
        {"EGY", "Share | card of a country", "Congrats! | farewell of a country | Got it!", "MenuS"},
        {"GRH", "Share | card of a hill", "Congrats! | farewell of a hill | Got it!", "PatrickGamePlayS"}};
    for (const auto& [code, card, withoutCard, tune] : cases)
        follow({code, 4}, [&](TestGame& game, const TravelStay& stay) {
            fetchTunes(game);
            winLevels(stay, 5);
            game.show<TravelEventScreen>(stay, OwnLevels::AFTER_WIN);
            game->pressBack();  // not before he has his present
            const int before = diamonds();
            game->waitFor(getText("tap_to_continue"), 20);
            EXPECT_EQ(diamonds(), before + 4);
            EXPECT_THAT(sightOf(app()->layers->diamonds), testing::StartsWith(join(before)))
                << "They still have to fly there";
            takePresent(game);
            waitForDialog<TravelEventPostcardDialog>(game);
            game.wait(1);
            EXPECT_EQ(place().find("open suitcase") != std::string::npos, !Place::find(code)->isHill());
            EXPECT_EQ(lastDialog(), card);
            EXPECT_EQ(sightOf(app()->layers->diamonds), "") << "Nothing lies over it";
            EXPECT_THAT(musicHeard(game), ElementsAre(HasSubstr("GrinchGamePlayS")));
            game->pressBack();
            game.wait(3);
            EXPECT_THAT(musicHeard(game), ElementsAre(HasSubstr(tune)));
            const auto notice = game.open<TravelEventVictoryInfoDialog>(*Place::find(code));
            EXPECT_EQ(lastDialog(), withoutCard);
            notice->forceClose();
            game.wait(1);
            game->pressBack();
            waitUntil(game, LevelPack::current, "The map");
        });
}

}  // namespace
}  // namespace game
