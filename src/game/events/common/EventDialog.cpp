#include "game/events/common/EventDialog.h"

#include "game/app/Application.h"
#include "game/kit/resources/SpecialResourceManager.h"
#include "game/kit/screens/GameBlocker.h"

namespace game {

void EventDialog::prepare(Callback<> draw) {
    constexpr bool GOES_BY_ITSELF = false;
    _isBlocking = true;
    app()->gameBlocker->createBlock(GOES_BY_ITSELF);
    _loader = own(make<SpecialResourceManager>());
    _loader->resourceLibrary = {_set};
    listen(_loader->failedEvent, on<&EventDialog::giveUp>(this));
    listen(_loader->completeResourcesLoadEvent, [this, draw] {
        if (!isStillDue()) return giveUp();
        unblock();
        draw();
    });
    _loader->loadResources();
}

void EventDialog::unblock() {
    if (std::exchange(_isBlocking, false)) app()->gameBlocker->destroyBlock();
}

void EventDialog::giveUp() {
    unblock();
    if (beginToClose()) onRemove();
}

Atlas* EventDialog::eventAtlas() const { return _loader->assetManager()->atlas(_set.objectName); }

LibraryFrondel* EventDialog::eventLibrary() const {
    return _loader->getFrondelLibraryByName(_set.frondelLibraries.at(0).name);
}

void EventDialog::destroy() {
    unblock();
    FrondelDialog::destroy();
}

}  // namespace game
