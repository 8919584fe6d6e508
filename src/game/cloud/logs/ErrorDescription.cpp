/*
 * Writes the game's present state as one line of name and value pairs for error reports. It goes
 * from the screen and its dialogs to the player's progress, the level and the device. An error can
 * come at a time when some of these don't exist, so each is checked and left out if absent.
 */
#include "game/cloud/logs/ErrorDescription.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/device/DeviceServices.h"
#include "game/kit/device/FreeSpaceManager.h"
#include "game/kit/screens/ScreenManager.h"
#include "platform/Files.h"

namespace game {

namespace {

void add(std::string& text, std::string_view name, const auto& value) {
    // The tab goes before each pair but the first, so none is left at the end, whichever parts are
    // missing.
    text += join(text.empty() ? "" : "\t", name, "=", value);
}

void addScreen(std::string& text, const Screen& screen, const AppData* data) {
    add(text, "sc", screen.className());
    // Only the last part of a class name is kept: "game::ShopDialog" becomes "ShopDialog".
    for (const std::string& dialog : screen.getDialogClassesNames())
        add(text, "dialog", split(dialog, "::").back());
    if (data && screen.name() == ScreenNames::LEVEL_SCREEN) add(text, "currLev", data->levelNum);
}

void addDevice(std::string& text) {
    const std::string model = DeviceServices::getDeviceModel();
    if (!model.empty()) add(text, "device", model);
    // The free bytes are told only when space is low, so a missing "lowSpace" means that it
    // wasn't.
    if (FreeSpaceManager::isSpaceLow())
        add(text, "lowSpace", std::floor(global<platform::Files>()->freeBytes()));
}

}  // namespace

std::string ErrorDescription::getErrorDescription() {
    const auto* app = global<Application>();
    if (!app) return "no app class instance";
    std::string text;
    const AppData* data = app->data;
    if (const Screen* screen = app->screenManager->currentScreen) addScreen(text, *screen, data);
    if (data) {
        add(text, "max", data->maxDoneLevel());
        add(text, "paid", data->wasAnyPurchase);
    }
    const auto* level = loc();
    if (level && level->moves) add(text, "leftMoves", level->moves->leftMoves());
    addDevice(text);
    return text;
}

}  // namespace game
