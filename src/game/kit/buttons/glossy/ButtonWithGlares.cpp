#include "game/kit/buttons/glossy/ButtonWithGlares.h"

#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

Node* StaticButtonWithGlares::createBackDisplayObject() {
    return tint(ImageUtil::createStaticMovie(_backObjectName, app()->uiLib, {.touchable = true}));
}

Node* MovieButtonWithGlares::createBackDisplayObject() {
    _iconMovie = ImageUtil::createOnePlayMovie(_backObjectName, app()->uiLib, {.touchable = true});
    globalClock()->add(_iconMovie);
    return _iconMovie;
}

void MovieButtonWithGlares::onTouch() {
    ImageCircleButton::onTouch();
    globalClock()->add(_iconMovie);
    _iconMovie->goTo(1)->playOnce();
}

}  // namespace game
