#include "game/events/storySale/StorySaleEventData.h"

#include "game/app/AppData.h"

namespace game {

namespace {

std::string_view faultOf(const Value& config, const StorySaleEventData& sale) {
    if (sale.name.empty()) return "name";
    for (const char* key : {"availableFromLevel", "iteration"})
        if (!config[key].isNumber() || config[key].real() < 0) return key;
    if (!(sale.startTime < sale.endTime)) return "startTime and endTime";
    if (std::isnan(sale.duration)) return "duration";
    if (sale.iconName.empty()) return "iconName";
    return sale.localization.empty() || sale.buttonFree.empty() ? "localization" : "";
}

}  // namespace

StorySaleEventData StorySaleEventData::read(const Value& config) {
    const auto sale = fromValue<StorySaleEventData>(config);
    if (const std::string_view fault = faultOf(config, sale); !fault.empty())
        throw Error(join("The story sale's configuration has no usable \"", fault, "\""));
    return sale;
}

StorySaleEventData StorySaleEventData::forPlayer(double metAt) const {
    StorySaleEventData own = *this;
    if (duration < 0 || metAt < 0) return own;
    own.startTime = Date{metAt} - 1ms;
    own.endTime = Date{metAt} + duration * 1h;
    return own;
}

std::string StorySaleEventData::getText(std::string_view id) const {
    const size_t language = appData()->currLangNum();
    return localization[language < localization.size() ? language : 0][id].text();
}

}  // namespace game
