#pragma once
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/Screen.h"

namespace game {

/// Nothing but the art of boards. Without it the rules don't know how long their movies are.
class ScreenForBoards : public Screen {
public:
    ScreenForBoards() : Screen(ScreenNames::LEVEL_SCREEN) {}

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override {
        return {ResourceMapper::createCommonLibrary(), ResourceMapper::createEditorLibrary()};
    }
    void add() override {
        Screen::add();
        CommonLoad::assignCommonAtlas();
    }
};

}  // namespace game
