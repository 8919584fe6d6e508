/*
 * Makes a list slide in and out by tweening its scroll position between 0 and the height of its
 * content. While it is shut and not sliding, each refresh puts it back to that end. Touches on the
 * rows become a selection, which is kept as an index.
 */
#include "engine/ui/Picker.h"

#include "core/Context.h"
#include "engine/Display.h"
#include "engine/anim/Tween.h"

namespace engine {

void Picker::build() {
    List::build();
    // The scroll position belongs to the slide, so fingers mustn't move it.
    setScrolls(false, false);
    touched().addListener(on<&Picker::onTouched>(this));
}

void Picker::dispose() {
    slid.destroy();
    selected.destroy();
    List::dispose();
}

void Picker::open(double seconds, std::string_view easing) { slide(true, seconds, easing); }
void Picker::close(double seconds, std::string_view easing) { slide(false, seconds, easing); }

/// Shut, it is scrolled past its last row.
void Picker::slide(bool isOpening, double seconds, std::string_view easing) {
    Clock* clock = global<Display>()->clock();
    // Drops a slide still under way, or two would pull at the same position.
    clock->removeTweens(this);
    _isSliding = true;
    const auto finish = [this, isOpening] {
        _isSliding = false;
        _isOpen = isOpening;
        slid.dispatch();
    };
    clock->tween(this, seconds)
        .to(SCROLL_Y, isOpening ? 0 : contentHeight())
        .ease(easing)
        .onComplete(on(this, finish));
}

void Picker::refreshWindow() {
    List::refreshWindow();
    // After the list has placed its rows, since their height may have changed. During a slide this
    // would jump ahead of the tween.
    if (!_isOpen && !_isSliding) setScrollY(contentHeight());
}

void Picker::select(int index) {
    // Stored before the event is sent, so that listeners find the new index; picking the same row
    // again sends nothing.
    if (std::exchange(_selected, index) == index) return;
    selected.dispatch(index < 0 ? nullptr : rows().at(index).get());
}

/// A finger picks the row over which it both came down and went up.
void Picker::onTouched(Object*, const Touch& touch) {
    if (touch.phase != TouchPhase::ENDED) return;
    for (size_t i = 0; i < rows().size(); ++i) {
        const ListRow* view = viewOf(rows()[i]);
        // A row may have no view yet when the rows were just set.
        if (view && touch.isOn(view) && view->bounds(nullptr).contains(touch.position))
            return select(static_cast<int>(i));
    }
}

Node* Picker::hit(Point point) {
    Node* found = List::hit(point);
    return found == this ? nullptr : found;  // there is nothing to scroll between the rows
}

}  // namespace engine
