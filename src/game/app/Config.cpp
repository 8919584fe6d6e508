#include "game/app/Config.h"

#include "core/Context.h"
#include "game/app/Settings.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

constexpr const char* REMINDERS[] = {"Santa's waiting for you with lots of challenging levels!",
                                     "Please come back to play, we miss you!",
                                     "Have you met the jumping snowman already?"};

}  // namespace

BuildConfig::BuildConfig() : iapids(productIds()) {
    for (size_t i = 0; i < notifications.days.size(); ++i)
        notifications.texts.emplace_back(REMINDERS[i % std::size(REMINDERS)]);
    readSettings(*this);
}

BuildConfig& Config::CONFIG() { return *core::singleton<BuildConfig>(); }

}  // namespace game
