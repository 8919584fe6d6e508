/*
 * Follows an event's dialog from its opening to its removal: the map is covered while the art
 * loads, then fill draws, or the dialog goes away if the art is broken. BoxDialog asks for two
 * libraries and notes in isDrawn whether fill found both.
 */
#include "engine/Display.h"
#include "engine/gfx/TextureMemory.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/events/common/EventDialog.h"
#include "game/kit/resources/ResourceMapper.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

ResourceLoadLibrary installed(const std::string& name) {
    return ResourceMapper::createInstalledLibrary(name);
}

/// Its event shows the music box, and tells a story.
class BoxDialog : public EventDialog {
public:
    BoxDialog() : EventDialog(installed("musicBox"), installed("story")) {}

    bool isDrawn = false;

private:
    DialogLook look() const override { return {.frame = POP_UP_FRAME}; }
    void fill() override { isDrawn = eventAtlas() && eventLibrary() && eventAtlas(installed("story")); }
};

// Looks at what a touch near the left edge would hit. It tells of the superDialog layer alone, so
// it is false again once the dialog is filled, though the dialog is still open.
bool isCovered() { return global<Display>()->stage()->hit({5, 700})->parent() == app()->layers->superDialog; }

MAP_TEST(EventDialogTest, NoTouchGetsThroughWhileItsArtLoads) {
    playUpTo(27);
    enter();
    game.wait(2);
    // Keeps the art from arriving until the release below, so the waiting can be watched.
    Hold slowness = game.device.time->holdBackgroundWork();
    const Ref<BoxDialog> dialog = showDialog<BoxDialog>(map());
    const auto isPictureShown = [&] { return game->tree().find("adsLoading") != std::string::npos; };
    EXPECT_TRUE(isCovered());
    // The cover is there from the start, but the picture comes between 0.4 and 0.6 seconds later.
    game.wait(0.4);
    EXPECT_FALSE(isPictureShown());
    game.wait(0.2);
    EXPECT_TRUE(isPictureShown());
    EXPECT_TRUE(isCovered());
    EXPECT_FALSE(dialog->isDrawn);

    slowness.release();
    game.wait(0.1);
    EXPECT_TRUE(dialog->isDrawn);
    EXPECT_FALSE(isPictureShown());
    EXPECT_FALSE(isCovered());
}

MAP_TEST(EventDialogTest, WithoutItsArtItGoesUnseen) {
    playUpTo(27);
    enter();
    // One broken library of the two is enough to end the dialog before fill.
    game.device.files->put(platform::Root::INSTALL, "assets/4x/story.xml", "<broken");
    const Ref<BoxDialog> dialog = showDialog<BoxDialog>(map());
    bool hasEnded = false;
    dialog->removeEvent.addListener(always([&] { hasEnded = true; }));
    game.wait(0.1);
    EXPECT_TRUE(hasEnded);
    EXPECT_FALSE(dialog->isDrawn);
    EXPECT_FALSE(isCovered());
    EXPECT_FALSE(game.takeErrors().empty());
}

MAP_TEST(EventDialogTest, TwoShareTheirArt) {
    playUpTo(27);
    enter();
    game.wait(2);
    // Measured after the map has had time to settle, as the last line expects exactly this amount
    // again.
    const double before = textureMemory();
    showDialog<BoxDialog>(map());
    game.wait(1);
    const double held = textureMemory();
    EXPECT_GT(held, before + 1);
    showDialog<BoxDialog>(map());
    game.wait(1);
    EXPECT_EQ(textureMemory(), held);
    // The other dialog still holds the art, so the first closing frees nothing and the second
    // frees it.
    closeDialog();
    EXPECT_EQ(textureMemory(), held);
    closeDialog();
    EXPECT_EQ(textureMemory(), before);
}

}  // namespace
}  // namespace game
