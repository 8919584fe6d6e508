#pragma once
#include "game/kit/texts/SmartTextField.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The crowns that the player has, at the left edge of the screen. Its 0 0 is the middle of its left edge.
class CrownsPanel : public QuickView {
public:
    CrownsPanel(LibraryFrondel* library, int crowns) : _crowns(crowns) { _libraryDefault = library; }

    void show(int crowns);
    /// Some have arrived.
    void shine();

private:
    void build() override;

    int _crowns;
    Ref<SmartTextField> _number;
};

}  // namespace game
