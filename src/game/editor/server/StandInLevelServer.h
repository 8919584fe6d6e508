#pragma once
#include "core/Xml.h"
#include "game/editor/server/ShippedLevels.h"
#include "platform/fake/backend/FakeBackend.h"

namespace game {

/// Plays the level server where the settings name none. Its levels lie in files of their own beside the save,
/// and are whole whenever the program ends. The account "production" has the levels that ship, ten at a time,
/// and over them what was saved there.
class StandInLevelServer : public Object {
public:
    using Form = std::map<std::string, std::string>;
    XmlElement answer(const Form& form);

private:
    /// A level under its number, as a page has it, and with all that the server knows of it. Without an
    /// account it was removed: its number never comes again.
    using Stored = std::map<int, XmlElement>;
    struct Place {
        int num, id;
        auto operator<=>(const Place&) const = default;
    };

    Stored& stored();
    std::vector<Place> placesOf(const Form& form);
    std::optional<XmlElement> find(int id);
    int idFor(const Form& form);
    bool keep(int id, XmlElement level);

    XmlElement listPacks() const;
    XmlElement listLevels(const Form& form);
    XmlElement showLevel(const Form& form);
    XmlElement save(const Form& form);
    XmlElement remove(const Form& form);

    std::optional<Stored> _stored;
    ShippedLevels _shipped;
};

/// Developers have it wherever they have a stand-in backend.
void useStandInLevelServer(platform::FakeBackend* backend);

}  // namespace game
