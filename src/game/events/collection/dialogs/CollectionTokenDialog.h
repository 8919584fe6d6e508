/*
 * Declares the dialog that sells chests for crowns, with rows that update() builds and buy()
 * serves.
 */
#pragma once
#include "game/events/collection/dialogs/AlbumDialog.h"

namespace game {

/// Crowns for chests.
class CollectionTokenDialog : public AlbumDialog {
    DialogLook look() const override;
    void fill() override;
    Node* closeButtonContent() override;
    void update();
    void addChest(size_t index);
    void buy(size_t index, int price, const Node* button);

    Ref<SmartTextField> _crowns;
    // Made anew by each update().
    Ref<Group> _chests;
};

}  // namespace game
