#include "game/kit/views/Controller.h"

#include "engine/assets/AssetManager.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/editor/EditorLocation.h"
#include "game/kit/texts/Language.h"

namespace game {

namespace {

constexpr double BLOCK_SIZE = 148;

}  // namespace

void Controller::destroy() { endOwned(); }

Application* Controller::app() { return Application::instance(); }
AppData* Controller::appData() { return app()->data; }
AppLayers* Controller::appLayers() { return app()->layers; }
AssetManager* Controller::assets() { return app()->assets; }
Atlas* Controller::commonAtlas() { return app()->commonAtlas; }
Atlas* Controller::uiAtlas() { return app()->uiAtlas; }
Atlas* Controller::levelMapAtlas() { return assets()->atlas("levelMap"); }
Atlas* Controller::editorAtlas() { return assets()->atlas("editor"); }
GameLocation* Controller::loc() { return GameLocation::instance(); }
EditorLocation* Controller::editor() { return EditorLocation::instance(); }

Engine* Controller::engine() {
    if (loc()) return loc()->engine;
    return editor() ? editor()->engine : nullptr;
}

LevelLayers* Controller::layers() {
    if (loc()) return loc()->layers;
    return editor() ? editor()->layers : nullptr;
}

double Controller::blockSize() { return loc() ? loc()->blockSize : BLOCK_SIZE; }
double Controller::blockScale() { return loc() ? loc()->blockScale : 1; }

std::string Controller::getText(TextKey id, const std::optional<std::string>& innerTxt,
                                const std::optional<std::string>& innerTxt2) {
    return Language::getText(id, innerTxt, innerTxt2);
}

}  // namespace game
