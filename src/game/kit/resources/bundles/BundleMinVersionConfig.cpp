#include "game/kit/resources/bundles/BundleMinVersionConfig.h"

#include <algorithm>
#include <iterator>

namespace game {

namespace {

struct MinVersion {
    std::string_view name;
    int version;
};

constexpr MinVersion MIN_VERSIONS[] = {
    {"decor_event/valentines_2023", 891},
    {"decor_event/mrs_santas_greenhouse_2023", 900},
    {"decor_event/easter_spring_2023", 910},
    {"season_pass/spring", 910},
    {"season_pass/chinese", 910},
    {"expedition_ui", 640},
    {"expedition_frozen", 640},
    {"expedition_desert", 640},
    {"expedition_lost", 640},
    {"expedition_cave", 640},
    {"expedition_underwater", 640},
    {"expedition_gate", 640},
    {"leaderboard", 720},
    {"season_pass", 800},
};

}  // namespace

int BundleMinVersionConfig::getMinVersionForBundle(std::string_view name) {
    const auto* row = std::ranges::find(MIN_VERSIONS, name, &MinVersion::name);
    return row == std::end(MIN_VERSIONS) ? 0 : row->version;
}

}  // namespace game
