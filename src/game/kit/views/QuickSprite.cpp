/*
 * A group that serves as its own canvas: what is drawn becomes its child, and most of the words
 * are wrapped to return the sprite, so that calls can be chained. It also notes the tweens it
 * starts. `dispose` frees what was drawn, removes those tweens, ends the group and then tells the
 * listeners.
 */
#include "game/kit/views/QuickSprite.h"

#include "game/app/Application.h"
#include "game/kit/views/Transform.h"

namespace game {

// Null brings back the application's own atlas or library for later drawing; what is drawn already
// stays as it is.
void QuickSprite::setDefaultResources(Atlas* atlas, LibraryFrondel* library) {
    _atlasDefault = atlas;
    _libraryDefault = library;
}

void QuickSprite::addDrawn(Node* object) {
    addChild(object);
    // `drawGraphics` may have found a movie, which would stand still without a clock.
    if (auto* movie = dynamic_cast<Movie*>(object)) jugglerDefault()->add(movie);
}

QuickSprite* QuickSprite::move(int x, int y, Node* object) {
    QuickDrawing::move(x, y, object);
    return this;
}

QuickSprite* QuickSprite::setSize(int width, int height, Node* object) {
    size(width, height, object);
    return this;
}

QuickSprite* QuickSprite::setScale(double ratio, double ratioY, Node* object) {
    sizeRatio(ratio, ratioY, object);
    return this;
}

QuickSprite* QuickSprite::flipH(Node* object) {
    QuickDrawing::flipH(object);
    return this;
}

QuickSprite* QuickSprite::flipV(Node* object) {
    QuickDrawing::flipV(object);
    return this;
}

QuickSprite* QuickSprite::rotate(double degrees, Node* object) {
    QuickDrawing::rotate(degrees, object);
    return this;
}

QuickSprite* QuickSprite::setAlpha(double alpha) {
    targetOf(nullptr)->setAlpha(alpha);
    return this;
}

QuickSprite* QuickSprite::align(Align horizontal, Align vertical) {
    QuickDrawing::align(horizontal, vertical);
    return this;
}

QuickSprite* QuickSprite::alignCenterAndCompensate() {
    Transform::centerPivotAndCompensatePos(targetOf(nullptr));
    return this;
}

Tween& QuickSprite::tween(double timeSec, Clock* clock) {
    if (!clock) clock = globalClock();
    // Comes before the tween is made, because it also checks the target. Unlike the other words,
    // this one doesn't fall back to the sprite: with nothing drawn it throws.
    addTweenForDisposal(lastDrawn(), clock);
    return clock->tween(lastDrawn(), timeSec);
}

void QuickSprite::addTweenForDisposal(Object* target, Clock* clock) {
    if (!target || !clock) throw ArgumentError("tesk: empty tween or juggler to plan disposal");
    // Both are held weakly, so a noted tween keeps neither its target nor its clock alive.
    _tweens.push_back({target, clock});
}

void QuickSprite::addContentButton(Callback<TouchButton*> onTouched) {
    // A button takes its size from the drawing, so an empty one would leave nothing to touch.
    if (width() == 0 || height() == 0)
        throw Error("tesk: use QuickSprite.addContentButton after something is drawn");
    createContentButton(std::move(onTouched));
}

void QuickSprite::dispose() {
    // Read before `Group::dispose`, after which a first call would look like a repeated one and
    // the listeners would not be told.
    const bool isRepeated = isDisposed();  // perhaps by a listener, while the end is being told
    destroyDisposables();
    for (const auto& [target, clock] : std::exchange(_tweens, {}))
        if (target && clock) clock->removeTweens(target);
    Group::dispose();
    if (isRepeated) return;
    // Sent when the drawn objects, the tweens and the group have ended, so listeners find the
    // sprite already disposed. The sender then lets go of them.
    _onDestroyed.dispatch();
    _onDestroyed.destroy();
}

}  // namespace game
