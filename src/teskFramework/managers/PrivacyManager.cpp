/*
 * Asks QZMobileUtils at each call and keeps no copy.
 */
#include "teskFramework/managers/PrivacyManager.h"

#include "ads/QZMobileUtils.h"

namespace game {

bool PrivacyManager::isPolicyAccepted() const { return QZMobileUtils::isPPAccepted(); }

}  // namespace game
