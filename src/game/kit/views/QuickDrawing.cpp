#include "game/kit/views/QuickDrawing.h"

#include "game/app/Application.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/flows/IDisposable.h"
#include "game/kit/tools/LayoutHelper.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/StandIn.h"
#include "game/kit/views/View.h"

namespace game {

namespace {

// Depth is an index among the children of a parent, so without a parent there is nothing to
// change.
Group* parentOf(const Node* object) {
    if (!object->parent()) throw Error("Can't change the depth, no parent");
    return object->parent();
}

}  // namespace

Node* QuickDrawing::createGraphics(GraphicsName name, const GraphicsLook& look) {
    const LibraryFrondel* library = look.library ? look.library : libraryDefault();
    const Atlas* atlas = look.atlas ? look.atlas : atlasDefault();
    const bool isAnimated =
        library && (library->containsAnimation(name.text) || library->containsStaticMovie(name.text));
    if (!isAnimated && !(atlas && atlas->texture(name.text))) {
        Log::traceError("No quick graphics found: ", name.text, ";");
        return nullptr;
    }
    Node* object = isAnimated ? library->createDisplayObject(name.text)
                              : ImageUtil::createNewImage(atlas, PictureName::composed(name.text));
    object->setTouchable(look.touchable);
    // Registered although it has no parent yet, so that it is freed with the whole even if the
    // caller never adds it.
    addForDisposal(object);
    return object;
}

Node* QuickDrawing::drawGraphics(GraphicsName name, const GraphicsLook& look) {
    Node* object = createGraphics(name, look);
    if (!object) {
        object = StandIn::forImage(name.text);
        object->setTouchable(look.touchable);
        addForDisposal(object);
    }
    addDrawn(object);
    select(object);
    return object;
}

Node* QuickDrawing::draw(GraphicsName name, const DrawnAt& place, const GraphicsLook& look) {
    Node* object = drawGraphics(name, look);
    object->setPosition(place.x, place.y);
    // A scale of 1 and a rotation of 0 are not written, so whatever the symbol was made with
    // stays.
    if (place.scale != 1) object->setScale(place.scale);
    if (place.rotation != 0) object->setRotation(toRadians(place.rotation));
    return object;
}

Movie* QuickDrawing::drawAni(MovieName name, Play play, const AniLook& look) {
    const LibraryFrondel* library = look.library ? look.library : libraryDefault();
    const MovieLook movieLook{.touchable = look.touchable, .vanishes = look.vanishes, .onEnd = look.onEnd};
    Movie* movie = play == LOOP ? ImageUtil::createLoopPlayMovie(name, library, movieLook)
                                : ImageUtil::createOnePlayMovie(name, library, movieLook);
    addDrawn(movie);
    jugglerDefault()->add(movie);
    // The list holds strong references, so a vanishing movie would be kept in it long after it has
    // freed itself.
    if (!look.vanishes) addForDisposal(movie);  // there may be many
    select(movie);
    return movie;
}

TouchButton* QuickDrawing::createContentButton(Callback<TouchButton*> onTouched) {
    // Measured in the canvas's own coordinates, so the button fits even if the canvas is moved or
    // scaled. A drawing that begins at -20, -10 puts the button there, not at 0, 0. What is drawn
    // later doesn't enlarge it. It bypasses `addDrawn` and `select`, so the last drawn object
    // remains the one that is meant.
    const Rectangle drawn = canvas()->bounds(canvas());
    TouchButton* button =
        canvas()->addChild(makeUnseenButton({drawn.width, drawn.height}, std::move(onTouched)));
    button->setPosition(drawn.x, drawn.y);
    addForDisposal(button);
    return button;
}

Node* QuickDrawing::targetOf(Node* object) {
    if (object) return object;
    return _lastDrawn ? _lastDrawn.get() : canvas();
}

Node* QuickDrawing::move(int x, int y, Node* object) {
    object = targetOf(object);
    object->setPosition(x, y);
    return object;
}

Node* QuickDrawing::size(int width, int height, Node* object) {
    object = targetOf(object);
    object->setSize(width, height);
    return object;
}

Node* QuickDrawing::sizeRatio(double ratio, double ratioY, Node* object) {
    object = targetOf(object);
    object->setScaleX(ratio);
    // The ratios replace the old scale and don't multiply it: 0.5 called twice is still 0.5. As 0
    // stands for "the same", the height alone can't be scaled to 0. A positive ratio also undoes
    // an earlier flip.
    object->setScaleY(ratioY == 0 ? ratio : ratioY);
    return object;
}

Node* QuickDrawing::flipH(Node* object) {
    object = targetOf(object);
    // Only the sign changes, so the size is kept and a second call undoes the first. The mirror
    // axis runs through the pivot; unless that is in the middle, the picture also shifts.
    object->setScaleX(-object->scaleX());
    return object;
}

Node* QuickDrawing::flipV(Node* object) {
    object = targetOf(object);
    object->setScaleY(-object->scaleY());
    return object;
}

Node* QuickDrawing::rotate(double degrees, Node* object) {
    object = targetOf(object);
    object->setRotation(toRadians(degrees));
    return object;
}

Node* QuickDrawing::align(Align horizontal, Align vertical) {
    Node* object = targetOf(nullptr);
    object->alignPivot(horizontal, vertical);
    return object;
}

Node* QuickDrawing::layout(Node* object) {
    object = targetOf(object);
    LayoutHelper::setObjectToOperate(object);
    return object;
}

void QuickDrawing::bringToFront() {
    Group* parent = parentOf(canvas());
    // The canvas is itself among the counted children, so the last index is the count less one.
    parent->setChildIndex(canvas(), parent->childCount() - 1);
}

void QuickDrawing::bringToBack() { parentOf(canvas())->setChildIndex(canvas(), 0); }

void QuickDrawing::addForDisposal(Node* object) {
    if (object) _disposableObjects.push_back(object);
}

void QuickDrawing::addForDisposal(View* view) {
    if (view) _disposableViews.push_back(view);
}

// Takes out every entry for the object without freeing it; from then on its end is up to others.
void QuickDrawing::removeFromDisposal(const Node* object) { std::erase(_disposableObjects, object); }
void QuickDrawing::removeFromDisposal(const View* view) { std::erase(_disposableViews, view); }

void QuickDrawing::destroyDisposables() {
    // Lets go of the last drawn object before it is freed, so that later words fall back to the
    // canvas.
    select(nullptr);
    // The list is emptied before the loop. Should freeing something lead back here or register
    // more, the loop isn't disturbed and nothing is freed twice from the same entry.
    for (Node* object : std::exchange(_disposableObjects, {})) free(object);
    for (View* view : std::exchange(_disposableViews, {})) {
        // Views with an end of their own get to run it while they are still whole.
        if (auto* disposable = dynamic_cast<IDisposable*>(view)) disposable->dispose();
        free(view);
    }
}

Atlas* QuickDrawing::atlasDefault() const {
    return _atlasDefault ? _atlasDefault.get() : app()->uiAtlas.get();
}

LibraryFrondel* QuickDrawing::libraryDefault() const {
    return _libraryDefault ? _libraryDefault.get() : app()->uiLib.get();
}

Clock* QuickDrawing::jugglerDefault() const {
    return _jugglerDefault ? _jugglerDefault.get() : globalClock();
}

}  // namespace game
