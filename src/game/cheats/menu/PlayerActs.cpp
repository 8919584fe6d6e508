/*
 * Acts on the player: where he goes, what he owns and what is remembered of him. Changes to the
 * stored data are made in appData() and mostly written at once, so that they outlast the session.
 * Wiping the player is the one long task, and it goes on in a listener after the act has returned.
 */
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/cheats/Cheats.h"
#include "game/cheats/EditorDoors.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/cloud/CloudManager.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/LevelDataProvider.h"
#include "game/map/LevelPack.h"
#include "game/profile/deletion/PlayerEraseManager.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/effect/RewardEffectController.h"
#include "game/wallet/DiamondsProcessor.h"

namespace game::cheats {

void goToMainMenu() { app()->changeScreen(app()->screenManager->createMainMenu()); }

void goToLevelPack() {
    const int level = loc() && appData()->arePlayableLevel ? GameMode::campaignLevel() : 0;
    // Outside a playable level, or when the campaign level is 0, the map is told -1 instead of a
    // level; from campaign level 17 it is told 17.
    app()->goToMap({.fromLevelNum = level > 0 ? level : -1});
}

/// Also the first level of an empty server can be edited again, saved or not.
CheatAct editLevel() {
    const EditorDoors& editor = EditorDoors::get();
    if (!editor.editLevel) return {};
    // The doors are copied into the act, but whether there is a level to edit is asked at each
    // press. Without one it returns false and the menu stays.
    return [editor] {
        const bool hasLevel = app()->levelDataProvider->isEditedLevelDataExist() ||
                              appData()->editingLevelData || (editor.hasDraft && editor.hasDraft());
        if (hasLevel) editor.editLevel();
        return hasLevel;
    };
}

void addDiamonds() {
    DiamondsProcessor::getInstance()->addDiamonds(200);
    appData()->write();
}

void addCandies() {
    appData()->setCollectibleCount(appData()->collectibleCount() + 7);
    appData()->write();
}

/// Only where they can be seen, and while the collection takes them.
void addCollectionCards() {
    const GiftData cards{"collection_item", MathUtils::getRandomInt(3, 6)};
    // usableNow() may answer with a different gift, and then no cards are given at all.
    if (!LevelPack::current() || usableNow(cards).bonusName != cards.bonusName) return;
    const Ref reward = make<BoostersModel>(std::vector<GiftBoosterData>{cards});
    reward->addReward();
    app()->cheats->run(make<RewardEffectController>(reward));
}

/// The game stays covered until the device is a new player's: what he did meanwhile would be lost.
void clearAllData() {
    constexpr bool GOES_BY_ITSELF = false, WITH_GATE = false;
    auto* eraser = singleton<PlayerEraseManager>();
    // A second press during the erasing must not add another block and another listener.
    if (eraser->isBusy()) return;
    app()->gameBlocker->createBlock(GOES_BY_ITSELF);
    // Listens before the erasing starts, so that even an immediate end is not missed.
    eraser->completed.listenOnce(on(app(), [] {
        app()->changeScreen(app()->screenManager->createMainMenu(), WITH_GATE);
        app()->privacyManager->checkPolicyAcceptance();
    }));
    eraser->startErasePlayer();
}

void clearExperiments() {
    appData()->abTestData.clear();
    appData()->write();
}

void clearLastSale() {
    constexpr double LONG_AGO = 2010;
    appData()->setLastSaleShown(LONG_AGO);
}

void updatePlayer() {
    for (int times = 0; times < 6; ++times) app()->cloudManager->syncPlayerData();
}

}  // namespace game::cheats
