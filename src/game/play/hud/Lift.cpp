#include "game/play/hud/Lift.h"

namespace game {

void Lift::build() {
    Group* home = _object->parent();
    home->addChildAt(_keptPlace, home->childIndex(_object));
    _layer->addChild(_carrier)->addChild(_object);
    follow();
}

void Lift::follow() {
    if (_carrier) _carrier->setPosition(_layer->globalToLocal(_keptPlace->localToGlobal({})));
}

void Lift::dispose() {
    if (!_carrier) return;
    Group* home = _keptPlace->parent();
    if (home && !home->isDisposed() && !_object->isDisposed())
        home->addChildAt(_object, home->childIndex(_keptPlace));
    _keptPlace = free(_keptPlace);
    _carrier = free(_carrier);
}

}  // namespace game
