#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

class SpecialResourceManager;

/// A dialog that brings its own art, and frees it again. The game is blocked while that loads; if it can't be
/// loaded, the dialog goes unseen.
class EventDialog : public FrondelDialog {
public:
    void destroy() override;

protected:
    /// An atlas, and the library of its pictures.
    explicit EventDialog(ResourceLoadLibrary set) : _set(std::move(set)) {}

    /// Asked when the art is there: the event may have ended meanwhile.
    virtual bool isStillDue() const { return true; }

    // For `fill`.
    Atlas* eventAtlas() const;
    LibraryFrondel* eventLibrary() const;

private:
    void prepare(Callback<> draw) override;
    void unblock();
    void giveUp();

    ResourceLoadLibrary _set;
    Ref<SpecialResourceManager> _loader;
    bool _isBlocking = false;
};

}  // namespace game
