/*
 * Holds the looks of the two races and the six leagues, and turns an event type or a league number
 * into one of them. They are handed out by reference and last as long as the program, so dialogs
 * and icons can keep the reference instead of a copy. Input that fits no entry still gets a look:
 * the snail's race, or the nearest league. createRaceTarget() builds on them the picture of what
 * is collected.
 */
#include "game/events/competition/dialogs/RaceLook.h"

#include "game/app/Application.h"
#include "game/calendar/Events.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/race/RaceConfig.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

using namespace competition;

const RaceLook& snailRace() {
    // Built at the first call and shared by all later ones, so it must hold nothing that changes
    // from race to race.
    static const RaceLook look{
        .eventType = CompetitionEventType::SLIME,
        .marks = "slime_marks",
        .title = "competition_welcom_title"_text,
        .started = "notif_compet_start"_text,
        .ends = "notif_compet_end"_text,
        .icon = icon_animation,
        .sad = icon_animation_tears,
        .target = bg_collect_totality1,
        .hosts = {snail_animation_idle2},
        .greeters = {snail_animation_happy},
        .hostScale = 0.85,
        .welcome = contest_of_c_bg2,
        .phoneScale = 1.27,
        .rows = {place_list_bg1, place_list_bg2, place_list_bg3, place_list_bg4},
        .ownRows = {place_list_bg10, place_list_bg20, place_list_bg30, place_list_bg5},
        .glow = blue_pulsating_glow_mc1,
        .rowWidth = 970,
        .chestX = 648,
        .badgeX = 792,
        .arrowX = 860,
        .nameWidth = 300,
        .glowRoom = 22,
        .runsOnAbove = 54,
        .runsOnBelow = 54,
        .veil = list_veil,
    };
    return look;
}

// Against the snail's race it has three hosts to draw from instead of one, wider rows (1176 to
// 970) and no veil.
const RaceLook& huskyRace() {
    static const RaceLook look{
        .eventType = CompetitionEventType::HUSKY,
        .marks = "husky_marks",
        .title = "compet2_title"_text,
        .started = "compet2_notif_start"_text,
        .ends = "compet2_notif_end"_text,
        .icon = competition_new_icon_a1,
        .sad = h_small_character_sad_a1,
        .target = bg_collect_totality_c2,
        .hosts = {h_character_idle1, h_character_want_to_play_a1, h_character_dog_collar_a1},
        .greeters = {h_character_idle1, h_character_want_to_play_a1, h_character_dog_collar_a1},
        .hostScale = 0.8,
        .welcome = contest_of_c_new_bg1,
        .phoneScale = 1.1,
        .rows = {place_list_c1, place_list_c2, place_list_c3, place_list_c4},
        .ownRows = {place_list_c10, place_list_c20, place_list_c30, place_list_c5},
        .glow = blue_pulsating_glow_mc2,
        .rowWidth = 1176,
        .chestX = 848,
        .badgeX = 992,
        .arrowX = 1060,
        .nameWidth = 480,
        .glowRoom = 100,
        .runsOnAbove = 14,
        .runsOnBelow = 90,
        .veil = {},
    };
    return look;
}

// Ordered by league, as LeagueLook::of() reads entry league - 1. Bronze, silver and gold come
// twice: leagues 1 to 3 with the step1 pictures, 4 to 6 with those of step2.
constexpr LeagueLook LEAGUES[] = {
    {"competition_league_name1"_text, "competition_league_name1_short"_text, league_b_bg2, bronze_prize_step1,
     bronze_league1_bg1},
    {"competition_league_name2"_text, "competition_league_name2_short"_text, league_s_bg2, silver_prize_step1,
     silver_league1_bg1},
    {"competition_league_name3"_text, "competition_league_name3_short"_text, league_g_bg2, gold_prize_step1,
     gold_league1_bg1},
    {"competition_league_name4"_text, "competition_league_name4_short"_text, league_b_bg1, bronze_prize_step2,
     bronze_league1_bg2},
    {"competition_league_name5"_text, "competition_league_name5_short"_text, league_s_bg1, silver_prize_step2,
     silver_league1_bg2},
    {"competition_league_name6"_text, "competition_league_name6_short"_text, league_g_bg1, gold_prize_step2,
     gold_league1_bg2},
};

}  // namespace

// Only HUSKY is compared; whatever else comes, an empty type included, gets the snail.
const RaceLook& RaceLook::of(std::string_view eventType) {
    return eventType == CompetitionEventType::HUSKY ? huskyRace() : snailRace();
}

// Follows the race at the moment of the call, so whoever shows an older one has to keep the look
// he began with.
const RaceLook& RaceLook::current() { return of(theRace()->run().eventType()); }

bool RaceLook::hasCoins() const { return eventType == CompetitionEventType::HUSKY; }

ResourceLoadLibrary RaceLook::marksArt() const { return ResourceMapper::createInstalledLibrary(marks); }

const LeagueLook& LeagueLook::of(int league) {
    // Clamped before 1 is taken off: 0 reads entry 0 like league 1, and 9 reads entry 5 like
    // league 6.
    return LEAGUES[std::clamp<int>(league, 1, std::size(LEAGUES)) - 1];
}

Node* createRaceTarget(const RaceLook& look, double size) {
    const int kind = theRace()->run().getElementId();
    // Atlas and name hang on the same test and must change together, as the coin's picture is
    // looked up in the marks' atlas.
    Atlas* atlas = look.hasCoins() ? eventAtlas(look.marksArt()) : app()->uiAtlas.get();
    // The element matters only without coins: 3 gives tile3, and a number outside 1 to 7 goes to
    // the nearer end, so 0 gives tile1 and 12 gives tile7.
    const PictureName name =
        look.hasCoins() ? tile10 : PictureName::composed(join("tile", std::clamp(kind, 1, 7)));
    Node* picture = ImageUtil::createNewImage(atlas, name);
    ImageUtil::scaleImage(picture, size);
    picture->alignPivot();
    return picture;
}

}  // namespace game
