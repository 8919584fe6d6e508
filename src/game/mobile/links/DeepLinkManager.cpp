/*
 * Turns a link, or the attribution service's answer about one, into a type and a name, and finds a
 * screen from them when asked. Both sources write the same two members, so the later one counts.
 * Links arrive only after init().
 */
#include "game/mobile/links/DeepLinkManager.h"

#include "core/Json.h"
#include "game/kit/screens/ScreenNames.h"
#include "game/mobile/QZMobileUtils.h"
#include "platform/App.h"

namespace game {

void DeepLinkManager::init() { global<platform::App>()->listenToLinks(on<&DeepLinkManager::onLink>(this)); }

void DeepLinkManager::onLink(const std::string& link) {
    const size_t slashes = link.find("//");
    const auto pieces = split(std::string_view(link).substr(slashes == link.npos ? 0 : slashes + 2), "?");
    if (pieces.size() < 2) return QZMobileUtils::performOnOpenAttribution(link);
    _featureType = pieces[0];
    _featureName = pieces[1];
}

void DeepLinkManager::appsFlyerAttributionHandler(const platform::Telemetry::Answer& response) {
    if (response.type != "appOpenAttribution" || response.data.empty()) return;
    std::string problem;
    const auto data = parseJson(response.data, JsonForm::PLAIN, &problem);
    if (!data) throw Error("The answer of the attribution service can't be read: " + problem);
    const Value *type = data->find("deep_link_value"), *name = data->find("deep_link_sub1");
    // Both values must be there, or the pair of the earlier link stays.
    if (!type || !name) return;
    _featureType = type->text();
    _featureName = name->text();
}

std::string_view DeepLinkManager::extractEventScreenName() const {
    return _featureType == "event" ? ScreenNames::ofFeature(_featureName) : "";
}

}  // namespace game
