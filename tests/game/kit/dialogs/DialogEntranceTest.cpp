/*
 * Checks how the parts of a dialog come in and when the dialog starts to answer. A dialog passes
 * its parts to an animator, which hides them, brings them in together or one by one, and fires an
 * event at the end. That event has to come exactly once even if parts are missing or disposed, or
 * whoever waits for it would wait for ever. Times are chosen to fall between the steps of the
 * animations.
 */
#include "engine/anim/Tween.h"
#include "game/kit/dialogs/AnimatedDialog.h"
#include "tests/game/kit/dialogs/GameWithDialogs.h"

namespace game {
namespace {

using testing::ElementsAre;

using DialogEntranceTest = GameWithDialogs;

// Has two parts with different animations, so one arrives before the other. isResponsive is made
// public for the tests.
class PartsDialog : public AnimatedDialog {
public:
    using AnimatedDialog::isResponsive;
    std::vector<Ref<Image>> parts;

protected:
    DialogLook look() const override { return {.frame = {{}, 1000, 578}, .closedBy = ClosedBy::BACK_KEY}; }
    void fill() override {
        for (const DialogAnimation animation :
             {&AnimationsConfig::objectInAlpha, &AnimationsConfig::objectInScale}) {
            Image* part = _panel->addChild(make<Image>(nullptr));
            // A size other than 1 shows that the scaling animation ends at the part's own size.
            part->setScale(0.5);
            parts.push_back(part);
            animateIn(part, animation);
        }
    }
};

TEST_F(DialogEntranceTest, AnswersWhenItsLastPartIsThere) {
    const auto dialog = open<PartsDialog>();
    game.wait(0.45);
    EXPECT_EQ(dialog->parts[0]->alpha(), 0);
    game.wait(0.25);
    EXPECT_EQ(dialog->parts[0]->alpha(), 1);
    // At 0.7 the first part is there but the second isn't, so this press is ignored. The dialog
    // answers by 1.0, and only the second press closes it.
    pressBack();
    game.wait(0.1);
    EXPECT_FALSE(dialog->isResponsive());
    game.wait(0.2);
    EXPECT_TRUE(dialog->isResponsive());
    EXPECT_DOUBLE_EQ(dialog->parts[1]->scaleY(), 0.5);
    pressBack();
    game.wait(0.7);
    EXPECT_TRUE(dialog->isDisposed());
}

TEST_F(DialogEntranceTest, PartsComeInOneByOneFromTheLast) {
    game.play([&] {
        const Ref<DialogObjectsAnimator> animator = make<DialogObjectsAnimator>();
        // An animator that was neither given parts nor told to hide them refuses to start.
        EXPECT_THROW(animator->animateAllObjects(), Error);
    });
    const Ref<DialogObjectsAnimator> animator = make<DialogObjectsAnimator>();
    std::vector<Ref<Image>> parts;
    int ends = 0;
    game.play([&] {
        for (int i = 0; i < 3; ++i) animator->addObjectsToAnimation(parts.emplace_back(make<Image>(nullptr)));
        animator->setAllObjectsInvisible();
        animator->animationsEndedEvent.addListener(always([&] { ++ends; }));
        animator->animateObjectsOneByOne();
    });
    std::vector<double> seen;
    for (const double seconds : {0.16, 0.16, 0.16}) {
        game.wait(seconds);
        double shown = 0;
        for (const auto& part : parts) shown += part->alpha() == 1;
        seen.push_back(shown);
        // The first part added is the last to arrive, and the end event comes with it, not
        // earlier.
        EXPECT_EQ(parts[0]->alpha() == 1, ends == 1);
    }
    EXPECT_THAT(seen, ElementsAre(1, 2, 3));
}

TEST_F(DialogEntranceTest, NobodyWaitsForPartsThatAreMissingOrGone) {
    for (const auto animate :
         {&DialogObjectsAnimator::animateAllObjects, &DialogObjectsAnimator::animateObjectsOneByOne})
        for (const bool hasPart : {false, true}) {
            int ends = 0;
            Ref<DialogObjectsAnimator> animator;
            game.play([&] {
                animator = make<DialogObjectsAnimator>();
                animator->animationsEndedEvent.addListener(always([&] { ++ends; }));
                // A null part is accepted and skipped. In the first round it is the only one, and
                // the end must be announced all the same.
                animator->addObjectsToAnimation(nullptr, &AnimationsConfig::objectInScale);
                if (hasPart) {
                    const Ref<Image> gone = make<Image>(nullptr);
                    animator->addObjectsToAnimation(gone);
                    animator->addObjectsToAnimation(make<Image>(nullptr));
                    // Disposed after it was added, so the animator meets a dead part when it
                    // starts.
                    gone->dispose();
                }
                animator->setAllObjectsInvisible();
                (animator.get()->*animate)();
            });
            game.wait(0.2);
            EXPECT_EQ(ends, 1) << hasPart;
        }
}

TEST_F(DialogEntranceTest, APartThatHasArrivedStandsStill) {
    const auto dialog = open<PartsDialog>();
    // This tween would run for 10 seconds. Once the part has arrived its x no longer changes, so
    // the tween has been stopped.
    game.play([&] { globalClock()->tween(dialog->parts[0], 10).to(X, 1000); });
    game.wait(0.7);
    const double x = dialog->parts[0]->x();
    game.wait(0.5);
    EXPECT_EQ(dialog->parts[0]->x(), x);
}

}  // namespace
}  // namespace game
