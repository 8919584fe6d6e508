#include "teskFramework/device/FreeSpaceManager.h"

#include "core/Context.h"
#include "platform/Files.h"

namespace game {

bool FreeSpaceManager::isSpaceLow() { return core::global<platform::Files>()->freeBytes() < LEAST_BYTES; }

}  // namespace game
