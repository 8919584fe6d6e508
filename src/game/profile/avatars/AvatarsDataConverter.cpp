#include "game/profile/avatars/AvatarsDataConverter.h"

#include <algorithm>
#include <cmath>

#include "game/app/saves/AvatarType.h"
#include "game/profile/avatars/AvatarsFactory.h"

namespace game {

namespace {

bool isElementDataOld(const Value& entry) { return !AvatarsDataConverter::convertToAvatarRewardData(entry); }

}  // namespace

std::optional<AvatarRewardData> AvatarsDataConverter::convertToAvatarRewardData(const Value& entry) {
    const auto parts = split(entry.textContent(), ":");
    if (parts.size() != 3) return {};
    const auto number = [&](int part) { return toInt32(toNumber(parts[part])); };
    return AvatarRewardData{number(0), number(1), number(2)};
}

bool AvatarsDataConverter::isOldFormatData(const Value::List& list) {
    return std::ranges::any_of(list, isElementDataOld);
}

void AvatarsDataConverter::convertOldData(Value::List& list) {
    std::erase_if(
        list, [](const Value& entry) { return entry.isNumber() && AvatarType::isDefault(entry.integer()); });
    for (Value& entry : list)
        if (!entry.text().empty() && !std::isnan(toNumber(entry.text())))
            entry = join(entry.text(), ":0:", AvatarsFactory::randomBackground());
}

bool AvatarsDataConverter::addNewOnes(std::vector<AvatarRewardData>& avatars, const Value::List& list) {
    const size_t before = avatars.size();
    for (const Value& entry : list) {
        const auto avatar = convertToAvatarRewardData(entry);
        if (avatar && !std::ranges::count(avatars, avatar->avatarId, &AvatarRewardData::avatarId))
            avatars.push_back(*avatar);
    }
    return avatars.size() > before;
}

}  // namespace game
