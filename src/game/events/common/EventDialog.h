#pragma once
#include "game/calendar/Events.h"
#include "game/kit/dialogs/DialogArt.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// A dialog that brings its own art, one set or several, and lets go of it at its end:
///     AlbumDialog() : EventDialog(lantern::albumSet()) {}
/// If that can't be loaded, the dialog ends unseen, and what waits for its end goes on.
class EventDialog : public FrondelDialog {
protected:
    template <typename... Sets>
    explicit EventDialog(ResourceLoadLibrary set, Sets... others)
        : _sets{std::move(set), std::move(others)...} {}

    /// Asked when the art is there: the event may have ended meanwhile.
    virtual bool isStillDue() const { return true; }

    // For `fill`: what is in its first set, and in any other that somebody holds.
    Atlas* eventAtlas() const { return _art->atlas(); }
    LibraryFrondel* eventLibrary() const { return _art->library(); }
    static Atlas* eventAtlas(const ResourceLoadLibrary& set) { return game::eventAtlas(set); }
    static LibraryFrondel* eventLibrary(const ResourceLoadLibrary& set) { return game::eventLibrary(set); }

private:
    void prepare(Callback<> draw) override;
    void giveUp();

    std::vector<ResourceLoadLibrary> _sets;
    Ref<DialogArt> _art;
};

}  // namespace game
