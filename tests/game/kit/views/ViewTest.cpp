/*
 * Checks the life of views and sprites: how they get content, draw into it and free it. Words such
 * as move or align apply to the latest drawing unless another node is given. The end of a view
 * reaches the views that lie in its content and the nodes registered for disposal, wherever those
 * are, and is told to listeners once. Refs keep ended objects readable, so the tests can look at
 * their state afterwards.
 */
#include "frondel/Movie.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/views/Lift.h"
#include "game/kit/views/QuickSprite.h"
#include "game/kit/views/QuickView.h"
#include "game/kit/views/Transform.h"
#include "game/kit/views/View.h"
#include "game/kit/views/layout/GraphUtils.h"
#include "game/kit/views/motion/AnimatedSprite.h"
#include "tests/support/ViewsTest.h"

namespace game {
namespace {

// Lets the tests choose when the content is created.
class Panel : public View {
public:
    using View::createContent;
};

/// What a subclass can say, said from outside.
class Badge : public QuickView {
public:
    using QuickDrawing::addForDisposal;
    using QuickDrawing::align;
    using QuickDrawing::createContentButton;
    using QuickDrawing::createGraphics;
    using QuickDrawing::drawAni;
    using QuickDrawing::drawGraphics;
    using QuickDrawing::LOOP;
    using QuickDrawing::move;
    using QuickDrawing::removeFromDisposal;
    using QuickDrawing::rotate;
    using QuickDrawing::sizeRatio;
};

class ViewTest : public ViewsTest {
protected:
    /// With a clock that can be taken off, as a pause does.
    GameLocation* startLevel() {
        level = startBareBoard();
        return level;
    }

    Ref<GameLocation> level;
};

TEST_F(ViewTest, StandsAtItsPlaceWheneverItGetsItsContent) {
    const auto panel = make<Panel>();
    // There is no content yet, so the view must remember the place and pass it on at creation.
    panel->setPosition({200, 101});
    panel->createContent(root);
    EXPECT_EQ(panel->content()->position(), (Point{200, 101}));
    panel->createContent(root, Point{200, 101});
    EXPECT_EQ(panel->content()->position(), (Point{200, 101}));
    panel->destroy();
}

TEST_F(ViewTest, EndsWithAllThatIsInIt) {
    const int before = root->childCount();
    // Objects still waiting in the bin would spoil the count, so it is emptied before counting.
    emptyBin();
    const auto alive = livingObjects();
    {
        const auto panel = make<Panel>();
        panel->createContent(root);
        const auto inner = make<Badge>();
        panel->addChild(inner);
        inner->drawGraphics(sample::glow);
        const Ref<Image> star = panel->addChild(picture(10, 10), View::ANIMATED);
        EXPECT_DOUBLE_EQ(star->scale(), 1.03);
        // What the panel holds must survive this. Then the inner view ends before its panel, and
        // the panel is ended twice.
        emptyBin();
        inner->destroy();
        panel->destroy();
        panel->destroy();
        EXPECT_TRUE(star->isDisposed());
        // The animation had set the scale to 1.03; its end must undo that.
        EXPECT_DOUBLE_EQ(star->scale(), 1);
        EXPECT_NE(panel->content(), nullptr);
    }
    EXPECT_EQ(root->childCount(), before);
    // The refs went with the block above; after a frame, as many objects must live as before.
    frame();
    EXPECT_EQ(livingObjects(), alive);
}

TEST_F(ViewTest, MoviesRunWithTheLevelUnlessTheyHaveAClockOfTheirOwn) {
    const auto badge = make<Badge>();
    root->addChild(badge->content());
    EXPECT_EQ(static_cast<Movie*>(badge->drawGraphics(sample::glow))->clock(), display->clock());
    startLevel();
    EXPECT_EQ(static_cast<Movie*>(badge->drawGraphics(sample::glow))->clock(), level->gameJuggler);
    // This movie stays on the display's clock though a level runs, so stopping the level's clock
    // doesn't stop it.
    EXPECT_EQ(badge->drawAni(sample::glow, Badge::LOOP)->clock(), display->clock());
    badge->destroy();
    level->destroy();
}

TEST_F(ViewTest, QuickWordsMeanWhatWasDrawnLast) {
    const auto badge = make<Badge>();
    const double x = 100.7;
    // Nothing is drawn yet, so the content itself moves, and to whole numbers: 100.7 becomes 100.
    EXPECT_EQ(badge->move(x, 50), badge->content());
    EXPECT_EQ(badge->content()->position(), (Point{100, 50}));
    Node* first = badge->drawGraphics(sample::a);
    Node* second = badge->drawGraphics(sample::b, {.touchable = true});
    badge->align();
    badge->sizeRatio(2);
    badge->rotate(90);
    // Angles are set, not added: 90 given twice is still a quarter turn.
    badge->rotate(90);
    // The node given here moves in place of the latest one, so the second stays at 0, 0.
    badge->move(30, 30, first);
    EXPECT_EQ(first->position(), (Point{30, 30}));
    EXPECT_EQ(second->position(), (Point{0, 0}));
    EXPECT_EQ(second->pivotX(), 10);
    EXPECT_EQ(second->scaleY(), 2);
    EXPECT_DOUBLE_EQ(second->rotation(), std::numbers::pi / 2);
    EXPECT_TRUE(second->isTouchable());
    badge->destroy();
}

TEST_F(ViewTest, FindsSymbolsInLibrariesFirstAndGoesOnWithoutThem) {
    const auto badge = make<Badge>();
    // The library and the atlas both know this name, and the library's movie wins.
    EXPECT_EQ(badge->drawGraphics(sample::both, {.atlas = app()->uiAtlas})->className(), "Movie");
    EXPECT_EQ(badge->drawGraphics(sample::still)->className(), "StaticMovie");
    EXPECT_EQ(badge->drawGraphics(sample::b)->className(), "Image");
    EXPECT_GT(badge->drawGraphics(PictureName{"not drawn yet"})->width(), 0);
    // A composed name that isn't found gives null, not a visible substitute as above, so callers
    // must check the result.
    EXPECT_EQ(badge->createGraphics(PictureName::composed("unknown prize")), nullptr);
    badge->destroy();
}

TEST_F(ViewTest, AQuickViewFreesWhatIsRegisteredWhereverItIs) {
    const auto badge = make<Badge>();
    const auto inner = make<Badge>();
    // The first node leaves the badge's content but stays registered, so the badge must free it
    // under its new parent too.
    const Ref<Node> lifted = root->addChild(badge->drawGraphics(sample::glow)),
                    kept = badge->createGraphics(sample::a);
    badge->removeFromDisposal(kept);
    // The inner badge isn't put into the outer one; the registration alone has to end it.
    badge->addForDisposal(inner);
    int told = 0;
    badge->onDestroyed().listenOnce(always([&](Object* sender) {
        EXPECT_EQ(sender, badge);
        // The view is already disposed when it tells its end, and the second destroy must not tell
        // it again.
        EXPECT_TRUE(badge->isDisposed());
        ++told;
    }));
    badge->destroy();
    badge->destroy();
    EXPECT_EQ(told, 1);
    EXPECT_TRUE(lifted->isDisposed());
    EXPECT_EQ(lifted->parent(), nullptr);
    EXPECT_FALSE(kept->isDisposed());
    EXPECT_TRUE(inner->isDisposed());
}

TEST_F(ViewTest, WhoHearsOfTheEndMayFreeTheViewAgain) {
    const auto badge = make<Badge>();
    const auto sprite = make<QuickSprite>();
    int told = 0;
    // The listener frees the very object that is telling its end. This must neither recurse nor
    // tell twice, so two objects give 2.
    badge->onDestroyed().addListener(always([&] { ++told, free(badge); }));
    sprite->onDestroyed().addListener(always([&] { ++told, free(sprite); }));
    badge->destroy();
    sprite->dispose();
    EXPECT_EQ(told, 2);
}

TEST_F(ViewTest, ComesToTheFrontOrTheBackOfItsParent) {
    const auto sprite = make<QuickSprite>();
    EXPECT_THROW(sprite->bringToFront(), Error);
    EXPECT_THROW(sprite->bringToBack(), Error);
    root->addChild(sprite);
    sprite->bringToBack();
    EXPECT_EQ(root->childIndex(sprite), 0);
    sprite->bringToFront();
    EXPECT_EQ(root->childIndex(sprite), root->childCount() - 1);
}

TEST_F(ViewTest, AContentButtonLiesOnAllThatWasDrawn) {
    const auto badge = make<Badge>();
    root->addChild(badge->content());
    badge->setPosition({200, 100});
    badge->drawGraphics(sample::b);
    badge->move(40, 60);
    int taps = 0;
    TouchButton* button = badge->createContentButton(always([&] { ++taps; }));
    // The content at 200, 100 and the picture at 40, 60 add up to 240, 160. The button ends at x =
    // 260, so the tap at 259 hits and the one at 261 misses.
    EXPECT_EQ(button->bounds(nullptr), (Rectangle{240, 160, 20, 20}));
    tap(259, 179);
    tap(261, 179);
    EXPECT_EQ(taps, 1);
    badge->destroy();
    EXPECT_TRUE(button->isDisposed());

    const auto sprite = make<QuickSprite>();
    EXPECT_THROW(sprite->addContentButton({}), Error);
}

TEST_F(ViewTest, QuickSpritesTweenWhatTheyDrewAndTellTheirEnd) {
    const Ref<QuickSprite> sprite = root->addChild(make<QuickSprite>());
    EXPECT_THROW(sprite->tween(1), ArgumentError);
    const Ref<Node> star = sprite->drawGraphics(sample::a);
    sprite->tween(1).to(ALPHA, 0);
    int told = 0;
    sprite->onDestroyed().addListener(always([&] { ++told; }));
    // Halfway, the alpha is 0.5; if the tween outlived the sprite, the second wait would bring it
    // to 0.
    wait(0.5);
    free(sprite);
    free(sprite);
    wait(1);
    EXPECT_NEAR(star->alpha(), 0.5, 1e-6);
    EXPECT_EQ(told, 1);
}

TEST_F(ViewTest, AQuickSpriteEndsTheTweensOfWhatOutlivesIt) {
    class Lender : public QuickSprite {
    public:
        using QuickSprite::removeFromDisposal;
    };
    const auto sprite = make<Lender>();
    const Ref<Node> star = root->addChild(sprite->drawGraphics(sample::a));
    // Off the disposal list, the star lives on after the sprite, so its disposal can't be what
    // stops the tween.
    sprite->removeFromDisposal(star);
    sprite->tween(1).to(ALPHA, 0);
    wait(0.5);
    free(sprite);
    wait(1);
    EXPECT_FALSE(star->isDisposed());
    EXPECT_NEAR(star->alpha(), 0.5, 1e-6);
}

TEST_F(ViewTest, QuickSpritesChangeWhatTheyDrewLastOrElseThemselves) {
    const Ref<QuickSprite> sprite = root->addChild(make<QuickSprite>());
    // With nothing drawn, these words change the sprite itself, which is why the first picture is
    // later seen at 20, 40.
    sprite->setAlpha(0.8)->move(20, 40);
    Node* first = sprite->drawGraphics(sample::a);
    Node* second = sprite->drawGraphics(sample::b);
    // The chain works on the second picture until setSize names the first. The second is 40 by 40
    // about its middle, which is seen at 120, 140, so its corner lies at 100, 120.
    sprite->align()->setScale(2)->setAlpha(0.5)->move(100, 100)->setSize(8, 12, first);
    EXPECT_EQ(first->bounds(nullptr), (Rectangle{20, 40, 8, 12}));
    EXPECT_EQ(second->bounds(nullptr), (Rectangle{100, 120, 40, 40}));
    EXPECT_DOUBLE_EQ(second->alpha(), 0.5);
    EXPECT_DOUBLE_EQ(sprite->alpha(), 0.8);
}

TEST_F(ViewTest, AFreedViewLeavesTheScreenThoughItsOwnEndForgetsThat) {
    class Forgetful : public Panel {
    public:
        // Leaves out what the base view does at its end; free must take the content off the screen
        // all the same.
        void destroy() override { Controller::destroy(); }
    };
    const auto panel = make<Forgetful>();
    panel->createContent(root);
    free(panel);
    EXPECT_EQ(panel->content()->parent(), nullptr);
    EXPECT_TRUE(panel->content()->isDisposed());
}

TEST_F(ViewTest, EndsTheViewsThatLieInItHoweverDeep) {
    const auto parent = make<Panel>(), child = make<Panel>(), deep = make<Panel>(), moved = make<Panel>();
    parent->createContent(root);
    for (Panel* view : {child.get(), moved.get()}) {
        view->createContent();
        parent->addChild(view);
    }
    // This view lies in a plain group inside the child, so the search must also pass through nodes
    // that are no view's content.
    deep->createContent(child->addChild(make<Group>()));
    // Where the content lies now decides, not the earlier addChild: this view outlives the parent
    // and is freed by hand.
    root->addChild(moved->content());
    parent->destroy();
    EXPECT_TRUE(child->isDisposed() && deep->isDisposed());
    EXPECT_FALSE(moved->isDisposed());
    free(moved);
}

TEST_F(ViewTest, EndsAViewThatALessonInItHasRaised) {
    const auto panel = make<Badge>(), raised = make<Badge>(), lesson = make<Badge>();
    root->addChild(panel->content());
    for (Badge* view : {raised.get(), lesson.get()}) panel->addChild(view);
    // The lift belongs to the lesson, so it ends with it. The panel must still end the raised
    // view, whose content the lift works on.
    lesson->own(make<Lift>(raised->content(), lesson->content()));
    panel->destroy();
    EXPECT_TRUE(raised->isDisposed());
}

TEST_F(ViewTest, AContainerIsFreedDownToItsLastLeaf) {
    const Ref<Group> outer = root->addChild(make<Group>()), inner = outer->addChild(make<Group>());
    const Ref<Movie> movie = inner->addChild(app()->uiLib->createMovie("glow"));
    // One call on the outermost group must dispose and detach the nodes at each level and stop the
    // movie at the bottom.
    GraphUtils::deepDispose(outer);
    for (const Node* node : std::initializer_list<Node*>{outer, inner, movie}) {
        EXPECT_TRUE(node->isDisposed());
        EXPECT_EQ(node->parent(), nullptr);
    }
    EXPECT_FALSE(movie->isPlaying());
}

TEST_F(ViewTest, AnimatedSpritesRunTheirMoviesWhileTheyAreInside) {
    // Advanced by hand, apart from the display's clock: 0.05 seconds at 60 frames a second give
    // frame 3.
    const auto clock = make<Clock>();
    const Ref<AnimatedSprite> sprite = root->addChild(make<AnimatedSprite>(clock.get()));
    const Ref<Movie> movie = app()->uiLib->createMovie("glow");
    root->addChild(movie);
    sprite->addChild(movie);
    clock->advanceTime(0.05);
    EXPECT_EQ(movie->frame(), 3);
    // Leaving the sprite takes the movie off the clock, so more time doesn't change its frame.
    sprite->removeChild(movie);
    clock->advanceTime(0.05);
    EXPECT_EQ(movie->frame(), 3);

    // Movies leave their clock by themselves when they end; this one doesn't.
    class Spinner : public Group, public Animatable {
        void advanceTime(double) override {}
    };
    const Ref<Spinner> spinner = make<Spinner>();
    sprite->addChild(spinner);
    EXPECT_EQ(spinner->clock(), clock);
    // The spinner does nothing to leave the clock, so the sprite has to take it off when it ends.
    free(sprite);
    EXPECT_EQ(spinner->clock(), nullptr);
}

}  // namespace
}  // namespace game
