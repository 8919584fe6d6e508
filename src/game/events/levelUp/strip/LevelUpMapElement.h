#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class ExpeditionPrizePopup;

/// The chest or its key on the strip of levels. It follows the state, also if its art comes late or never.
class LevelUpMapElement : public QuickView {
private:
    void build() override;
    enum Shown { NOTHING, CHEST, KEY };
    static Shown due();

    void onStateChanged();
    void showNewButton();
    void refresh();
    void show(Shown shown);
    void hide();
    void addChest();
    void addCandy();
    void addKey();
    void addCountdown();
    void onTapped();

    Shown _shown = NOTHING;
    bool _isNew = false;  // it has come while the player looks
    Ref<Group> _figure;
    Ref<ExpeditionPrizePopup> _bubble;
};

}  // namespace game
