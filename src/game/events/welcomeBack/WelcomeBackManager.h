#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/calendar/IEventsManager.h"
#include "game/events/welcomeBack/WelcomeBackConfig.h"

namespace game {

class BaseConfigSubscriber;

/// The gift for a player who was away for some days, by the server's clock. Its configuration is saved, so
/// that the gift is there before the first answer of the network.
class WelcomeBackManager : public SavedSlice<WelcomeBackManager>, public IEventsManager {
public:
    WelcomeBackManager() : SavedSlice({field<&WelcomeBackManager::welcomeBackConfig>()}) {}
    static WelcomeBackManager* getInstance() { return singleton<WelcomeBackManager>(); }

    /// Switched off, and without ranges, as long as none has come.
    WelcomeBackConfig config() const { return fromValue<WelcomeBackConfig>(welcomeBackConfig); }

    bool availableByPayerType() const;
    std::optional<WelcomeBackRangeData> getAvailableRangeData() const;
    /// Of that range, as far as they can be used now.
    std::vector<GiftData> availableGifts() const;
    /// The days count from today again.
    void collectReward();

    // What has come in this run is newer than what was saved, also when it came before that was read.
    void read() override;
    void clear() override;

    Value welcomeBackConfig;

private:
    void build() override;
    bool isReady() const override;
    void refreshEventData() override;
    void onConfigDelivered();

    Ref<BaseConfigSubscriber> _configSubscriber;
};

}  // namespace game
