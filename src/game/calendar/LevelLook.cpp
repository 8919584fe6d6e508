/*
 * Chooses between an event's own look and the campaign's, and resolves a look's set name to its
 * atlas and library, with null when that name is empty.
 */
#include "game/calendar/LevelLook.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/calendar/OwnLevels.h"
#include "game/kit/resources/ResourceManager.h"

namespace game {

Atlas* LevelLook::atlas() const { return set.empty() ? nullptr : app()->assets->atlas(set); }

LibraryFrondel* LevelLook::library() const {
    return set.empty() ? nullptr : app()->resourceManager->getFrondelLibrary(set);
}

const LevelLook& levelLook(GameMode::Mode mode) {
    const OwnLevels* own = OwnLevels::of(mode);
    return own ? own->look() : campaignLook();
}

}  // namespace game
