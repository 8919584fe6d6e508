/*
 * Draws through the real Renderer with OpenGL ES into an unseen window and reads the colours back.
 * Most tests build a small picture, send it through Painter and Renderer with drawn and look at a
 * single pixel. Those about the window call display->draw and read the result with glReadPixels.
 * The last two join the renderer to AssetManager, whose loads wait for their pictures to reach the
 * GPU.
 */
#include <GLES3/gl3.h>
#include <SDL.h>
#include <array>
#include <gmock/gmock.h>

#include "core/Error.h"
#include "engine/assets/AssetManager.h"
#include "engine/ui/ScrollArea.h"
#include "platform/fake/FakePlatform.h"
#include "tests/support/DisplayTest.h"

namespace engine {

namespace {

using Pixel = std::array<uint8_t, 4>;
using testing::ElementsAre;

/// The colour of the middle of a picture from which every test begins.
constexpr Pixel RUST{200, 100, 40, 255};

/// Draws with the real renderer, though nobody sees it. Its context serves all tests and is never closed,
/// because drivers leak then.
class RendererTest : public DisplayTest {
protected:
    // Three to four, the shape of the stage, so the stage fills it without margins.
    static constexpr platform::Size WINDOW{24, 32};

    RendererTest() {
        // Made once, by the first test. A failure is kept as well, so each later test throws too.
        // The Renderer is new for every test and made after the GL context it needs.
        static const SDL_GLContext gpu = openGpu();
        if (!gpu) throw Error(SDL_GetError());
        context.set<Renderer>(make<Renderer>());
    }

    static SDL_GLContext openGpu() {
        // SDL_Init chooses the driver, and the attributes are read when window and context are
        // created, so each has to be set before that.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_Init(SDL_INIT_VIDEO);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        return SDL_GL_CreateContext(
            SDL_CreateWindow("", 0, 0, WINDOW.width, WINDOW.height, SDL_WINDOW_OPENGL));
    }

    static Bitmap plain(const Pixel& color) {
        Bitmap bitmap{8, 8};
        for (size_t i = 0; i < bitmap.pixels.size(); ++i) bitmap.pixels[i] = color[i % 4];
        return bitmap;
    }
    // The page calls source to get its pixels again after the GPU has lost them. Without a source
    // they still have to survive the loss.
    static Image* image(Bitmap pixels, TexturePage::Source source = {}) {
        TexturePage* page = make<TexturePage>(8, 8, std::move(source));
        page->write(std::move(pixels));
        return make<Image>(make<Texture>(page));
    }

    static Pixel drawn(Node* node) {
        Painter painter;
        painter.paint(*node);
        const Bitmap bitmap = global<Renderer>()->drawToBitmap(painter, {8, 8, 1});
        Pixel pixel;
        // The pixel at (4, 4) lies well inside an 8 x 8 picture, away from its edges.
        std::copy_n(bitmap.at(4, 4), 4, pixel.begin());
        return pixel;
    }
};

// At an eighth of the size each pixel stands for 8 rows, one of them white, so 255 / 8 = 31 is
// left. Reading only the nearest rows would give far more or nothing at all, depending on where
// they fall.
TEST_F(RendererTest, FineLinesAreNotLostOnAPageWithMipMaps) {
    Bitmap lines{64, 64};
    for (int y = 0; y < 64; y += 8) std::fill_n(lines.at(0, y), 4 * 64, 255);
    TexturePage* page = make<TexturePage>(64, 64);
    page->useMipMaps();
    page->write(lines);
    Image* small = make<Image>(make<Texture>(page));
    small->setScale(1.0 / 8);
    EXPECT_NEAR(drawn(small)[3], 255 / 8, 2);
}

// A brightness of 0.2 adds 51. A contrast of -0.7 keeps 0.3 of the distance from the middle: 200 x
// 0.3 + 89 = 149. Grey is a weighted sum, 123, not the plain mean of 113. Steps joined in one
// matrix are not clamped in between: when switched off, red passes 276 on the way, yet the grey is
// 123 + 76.5 = 199.5, and 199.5 x 200 / 255 is about 157.
TEST_F(RendererTest, ColoursAreWhatTheirFormulasSay) {
    const struct {
        const char* what;
        std::function<void(Image*)> change;
        Pixel expected;
    } cases[] = {
        {"as it is", [](Image*) {}, RUST},
        {"tinted", [](Image* i) { i->setColor(0x80FF00); }, {100, 100, 0, 255}},
        {"with an offset", [](Image* i) { i->setColorOffset(0.2, -0.2, 1); }, {250, 50, 255, 255}},
        {"half transparent", [](Image* i) { i->setAlpha(0.5); }, {100, 50, 20, 128}},
        {"brighter",
         [](Image* i) { i->setFilter(ColorMatrix().adjustBrightness(0.2)); },
         {251, 151, 91, 255}},
        {"pressed", [](Image* i) { i->setFilter(ColorMatrix().adjustBrightness(-0.1)); }, {174, 74, 15, 255}},
        {"with less contrast",
         [](Image* i) { i->setFilter(ColorMatrix().adjustContrast(-0.7)); },
         {149, 119, 101, 255}},
        {"grey", [](Image* i) { i->setFilter(ColorMatrix().adjustSaturation(-1)); }, {123, 123, 123, 255}},
        {"of another hue",
         [](Image* i) { i->setFilter(ColorMatrix().adjustHue(2 / 3.0)); },
         {40, 200, 100, 255}},
        {"half red", [](Image* i) { i->setFilter(ColorMatrix().tint(0xFF0000, 0.5)); }, {161, 50, 20, 255}},
        {"switched off",
         [](Image* i) { i->setFilter(ColorMatrix().adjustBrightness(0.3).tint(0xC8CCCC)); },
         {157, 160, 160, 255}},
        {"brighter and half transparent",
         [](Image* i) {
             // The filter sees the colour before alpha is multiplied in: (200 + 51) / 2 gives 126.
             // Added to the multiplied colour, it would make 100 + 51 = 151.
             i->setFilter(ColorMatrix().adjustBrightness(0.2));
             i->setAlpha(0.5);
         },
         {126, 76, 46, 128}},
    };
    for (const auto& [what, change, expected] : cases) {
        Image* picture = image(plain(RUST));
        change(picture);
        const Pixel pixel = drawn(picture);
        for (int channel = 0; channel < 4; ++channel)
            EXPECT_NEAR(pixel[channel], expected[channel], 1) << what << ", channel " << channel;
    }
}

// The image turns grey first, 123 in each channel, and then the group's red keeps only the first.
// The other way round the three channels would end up equal.
TEST_F(RendererTest, AFilterComesAfterThoseInside) {
    Group* group = make<Group>();
    group->addChild(image(plain(RUST)))->setFilter(ColorMatrix().adjustSaturation(-1));
    group->setFilter(ColorMatrix().tint(0xFF0000));
    EXPECT_THAT(drawn(group), ElementsAre(123, 0, 0, 255));
}

// The channels are summed, 200 + 10, 100 + 20 and 40 + 30, and alpha stops at 255.
TEST_F(RendererTest, LightIsAddedWhereItIsAskedFor) {
    Group* group = make<Group>();
    group->addChild(image(plain(RUST)));
    group->addChild(image(plain({10, 20, 30, 255})))->setBlend(Blend::ADD);
    EXPECT_THAT(drawn(group), ElementsAre(210, 120, 70, 255));
}

TEST_F(RendererTest, ThinLinesWeighTheSameWhereverTheyFallInASmallPicture) {
    // One column of eight is white. At a quarter of the size four columns share a pixel, so the
    // one with the line gets 255 / 4 = 63.
    for (int line = 0; line < 8; ++line) {
        Bitmap pixels{8, 8};
        for (int along = 0; along < 8; ++along) std::fill_n(pixels.at(line, along), 4, 255);
        Image* small = image(std::move(pixels));
        small->setScale(0.25);
        small->setPosition(4 - line / 4, 4);
        EXPECT_NEAR(drawn(small)[3], 255 / 4, 2) << "line " << line;
    }
}

TEST_F(RendererTest, PicturesComeBackWhenTheGpuForgotThem) {
    const Ref<Image> copied = image(plain(RUST));
    // The source gives another colour than the one written, which shows that the page was read
    // again.
    const Ref<Image> readAgain = image(plain(RUST), [] { return plain({1, 2, 3, 255}); });
    const Ref<Image> lost = image(plain(RUST), [] { return Bitmap(); });
    EXPECT_EQ(drawn(copied), RUST);

    SDL_Window* window = SDL_GL_GetCurrentWindow();
    // SDL makes a new context current at once, and it has none of the old textures, which acts as
    // the loss. before is taken first, so that the shared context can be put back for later tests.
    const SDL_GLContext before = SDL_GL_GetCurrentContext(), next = SDL_GL_CreateContext(window);
    global<Renderer>()->restoreAfterLoss();
    EXPECT_EQ(drawn(copied), RUST);
    EXPECT_THAT(drawn(readAgain), ElementsAre(1, 2, 3, 255));
    EXPECT_THAT(drawn(lost), ElementsAre(0, 0, 0, 0)) << "its file has gone meanwhile";
    SDL_GL_MakeCurrent(window, before);
    SDL_GL_DeleteContext(next);
}

TEST_F(RendererTest, WhatHasNoPixelsYetIsNotSeen) {
    EXPECT_THAT(drawn(make<Image>(make<Texture>(make<TexturePage>(8, 8)))), ElementsAre(0, 0, 0, 0));
}

TEST_F(RendererTest, AWindowShowsTheWholeStageHoweverSmallItIs) {
    const auto& stage = *display->stage();
    // Covers the lower right quarter. In the window that begins at pixel (12, 16), so column 11
    // and row 15 must stay dark.
    Quad* corner = root->addChild(make<Quad>(stage.stageWidth() / 2, stage.stageHeight() / 2));
    corner->setPosition(stage.stageWidth() / 2, stage.stageHeight() / 2);
    display->draw(WINDOW);

    const auto redAt = [](int x, int y) {
        Pixel pixel;
        // OpenGL counts rows from the bottom, so row 31 of 32 is read at 0.
        glReadPixels(x, WINDOW.height - 1 - y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel.data());
        return pixel[0];
    };
    EXPECT_EQ(redAt(WINDOW.width - 1, WINDOW.height - 1), 255);
    EXPECT_EQ(redAt(WINDOW.width / 2, WINDOW.height / 2), 255);
    EXPECT_EQ(redAt(WINDOW.width / 2 - 1, WINDOW.height / 2), 0);
    EXPECT_EQ(redAt(WINDOW.width / 2, WINDOW.height / 2 - 1), 0);
}

// At a height of 16 the stage is 12 wide, which leaves 6 columns on each side of the 24. The
// scroll area clips its huge quad to half the stage, 6 columns. Without clipping the quad fills
// all 12, but the margins still stay empty.
TEST_F(RendererTest, InAWindowOfAnotherShapeTheStageLiesInTheMiddle) {
    const auto& stage = *display->stage();
    ScrollArea* half = root->addChild(make<ScrollArea>(stage.stageWidth() / 2, stage.stageHeight()));
    half->content()->addChild(make<Quad>(9999, 9999));
    const auto redInRow = [&] {
        display->draw({WINDOW.width, 16});
        std::array<Pixel, WINDOW.width> pixels;
        glReadPixels(0, 8, WINDOW.width, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
        std::string row;
        for (const Pixel& pixel : pixels) row += pixel[0] ? '#' : '.';
        return row;
    };
    EXPECT_EQ(redInRow(), "......######............");
    half->setClips(false);
    EXPECT_EQ(redInRow(), "......############......");
}

// Half of white over a black ground gives 128, and the picture is opaque although the quad is not.
TEST_F(RendererTest, APictureOfTheStageIsWhatAPlayerSees) {
    root->addChild(make<Quad>(10, 10))->setAlpha(0.5);
    const Bitmap picture = display->picture();
    EXPECT_EQ(picture.width, 1536);
    EXPECT_THAT(std::span(picture.at(5, 5), 4), ElementsAre(128, 128, 128, 255));
    EXPECT_THAT(std::span(picture.at(50, 50), 4), ElementsAre(0, 0, 0, 255));
}

// The first advance makes the textures available, upload brings them to the GPU, and only a
// further turn tells the end, so that no listener runs while a picture is being drawn.
TEST_F(RendererTest, ALoadIsDoneWhenFramesHaveBroughtItsPicturesToTheGpu) {
    const auto device = platform::makeFakePlatform(context);
    const Ref<AssetManager> assets = make<AssetManager>();
    for (const char* file : {"a.png", "b.png"}) {
        device.files->put(platform::Root::INSTALL, file, encodePng(plain(RUST)));
        assets->enqueue(file);
    }
    int answers = 0;
    assets->load(always([&] { ++answers; }));
    device.time->advance(100);
    ASSERT_TRUE(assets->texture("b"));
    EXPECT_EQ(answers, 0);
    global<Renderer>()->upload(10'000);
    EXPECT_EQ(answers, 0) << "Never in the middle of a picture";
    device.time->advance(100);
    EXPECT_EQ(answers, 1);
}

// Nothing is uploaded during the minute, so the load still waits when the GPU is lost. By then its
// file no longer decodes, and the load must end all the same, exactly once, and not wait for a
// picture that cannot come.
TEST_F(RendererTest, ALoadThatWaitsForTheGpuOutlivesItsLoss) {
    const auto device = platform::makeFakePlatform(context);
    const Ref<AssetManager> assets = make<AssetManager>();
    device.files->put(platform::Root::INSTALL, "a.png", encodePng(plain(RUST)));
    assets->enqueue("a.png");
    int answers = 0;
    assets->load(always([&] { ++answers; }));
    device.time->advance(60'000);  // in the background nothing is drawn
    device.files->put(platform::Root::INSTALL, "a.png", "no picture any more");
    global<Renderer>()->restoreAfterLoss();
    device.time->advance(100);
    EXPECT_EQ(answers, 1);
}

}  // namespace

}  // namespace engine
