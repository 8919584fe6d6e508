/*
 * Gives two kinds of button their picture from the interface library: a still one, and a movie
 * that plays once more at each touch.
 */
#include "project/buttons/newButtons/ButtonWithGlares.h"

#include "project/app/Application.h"
#include "teskFramework/util/ImageUtil.h"

namespace game {

Node* StaticButtonWithGlares::createBackDisplayObject() {
    return tint(
        ImageUtil::createStaticMovie(_backObjectName, Application::instance()->uiLib, {.touchable = true}));
}

Node* MovieButtonWithGlares::createBackDisplayObject() {
    _iconMovie =
        ImageUtil::createOnePlayMovie(_backObjectName, Application::instance()->uiLib, {.touchable = true});
    globalClock()->add(_iconMovie);
    return _iconMovie;
}

void MovieButtonWithGlares::onTouch() {
    ImageCircleButton::onTouch();
    // Back on the clock and back to frame 1, so a touch restarts even a movie that is still
    // playing.
    globalClock()->add(_iconMovie);
    _iconMovie->goTo(1)->playOnce();
}

}  // namespace game
