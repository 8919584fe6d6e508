#pragma once
#include <map>

#include "game/kit/views/QuickView.h"

namespace game {

class PlayerAvatar;
class UsersBook;

/// The player and the friends on the strip, each above the level that they play next.
class UserAndFBFriendsShower : public QuickView {
public:
    /// Who is going to walk begins one level back.
    explicit UserAndFBFriendsShower(bool needMove) : _needMove(needMove) {}

    PlayerAvatar* player() const { return _player; }
    void tweenPictureToMaxDoneLevel(Callback<> onArrived);

    void displayFbFriends();
    void removeFBFriends();

protected:
    void build() override;

private:
    void removePictures();
    UsersBook* bookOf(int level);
    void closeOtherBooks(Object* opening);

    bool _needMove;
    Ref<PlayerAvatar> _player;
    std::vector<Ref<Node>> _friends;
    std::map<int, Ref<UsersBook>> _books;  // by the levels that their friends have done
};

}  // namespace game
