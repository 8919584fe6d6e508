#pragma once
#include <string>
#include <vector>

#include "engine/scene/Geometry.h"

namespace game {

/// A line for each text on the stage that is missing, too small or too narrow to be read, or leaves the
/// screen or the pictures that it is written on: its button, its band, its frame. And one for each that lies
/// over another, or is hidden in part. And one for each button and counter that the screen's edge or the
/// banner cuts, and for each button that has left the frame of its dialog.
std::vector<std::string> proofreadStage();

/// "10 20, 300 × 40"
std::string describeArea(const engine::Rectangle& area);

}  // namespace game
