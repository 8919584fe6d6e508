#include "game/map/hud/LevelPackUIElementsContainer.h"

#include "game/app/Application.h"
#include "game/cheats/ReviewIAPsCheatDialog.h"
#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/sound/SoundManager.h"
#include "game/map/hud/IconColumn.h"
#include "game/map/hud/IconLift.h"
#include "game/map/hud/StarsCounter.h"
#include "game/map/hud/SyncView.h"
#include "game/map/names/ui.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/names/Sounds.h"
#include "game/profile/deletion/AccountDeletionFlowController.h"
#include "game/profile/settings/SettingsDialogController.h"
#include "game/shop/DiamondsCounterController.h"
#include "game/shop/candies/CandiesDialog.h"

namespace game {

void LevelPackUIElementsContainer::build() {
    QuickView::build();
    createCounters();
    for (const auto side : {MapIcon::LEFT, MapIcon::RIGHT, MapIcon::ROW, MapIcon::CORNER})
        _edges.emplace_back(addChild(make<IconColumn>(side)));
    listen(edge(MapIcon::RIGHT)->iconsUpdatedEvent,
           on<&DiamondsCounter::updateOfferMark>(_diamonds->counter()));
    createButtons();
    updateButtonPosition();
}

void LevelPackUIElementsContainer::createCounters() {
    _diamonds = make<DiamondsCounterController>();
    run(_diamonds);
    _stars = addChild(make<StarsCounter>())->content();
    _stars->setPosition({84, DiamondsCounter::rowY()});
    addChild(make<SyncView>())->setPosition({420, DiamondsCounter::rowY() + 200});
}

void LevelPackUIElementsContainer::createButtons() {
    _settingsButton =
        addChild(ImageCircleButton::create(BlueCircleButton, {.x = 138, .icon = ui::settings_icon_btn},
                                           on<&LevelPackUIElementsContainer::openSettings>(this)));
    _settingsButton->setName("settings");
    if (!QZMobileUtils::showHiddenIAPs()) return;
    _reviewerButton = addChild(LargeButton::create(
        YellowLargeButton, {.x = 708, .text = "Review IAPs", .width = 400, .maxTextWidth = 320},
        tied<ButtonBase*>([this] { showDialog<ReviewIAPsCheatDialog>(this); })));
}

void LevelPackUIElementsContainer::updateButtonPosition() {
    const double bottom = bannerTop();
    _settingsButton->setY(bottom - 32 - _settingsButton->height() / 2);
    if (_reviewerButton) _reviewerButton->setY(bottom - 330);
    for (IconColumn* column : _edges) column->placeIcons();
}

void LevelPackUIElementsContainer::updateIcons() {
    for (IconColumn* column : _edges) column->updateIcons();
}

Ref<IconLift> LevelPackUIElementsContainer::lift(std::string_view place, Group* layer, Callback<> onGone) {
    const auto row = std::ranges::find(MapIcons::all(), place, &MapIcon::name);
    if (row == MapIcons::all().end()) throw Error(join("The map has no place \"", place, "\""));
    return make<IconLift>(edge(row->side), place, layer, std::move(onGone));
}

void LevelPackUIElementsContainer::openSettings() {
    playSound(ClickS);
    const Ref settings = make<SettingsDialogController>();
    listen(settings->accountDeletionClicked, [this] { run(make<AccountDeletionFlowController>()); });
    run(settings);
}

void LevelPackUIElementsContainer::dialogAdded(Dialog* dialog) {
    if (dynamic_cast<CandiesDialog*>(dialog)) tween(_stars, 0.2).to(ALPHA, 0);  // its counter stands there
}

void LevelPackUIElementsContainer::dialogRemoved(Dialog* dialog) {
    if (dynamic_cast<CandiesDialog*>(dialog)) tween(_stars, 0.2).to(ALPHA, 1);
}

}  // namespace game
