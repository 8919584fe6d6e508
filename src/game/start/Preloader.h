#pragma once
#include "engine/scene/Group.h"
#include "game/app/Framework.h"
#include "game/names/ArtName.h"

namespace game {

struct ScreenShape;

/// The start picture, which lies over everything until there is something to see.
class Preloader : public Group {
public:
    /// The picture that fits a screen best.
    static PictureName pictureFor(const ScreenShape& screen);

    /// The closed curtain below has the same bow, but not the game's name.
    void fadeAway();

protected:
    void build() override;

private:
    void destroy();
    void showPicture(PictureName name);
    void showName(PictureName name);
};

}  // namespace game
