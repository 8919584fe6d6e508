#pragma once
#include <gmock/gmock.h>

#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/MobileData.h"
#include "tests/game/mobile/AdPlayer.h"
#include "tests/game/play/LevelPlayer.h"

namespace game {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

/// A game at its menu, with eyes for what the device shows over it.
class AdvertsTest : public testing::Test {
protected:
    AdvertsTest() {
        game.start();
        game.settle();
    }

    /// The title of the device's own window, or "".
    std::string alert() const {
        const auto* question = game.device.prompt->question();
        return question ? question->title : "";
    }
    bool isAdvertShown() const { return alert() == "Test advert"; }
    bool isBannerShown() const { return game.device.ads->banner() && game.device.ads->banner()->isShown; }
    void answer(std::string_view button) {
        game.wait(0.1);
        game.device.prompt->answer(button);
        game.wait(0.1);
    }
    static std::vector<std::string> dialogs() {
        return app()->screenManager->currentScreen->getDialogClassesNames();
    }

    /// The game runs, and takes touches and the back key.
    void expectNothingLocked() {
        EXPECT_TRUE(global<Display>()->isRunning());
        EXPECT_THAT(game->tree(), testing::Not(testing::HasSubstr("adsLoading")));
        EXPECT_FALSE(AndroidBackButton::getInstance()->isLocked());
    }

    TestGame game;
};

}  // namespace game
