#include "game/events/seasonPass/around/SeasonPassOnMap.h"

#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/events/common/EventIcon.h"
#include "game/events/seasonPass/dialogs/SeasonPassFarewell.h"
#include "game/events/seasonPass/dialogs/SeasonPassWelcomeDialog.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/kit/tools/Clocks.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "platform/Business.h"

namespace game {

namespace {

using Farewell = SeasonPassTimerCompletedFlowController;

EventBundle* bundleOf(const PassLook& look) {
    return SeasonPassResourceManager::getInstance()->bundleOf(look);
}

/// How far the next step is, and in the last days how long the season takes.
class SeasonPassIcon : public EventIcon {
public:
    SeasonPassIcon() : EventIcon("seasonPass") {}

private:
    EventFace face() const override;
    void onTap() override { SeasonPassMainDialog::open(); }
};

EventFace SeasonPassIcon::face() const {
    constexpr Span LAST_DAYS = days(3);
    auto* pass = theSeasonPass();
    const Season& season = pass->season();
    const ResourceLoadLibrary art = SeasonPassResourceManager::smallArt("map");
    EventFace face{.library = eventLibrary(art),
                   .place = {110, 110},
                   .news = static_cast<int>(season.owedPrizes().size())};
    if (!face.library || !pass->look()) return face;
    face.picture = pass->look()->icon;
    const EventBundle* bundle = bundleOf(*pass->look());
    if (!bundle->isThere()) {
        face.state = EventFace::LOADING;
        face.progress = bundle->progress();
    }
    const std::optional<Date> end = pass->end();
    if (end && (*end - deviceTime() < LAST_DAYS || season.areAllSegmentsCompleted())) {
        face.end = end;
    } else {
        const PassBar bar = currentBar(season);
        face.words = join(bar.to, "/", bar.total);
        face.step = join(bar.number);
    }
    return face;
}

/// What was earned after a season's end had been shown is given without a word. Of several that have ended
/// since he was here, only the last says farewell.
void payLateDebts() {
    auto* pass = theSeasonPass();
    std::vector<Season*> silent = pass->seasons().due();
    if (!silent.empty() && !silent.back()->progress.timerCompletedShown) silent.pop_back();
    for (Season* season : silent) {
        settle(*season);
        season->progress.timerCompletedShown = true;
    }
    if (!silent.empty()) {
        pass->seasons().tidy();
        pass->save();
    }
    Season& running = pass->season();
    if (pass->isOver() && running.progress.timerCompletedShown && running.owesAnything()) settle(running);
}

/// The last season's dress may have left the device. That is waited for once in a run, while the map goes on.
bool isWorthWaitingFor(const Season& season) {
    struct Patience {
        bool isOver = false;
    };
    const PassLook* look = PassLook::find(season.progress.typeId);
    if (!look || bundleOf(*look)->isThere()) return false;
    bundleOf(*look)->fetch();
    return !std::exchange(singleton<Patience>()->isOver, true);
}

SeasonPassMapStep nextStep() {
    auto* pass = theSeasonPass();
    return nextMapStep(pass->season(), pass->isOver(), !pass->seasons().due().empty());
}

/// Whoever was waited for has his farewell on this visit, though the next season may have begun meanwhile.
struct StoreAnswer {
    Weak<Owner> map;  // where it has come
};

/// Who buys the golden pass as the season ends finds all that it has brought him in the farewell. It also
/// comes when he has thought better of it.
bool isWaitingForStore(Owner& map) {
    if (!PurchaseManager::isAwaited("seasonpass_goldkey")) return false;
    auto* store = global<platform::Shop>();
    for (auto* answer : {&app()->itemPurchasedEvent, &store->cancelled, &store->failed})
        map.listenOnce(*answer, [&map] {
            singleton<StoreAnswer>()->map = &map;
            EventMap::get().ask("seasonPass");
        });
    return true;
}

bool sayGoodbye(Owner& map, Farewell::Which which) {
    if (isWaitingForStore(map)) return false;
    singleton<StoreAnswer>()->map = nullptr;
    auto* pass = theSeasonPass();
    if (isWorthWaitingFor(which == Farewell::LAST ? *pass->seasons().due().back() : pass->season()))
        return false;
    map.run(make<Farewell>(which));
    return true;
}

bool welcome(Owner& map) {
    const PassLook* look = theSeasonPass()->look();
    if (!look || !bundleOf(*look)->isThere()) return false;
    showDialog<SeasonPassWelcomeDialog>(&map, *look);
    return true;
}

}  // namespace

QuickView* SeasonPassOnMap::createIcon(IconColumn&) {
    const bool isDue =
        theSeasonPass()->IsEventReady() && isIconDue(theSeasonPass()->season(), theSeasonPass()->isOver());
    return isDue ? make<SeasonPassIcon>() : nullptr;
}

bool SeasonPassOnMap::tryToShowDialog(Owner& map) {
    using enum SeasonPassMapStep;
    auto* pass = theSeasonPass();
    payLateDebts();
    const SeasonPassMapStep step = nextStep();
    if (step == SETTLE_LAST) return sayGoodbye(map, Farewell::LAST);
    if (step == SEASON_OVER) return sayGoodbye(map, Farewell::RUNNING);
    if (!pass->IsEventReady()) return false;
    if (step == WELCOME) return welcome(map);
    return step == LADDER && SeasonPassMainDialog::open();
}

/// At the entrance of the map the next season has begun, and the last one waits in line. Coins are earned
/// only after the welcome, so that needs little room, unless a lesson follows.
int SeasonPassOnMap::pages() {
    const SeasonPassMapStep step = nextStep();
    if (step == SeasonPassMapStep::SEASON_OVER) return 0;
    if (step == SeasonPassMapStep::SETTLE_LAST && singleton<StoreAnswer>()->map) return 0;
    return step == SeasonPassMapStep::WELCOME && theSeasonPass()->seasons().tutorialCompleted() ? 1 : 2;
}

bool SeasonPassOnMap::isPrizeDue() {
    const SeasonPassMapStep step = nextStep();
    return step == SeasonPassMapStep::SETTLE_LAST || step == SeasonPassMapStep::SEASON_OVER;
}

}  // namespace game
