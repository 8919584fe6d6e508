/*
 * Keeps a single invisible image over the screen that takes the touches. It can be added and
 * removed directly or held through a lock, whose callback calls the same two methods.
 */
#include "teskFramework/display/LockImage.h"

#include "project/app/AppLayers.h"
#include "project/app/Application.h"
#include "project/names/ui.h"
#include "teskFramework/util/ImageUtil.h"
#include "teskFramework/util/Transform.h"

namespace game {

namespace {

struct Blocker {
    Ref<Image> image;
    Lock lock{[](bool isHeld) { isHeld ? LockImage::add() : LockImage::remove(); }};
};

Blocker& blocker() { return *singleton<Blocker>(); }

}  // namespace

void LockImage::add() {
    // Frees an earlier image first, so adding twice never leaves one behind on the layer.
    removeByForce();
    const Application* app = Application::instance();
    blocker().image = ImageUtil::createNewImage(app->uiAtlas, ui::blackBack, {.touchable = true});
    blocker().image->setAlpha(0);
    app->layers->superDialog->addChild(blocker().image);
    Transform::stretchToScreen(blocker().image);
}

void LockImage::remove() {
    // A direct remove() can't end somebody else's hold; only removeByForce() does.
    if (!blocker().lock.isHeld()) removeByForce();
}

void LockImage::removeByForce() { blocker().image = free(blocker().image); }

Hold LockImage::hold() { return blocker().lock.hold(); }

}  // namespace game
