#include "game/events/doubleProfit/DoubleProfitManager.h"

#include <cmath>

#include "game/app/remote/RemoteConfigSlots.h"
#include "game/calendar/EventFacts.h"
#include "game/events/doubleProfit/DoubleProfitGlobalTimer.h"
#include "game/kit/tools/Clocks.h"
#include "game/rewards/Bonus.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

constexpr const char* DOUBLED = "isDoubled";

}  // namespace

DoubleProfitManager::DoubleProfitManager()
    : SavedSlice({field<&AppData::doubleProfitLocalData>(), field<&AppData::doubleProfitLocalConfig>()}) {}

void DoubleProfitManager::refreshEventData() {
    const auto current = offer();
    const Span left = current ? current->end() - serverTime() : Span(0);
    DoubleProfitGlobalTimer::getInstance()->follow(left > 0ms, left);
    const Value& delivered = RemoteConfigSlots::instance().doubleProfitConfig;
    if (delivered.isNone()) return;
    const Value config = toValue(fromValue<DoubleProfitConfig>(delivered));
    if (config == data().doubleProfitLocalConfig) return;
    data().doubleProfitLocalConfig = config;
    data().write();
}

std::optional<DoubleProfitLocalData> DoubleProfitManager::offer() const {
    const Value& saved = data().doubleProfitLocalData;
    if (!saved.isRecord()) return {};
    return fromValue<DoubleProfitLocalData>(saved);
}

/// Without an offer there is nothing to be noted.
void DoubleProfitManager::change(const std::function<void(DoubleProfitLocalData&)>& how) {
    auto current = offer();
    if (!current) return;
    how(*current);
    data().doubleProfitLocalData = toValue(*current);
    data().write();
}

bool DoubleProfitManager::welcomeShown() const {
    const auto current = offer();
    return current && !std::isnan(current->welcomeShownTime);
}

void DoubleProfitManager::updateWelcomeShownTime() {
    change([](DoubleProfitLocalData& current) { current.welcomeShownTime = serverTime().milliseconds; });
}

Value DoubleProfitManager::contents(std::string_view product) const {
    const bool isDoubled = offerBadgeAvailable() && Product::is(product, Product::DIAMOND_PACK);
    return isDoubled ? Value::record({{DOUBLED, true}}) : Value();
}

/// The shop gives what the pack always holds.
void DoubleProfitManager::giveTheRest(const Value& contents) {
    if (!contents[DOUBLED].flag()) return;
    grant({{"diamonds", contents["diamondCount"].integer() * (MULTIPLIER - 1)}}, {});
    change([](DoubleProfitLocalData& current) { current.offerPurchased = true; });
    EventFacts::get().doublingChanged.dispatch();
}

void DoubleProfitManager::cheatResetLocalData() {
    data().doubleProfitLocalData = {};
    data().write();
}

void DoubleProfitManager::cheatResetWelcomeShown() {
    change([](DoubleProfitLocalData& current) { current.welcomeShownTime = NAN; });
}

}  // namespace game
