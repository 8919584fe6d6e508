#pragma once
#include "game/events/levelUp/dialogs/LevelUpBaseDialog.h"

namespace game {

/// A new chest: it flies to its place on the map when this closes.
class LevelUpWelcomeDialog : public LevelUpBaseDialog {
    void fill() override;
    void onRemove() override;
};

/// The chest has been reached, and its key is further on.
class LevelUpFindKeyDialog : public LevelUpBaseDialog {
    void fill() override;
    void onRemove() override;
    void addKey();
};

/// Chest and key are there. A tap opens it.
class LevelUpChestOpenDialog : public LevelUpBaseDialog {
    void fill() override;
    void onClose() override { open(); }
    void hover(Node* thing, double seconds, double degrees = 0);
    void open();
    void raiseLid(const Ref<BoostersModel>& reward);
    void showGifts(BoostersModel* reward);
    void becomePresent(Node* chest);

    Ref<Movie> _chest, _key;
    bool _isOpen = false;
};

/// The time of the key is over.
class LevelUpKeyGoneDialog : public EventDialog {
public:
    LevelUpKeyGoneDialog() : EventDialog(LevelUpArt::dialogSet()) {}

private:
    DialogLook look() const override;
    void fill() override;
};

}  // namespace game
