#pragma once
#include <string_view>

namespace game {

struct BuildConfig;

/// Reads lines of "name = value"; one that begins with "#" is a remark. Unknown names are told to developers.
void readSettings(std::string_view text, BuildConfig& config);

}  // namespace game
