#pragma once
#include <gmock/gmock.h>

#include "engine/Display.h"
#include "game/app/Framework.h"
#include "game/names/Sounds.h"
#include "platform/fake/FakePlatform.h"

namespace game {

/// A device and a clock, without a game.
class SoundTest : public testing::Test {
protected:
    SoundTest() {
        const auto display = make<Display>(platform::Size{100, 100}, 100);
        context.set<Display>(display);
        display->start();
    }
    ~SoundTest() override { emptyBin(); }

    void wait(double seconds) {
        for (int frame = 0; frame < std::lround(seconds * 60); ++frame) {
            device.time->advance(1000.0 / 60);
            global<Display>()->advance(1.0 / 60);
            emptyBin();
        }
    }

    /// What is heard now, in the order in which it began.
    std::vector<std::string> heard() const {
        std::vector<std::string> names;
        for (const auto& playing : device.audio->playing()) names.push_back(playing.sound);
        return names;
    }

    Context context;
    Context::Entry entry{context};
    const platform::FakePlatform device = platform::makeFakePlatform(context);
};

}  // namespace game
