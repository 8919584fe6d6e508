#include "game/levels/booking/LevelModes.h"

#include <algorithm>
#include <array>

#include "game/app/AppData.h"
#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/levels/lessons/TipFactory.h"

namespace game {

namespace {

/// The modes of the campaign, each for a normal and a hard level.
struct CampaignMode {
    bool hasCandy, hasStreak;
    LevelModes::Traits::LevelUp levelUp;
    std::array<int, 2> alone, inRace, inRaceWithStreak = inRace;
};

using enum LevelModes::Traits::LevelUp;

constexpr CampaignMode CAMPAIGN_MODES[] = {
    {false, false, NONE, {1, 71}, {41, 42}},
    {false, false, CHEST, {31, 32}, {49, 142}, {45, 47}},
    {false, false, KEY, {35, 36}, {141, 143}, {46, 48}},
    {false, true, NONE, {91, 97}, {43, 44}},
    {false, true, CHEST, {33, 34}, {49, 142}, {45, 47}},
    {false, true, KEY, {37, 38}, {141, 143}, {46, 48}},
    // With a candy, a key counts as a chest.
    {true, false, NONE, {3, 73}, {144, 144}},
    {true, false, CHEST, {303, 304}, {313, 314}, {311, 312}},
    {true, true, NONE, {307, 308}, {309, 310}},
    {true, true, CHEST, {305, 306}, {311, 312}},
};

struct LevelType {
    std::string_view name;
    int alias;
    std::array<int, 13> modes;
};

constexpr LevelType LEVEL_TYPES[] = {
    {"campaign", 1, {1, 2, 71, 72}},
    {"campaign_candy", 2, {3, 4, 73, 74}},
    {"campaign_musicbox", 3, {91, 97}},
    {"campaign_levelup", 4, {31, 32, 35, 36}},
    {"campaign_levelup_musicbox", 5, {33, 34, 37, 38}},
    {"campaign_competition", 6, {40, 41, 42}},
    {"campaign_competition_musicbox", 7, {43, 44}},
    {"campaign_competition_levelup_musicbox", 8, {45, 46, 47, 48}},
    {"campaign_competition_levelup", 9, {49, 141, 142, 143}},
    {"campaign_competition_candy", 10, {144, 145}},
    {"decoration", 13, {21}},
    {"decoration_competition", 14, {22}},
    {"travel", 15, {5, 101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 112}},
    {"travel_competition", 16, {121, 122, 123, 124, 125, 126, 127, 128, 129, 130, 131, 132}},
    {"expeditionFrozen", 17, {151}},
    {"expeditionLost", 18, {152}},
    {"expeditionDesert", 19, {153}},
    {"expeditionCave", 20, {154}},
    {"expeditionFrozen_competition", 21, {161}},
    {"expeditionLost_competition", 22, {162}},
    {"expeditionDesert_competition", 23, {163}},
    {"expeditionCave_competition", 24, {164}},
    {"grinch", 26, {113}},
    {"grinch_competition", 27, {133}},
    {"grinch_2", 28, {114}},
    {"grinch_2_competition", 29, {134}},
    {"campaign_musicbox_candy", 30, {307, 308}},
    {"campaign_levelup_candy", 31, {303, 304}},
    {"campaign_levelup_musicbox_candy", 32, {305, 306}},
    {"campaign_competition_musicbox_candy", 33, {309, 310}},
    {"campaign_competition_levelup_musicbox_candy", 34, {311, 312}},
    {"campaign_competition_levelup_candy", 35, {313, 314}},
    {"card", 36, {210}},
    {"card_competition", 37, {220}},
    {"expeditionUnderwater", 48, {155}},
    {"expeditionUnderwater_competition", 49, {165}},
};

const LevelType& typeByMode(int mode) {
    for (const LevelType& type : LEVEL_TYPES)
        if (std::ranges::count(type.modes, mode)) return type;
    return LEVEL_TYPES[0];
}

}  // namespace

bool isLevelHard(int levelNum) {
    constexpr int ONE_IN = 7;
    if (GameMode::isTravelEvent() || levelNum < GamePlayConfig::HARD_MODE_FROM_LEVEL ||
        TipFactory::isTipInTheLevel(levelNum))
        return false;
    return levelNum % ONE_IN == appData()->hardLevelRandom();
}

int LevelModes::ofCampaign(Traits traits) {
    if (traits.hasCandy && traits.levelUp == KEY) traits.levelUp = CHEST;
    return std::ranges::find_if(CAMPAIGN_MODES,
                                [&](const CampaignMode& row) {
                                    return row.hasCandy == traits.hasCandy &&
                                           row.hasStreak == traits.hasStreak && row.levelUp == traits.levelUp;
                                })
        ->alone[traits.isHard];
}

bool LevelModes::isOfCampaign(int mode) {
    return std::ranges::any_of(CAMPAIGN_MODES,
                               [&](const CampaignMode& row) { return std::ranges::count(row.alone, mode); });
}

int LevelModes::withCompetition(int mode, bool hasStreak) {
    for (const CampaignMode& row : CAMPAIGN_MODES)
        for (const bool isHard : {false, true})
            if (row.alone[isHard] == mode) return (hasStreak ? row.inRaceWithStreak : row.inRace)[isHard];
    if (mode == BUILD_EVENT) return BUILD_EVENT_PLUS_COMPETITION;
    if (mode == CardEvent) return CardEvent_competition;
    return mode + (mode >= EXPEDITION_EVENT ? 10 : 20);  // or else a journey
}

std::string_view LevelModes::typeOf(int mode) { return typeByMode(mode).name; }
int LevelModes::aliasOf(int mode) { return typeByMode(mode).alias; }

}  // namespace game
