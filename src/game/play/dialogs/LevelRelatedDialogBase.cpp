#include "game/play/dialogs/LevelRelatedDialogBase.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/friends/DialogFriends.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/levels/booking/LevelModes.h"
#include "game/menu/FTUEManager.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double HERO_X = 464, SANTA_Y = 28, DEER_Y = -32, HERO_SCALE = 0.8, OVER_THE_SIGN = -44;

struct Hero {
    MovieName movie;
    double y;
    std::span<const SoundClass> voices;
};

constexpr SoundClass SANTA_CHEERS[] = {Complete_santa1S, Complete_santa2S, Complete_santa3S};
constexpr SoundClass DEER_CHEERS[] = {Complete_deer1S, Complete_deer2S, Complete_deer3S};
constexpr SoundClass SANTA_SIGHS[] = {Fail_santa1S, Fail_santa2S};
constexpr SoundClass DEER_SIGHS[] = {Fail_deer1S, Fail_deer2S, Fail_deer3S};

/// By mood. The last one of each comes twice as often.
constexpr Hero HEROES[2][4] = {{{ui::new_santa_complite2, SANTA_Y, SANTA_CHEERS},
                                {ui::new_santa_complite1, SANTA_Y, SANTA_CHEERS},
                                {ui::new_dear_complete2, DEER_Y, DEER_CHEERS},
                                {ui::new_dear_complete1, DEER_Y, DEER_CHEERS}},
                               {{ui::new_santa_defeat2, SANTA_Y, SANTA_SIGHS},
                                {ui::new_santa_defeat1, SANTA_Y, SANTA_SIGHS},
                                {ui::new_dear_defeat2, DEER_Y, DEER_SIGHS},
                                {ui::new_dear_defeat1, DEER_Y, DEER_SIGHS}}};

}  // namespace

bool LevelRelatedDialogBase::exitLevelMapAvailable(int level) {
    return !FTUEManager::getInstance()->abTestAvailable() || appData()->maxDoneLevel() >= level;
}

bool LevelRelatedDialogBase::isHard() const { return isLevelHard(_levelNum); }

void LevelRelatedDialogBase::createHardLevelUpperText() {
    if (isHard())
        addLine(getText("hard_level"), {.x = 466, .y = -130, .size = 52, .width = 360, .color = WHITE});
}

void LevelRelatedDialogBase::createHero(Mood mood) {
    const Hero& hero = HEROES[mood][RandomUtil::chooseWeighedItem({1, 1, 1, 2})];
    addHero({HERO_X, hero.y + (isHard() ? OVER_THE_SIGN : 0)}, HERO_SCALE, hero.movie);
    playSound(hero.voices[RandomUtil::generateRandom(0, std::ssize(hero.voices))]);
}

void LevelRelatedDialogBase::createFriends(double frameHeight, std::string_view location) {
    const int index = _levelNum - 1;
    addChild(make<DialogFriends>(frameHeight, location))
        ->refreshLeaderBoard(index, app()->playerProgressManager->getPreLoadedScoreDataByLevel(index));
}

}  // namespace game
