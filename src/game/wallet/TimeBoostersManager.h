#pragma once
#include "game/app/Framework.h"
#include "game/wallet/TimeBooster.h"
#include "game/wallet/TimeBoostersEventConfig.h"

namespace game {

/// The boosters that are taken into a level. The player has each of them so many times, and perhaps also for
/// a while in which it costs nothing.
class TimeBoostersManager : public Object {
public:
    using Id = TimeBooster::Id;

    /// Takes the server's configuration if that is valid, also for later starts.
    void parseExternalConfig();
    bool isEnabled() const;
    std::optional<TimeBoosterPurchaseData> getBoosterPurchaseData(Id type) const;

    int getBoosterCount(Id type) const;
    void addBoosterCount(Id type, int count);
    /// Milliseconds in which it is free, by the device's clock. A time that is over is forgotten.
    double getTimeLeft(Id type);
    void addBoosterTime(Id type, int minutes);

    /// The choice for the level that starts is spent. Gives back what the player really has of it.
    std::vector<Id> applySelectedBoosters(std::vector<Id> ids);
    /// What is to be put on the board next: the moves alone, then the lines together; nothing in the end.
    std::vector<Id> takeNextBatch();
    bool isLevelStartedWithBooster(int id) const;

    bool canShowAnnouncementDialog() const;
    void announcementDialogShown();
    bool canShowInLevelDialog() const;
    bool canShowTutorial() const;
    void tutorialShown();

    void cheatsReset();
    void cheatsClearAll();

protected:
    void build() override;

private:
    TimeBoostersEventConfig _config;
    std::vector<Id> _selected, _levelStarted;
};

}  // namespace game
