#include "core/Json.h"
#include "game/app/Config.h"
#include "game/app/Framework.h"
#include "game/mobile/QZMobileUtils.h"

// What goes to the attribution service and to the analytics service. Both drop what they can't take.
namespace game {

void QZMobileUtils::startAttribution(Callback<platform::Telemetry::Answer> answered, bool isFirstLaunch) {
    auto* telemetry = global<platform::Telemetry>();
    if (!telemetry) return;
    telemetry->attributionAnswered.addListener(
        always([answered](Object*, const platform::Telemetry::Answer& answer) { answered(answer); }));
    telemetry->startAttribution({Config::CONFIG().attributionKey, Config::CONFIG().batchsenderid});
    if (isFirstLaunch) registerAttributionEvent("first_open_before_player_id");
}

void QZMobileUtils::registerAttributionEvent(std::string_view name, const Value& parameters) {
    if (auto* telemetry = global<platform::Telemetry>())
        telemetry->attribute(name, parameters.isNone() ? "" : toJson(parameters));
}

void QZMobileUtils::logFireBaseEvent(std::string_view name, const Value& parameters) {
    if (auto* telemetry = global<platform::Telemetry>(); telemetry && telemetry->isSupported())
        telemetry->event(name, parameters);
}

void QZMobileUtils::registerPlayerID(std::string_view playerID) {
    if (auto* telemetry = global<platform::Telemetry>()) telemetry->setCustomer(playerID);
}

void QZMobileUtils::performOnOpenAttribution(std::string_view url) {
    if (auto* telemetry = global<platform::Telemetry>()) telemetry->openedWith(url);
}

void QZMobileUtils::registerTutorialComplete() {
    registerAttributionEvent("af_tutorial_completion");
    logFireBaseEvent("tutorial_complete");
}

void QZMobileUtils::registerLevelAchieved(int level) {
    registerAttributionEvent("af_level_achieved", Value::record({{"af_level", level}}));
}

}  // namespace game
