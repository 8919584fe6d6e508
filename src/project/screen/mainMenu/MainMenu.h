#pragma once
#include "project/screen/Screen.h"

namespace game {

/// The first screen. So far it shows its background.
class MainMenu : public Screen {
public:
    MainMenu() : Screen(ScreenNames::MAIN_MENU) {}

    void add() override;
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override {
        return {createResourceForBack()};
    }
};

}  // namespace game
