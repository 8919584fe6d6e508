#include "engine/ui/ScrollArea.h"

#include "core/Context.h"
#include "engine/Display.h"

namespace engine {

namespace {

constexpr double THROW_SECONDS = 3;
constexpr double NOTCH = 240, ROLL_SECONDS = 0.4;
constexpr double SLACK = 1.0 / 64;  // of the stage's width: a finger that taps is never quite still

// Measuring a few big children, which are hardly ever out of sight, would cost more than it saves.
constexpr int MANY_CHILDREN = 8;

ScrollRange range(double min, double max, double give) { return {min, std::max(min, max), give}; }

}  // namespace

/// Tells the area when children come and go, and draws of a long list only what can be seen.
class ScrollArea::Content : public Group {
public:
    explicit Content(ScrollArea* area) : _area(area) {}

    void addChildAt(Node* child, int index) override {
        Group::addChildAt(child, index);
        if (_area) _area->contentChanged();
    }
    Node* removeChildAt(int index, Then then) override {
        Node* child = Group::removeChildAt(index, then);
        if (_area) _area->contentChanged();
        return child;
    }

    void draw(Painter& painter, const DrawState& outer) override {
        if (childCount() <= MANY_CHILDREN || !_area) return Group::draw(painter, outer);
        const DrawState state = painter.enter(*this, outer);
        for (int i = 0; i < childCount(); ++i) {
            Node* child = childAt(i);
            if (child->isDrawn() && canBeSeen(child, state.matrix)) child->draw(painter, state);
        }
    }

private:
    bool canBeSeen(const Node* child, const Matrix& toStage) const {
        Bounds bounds;
        child->addBounds(bounds, toStage * child->matrix());
        const Rectangle seen = bounds.rectangle().clippedTo(_area->_seen);
        return seen.width > 0 && seen.height > 0;
    }

    Weak<ScrollArea> _area;
};

ScrollArea::ScrollArea(double width, double height) : _width(width), _height(height) {}

void ScrollArea::build() {
    Group::build();
    _content = addChild(make<Content>(this));
    refreshWindowLater();
}

void ScrollArea::onAddedToStage() { stage()->touched().addListener(on<&ScrollArea::onTouched>(this)); }

void ScrollArea::onRemovedFromStage() {
    global<Display>()->stage()->touched().removeListener(on<&ScrollArea::onTouched>(this));
    stopScrolling();
}

void ScrollArea::dispose() {
    for (auto* sender : {&scrolled, &scrollStarted, &scrollCompleted, &refreshed}) sender->destroy();
    onRemovedFromStage();
    Group::dispose();
}

// Settings

void ScrollArea::setScrolls(bool horizontally, bool vertically) {
    _scrollsX = horizontally;
    _scrollsY = vertically;
}

void ScrollArea::setElastic(bool isElastic, double elasticity) {
    _isElastic = isElastic;
    _elasticity = elasticity;
}

void ScrollArea::setClips(bool isClipped) {
    _isClipped = isClipped;
    markChanged();
}

ScrollRange ScrollArea::rangeX() const {
    return range(minScrollX(), maxScrollX(), _isElastic ? _elasticity * _width : 0);
}

ScrollRange ScrollArea::rangeY() const {
    return range(minScrollY(), maxScrollY(), _isElastic ? _elasticity * _height : 0);
}

// Places by code

/// Code has the last word: a button may scroll somewhere in the touch that has also dragged a little.
void ScrollArea::dropFingers() {
    _fingers.clear();
    _isDragged = false;
}

void ScrollArea::put(ScrollAxis& axis, double position, const ScrollRange& range) {
    dropFingers();
    axis.stopAt(position, !_isContentNew && range.clamped(position) != position);
    showPosition();
    showMotion();
}

void ScrollArea::setScrollX(double x) { put(_x, x, rangeX()); }
void ScrollArea::setScrollY(double y) { put(_y, y, rangeY()); }

void ScrollArea::scrollTo(double x, double y, double seconds) {
    dropFingers();
    if (seconds > 0) {
        const Easing& curve = singleton<EasingTable>()->find("easeOut");
        _x.moveTo(x, seconds, curve);
        _y.moveTo(y, seconds, curve);
    } else {
        _x.stopAt(x);
        _y.stopAt(y);
        if (!_isContentNew) fitIntoRange();
        showPosition();
    }
    showMotion();
}

void ScrollArea::throwTo(double x, double y, double seconds) {
    dropFingers();
    if (!std::isnan(x)) _x.throwTo(x, seconds);
    if (!std::isnan(y)) _y.throwTo(y, seconds);
    showMotion();
}

void ScrollArea::stopScrolling() {
    dropFingers();
    if (_isScrolling) scrollTo(scrollX(), scrollY(), 0);
}

// The wheel

ScrollArea* ScrollArea::around(Node* node) {
    for (; node; node = node->parent())
        if (auto* area = dynamic_cast<ScrollArea*>(node)) return area;
    return nullptr;
}

void ScrollArea::roll(double notches) {
    if (_fingers.isHeld()) return;
    Point way = alongScrolling({NOTCH * notches, NOTCH * notches});
    if (way.y != 0) way.x = 0;
    // Quick notches add up, but never run ahead by more than a window.
    const double x = std::clamp(_x.aim() + way.x, scrollX() - _width, scrollX() + _width);
    const double y = std::clamp(_y.aim() + way.y, scrollY() - _height, scrollY() + _height);
    throwTo(rangeX().clamped(x), rangeY().clamped(y), ROLL_SECONDS);
}

// Fingers

/// Heard at the stage, so that a finger goes on scrolling when the object it began on has gone meanwhile.
void ScrollArea::onTouched(Object*, const Touch& touch) {
    const Point place = touch.positionIn(this);
    if (touch.phase == TouchPhase::BEGAN && touch.isOn(this))
        take(touch.finger, place);
    else if (touch.phase == TouchPhase::MOVED)
        drag(_fingers.move(touch.finger, place));
    else if (touch.phase == TouchPhase::ENDED)
        letGo(touch.finger);
}

void ScrollArea::take(int finger, Point place) {
    // The only one there is: others that were here have been forgotten without a word, after an error.
    if (global<Display>()->touches().fingersDown() == 1) dropFingers();
    if (!_fingers.isHeld()) {
        _x.stop();
        _y.stop();
        _slack = {};
    }
    _fingers.begin(finger, place);
    showMotion();
}

void ScrollArea::drag(Point way) {
    way = alongScrolling(way);
    if (way == Point{}) return;
    if (!_isDragged) {
        const double slack = stage()->stageWidth() * SLACK;
        _slack = _slack + way;
        if (_slack.length() < slack) return;
        way = _slack * (1 - slack / _slack.length());
        _isDragged = true;
        showMotion();
    }
    _x.drag(-way.x, rangeX());
    _y.drag(-way.y, rangeY());
    showPosition();
}

void ScrollArea::letGo(int finger) {
    if (!_fingers.end(finger) || _fingers.isHeld() || _isDragged) return;
    _x.settle(rangeX());
    _y.settle(rangeY());
    showMotion();
}

void ScrollArea::throwOn() {
    const Point way = alongScrolling(_fingers.speed()) * (THROW_SECONDS * ScrollAxis::SLOWNESS);
    throwTo(scrollX() - way.x, scrollY() - way.y, THROW_SECONDS);
}

Point ScrollArea::alongScrolling(Point way) const {
    const ScrollRange x = rangeX(), y = rangeY();
    return {_scrollsX && x.max > x.min ? way.x : 0, _scrollsY && y.max > y.min ? way.y : 0};
}

void ScrollArea::advanceTime(double seconds) {
    _fingers.advance(seconds);
    // Only now is it known how long the last piece of the way took.
    if (_isDragged && !_fingers.isHeld()) return throwOn();
    _x.advance(seconds, rangeX());
    _y.advance(seconds, rangeY());
    showPosition();
    showMotion();
}

// What others see of it

void ScrollArea::showPosition() {
    const Point place{-scrollX(), -scrollY()};
    if (_content->position() == place) return;
    _content->setPosition(place);
    refreshWindowLater();
    scrolled.dispatch();
}

void ScrollArea::showMotion() {
    const bool isScrolling = _isDragged || _x.isMoving() || _y.isMoving();
    if (isScrolling || _fingers.isHeld())
        global<Display>()->clock()->add(this);
    else
        leaveClock();
    if (std::exchange(_isScrolling, isScrolling) == isScrolling) return;
    (isScrolling ? scrollStarted : scrollCompleted).dispatch();
}

// Layout

void ScrollArea::contentChanged() {
    _isContentNew = true;
    refreshWindowLater();
}

void ScrollArea::refreshWindowLater() {
    if (std::exchange(_isWaiting, true)) return;
    global<Display>()->layOutLater(on<&ScrollArea::refreshWindow>(this));
}

void ScrollArea::layOut() {
    _isContentNew = true;
    refreshWindow();
}

void ScrollArea::refreshWindow() {
    _isWaiting = false;
    if (isDisposed()) return;
    const Point reach = measure();
    // While the children stay the same, the content only grows: what pulses at its end, or is pressed there,
    // doesn't shake the rest.
    if (std::exchange(_isContentNew, false)) _reach = {};
    _reach = {std::max(_reach.x, reach.x), std::max(_reach.y, reach.y)};
    if (!_fingers.isHeld()) fitIntoRange();
    showPosition();
    if (std::exchange(_wasLaidOut, true))
        refreshed.dispatch();
    else
        refreshWindowLater();
}

Point ScrollArea::measure() const {
    const Rectangle all = _content->bounds(_content);
    return {all.right(), all.bottom()};
}

void ScrollArea::fitIntoRange() {
    _x.fitInto(rangeX());
    _y.fitInto(rangeY());
}

Node* ScrollArea::hit(Point point) {
    const bool isInside = Rectangle{0, 0, _width, _height}.contains(point);
    if (_isClipped && !isInside) return nullptr;
    Node* found = Group::hit(point);
    return !found && isInside ? this : found;  // between the children a finger can scroll as well
}

void ScrollArea::addBounds(Bounds& bounds, const Matrix& matrix) const {
    bounds.add({0, 0, _width, _height}, matrix);
}

void ScrollArea::draw(Painter& painter, const DrawState& outer) {
    Bounds window;
    addBounds(window, outer.matrix * matrix());
    _seen = _isClipped ? window.rectangle() : global<Display>()->stage()->area();
    if (_isClipped) painter.beginClip(_seen);
    Group::draw(painter, outer);
    if (_isClipped) painter.endClip();
}

}  // namespace engine
