#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Invites the player to connect to the social network; who has done so is led to the game's community.
class FacebookIcon : public QuickView {
public:
    static constexpr double SIDE = 220;
    enum Type { TYPE_CONNECT, TYPE_COMMUNITY };

    explicit FacebookIcon(Type type) : _type(type) {}

protected:
    void build() override;

private:
    void onTap();

    Type _type;
};

}  // namespace game
