#pragma once
#include "game/calendar/EventBundle.h"

namespace game {

/// What an offer downloads that has another name with each run: the bundle FOLDER/NAME, in which its sets are
/// called NAME_icon, NAME_ui … When it has come, the map asks for the icon again.
class OfferPictures : public Object {
public:
    OfferPictures(std::string_view folder, std::vector<std::string_view> parts)
        : _folder(folder), _parts(std::move(parts)) {}

    /// At each refresh.
    void fetch(const std::string& name);
    bool areThere() const { return _bundle && _bundle->isThere(); }
    /// Nothing before they are there.
    ResourceLoadLibrary set(std::string_view part) const;

private:
    void onChanged();

    const std::string_view _folder;
    const std::vector<std::string_view> _parts;  // "icon", "ui" …
    std::string _name;
    Ref<EventBundle> _bundle;
};

}  // namespace game
