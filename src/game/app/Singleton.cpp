#include "game/app/Singleton.h"

#include <set>

namespace game {

namespace {

struct Registry {
    std::set<std::string_view> classes;
};

}  // namespace

Singleton::Singleton() {
    if (!singleton<Registry>()->classes.insert(className()).second)
        throw Error(join("tesk: Singleton rule breached: ", className()));
}

}  // namespace game
