#pragma once
#include "game/app/Framework.h"
#include "game/kit/flows/IDisposable.h"

namespace game {

/// Draws the close button of a dialog that wants its own. The dialog disposes it.
class ICloseButtonBuilder : public IDisposable {
public:
    virtual ICloseButtonBuilder* setUiAtlas(Atlas* atlas) = 0;
    virtual ICloseButtonBuilder* setFrondelLibrary(LibraryFrondel* library) = 0;
    /// Nothing when it lacks what it draws from.
    virtual Ref<Node> create() = 0;

protected:
    ~ICloseButtonBuilder() = default;
};

}  // namespace game
