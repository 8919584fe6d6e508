#pragma once
#include <gmock/gmock.h>

#include "game/app/Application.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/screens/Gate.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/support/TestGame.h"

namespace game {

/// A screen with nothing but what a test gives it.
class PlainScreen : public Screen {
public:
    explicit PlainScreen(std::vector<ResourceLoadLibrary> sets = {ResourceMapper::createCommonLibrary()},
                         std::string_view name = ScreenNames::LEVEL_SCREEN)
        : Screen(name), sets(std::move(sets)) {}

    std::vector<ResourceLoadLibrary> sets;
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override { return sets; }

    void add() override {
        Screen::add();
        _canResumeGate = isReady;
        wasAdded = true;
    }
    bool isReady = true, wasAdded = false;
    void becomeReady() {
        _canResumeGate = true;
        gateUnlockedEvent.dispatch();
    }
};

/// The game at its first screen, with the curtain gone.
class GameWithScreens : public testing::Test {
protected:
    GameWithScreens() {
        game.start();
        waitForGate();
    }

    static Screen* shown() { return app()->screenManager->currentScreen; }

    void waitForGate() {
        while (isGateUp()) game.wait(0.1);
    }
    bool isGateUp() {
        return game.play([] { return !!app()->gate; });
    }
    bool isShown(const Screen* screen) {
        return game.play([&] { return shown() == screen; });
    }
    void show(Screen* screen, bool withGate = true) {
        game.play([&] { app()->changeScreen(screen, withGate); });
    }

    TestGame game;
};

}  // namespace game
