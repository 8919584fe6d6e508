#include "game/kit/buttons/ButtonUtil.h"

namespace game {

namespace {

Node* createLabel(const ButtonLabel& label) {
    if (label.text.empty()) return nullptr;
    const TextLook look{
        .align = Align::CENTER, .color = label.color, .maxWidth = label.maxWidth, .font = label.font};
    SmartTextField* text = makeText(label.text, label.size, look);
    if (label.hasShadow) text->applyShadow();
    text->alignPivot();
    text->setTouchable(false);
    return text;
}

}  // namespace

TouchButton* ButtonUtil::createButton(PictureName backTextureName, PictureName innerTextureName,
                                      std::optional<Point> pos, TouchFunction onTouched, const Atlas* atlas,
                                      bool alightCenter) {
    return make<TouchButton>(backTextureName, innerTextureName, pos, std::move(onTouched), atlas,
                             alightCenter);
}

TwoDisplaysButton* ButtonUtil::createDisplayObjectsButton(Node* btnBackDispObj, Node* btnFrontDispObj,
                                                          std::optional<Point> pos, TouchFunction onTouched,
                                                          PressLook look) {
    return make<TwoDisplaysButton>(btnBackDispObj, btnFrontDispObj, pos, std::move(onTouched), look);
}

TwoDisplaysButton* ButtonUtil::createDisplayTextButton(Node* backMesh, const ButtonLabel& label,
                                                       std::optional<Point> pos, TouchFunction onTouched,
                                                       PressLook look) {
    return createDisplayObjectsButton(backMesh, createLabel(label), pos, std::move(onTouched), look);
}

TextButton* ButtonUtil::createTextButton(PictureName backTextureName, std::string_view txt, Point pos,
                                         TouchFunction onTouched, const TextButtonLook& look) {
    return make<TextButton>(backTextureName, pos, txt, std::move(onTouched), look);
}

}  // namespace game
