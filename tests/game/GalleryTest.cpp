/*
 * Puts one kind of fault after another on a screen and checks the sentences that galleryFaults()
 * finds for it. The row handed over is run again for different languages and devices, which is why
 * some rows ask for the current language or scale factor and go wrong in just one of them. A
 * second argument such as "en" keeps the check to one language. Most expectations hold the whole
 * list, so a fault told too often fails a test just as a missed one does.
 */
#include <gmock/gmock.h>

#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/LanguageData.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;

// A ground of 400 × 100 on the current screen, on which the tests place what is to go wrong.
Group* addPlate() {
    Group* plate = app()->screenManager->currentScreen->content()->addChild(make<Group>());
    plate->setPosition(300, 300);
    plate->addChild(make<Quad>(400, 100));
    return plate;
}

TEST(GalleryTest, FindsANumberThatDependsOnTheScaleFactor) {
    // The place should be the same at each scale factor, but 10 × 4 = 40 and 10 × 2 = 20 differ.
    EXPECT_THAT(
        galleryFaults([](TestGame&) { addPlate()->setX(10 * DeviceAdapt::scaleFactor()); }),
        ElementsAre(
            "Scale factor 4 has Quad () at 40 300, 400 × 100, where 2 has Quad () at 20 300, 400 × 100"));
}

TEST(GalleryTest, FindsAPictureThatDoesNotKnowItsDensity) {
    const auto row = [](TestGame&) {
        const TexturePage* page = app()->uiAtlas->page();
        // The page is made from a bare pixel width without its scale factor, so the image comes
        // out in different sizes.
        addPlate()->addChild(make<Image>(make<Texture>(make<TexturePage>(page->width(), 100))));
    };
    EXPECT_THAT(galleryFaults(row), ElementsAre(HasSubstr("where 2 has Image")));
}

TEST(GalleryTest, FindsWhatGoesWrongWithATextInOneLanguage) {
    const auto row = [](TestGame&) {
        TextField* text = addPlate()->addChild(make<TextField>("Snow and ice", TextFormat{.size = 48}));
        // One fault for each language, so that each sentence below can be traced to its branch.
        const int language = appData()->currLangNum();
        if (language == GERMAN) text->setText("Schneegestöber und Glatteis");
        if (language == FRENCH) text->setScaleX(0.4);
        if (language == SPANISH) text->wrapIn(100, 30, TextField::Fit::TEXT_TO_BOX);
        if (language == ITALIAN)
            text->parent()->addChild(make<TextField>("Wind", TextFormat{.size = 48}))->setX(30);
        if (language == DUTCH) text->parent()->setX(1400);
        if (language == UKRAINIAN) text->setText("ERR: snow");
    };
    // German has two entries: its long text leaves the ground, and it is told again for the long
    // phone, last in the list.
    EXPECT_THAT(galleryFaults(row),
                ElementsAre(HasSubstr("leaves its ground"), HasSubstr("In fr \"Snow and ice\" is squeezed"),
                            HasSubstr("has shrunk"), HasSubstr("lies over \"Snow and ice\""),
                            HasSubstr("leaves the screen"), HasSubstr("has no translation"),
                            HasSubstr("In de on a long phone")));
}

TEST(GalleryTest, FindsWhatTheEdgeCutsAndWhatLiesOnWords) {
    const auto row = [](TestGame&) {
        Group* plate = addPlate();
        plate->addChild(make<TextField>("Snow and ice", TextFormat{.size = 48}));
        // Added after the text and therefore drawn over it, from x = 100 to 200.
        plate->addChild(make<Quad>(100, 60))->setX(100);
        Group* button = addPlate();
        button->setPosition(1300, 600);
        // The listener makes this plate something to be touched; from 1300 it reaches to 1700 and
        // past the edge.
        button->touched().addListener(on(button, [] {}));
    };
    EXPECT_THAT(galleryFaults(row, "en"),
                ElementsAre("In en Group at 1300 600, 400 × 100 is cut by the screen's edge",
                            HasSubstr("% by Quad"), HasSubstr("is cut"), HasSubstr("% by Quad")));
}

TEST(GalleryTest, FindsAButtonThatHasLeftItsFrame) {
    struct Card : FrondelDialog {
        // The place is kept in a member because fill() is called later, by the dialog itself.
        explicit Card(int y) : buttonY(y) {}
        DialogLook look() const override { return {.frame = QUESTION_FRAME}; }
        void fill() override { addButton(GreenLargeButton, {.y = buttonY, .text = "Buy"}, {}); }
        const int buttonY;
    };
    const auto faults = [](int y) {
        return galleryFaults([y](TestGame& game) { game.open<Card>(y); }, "en");
    };
    EXPECT_THAT(faults(0), ElementsAre()) << "it stands on the lower edge by itself";
    EXPECT_THAT(faults(900), Each(HasSubstr("away from its dialog")));
    // Each() also holds for an empty list, so the count is what proves that the fault was found.
    EXPECT_THAT(faults(900), SizeIs(2));
}

TEST(GalleryTest, FindsTooManyTextures) {
    // Stored in the context so that the page is still there when textures are counted; at four
    // bytes a pixel it takes 8192 × 8192 × 4 = 256 MiB.
    const auto row = [](TestGame&) { Context::current().set<TexturePage>(make<TexturePage>(8192, 8192)); };
    EXPECT_THAT(galleryFaults(row), testing::Contains(HasSubstr("MiB of textures")));
}

TEST(GalleryTest, FindsWhatOutlivesItsScreen) {
    struct Hoard {
        Ref<Node> kept;
    };
    const auto row = [](TestGame&) {
        // Two ways to outlive a screen: a reference kept by a singleton, and a parent outside the
        // screen, here the root of the display.
        singleton<Hoard>()->kept = addPlate()->childAt(0);
        global<Display>()->root()->addChild(make<Group>())->setName("forgotten");
    };
    EXPECT_THAT(galleryFaults(row),
                ElementsAre("Quad () outlives its screen", "Group forgotten outlives its screen"));
}

}  // namespace
}  // namespace game
