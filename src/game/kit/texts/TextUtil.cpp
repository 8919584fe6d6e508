#include "game/kit/texts/TextUtil.h"

namespace game {

SmartTextField* makeText(std::string_view text, double size, const TextLook& look) {
    TextFormat format{.font = look.font, .size = size, .color = look.color, .horizontal = look.align};
    if (look.checkGlyphs && !TextUtil::hasGlyphs(text, look.font)) format.font = TextGetter::ARIAL;
    const bool wraps = look.box.x > 0;
    SmartTextField* field = make<SmartTextField>(text, format, TextOptions{.wordWrap = wraps});
    if (wraps) field->applyWordWrap(look.box.x, look.box.y)->setPivotX(look.box.x * partBefore(look.align));
    if (look.vertical) field->alignPivot(look.align, *look.vertical);
    if (look.shadow) field->applyShadow(*look.shadow);
    field->applyMaxWidth(look.maxWidth);
    field->setAlpha(look.alpha);
    field->setPosition(look.x, look.y);
    return field;
}

SmartTextField* makeTextAround(Point middle, std::string_view text, double size, TextLook look) {
    look.x = middle.x;
    look.y = middle.y;
    look.vertical = look.align = Align::CENTER;
    return makeText(text, size, look);
}

Group* TextUtil::getTextSprite(std::string_view text, double size, double rowSpacing, const TextLook& look) {
    const auto lines = split(text, "\n");
    const double pitch = size + rowSpacing;
    double y = (rowSpacing - static_cast<double>(lines.size()) * pitch) / 2;
    Group* sprite = make<Group>();
    for (const std::string_view line : lines) {
        SmartTextField* field = sprite->addChild(makeText(line, size, look));
        field->setPosition(-field->front()->glyphBounds().width / 2, y);
        y += pitch;
    }
    return sprite;
}

void TextUtil::fitToWidth(Node* text, int maxWidth) {
    if (maxWidth != -1 && text->width() > maxWidth) text->setWidth(maxWidth);
}

void TextUtil::applyMaxWidth(Node* text, int maxWidth) {
    text->setScaleX(text->scaleY());
    if (maxWidth > 0) fitToWidth(text, maxWidth);
}

void TextUtil::scaleXByMaxWidthSprite(Node* text, int maxWidth) {
    text->setScaleX(1);
    if (maxWidth > 0) fitToWidth(text, maxWidth);
}

bool TextUtil::hasGlyphs(std::string_view text, std::string_view font) {
    Font* registered = singleton<FontRegistry>()->find(font);
    return registered && registered->hasGlyphs(text);
}

std::string TextUtil::removePartFromString(std::string_view text, std::string_view part) {
    return part.empty() ? std::string(text) : replaceAll(text, part, "");
}

std::string TextUtil::getCutText(std::string_view text, int letterCount, std::string_view postFix) {
    return lengthInUnits(text) > letterCount ? join(firstUnits(text, letterCount), postFix)
                                             : std::string(text);
}

std::string TextUtil::getTimeTextWithZero(int number) { return join(number < 10 ? "0" : "", number); }

}  // namespace game
