/*
 * Makes whatever is drawn a child of the group, and lets tweens and alignment work on the last of
 * it.
 */
#include "project/location/QuickSprite.h"

#include "teskFramework/util/Transform.h"

namespace game {

void QuickSprite::setDefaultResources(Atlas* atlas, LibraryFrondel* library) {
    _atlasDefault = atlas;
    _libraryDefault = library;
}

void QuickSprite::addDrawn(Node* object) {
    addChild(object);
    // A movie needs a juggler to advance its frames.
    if (auto* movie = dynamic_cast<Movie*>(object)) jugglerDefault()->add(movie);
}

Tween& QuickSprite::tween(double timeSec, Clock* clock) {
    if (!lastDrawn()) throw ArgumentError("Nothing was drawn that could be tweened");
    return (clock ? clock : globalClock())->tween(lastDrawn(), timeSec);
}

void QuickSprite::alignCenterAndCompensate() {
    // With nothing drawn yet the sprite itself is centred, whereas tween() throws.
    Transform::centerPivotAndCompensatePos(lastDrawn() ? lastDrawn() : this);
}

void QuickSprite::dispose() {
    destroyDisposables();
    Group::dispose();
    // Listeners hear of it when the content is gone, and the sender must last until then.
    _onDestroyed.dispatch();
    _onDestroyed.destroy();
}

}  // namespace game
