#pragma once
#include <optional>

#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// What would be lost by leaving a level: its picture under a red mark, and how many there are, around 0 0.
/// It has the look of the question in which it stands. For `LevelDialogEvents::Row::createLossBadge`:
///     return make<LossBadge>(ImageUtil::createNewImage(uiAtlas(), ui::diamonds), 12);
class LossBadge : public QuickView {
public:
    /// The picture is made to fit. Without a count there is just one.
    explicit LossBadge(Node* picture, std::optional<int> count = {}) : _picture(picture), _count(count) {}

protected:
    void build() override;

    Ref<SmartTextField> _number;

private:
    Ref<Node> _picture;
    std::optional<int> _count;
};

}  // namespace game
