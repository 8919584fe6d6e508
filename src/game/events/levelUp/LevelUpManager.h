#pragma once
#include "game/calendar/IEventsManager.h"
#include "game/calendar/KeptConfig.h"
#include "game/events/levelUp/cycle/LevelUpCycle.h"
#include "game/rewards/GiftBoosterData.h"

namespace game {

class BoostersModel;

/// The winged chest and its key, to be found along the levels. It goes by the device's clock, and never waits
/// for a picture: views only follow its state.
class LevelUpManager : public Object, public IEventsManager {
public:
    static LevelUpManager* getInstance() { return singleton<LevelUpManager>(); }

    /// For the candies, which are laid around the key also while there is none.
    int levelsFoundKey() const;

    /// On the way to a chest, or to a key, that is on the map.
    bool isChestLevel(int level) const;
    bool isKeyLevel(int level) const;

    /// NONE while it isn't there for this player.
    int state() const;
    /// Before the last levels, where chest and key still have room.
    bool canShowWelcomeDialog() const;
    int chestLevel() const;
    int keyLevel() const;
    Span timeForKeyEnd() const;
    std::vector<GiftBoosterData> getGiftData() const;

    /// One of the cycle's steps, and one save.
    void change(const std::function<void(LevelUpCycle&)>& step);
    void welcomeDialogShowed();
    void arrive();
    void keyFindDialogShowed();
    void keyLostInfoShowed();
    /// Gives what is in the chest. Nothing when none of it can be given now.
    Ref<BoostersModel> open();

    Value noteWin(bool isNewLevel) const;
    void bookWin(const Value& note);

    EventSender<> stateChangedEvent{this};
    void clearProgress();

private:
    bool isReady() const override;
    void refreshEventData() override;
    static LevelUpData saved();
    void applySegment();
    void chooseSegment(LevelUpData& player);
    void postSegment(bool hasSeenKey);

    KeptConfig<LevelUpConfig> _source;
    std::optional<LevelUpConfig> _config;  // with the settings of the player's segment
    bool _wasRefreshed = false;
};

}  // namespace game
