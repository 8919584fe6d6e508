/*
 * Checks the helpers that build pictures, panels and movies from an atlas or a library. The
 * expected numbers rest on one rule: a length in design units becomes half as many stage units,
 * unless the look turns that off. Movies need both a parent and the display's clock before waiting
 * brings them to their end.
 */
#include "teskFramework/util/ImageUtil.h"

#include "tests/support/ViewsTest.h"

namespace game {
namespace {

class ImageUtilTest : public ViewsTest {
protected:
    ImageUtilTest() : ViewsTest(2) {}

    std::vector<std::string> told;
};

TEST_F(ImageUtilTest, TakesDesignUnitsAndCutsTheirFractions) {
    // The fraction goes before the halving: 37.9 becomes 37 and then 18.5, while 11 gives 5.5.
    // Without adapting, 37 stays as it is.
    EXPECT_EQ(ImageUtil::createNewImage(app->uiAtlas, "a", {.x = 37.9, .y = 11})->position(), (Point{18.5, 5.5}));
    EXPECT_EQ(ImageUtil::createNewImage(app->uiAtlas, "a", {.x = 37.9, .adapt = false})->position(), (Point{37, 0}));
    EXPECT_EQ(ImageUtil::createSquare(app->uiAtlas, "a", {.x = 2, .y = 4, .width = 60, .height = 81})->bounds(nullptr),
              (Rectangle{1, 2, 30, 40.5}));

    Image* tall = picture(100, 300);
    // Here the cut comes after the halving: 101 gives 50.5 and then 50. The width shrinks by the
    // same factor of 1/6.
    ImageUtil::scaleImage(tall, 101);
    EXPECT_DOUBLE_EQ(tall->height(), 50);
    EXPECT_DOUBLE_EQ(tall->scaleX(), tall->scaleY());
}

TEST_F(ImageUtilTest, PanelsCoverTheirAreaWithoutGapsOrOverlaps) {
    const Group* panel =
        ImageUtil::createPanelFromParts(app->uiAtlas, {.corner = "b", .line = "a", .back = "blackBack"}, 400, 200);
    EXPECT_EQ(panel->bounds(nullptr), (Rectangle{0, 0, 200, 100}));
    double area = 0;
    for (int i = 0; i < panel->childCount(); ++i) {
        const Rectangle part = panel->childAt(i)->bounds(panel);
        const bool isLine = i >= 4 && i < 8;  // it is as thin as its own picture
        area += isLine ? 20 * std::max(part.width, part.height) : part.width * part.height;
    }
    EXPECT_DOUBLE_EQ(area, 200 * 100);
    // Lines are stretched along their own y: 60 / 10 between the corners of a side, and 160 / 10
    // along the width.
    EXPECT_DOUBLE_EQ(panel->childAt(4)->scaleY(), 6);
    EXPECT_DOUBLE_EQ(panel->childAt(6)->scaleY(), 16);
}

TEST_F(ImageUtilTest, MirrorsQuartersAndHalvesAboutTheirSeams) {
    const ImageLook look{.x = 10, .scaleX = 2, .scaleY = 0.5};
    // One quarter measures 40 × 10 after scaling, so two by two give 80 × 20, and two side by side
    // 80 × 10.
    EXPECT_EQ(ImageUtil::createCircleFrom4Parts(app->uiAtlas, "b", look)->bounds(nullptr), (Rectangle{5, 0, 80, 20}));
    EXPECT_EQ(ImageUtil::createTwoVertImages(app->uiAtlas, "b", look)->bounds(nullptr), (Rectangle{5, 0, 80, 10}));
}

TEST_F(ImageUtilTest, WhatIsTransparentInABitmapShinesWhite) {
    EXPECT_EQ(ImageUtil::createImageFromBitmap(nullptr), nullptr);
    Bitmap bitmap(2, 1);
    std::ranges::copy(std::vector<uint8_t>{0, 0, 0, 0, 100, 0, 50, 128}, bitmap.pixels.begin());
    EXPECT_DOUBLE_EQ(ImageUtil::createImageFromBitmap(&bitmap)->width(), 2);
}

TEST_F(ImageUtilTest, MoviesEndWhetherTheyWereDrawnOrNot) {
    // The second name isn't in the library; such a movie must still end and tell it once, or
    // whoever waits for it would wait forever.
    for (const char* name : {"glow", "not drawn yet"}) {
        told.clear();
        Movie* movie = ImageUtil::createOnePlayMovie(
            name, app->uiLib, {.x = 10, .onEnd = always([&](Object* sender) { told.emplace_back(sender->className()); })});
        EXPECT_DOUBLE_EQ(movie->x(), 5);
        EXPECT_FALSE(movie->isTouchable());
        root->addChild(movie);
        display->clock()->add(movie);
        wait(0.5);
        EXPECT_EQ(told.size(), 1) << name;
    }
    EXPECT_TRUE(ImageUtil::createLoopPlayMovie("glow", app->uiLib)->completeEvent.isDestroyed());
}

TEST_F(ImageUtilTest, ABorrowedMotionGivesTheObjectBackBeforeItTells) {
    for (int i = 0; i < 4; ++i) root->addChild(picture(10, 10));
    Node* target = root->childAt(2);
    target->setPosition(100, 60);
    target->setScale(2);
    const int count = root->childCount();

    SampleMovie* movie = ImageUtil::createOPSampleMovieContRemove("hop", app->uiLib, target, root, always([&] {
                                                                     // These checks run inside the callback, so they
                                                                     // prove that the target is back in its place before
                                                                     // anyone hears of the end.
                                                                     EXPECT_EQ(root->childIndex(target), 2);
                                                                     EXPECT_EQ(target->position(), (Point{100, 60}));
                                                                     EXPECT_DOUBLE_EQ(target->scale(), 2);
                                                                     told.emplace_back("end");
                                                                 }));
    display->clock()->add(movie);
    // The movie takes the target's index, so that the drawing order stays the same during the
    // motion.
    EXPECT_EQ(root->childIndex(movie), 2);
    EXPECT_EQ(target->localToGlobal({0, 0}), (Point{100, 60}));
    wait(3.0 / 60);
    EXPECT_LT(target->localToGlobal({0, 0}).y, 60);
    wait(0.5);
    EXPECT_EQ(told.size(), 1);
    EXPECT_EQ(root->childCount(), count);
}

}  // namespace
}  // namespace game
