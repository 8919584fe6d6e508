#pragma once
#include "game/kit/flows/Owner.h"
#include "game/shop/offers/StarterPacksData.h"

namespace game {

/// Offers for players who have never paid: which pack is the current one, and whether it may be shown now.
/// Times are the device's.
class StarterPacksManager : public Owner {
public:
    /// Every configuration puts the player into group A: only older saves know the others.
    enum Group { NO_GROUP = -1, AB_TEST_GROUP_A, AB_TEST_GROUP_B, AB_TEST_GROUP_C };

    static Group currentABTestGroup();
    static bool isEnabled();
    static bool isFromGroupA(const IAPData& offer);
    static bool isFromGroupB(const IAPData& offer);

    /// Takes the server's packs, and the one whose days have come. Broken ones are reported and ignored.
    void setExternalConfig();

    /// It stays when its time is over: it is the player's place on the ladder.
    static std::optional<IAPData> currentPack();
    std::optional<IAPData> getCurrentCanBeShownStarterPack() const;
    /// Also of one that is over, or for somebody who has just paid for it.
    std::optional<IAPData> getStarterPackItemByProduct(std::string_view product) const;

    // Group B: the end of a level may raise a pack, which is announced once in a run of the game.
    void registerWinLevelTrigger(bool spentResources) {
        findTriggeredStarterPackForGroupB(true, spentResources);
    }
    void registerFailLevelTrigger(bool spentResources) {
        findTriggeredStarterPackForGroupB(false, spentResources);
    }
    std::optional<IAPData> getStarterPackForShowingAnnounce() const;
    void setStarterPackAnnounceIsShowedBySession(bool isShowed);
    void setStarterPackLogDisplayed();

    // For developers.
    void cheatsSetGroupAStarterPack(int number);  // 1 to 3
    void cheatsSetGroupBSegment(int id);          // of the next pack
    void cheatsRaisePack(std::string_view product, int segment);
    void cheatsClearCurrent();
    void cheatsCompleteCurrent();

private:
    void loadSavedPacks();
    void chooseCurrentPack();
    bool canBeShown(const IAPData& pack) const;
    bool mayRaisePack() const;
    void findTriggeredStarterPackForGroupB(bool isWin, bool hasSpent);

    StarterPacksData _data;
    bool _isAnnounceShowedBySession = false;
    int _cheatsForcedSegmentID = 0;
};

}  // namespace game
