#include "game/play/dialogs/LevelRelatedDialogBase.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/levels/FTUEManager.h"
#include "game/levels/booking/LevelModes.h"
#include "game/profile/friends/DialogFriends.h"

namespace game {

bool LevelRelatedDialogBase::exitLevelMapAvailable(int level) {
    return !GameMode::isNormal() || !FTUEManager::getInstance()->abTestAvailable() ||
           appData()->maxDoneLevel() >= level;
}

bool LevelRelatedDialogBase::isHard() const { return GameMode::isNormal() && isLevelHard(_levelNum); }

DialogLook LevelRelatedDialogBase::lookOf(const LevelDialogLook& look, std::string title,
                                          bool canBeClosed) const {
    DialogLook dialog = dressed(look, std::move(title));
    dialog.closedBy = canBeClosed ? ClosedBy::BUTTON_AND_BACK_KEY : ClosedBy::NOTHING;
    if (!canBeClosed && !look.closedFrame.empty()) dialog.frame.movie = look.closedFrame;
    if (isHard()) {
        dialog.frame.movie = look.hardFrame;
        dialog.titleColor = DialogLook::HARD_LEVEL_TITLE;
    }
    return dialog;
}

void LevelRelatedDialogBase::createScene(LevelDialogLook look) {
    constexpr double HEIGHT_OF_SIGN = 44;
    if (isHard())
        for (LevelFigure& figure : look.figures) figure.place.y -= HEIGHT_OF_SIGN;
    own(make<DialogScene>(this, look));
}

void LevelRelatedDialogBase::createHardLevelUpperText() {
    if (isHard())
        addLine(getText("hard_level"), {.x = 466, .y = -130, .size = 52, .width = 360, .color = WHITE});
}

void LevelRelatedDialogBase::createFriends(double frameHeight, std::string_view location) {
    const int index = _levelNum - 1;
    addChild(make<DialogFriends>(frameHeight, location))
        ->refreshLeaderBoard(index, app()->playerProgressManager->getPreLoadedScoreDataByLevel(index));
}

}  // namespace game
