/*
 * Keeps one unseen picture over the screen for as long as somebody needs it. Two kinds of claims
 * share one blocker: holds of the lock, and lockers noted by `lockWith`. Letting go of either kind
 * ends in `remove`, which takes the picture away only when neither is left.
 */
#include "game/kit/views/layout/LockImage.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Transform.h"
#include "game/names/ui.h"

namespace game {

namespace {

struct Blocker {
    Ref<Image> image;
    Lock lock{[](bool isHeld) { isHeld ? LockImage::add() : LockImage::remove(); }};
    std::vector<Weak<const Object>> lockers;
};

Blocker& blocker() { return *singleton<Blocker>(); }

void requireLocker(const Object* locker) {
    if (!locker) throw ArgumentError("locker parameter should not be empty");
}

}  // namespace

void LockImage::addFrom(const Atlas* atlas) {
    // The old picture goes first, so repeated calls don't stack pictures.
    removeByForce();
    blocker().image =
        ImageUtil::createNewImage(atlas ? atlas : app()->uiAtlas.get(), ui::blackBack, {.touchable = true});
    blocker().image->setAlpha(0);
    app()->layers->superDialog->addChild(blocker().image);
    Transform::stretchToScreen(blocker().image);
}

void LockImage::remove() {
    std::erase(blocker().lockers, nullptr);  // who is gone can't unlock any more
    if (!blocker().lock.isHeld() && blocker().lockers.empty()) removeByForce();
}

void LockImage::removeByForce() { blocker().image = free(blocker().image); }

Hold LockImage::hold() { return blocker().lock.hold(); }

void LockImage::lockWith(const Object* locker) {
    requireLocker(locker);
    blocker().lockers.emplace_back(locker);
    add();
}

void LockImage::unlockWith(const Object* locker) {
    requireLocker(locker);
    // Erases each entry of this locker, so three locks also need one unlock.
    std::erase(blocker().lockers, locker);
    remove();
}

}  // namespace game
