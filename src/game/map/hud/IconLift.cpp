#include "game/map/hud/IconLift.h"

#include "game/kit/views/Lift.h"
#include "game/map/hud/IconColumn.h"

namespace game {

void IconLift::build() {
    listen(_column->iconsUpdatedEvent, on<&IconLift::follow>(this));
    follow();
}

QuickView* IconLift::icon() const { return _column ? _column->icon(_place) : nullptr; }

void IconLift::follow() {
    if (_lifted && _lifted == icon()) return;
    _lift = free(_lift);
    _lifted = icon();
    if (_lifted)
        _lift = own(make<Lift>(_lifted->content(), _layer));
    else
        _onGone();
}

}  // namespace game
