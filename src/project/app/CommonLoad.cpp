/*
 * Loads the texts into a new manager, which the application shares, and then reports through
 * `loadedEvent`.
 */
#include "project/app/CommonLoad.h"

#include "engine/assets/AssetManager.h"
#include "project/app/Application.h"

namespace game {

void CommonLoad::build() {
    const auto assets = make<AssetManager>();
    app()->commonAssets = assets;
    assets->enqueue("assets/localization.xml");
    assets->load(on(this, [this] { loadedEvent.dispatch(); }));
}

}  // namespace game
