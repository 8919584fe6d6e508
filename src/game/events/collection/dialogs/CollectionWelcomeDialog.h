#pragma once
#include "game/events/collection/dialogs/AlbumDialog.h"

namespace game {

/// The owl brings an album. What lies in it from the start was given before.
class CollectionWelcomeDialog : public AlbumDialog {
    DialogLook look() const override;
    void fill() override;
};

/// The owl takes it along again.
class CollectionTimeOverDialog : public AlbumDialog {
public:
    CollectionTimeOverDialog(std::string name, int kind)
        : AlbumDialog(art()->uiSetOf(name)), _name(std::move(name)), _kind(kind) {}

private:
    bool isStillDue() const override { return true; }
    DialogLook look() const override;
    void fill() override;
    void onRemove() override;

    std::string _name;
    int _kind;
};

}  // namespace game
