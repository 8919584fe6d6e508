#pragma once
#include "game/analytics/experiments/ABTestPlugIns.h"
#include "game/calendar/IEventsManager.h"
#include "game/calendar/KeptConfig.h"
#include "game/events/fortuneWheel/spin/FortuneRules.h"
#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

class BoostersModel;

/// One turn of a wheel. It is decided, paid and given; all that is left is to show it.
struct FortuneSpin {
    int wheel = 0, sector = 0;
    FortuneWheelPrize prize = {};
    Ref<BoostersModel> reward = {};
    int nextWheel = 0;
};

/// The wheel of fortune: three wheels, of which two need a ticket. It goes by the device's clock.
class FortuneWheelManager : public Object,
                            public IEventsManager,
                            public IABTestResolver,
                            public IABTestGroupProvider {
public:
    static FortuneWheelManager* getInstance() { return singleton<FortuneWheelManager>(); }
    static ResourceLoadLibrary iconSet();
    static ResourceLoadLibrary dialogSet();

    /// Nothing may be asked of these two before a configuration has come.
    const FortuneWheelData& config() const { return *_config; }
    FortuneRules rules() const;

    FortuneRules::State state() const;
    int wheelStep() const { return saved().multiStep; }
    void swapWheelState(int wheel);
    /// All spins that the player has, as the map shows them.
    int anySpinCount() const;
    static int advertsToday();

    /// Turns the wheel in use, whose sectors lie in that order, or shows an advert first. `done` hears what
    /// was won, or nothing; a dialog that is gone by then misses only the show.
    void spin(const std::vector<FortuneWheelPrize>& sectors, Callback<std::optional<FortuneSpin>> done);

    bool canShowTutorial() const;
    bool canShowPopUP() const;
    bool canShowNewIcon() const { return saved().canShowNewSign; }
    void disableShowNewIcon();

    /// A level was played.
    void increaseDayPlay();
    void resetDayPlays();

    template <int WHEEL>
    static void addSpins(int amount) {
        getInstance()->addTickets(WHEEL, amount);
    }

    /// Counts, times or the wheel in use may have changed.
    EventSender<> stateChanged{this};

    // For developers, and for a player who begins anew.
    enum CheatSelection { ANY = -1, A_TICKET = 1, NO_TICKET = 2 };
    CheatSelection cheatSelection = ANY;
    void change(const std::function<void(FortuneSavedData&)>& how);
    void clearFortuneWheelData();

    // Its experiment.
    void tryStartAbTest();
    int testId() const override { return 48; }
    bool available(const ABOneTestData&) const override { return isQualified(); }
    platform::Future<int> getABTestGroupAsync(int groupsCount) override;

private:
    bool isReady() const override;
    void refreshEventData() override;
    static FortuneSavedData saved();
    bool isQualified() const;

    void addTickets(int wheel, int amount);
    int draw(const std::vector<FortuneWheelPrize>& sectors) const;
    FortuneSpin turn(SpinPayment payment, const std::vector<FortuneWheelPrize>& sectors);

    KeptConfig<FortuneWheelData> _config;
};

}  // namespace game
