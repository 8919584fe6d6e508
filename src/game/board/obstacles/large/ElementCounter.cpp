/*
 * Shows a number on a tag whose centre is placed so that its corner stays on the given point at
 * either scale.
 */
#include "game/board/obstacles/large/ElementCounter.h"

#include "game/board/pieces/names/common.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

void ElementCounter::build() {
    BoardElement::build();
    createContent();
    Image* tag = addChild(ImageUtil::createNewImage(commonAtlas(), common::bg_counter));
    tag->alignPivot();
    tag->setScale(1.05);
    _text = addChild(makeTextAround({0, 7}, std::to_string(_count), 40, {.color = 0xFF0000, .maxWidth = 50}));

    _restingScale = blockScale() * (DeviceInfo::isPhone() ? EXTRA_SCALE : 1);
    _content->setScale(_restingScale);
    // With a block scale of 1, a corner of {100, 100} and a tag of 60 by 40, the centre lies at
    // {70, 80}; on a phone it is {58, 72}.
    _content->setPosition(_corner * blockScale() - Point{tag->width(), tag->height()} * (_restingScale / 2));
}

void ElementCounter::update(int count, Animation animation) {
    _text->setText(std::to_string(count));
    if (animation == STILL) return;
    // Without this reset, an update during a pulse would start from a half-swollen tag.
    free(_pulse);
    _content->setScale(_restingScale);
    _pulse = &tween(_content, 0.5).to(SCALE, 1.12 * _restingScale).repeat(2, true);
}

}  // namespace game
