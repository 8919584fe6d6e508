/*
 * Checks the factories for images, panels and movies, and the motions that borrow an object. Such
 * a motion puts its target into a movie, and at the end gives it back to the old parent at the
 * same index, place and scale. Tests add the movies to a clock and let time pass with wait. Names
 * that have no drawing are tried beside drawn ones, since their substitutes must end, be tapped
 * and offer labels just the same.
 */
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"
#include "tests/support/ViewsTest.h"

namespace game {
namespace {

class ImageUtilTest : public ViewsTest {
protected:
    std::vector<std::string> told;
};

TEST_F(ImageUtilTest, CutsTheFractionsOfPlaces) {
    EXPECT_EQ(ImageUtil::createNewImage(app()->uiAtlas, sample::a, {.x = 37.9, .y = 11})->position(),
              (Point{37, 11}));
    // A square's place is cut to whole numbers too, but its size keeps the fraction.
    EXPECT_EQ(
        ImageUtil::createSquare(app()->uiAtlas, sample::a, {.x = 2.5, .y = 4, .width = 60, .height = 81.5})
            ->bounds(nullptr),
        (Rectangle{2, 4, 60, 81.5}));
    EXPECT_EQ(ImageUtil::createSpecImage(app()->uiAtlas->texture("a"), {.x = 2.5})->x(), 2.5);

    Image* tall = picture(100, 300);
    // The longer side becomes 101, so both scales are 101 / 300.
    ImageUtil::scaleImage(tall, 101);
    EXPECT_DOUBLE_EQ(tall->height(), 101);
    EXPECT_DOUBLE_EQ(tall->scaleX(), tall->scaleY());
}

TEST_F(ImageUtilTest, PanelsCoverTheirAreaWithoutGapsOrOverlaps) {
    const Group* panel = ImageUtil::createPanelFromParts(
        app()->uiAtlas, {.corner = sample::b, .line = sample::a, .back = ui::blackBack}, 200, 100);
    EXPECT_EQ(panel->bounds(nullptr), (Rectangle{0, 0, 200, 100}));
    double area = 0;
    for (int i = 0; i < panel->childCount(); ++i) {
        const Rectangle part = panel->childAt(i)->bounds(panel);
        // The corners are 20 by 20, and the lines count as if they were 20 thick: 4 * 400 + 20 *
        // (60 + 60 + 160 + 160) = 10400. That leaves 9600, or 160 by 60, for the back.
        const bool isLine = i >= 4 && i < 8;  // it is as thin as its own picture
        area += isLine ? 20 * std::max(part.width, part.height) : part.width * part.height;
    }
    EXPECT_DOUBLE_EQ(area, 200 * 100);
    // The picture of the line is 10 high and is stretched to the length between the corners: 60 /
    // 10 here, 160 / 10 for the long sides.
    EXPECT_DOUBLE_EQ(panel->childAt(4)->scaleY(), 6);
    EXPECT_DOUBLE_EQ(panel->childAt(6)->scaleY(), 16);
}

TEST_F(ImageUtilTest, MirrorsQuartersAndHalvesAboutTheirSeams) {
    // The picture is 20 by 20. Two side by side at double width make 80; at half height, two rows
    // make 20 and a single row 10.
    const ImageLook look{.x = 10, .scaleX = 2, .scaleY = 0.5};
    EXPECT_EQ(ImageUtil::createCircleFrom4Parts(app()->uiAtlas, sample::b, look)->bounds(nullptr),
              (Rectangle{10, 0, 80, 20}));
    EXPECT_EQ(ImageUtil::createTwoVertImages(app()->uiAtlas, sample::b, look)->bounds(nullptr),
              (Rectangle{10, 0, 80, 10}));
}

TEST_F(ImageUtilTest, MoviesEndWhetherTheyWereDrawnOrNot) {
    for (const MovieName name : {sample::glow, MovieName{"not drawn yet"}}) {
        told.clear();
        Movie* movie = ImageUtil::createOnePlayMovie(
            name, app()->uiLib,
            {.x = 10, .onEnd = always([&](Object* sender) { told.emplace_back(sender->className()); })});
        EXPECT_DOUBLE_EQ(movie->x(), 10);
        EXPECT_FALSE(movie->isTouchable());
        root->addChild(movie);
        display->clock()->add(movie);
        wait(0.5);
        EXPECT_EQ(told.size(), 1) << name.text();
    }
    // A loop has no end to tell, so its event is closed from the start.
    EXPECT_TRUE(ImageUtil::createLoopPlayMovie(sample::glow, app()->uiLib)->completeEvent.isDestroyed());
}

TEST_F(ImageUtilTest, AMovieThatVanishesHasGoneWhenItsEndIsTold) {
    const int others = root->childCount();
    // No child count is -1, so the check fails if the end isn't told, and also if the movie is
    // still a child when it is.
    int seen = -1;
    const MovieLook look{.vanishes = true, .onEnd = always([&] { seen = root->childCount(); })};
    display->clock()->add(root->addChild(ImageUtil::createOnePlayMovie(sample::glow, app()->uiLib, look)));
    wait(0.5);
    EXPECT_EQ(seen, others);
}

TEST_F(ImageUtilTest, WhatIsNotDrawnYetCanStillBeTapped) {
    Node* const things[] = {ImageUtil::createNewImage(app()->uiAtlas, PictureName{"not drawn yet"}),
                            ImageUtil::createLoopPlayMovie(MovieName{"not drawn yet"}, app()->uiLib),
                            ImageUtil::createStaticMovie(StaticMovieName{"not drawn yet"}, app()->uiLib)};
    // The tap goes to the middle of the thing's own size, so a substitute needs an area and must
    // react to touch.
    for (Node* thing : things) EXPECT_EQ(thing->hit({thing->width() / 2, thing->height() / 2}), thing);
}

TEST_F(ImageUtilTest, AMovieWithoutTheLabelsThatTheCodeNeedsIsNotDrawnYet) {
    static constexpr std::string_view LABELS[] = {"rise", "fall"};
    const Ref<Movie> movie = ImageUtil::createOnePlayMovie(MovieName{"glow", LABELS}, app()->uiLib);
    // The labels travel with the name and must be found in the order listed, so that code can jump
    // to them.
    EXPECT_GT(movie->getFrameForLabel("rise"), 0);
    EXPECT_GT(movie->getFrameForLabel("fall"), movie->getFrameForLabel("rise"));
    EXPECT_NO_THROW(movie->goTo("fall"));
}

TEST_F(ImageUtilTest, ABorrowedMotionGivesTheObjectBackBeforeItTells) {
    for (int i = 0; i < 4; ++i) root->addChild(picture(10, 10));
    Node* target = root->childAt(2);
    target->setPosition(100, 60);
    target->setScale(2);
    const int count = root->childCount();
    // Checked inside the callback, because the target must be back before the end is told, not
    // just soon after.
    const auto onEnd = [&] {
        EXPECT_EQ(root->childIndex(target), 2);
        EXPECT_EQ(target->position(), (Point{100, 60}));
        EXPECT_DOUBLE_EQ(target->scale(), 2);
        told.emplace_back("end");
    };
    for (const SampleMovieName name : {sample::hop, SampleMovieName{"not drawn yet"}}) {
        told.clear();
        SampleMovie* movie =
            ImageUtil::createOPSampleMovieContRemove(name, app()->uiLib, target, root, always(onEnd));
        display->clock()->add(movie);
        // The movie takes over the target's index, and the target inside it is still seen where it
        // stood, as no time has passed.
        EXPECT_EQ(root->childIndex(movie), 2);
        EXPECT_EQ(target->localToGlobal({0, 0}), (Point{100, 60}));
        wait(0.5);
        EXPECT_EQ(told.size(), 1) << name.text();
        EXPECT_EQ(root->childCount(), count);
    }
}

TEST_F(ImageUtilTest, AnObjectThatIsFreedInItsBorrowedMotionStaysGone) {
    const Ref<Group> container = root->addChild(make<Group>());
    const Ref<Image> target = container->addChild(picture(10, 10));
    display->clock()->add(ImageUtil::createOPSampleMovieContRemove(
        sample::hop, app()->uiLib, target, container, always([&] { told.emplace_back("end"); })));
    // Freed while the movie holds it: the end is still told once, but neither target nor movie
    // remains in the container.
    free(target);
    wait(0.5);
    EXPECT_EQ(container->childCount(), 0);
    EXPECT_EQ(told.size(), 1);
}

TEST_F(ImageUtilTest, ABorrowedLoopMovesTheObjectUntilItIsEnded) {
    const Ref<Image> target = root->addChild(picture(10, 10, 100, 60));
    const Ref<SampleMovie> movie =
        ImageUtil::createLPSampleMovieContRemove(sample::hop, app()->uiLib, target, root);
    display->clock()->add(movie);
    // Three frames at 60 a second are enough for the motion to bring the target to a smaller y.
    wait(3.0 / 60);
    EXPECT_LT(target->localToGlobal({0, 0}).y, 60);
    wait(1);
    // Time alone doesn't end a loop; this call does, and it puts the target back and takes the
    // movie off its parent.
    movie->removeLoopMovie();
    EXPECT_EQ(target->parent(), root);
    EXPECT_EQ(target->position(), (Point{100, 60}));
    EXPECT_EQ(movie->parent(), nullptr);
}

}  // namespace
}  // namespace game
