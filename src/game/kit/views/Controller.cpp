/*
 * Gives controllers short ways to the application's layers, assets and atlases, and ends what they
 * own in destroy(). The getters ask the application at each call and keep nothing, so they follow
 * a change of its assets.
 */
#include "game/kit/views/Controller.h"

#include "engine/assets/AssetManager.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"

namespace game {

void Controller::destroy() { endOwned(); }

AppLayers* Controller::appLayers() { return app()->layers; }
AssetManager* Controller::assets() { return app()->assets; }
Atlas* Controller::commonAtlas() { return app()->commonAtlas; }
Atlas* Controller::uiAtlas() { return app()->uiAtlas; }
Atlas* Controller::levelMapAtlas() { return assets()->atlas("levelMap"); }
Atlas* Controller::editorAtlas() { return assets()->atlas("editor"); }

}  // namespace game
