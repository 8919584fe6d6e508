#pragma once
#include <gmock/gmock.h>

#include "core/Context.h"
#include "engine/anim/Tween.h"
#include "engine/scene/Group.h"

namespace engine {

/// A clock that the test moves on, and the errors of what is on it.
class AnimTest : public testing::Test {
protected:
    AnimTest() {
        context.report = [this](const std::exception& error) { errors.emplace_back(error.what()); };
    }
    ~AnimTest() override {
        clock = nullptr;
        emptyBin();
    }

    void advance(double seconds) {
        context.enter([&] { clock->advanceTime(seconds); });
        emptyBin();
    }
    void play(double seconds, double framesPerSecond = 60) {
        for (int frame = 0; frame < std::lround(seconds * framesPerSecond); ++frame)
            advance(1 / framesPerSecond);
    }

    Context context;
    Ref<Clock> clock = make<Clock>();
    std::vector<std::string> errors;
};

}  // namespace engine
