#pragma once

namespace game {

struct BuildConfig;

/// Takes over what stands in the settings file, if there is one (see content/settings.example.json). Names
/// that nobody knows are told to developers; values are never told.
void readSettings(BuildConfig& config);

}  // namespace game
