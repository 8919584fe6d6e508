#pragma once
#include <optional>

#include "game/app/saves/SavedSlice.h"
#include "game/calendar/IEventsManager.h"
#include "game/events/doubleProfit/DoubleProfitData.h"

namespace game {

/// For a while, the shop's packs would hold twice their diamonds. No player gets that: the offer is never
/// ready, and only developers see its dialog.
class DoubleProfitManager : public SavedSlice<AppData>, public IEventsManager {
public:
    static constexpr int MULTIPLIER = 2;

    DoubleProfitManager();
    static DoubleProfitManager* getInstance() { return singleton<DoubleProfitManager>(); }

    /// For tests, which want to know what it would do.
    bool isReadyForTests = false;

    /// Nothing as long as no offer has begun.
    std::optional<DoubleProfitLocalData> offer() const;
    bool welcomeShown() const;
    void updateWelcomeShownTime();
    /// The shop's packs show it.
    bool offerBadgeAvailable() const { return IsEventReady() && welcomeShown(); }

    /// What the request keeps of a pack that is doubled now. What was promised is given, however late.
    Value contents(std::string_view product) const;
    void giveTheRest(const Value& contents);

    void cheatResetLocalData();
    void cheatResetWelcomeShown();

private:
    bool isReady() const override { return isReadyForTests; }
    void refreshEventData() override;
    void change(const std::function<void(DoubleProfitLocalData&)>& how);
};

}  // namespace game
