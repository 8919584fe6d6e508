#pragma once
#include "engine/scene/Group.h"
#include "game/kit/texts/TextLook.h"

namespace game {

/// The label of a glossy button: a text before a copy of itself. Both stand where the look says, inside a
/// group that stands at 0. All other texts come from `makeText`.
class TextFieldWithShadow : public Group {
public:
    explicit TextFieldWithShadow(const TextFieldWithShadowFormat& format);

    const Ref<TextField> backTextField, frontTextField;

    const std::string& text() const { return frontTextField->text(); }
    /// Fits and places nothing anew.
    void setText(std::string_view text);

    // All of these answer with the text, so that calls chain.
    /// In degrees, unlike those of other display objects, which they hide.
    TextFieldWithShadow* setPosition(int x, int y);
    TextFieldWithShadow* setRotation(double degrees);
    TextFieldWithShadow* addParent(Group* parent) { return parent->addChild(this); }
    /// Of the lines among each other.
    TextFieldWithShadow* setAlign(Align align = Align::CENTER);
    /// The place is that in the group.
    TextFieldWithShadow* setTextStyle(uint32_t color, double alpha, int x = 0, int y = 0);
    TextFieldWithShadow* setShadowStyle(const TextShadow& shadow);
    /// Undoes an earlier squeeze first.
    TextFieldWithShadow* setMaxWidth(int maxWidth);

protected:
    void build() override;
};

}  // namespace game
