#pragma once
#include "game/app/saves/GiftData.h"
#include "game/cheats/menu/CheatRows.h"
#include "game/kit/screens/Screen.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

/// A bare screen with a developer's buttons, and the statistics beside them. The menu leads away from it.
class TestScreen : public Screen {
public:
    explicit TestScreen(std::vector<CheatColumn> columns)
        : Screen(ScreenNames::EMPTY), _columns(std::move(columns)) {}

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    void add() override;

    /// A bubble with these gifts, or away with the one that is shown.
    static void togglePopup(Point place, const CommonGiftsPopupFactory& factory,
                            const std::vector<GiftData>& gifts);

private:
    void createButtons();

    std::vector<CheatColumn> _columns;
    Ref<ExpeditionPrizePopup> _popup;
};

}  // namespace game
