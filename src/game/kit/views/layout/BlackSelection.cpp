/*
 * Darkens the stage with stretched black images laid around the chosen areas; the images also
 * catch the touches. The setters only note what is wanted, so they come before create, which draws
 * it and fades it in if a time is set. Each drawing starts a new group, filled with the strips
 * that darkAreas works out, then the round hole and the touch blocker if asked for. One shared
 * reference, set by the constructor and cleared by dispose, keeps a second selection from being
 * made meanwhile.
 */
#include "game/kit/views/layout/BlackSelection.h"

#include "engine/anim/Tween.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double HOLE_ALPHA = 0.56;

Weak<BlackSelection>& instance() { return *singleton<Weak<BlackSelection>>(); }

/// The same with x and y exchanged.
Rectangle turned(const Rectangle& area) { return {area.y, area.x, area.height, area.width}; }

// Areas with a common edge don't count as side by side; no strip would fit between them.
bool lieSideBySide(const Rectangle& one, const Rectangle& other) {
    return one.right() < other.x || other.right() < one.x;
}

bool areApart(const Rectangle& one, const Rectangle& other) {
    return lieSideBySide(one, other) || lieSideBySide(turned(one), turned(other));
}

Rectangle around(const Rectangle& one, const Rectangle& other) {
    const double x = std::min(one.x, other.x), y = std::min(one.y, other.y);
    return {x, y, std::max(one.right(), other.right()) - x, std::max(one.bottom(), other.bottom()) - y};
}

/// All of the screen but areas that lie side by side, in strips from left to right.
std::vector<Rectangle> allBut(std::vector<Rectangle> areas, double width, double height) {
    // From left to right, as each strip begins where the area before it ended. The areas mustn't
    // share any x.
    std::ranges::sort(areas, {}, &Rectangle::x);
    std::vector<Rectangle> strips;
    double left = 0;
    // Three strips for each area: the full height before it, then above and below it. On a screen
    // of 100 by 80, an area at (20, 10) of 30 by 40 leaves 20 by 80 before it, 30 by 10 above, 30
    // by 30 below, and after the loop 50 by 80.
    for (const Rectangle& area : areas) {
        strips.push_back({left, 0, area.x - left, height});
        strips.push_back({area.x, 0, area.width, area.y});
        strips.push_back({area.x, area.bottom(), area.width, height - area.bottom()});
        left = area.right();
    }
    strips.push_back({left, 0, width - left, height});
    return strips;
}

}  // namespace

BlackSelection::BlackSelection(const Atlas* atlas, const LibraryFrondel* library, double stageWidth,
                               double stageHeight)
    : _atlas(atlas), _library(library), _stageWidth(stageWidth), _stageHeight(stageHeight) {
    if (instance()) throw Error("BlackSelection is singleton, destroy previous before creating new one");
    instance() = this;
}

BlackSelection::~BlackSelection() = default;

BlackSelection* BlackSelection::selectArea(const Rectangle& area) {
    _area = area;
    _selectedObject = nullptr;
    return this;
}

BlackSelection* BlackSelection::selectObject(Node* object) {
    // Measured once, here: when the object moves later, reselectObject has to be called.
    _area = object->bounds(nullptr);
    _selectedObject = object;
    return this;
}

BlackSelection* BlackSelection::selectSecondaryArea(const Rectangle& area) {
    _secondArea = area;
    return this;
}

BlackSelection* BlackSelection::offsetBorder(double offset) {
    _offsetBorder = offset;
    return this;
}

BlackSelection* BlackSelection::useCircle() {
    _useCircle = true;
    return this;
}

BlackSelection* BlackSelection::makeSelectionUntouchable() {
    _isTouchable = false;
    return this;
}

BlackSelection* BlackSelection::setOpacity(double opacity) {
    _alphaMax = opacity;
    return this;
}

BlackSelection* BlackSelection::tween(double timeSec) {
    _tweenTime = timeSec;
    return this;
}

BlackSelection* BlackSelection::addParent(Group* parent, Scale scale) {
    parent->addChild(this);
    if (scale == Scale::KEPT) return this;
    const Point start = parent->localToGlobal({0, 0}), end = parent->localToGlobal({1, 0});
    // A unit of the parent as wide as 2 on the screen gives a scale of 0.5, so the strips, which
    // are measured in units of the stage, fit it again. Taking the difference of two points leaves
    // out where the parent lies.
    setScale(1 / (end.x - start.x));
    return this;
}

BlackSelection* BlackSelection::create() {
    drawAll();
    if (_tweenTime > 0) {
        setAlpha(0);
        globalClock()->tween(this, _tweenTime).to(ALPHA, _alphaMax);
    }
    return this;
}

void BlackSelection::reselectObject() {
    if (!_selectedObject) return;
    selectObject(_selectedObject);
    drawAll();
}

void BlackSelection::drawAll() {
    free(_drawn);
    _drawn = make<Group>();
    addChildAt(_drawn, 0);
    // The border is written into _area itself, so each drawing needs a newly chosen area: with a
    // border of 10, a width of 100 becomes 120, and would be 140 the next time. That is why
    // reselectObject measures the object again first.
    _area = {_area.x - _offsetBorder, _area.y - _offsetBorder, _area.width + 2 * _offsetBorder,
             _area.height + 2 * _offsetBorder};
    for (const Rectangle& dark : darkAreas()) addDark(dark);
    // Two areas that aren't apart are left free as one box around both, which a hole the size of
    // the first wouldn't fill.
    if (_useCircle && !(_secondArea && !areApart(_area, *_secondArea))) drawHole();
    if (_isTouchable) return;
    // An unseen piece over the first area, added last and so on top, takes the touches that would
    // go through; a second area stays open.
    _touchBlocker = addDark(_area);
    _touchBlocker->setAlpha(0);
}

std::vector<Rectangle> BlackSelection::darkAreas() const {
    if (!_secondArea) return allBut({_area}, _stageWidth, _stageHeight);
    for (const Rectangle& area : {_area, *_secondArea})
        if (area.width <= 0 || area.height <= 0)
            throw ArgumentError("Coordinates values should not be equal or descending");
    if (!areApart(_area, *_secondArea))
        return allBut({around(_area, *_secondArea)}, _stageWidth, _stageHeight);
    if (lieSideBySide(_area, *_secondArea)) return allBut({_area, *_secondArea}, _stageWidth, _stageHeight);
    // One lies above the other, so x and y are exchanged, for the stage too, and the strips are
    // turned back afterwards. Areas at y 10 and 60 are then handled as if at x 10 and 60.
    auto strips = allBut({turned(_area), turned(*_secondArea)}, _stageHeight, _stageWidth);
    for (Rectangle& strip : strips) strip = turned(strip);
    return strips;
}

void BlackSelection::drawHole() {
    StaticMovie* hole = _drawn->addChild(ImageUtil::createStaticMovie(ui::selection_hole, _library));
    hole->setSize(_area.width, _area.height);
    // The hole is placed by its middle, the dark images by their upper left corner.
    hole->setPosition(_area.x + _area.width / 2, _area.y + _area.height / 2);
    hole->setAlpha(HOLE_ALPHA);
}

Image* BlackSelection::addDark(const Rectangle& area) {
    Image* dark = _drawn->addChild(ImageUtil::createNewImage(_atlas, ui::blackBack, {.touchable = true}));
    dark->setPosition(area.x, area.y);
    dark->setSize(area.width, area.height);
    return dark;
}

void BlackSelection::makeSelectionTouchable() {
    // Keeps later drawings from adding the blocker again.
    _isTouchable = true;
    _touchBlocker = free(_touchBlocker);
}

void BlackSelection::hide() {
    // While it fades it is still the one selection, and a new one can be made only after the end.
    if (_tweenTime > 0)
        globalClock()->tween(this, _tweenTime).to(ALPHA, 0).onComplete(on<&BlackSelection::destroy>(this));
    else
        destroy();
}

void BlackSelection::dispose() {
    if (instance() == this) instance() = nullptr;
    Group::dispose();
}

}  // namespace game
