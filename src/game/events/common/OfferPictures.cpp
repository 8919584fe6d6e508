/*
 * Keeps one bundle for the current name, builds another when the name changes, and hands out its
 * sets by part.
 */
#include "game/events/common/OfferPictures.h"

#include "game/calendar/EventSupplies.h"

namespace game {

// For "sale" with "icon" and "ui" it collects the files of sale_icon and sale_ui. Only a new
// bundle gets the listener, so repeated calls don't add it twice.
void OfferPictures::fetch(const std::string& name) {
    if (!_bundle || _name != name) {
        _name = name;
        EventBundle::Files files;
        for (const std::string_view part : _parts)
            std::ranges::copy(EventBundle::filesOf({join(name, "_", part)}), std::back_inserter(files));
        _bundle = make<EventBundle>(join(_folder, "/", name), files);
        _bundle->changed.addListener(on<&OfferPictures::onChanged>(this));
    }
    _bundle->fetch();
}

void OfferPictures::onChanged() {
    if (areThere()) singleton<EventSupplies>()->supplyArt();
}

ResourceLoadLibrary OfferPictures::set(std::string_view part) const {
    const std::string set = join(_name, "_", part);
    return _bundle ? _bundle->set("", set, set) : ResourceLoadLibrary();
}

}  // namespace game
