#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// A small bubble that points at a button and says why it can't be used. It goes by itself.
class BuildPopUp : public QuickView {
public:
    BuildPopUp(std::string text, Point onStage) : _text(std::move(text)), _point(onStage) {}

private:
    void build() override;
    void placeAt(double panelWidth, Node* sign);

    std::string _text;
    Point _point;
};

}  // namespace game
