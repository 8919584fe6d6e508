#pragma once
#include <optional>
#include <vector>

#include "engine/anim/Clock.h"
#include "engine/anim/Easing.h"
#include "engine/anim/Path.h"
#include "engine/anim/Property.h"

namespace engine {

/// Moves numbers of an object to other values over a time, along its clock's usual curve or its own. Made by
/// `Clock::tween`; it can be taken off the clock and put back, and goes on from where it stood. It ends with
/// its target's disposal. With nothing to move, or without a target, it is a plain timer.
class Tween : public Object, public Animatable {
public:
    Tween(Object* target, double seconds);

    /// The start is read when the tween begins to move, after its delay. Throws for what the target doesn't
    /// have.
    Tween& to(const Property& property, double value);
    /// Flies the object along a curve through the points, from where it is when the flight begins.
    Tween& along(Path path);
    Tween& delay(double seconds);
    Tween& ease(std::string_view name);  // throws for a curve that nobody knows
    Tween& ease(Easing easing);
    /// `times` legs in all, 0 without end; back and forth when it reverses, else each from the start.
    Tween& repeat(int times, bool isReversing = false, double pause = 0);
    Tween& onUpdate(Callback<> call);
    /// After the exact last values, the last update, and having left the clock.
    Tween& onComplete(Callback<> call);
    /// Stops where it is, and reports no end, when that object retires or is gone.
    Tween& tieTo(Object* owner);

    void advanceTime(double seconds) override;
    bool isOver() const override { return _isOver || isAbandoned(); }

private:
    struct Change {
        Property property;
        void* owner;
        double start, end;

        void show(double way) const;
    };

    bool isTweenOf(const Object* target) const override { return _target == target; }
    void begin();
    void show(double part);
    bool isLastLeg() const { return _leg + 1 == _legs; }
    bool isAbandoned() const;

    Ref<Object> _target;
    Node* _node;  // the target, if it is something on the screen
    Weak<Object> _owner;
    double _duration, _pause = 0;
    double _time = 0;  // in the present leg; below 0 it waits
    int _legs = 1, _leg = 0;
    bool _isReversing = false, _hasBegun = false, _isOver = false, _isTied = false;
    Easing _easing;
    std::vector<Change> _changes;
    std::optional<Path> _path;
    Callback<> _onUpdate, _onComplete;
};

}  // namespace engine
