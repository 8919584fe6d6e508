#pragma once

namespace game {

/// Opens the level editor's doors in the developers' menu.
void supplyEditorDoors();

}  // namespace game
