#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class IconColumn;

/// Invites the player to connect to the social network; who has done so is led to the game's community.
class FacebookIcon : public QuickView {
public:
    enum Type { TYPE_CONNECT, TYPE_COMMUNITY };

    /// Nothing before its first level, nor for who has left the network.
    static QuickView* createIfDue(IconColumn& corner);

    explicit FacebookIcon(Type type) : _type(type) {}

protected:
    void build() override;

private:
    void onTap();

    Type _type;
};

}  // namespace game
