/*
 * Passes requests for prize pictures on to Bonus, apart from avatars that bring their own data,
 * and writes a prize's count as text, with a unit when it is in minutes.
 */
#include "game/rewards/BoosterIconFactory.h"

#include "engine/scene/Node.h"
#include "game/app/GamePlayConfig.h"
#include "game/kit/texts/Language.h"
#include "game/profile/avatars/AvatarsFactory.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

Node* BoosterIconFactory::createBoosterIcon(std::string_view bonusName, int count) {
    return Bonus::createIcon(bonusName, count);
}

// An avatar without avatarData takes the second path, where its count tells Bonus which event
// draws it.
Node* BoosterIconFactory::createIcon(const GiftBoosterData& item) {
    return item.avatarData && item.bonusName == GamePlayConfig::AVATAR
               ? AvatarsFactory::createAvatarReward(*item.avatarData)
               : createBoosterIcon(item.bonusName, item.count);
}

std::string BoosterIconFactory::formatPrizeCounterString(const GiftData& gift) {
    return BoosterUtil::isTimeBooster(gift) ? join(gift.count, " ", getText("minutes_short"))
                                            : join(gift.count);
}

}  // namespace game
