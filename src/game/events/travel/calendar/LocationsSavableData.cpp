#include "game/events/travel/calendar/LocationsSavableData.h"

#include <ranges>

namespace game {

bool OneLocationSavableData::isGiftOwed() const {
    const auto isThisWeeks = [this](const ReceivedGift& gift) {
        return gift.levelNum == GIFT_LEVEL_INDEX && gift.iteration == last_week_iteration;
    };
    return isDone() && std::ranges::none_of(receivedGiftList, isThisWeeks);
}

OneLocationSavableData* LocationsSavableData::find(std::string_view code) {
    for (OneLocationSavableData& record : std::views::reverse(all()))
        if (record.name == code) return &record;
    return nullptr;
}

OneLocationSavableData& LocationsSavableData::findOrAdd(std::string_view code) {
    if (OneLocationSavableData* known = find(code)) return *known;
    all().emplace_back().name = code;
    return all().back();
}

void LocationsSavableData::read() {
    SavedSlice::read();
    std::erase_if(all(), [](const OneLocationSavableData& record) { return record.name.empty(); });
}

}  // namespace game
