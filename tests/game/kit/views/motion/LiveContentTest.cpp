/*
 * Follows the scale of a pulsing picture through time. The picture starts with unequal scales, 0.8
 * and 1.6, so a pulse that overwrote the scale instead of multiplying it would show at once.
 */
#include "game/kit/views/motion/LiveContent.h"
#include "tests/support/ViewsTest.h"

namespace game {
namespace {

class LiveContentTest : public ViewsTest {
protected:
    LiveContentTest() {
        star->setScaleX(0.8);
        star->setScaleY(1.6);
    }

    /// Both axes are right only together.
    void expectScale(double scale) {
        EXPECT_NEAR(star->scaleX(), 0.8 * scale, 1e-3);
        EXPECT_NEAR(star->scaleY(), 1.6 * scale, 1e-3);
    }

    Ref<Image> star = picture(10, 10);
};

TEST_F(LiveContentTest, PulsesAboutTheObjectsOwnScale) {
    const auto pulse = make<LiveContent>(star);
    // The pulse starts at its largest, and each way takes 0.9 seconds.
    for (const double scale : {1.03, 0.97, 1.03, 0.97, 1.03}) {
        expectScale(scale);
        wait(0.9);
    }
    pulse->destroy();
    // A second destroy must leave the restored scale as it is.
    pulse->destroy();
    expectScale(1);
    wait(1);
    expectScale(1);
}

TEST_F(LiveContentTest, GoesOnWhereItWasStopped) {
    const auto pulse = make<LiveContent>(star);
    wait(0.3);
    pulse->stop();
    // A third of the way from 1.03 down to 0.97 is 0.02, hence 1.01. Resuming needs just the other
    // 0.6 seconds.
    expectScale(1.01);
    wait(1);
    expectScale(1.01);
    pulse->resume();
    wait(0.6);
    expectScale(0.97);
}

TEST_F(LiveContentTest, ShrinksFirstAfterAResetAndWithALimit) {
    const auto pulse = make<LiveContent>(star, LiveContentScalesConfig{.max_scale = 1});
    expectScale(1);
    wait(0.5);
    pulse->reset();
    expectScale(1);
    wait(0.9);
    expectScale(0.97);
    wait(0.9);
    expectScale(1);
}

}  // namespace
}  // namespace game
