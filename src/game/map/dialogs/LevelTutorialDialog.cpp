#include "game/map/dialogs/LevelTutorialDialog.h"

#include "game/app/DiamondsBehind.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/texts/Language.h"
#include "game/kit/views/Transform.h"
#include "game/map/LevelPack.h"
#include "game/map/strip/LevelPackButton.h"
#include "game/map/strip/PartsController.h"
#include "game/map/strip/ScrollElement.h"
#include "game/names/ui.h"
#include "game/play/tips/TipWithText.h"

namespace game {

void LevelTutorialDialog::onOpened() {
    own(DiamondsBehind::hold());
    createBlackBack();
    createPanel();
    setAndroidBackButtonAction(on(this, [] {}));
    after(0.42, on<&LevelTutorialDialog::onDialogShowEnd>(this));
}

void LevelTutorialDialog::onDialogShowEnd() {
    addChild(make<TipWithText>(getText("tap_to_start_level"), HeroName::SANTA, CornerPlace::TOP_LEFT,
                               TipWithText::TOP_INDENT));
    if (const Node* original =
            LevelPack::current()->scrollElement()->partsController()->getLevelButtonByNumber(_level)) {
        copyButton(original);
    } else {  // it was scrolled away, and the player must get out
        Node* anywhere = addChild(
            ButtonUtil::createButton(ui::blackBack, {}, {}, on<&Dialog::forceClose>(this), nullptr, false));
        anywhere->setAlpha(0);
        Transform::stretchToScreen(anywhere);
    }
    Dialog::onDialogShowEnd();
}

void LevelTutorialDialog::copyButton(const Node* original) {
    auto* button = addChild(make<LevelPackButton>(_level));
    button->setPosition(Transform::getLocalCoordinates(panel(), original));
    listen(button->opened, on<&Dialog::forceClose>(this));
    drawAni(ui::hand_tap, LOOP)->setPosition(button->position());
}

void LevelTutorialDialog::tweenPanelOut() {
    tween(panel(), 0.5)
        .to(ALPHA, 0)
        .ease("easeOut")
        .delay(0.1)
        .onComplete(on<&LevelTutorialDialog::onRemove>(this));
}

}  // namespace game
