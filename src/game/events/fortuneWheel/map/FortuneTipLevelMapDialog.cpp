/*
 * Darkens the map, lifts the wheel's icon above the dark and lets a hand point at it while the
 * penguin speaks. The lifted icon and the hand both depend on _spotlight, so freeing that one
 * object ends both. The tip has no close button of its own to rely on: it ends through openWheel,
 * which a tap on the icon calls, or through the callback given to liftIcon.
 */
#include "game/events/fortuneWheel/map/FortuneTipLevelMapDialog.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/calendar/EventMap.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/fortuneWheel/dialog/FortuneWheelDialog.h"
#include "game/events/fortuneWheel/names/Sounds.h"
#include "game/events/fortuneWheel/names/fortuneWheel.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/play/tips/TipWithText.h"

namespace game {

namespace {

/// The penguin in place of Santa.
class FortuneTipWithText : public TipWithText {
public:
    FortuneTipWithText(LibraryFrondel* library, double top)
        : TipWithText(getText("fortune_tip_levelmap"), HeroName::SANTA, CornerPlace::BOTTOM_LEFT, top) {
        _libraryDefault = library;
    }

private:
    Movie* createCharacter() override {
        Movie* hero = drawAni(fortuneWheel::pinguin_Tip1, LOOP);
        sizeRatio(1.1);
        flipH();
        move(230, 420);
        return hero;
    }
    Node* createTextBack() override {
        Node* paper = drawGraphics(fortuneWheel::ui_Fortunetip_bgMc);
        paper->setScaleX(-1);
        paper->setPosition(1490, 42);
        return paper;
    }
    double wordsWidth() const override { return 900; }  // within the paper's seam
    void playVoice() override { playSound(fortuneWheel::FortuneTipS); }
};

}  // namespace

FortuneTipLevelMapDialog::FortuneTipLevelMapDialog() : EventDialog(FortuneWheelManager::dialogSet()) {}

bool FortuneTipLevelMapDialog::isStillDue() const {
    return FortuneWheelManager::getInstance()->canShowTutorial();
}

DialogLook FortuneTipLevelMapDialog::look() const { return {.closedBy = ClosedBy::NOTHING}; }

// Owned by the dialog without a field, so the hold lasts as long as the tip does.
void FortuneTipLevelMapDialog::fill() { own(DiamondsBehind::hold()); }

void FortuneTipLevelMapDialog::onDialogShowEnd() {
    constexpr double ABOVE_FOOT = 900;
    EventDialog::onDialogShowEnd();
    // An empty action swallows the back button, which would otherwise be a way past the tip.
    setAndroidBackButtonAction(on(this, [] {}));
    addChild(make<FortuneTipWithText>(eventLibrary(), DeviceInfo::stageHeight() - ABOVE_FOOT));
    _spotlight = addChild(make<QuickView>());
    EventMap::get().liftIcon(*_spotlight, "fortuneWheel", appLayers()->diamonds,
                             on<&FortuneTipLevelMapDialog::forceClose>(this));
    after(0.5, on<&FortuneTipLevelMapDialog::pointAt>(this));
}

void FortuneTipLevelMapDialog::pointAt() {
    const Node* icon = EventMap::get().icon("fortuneWheel");
    // Half a second has passed since the icon was lifted; it may be gone by now, or the tip may be
    // closing.
    if (!icon || isClosing()) return;
    Movie* hand = ImageUtil::createLoopPlayMovie(fortuneWheel::hand_anim, eventLibrary());
    // The hand lies in another layer than the icon, so the place inside the icon is converted to
    // the stage's coordinates.
    hand->setPosition(icon->localToGlobal({110, 130}));
    appLayers()->diamonds->addChild(hand);
    globalClock()->add(hand);
    _spotlight->own(hand);
}

void FortuneTipLevelMapDialog::openWheel() {
    // Guards against a second tap while the tip fades, which would open the wheel twice.
    if (isClosing()) return;
    _spotlight = free(_spotlight);  // or the icon would lie above the wheel
    showDialog<FortuneWheelDialog>(app()->screenManager->currentScreen);
    forceClose();
}

}  // namespace game
