/*
 * A round button that steps to the next language, announces the change and saves it. The language
 * number must stay within the table of codes, and the text is looked up from the number as stored
 * after the step.
 */
#include "game/cheats/menu/LanguageCheatsButton.h"

#include "game/app/AppData.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

constexpr std::string_view LANGUAGE_CODES[] = {"US", "GR", "FR", "SP", "PT", "IT", "NR", "UA"};

}  // namespace

Node* LanguageCheatsButton::createForeDisplayObject() {
    _code = makeText(LANGUAGE_CODES[appData()->currLangNum()], 90, {.color = 0x440000});
    return _code;
}

void LanguageCheatsButton::onUnTouch() {
    playSound(ClickS);
    appData()->setCurrLangNum(appData()->currLangNum() + 1);
    appData()->languageIsChangedEvent.dispatch();
    appData()->write();
    _code->setText(LANGUAGE_CODES[appData()->currLangNum()]);
    ImageCircleButton::onUnTouch();
}

}  // namespace game
