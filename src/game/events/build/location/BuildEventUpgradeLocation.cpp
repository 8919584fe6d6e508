#include "game/events/build/location/BuildEventUpgradeLocation.h"

#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/cards/CardEventUpgradeElement.h"
#include "game/events/build/location/BuildPopUp.h"
#include "game/events/build/names/Cards.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

std::vector<ResourceLoadLibrary> BuildEventUpgradeLocation::setsOfThings() {
    std::vector<ResourceLoadLibrary> sets;
    for (const BuildEventUpgradeObjectsConfig& object : theBuildEvent()->content().objects)
        sets.push_back(
            theBuildEvent()->bundle()->thing(object.id, theBuildEvent()->upgrades().stateOf(object.id)));
    std::erase_if(sets, [](const ResourceLoadLibrary& set) { return set.atlasPath.empty(); });
    return sets;
}

void BuildEventUpgradeLocation::build() {
    QuickView::build();
    _layersGroup = addChild(make<Group>());
    _buttons = addChild(make<Group>());
    if (theBuildEvent()->config().isCard() && theBuildEvent()->upgrades().areAllDone())
        showFinalState();
    else
        createElements();
}

void BuildEventUpgradeLocation::createElements() {
    for (const BuildEventUpgradeObjectsConfig& object : theBuildEvent()->content().objects)
        if (theBuildEvent()->config().isCard())
            _elements.emplace_back(own(make<CardEventUpgradeElement>(this, object)));
        else
            _elements.emplace_back(own(make<BuildEventUpgradeElement>(this, object)));
}

void BuildEventUpgradeLocation::showFinalState() {
    addChild(ImageUtil::createLoopPlayMovie(buildCards::final_card_MC, buildLocationAnimLib()), ANIMATED);
}

Group* BuildEventUpgradeLocation::layer(int index) {
    const auto known = _layers.find(index);
    if (known != _layers.end()) return known->second;
    const auto above = _layers.upper_bound(index);
    const int place =
        above == _layers.end() ? _layersGroup->childCount() : _layersGroup->childIndex(above->second);
    Group* layer = make<Group>();
    _layersGroup->addChildAt(layer, place);
    return _layers[index] = layer;
}

BuildEventUpgradeElement* BuildEventUpgradeLocation::getBuildUpgradeElement(int id) const {
    const auto found = std::ranges::find(_elements, id, &BuildEventUpgradeElement::elementId);
    return found == _elements.end() ? nullptr : found->get();
}

void BuildEventUpgradeLocation::updateAllElements() {
    if (!theBuildEvent()->config().isCard() || !theBuildEvent()->upgrades().areAllDone()) {
        for (const auto& element : _elements) element->update();
    } else if (!_elements.empty()) {
        for (const auto& element : std::exchange(_elements, {})) free(element);
        showFinalState();
    }
}

void BuildEventUpgradeLocation::startFinalAnimations() {
    for (const auto& element : _elements) element->startFinalAnimation();
}

void BuildEventUpgradeLocation::createInfoPopUp(const std::string& text, Point onStage) {
    free(_popUp);
    _popUp = own(make<BuildPopUp>(text, onStage));
}

}  // namespace game
