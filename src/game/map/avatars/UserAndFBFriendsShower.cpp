#include "game/map/avatars/UserAndFBFriendsShower.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/map/avatars/PlayerAvatar.h"
#include "game/map/avatars/UsersBook.h"
#include "game/map/strip/LevelPosData.h"
#include "game/profile/friends/FbProfilePicture.h"

namespace game {

namespace {

/// Nobody stands beyond the last level.
Point standOf(int levelsDone) {
    return LevelPosData::getFBIconPositionByNumber(std::min(levelsDone, LevelPosData::levelsCount() - 1));
}

void putOnStrip(Node* avatar, int levelsDone) {
    avatar->setScale(FbProfilePicture::mapScale());
    avatar->setPivot(-10, 46);  // clear of the level's number, if it has five digits, too
    avatar->setPosition(standOf(levelsDone));
}

}  // namespace

void UserAndFBFriendsShower::build() {
    QuickView::build();
    _player = addChild(make<PlayerAvatar>());
    putOnStrip(_player->content(), appData()->maxDoneLevel() - _needMove);
}

void UserAndFBFriendsShower::tweenPictureToMaxDoneLevel(Callback<> onArrived) {
    const Point goal = standOf(appData()->maxDoneLevel());
    tween(_player->content(), 1).to(X, goal.x).to(Y, goal.y).delay(0.4).onComplete(std::move(onArrived));
}

/// Friends also arrive while the player looks at a pile, or touches it: it is still the same one.
void UserAndFBFriendsShower::displayFbFriends() {
    removePictures();
    std::map<int, std::vector<Ref<Node>>> piles;
    for (const FriendData& data : app()->friendsManager->fbFriendsData) {
        auto& pile = piles[data.maxDoneLevel];
        if (pile.empty() && data.maxDoneLevel == appData()->maxDoneLevel())
            pile.emplace_back(_player->content());
        Group* picture = addChild(FbProfilePicture::createFriendPicture(data, pile.empty()));
        putOnStrip(picture, data.maxDoneLevel);
        pile.emplace_back(_friends.emplace_back(picture));
    }
    std::erase_if(_books, [&](const auto& entry) {
        const bool isOver = !piles.contains(entry.first);
        if (isOver) free(entry.second);
        return isOver;
    });
    for (auto& [level, pile] : piles)
        bookOf(level)->show(std::move(pile), level != appData()->maxDoneLevel());
    // Nobody hides the player's avatar. While the choice of avatars has borrowed it, it stays there.
    if (_player->content()->parent() == content()) addChild(_player);
}

void UserAndFBFriendsShower::removeFBFriends() {
    for (const auto& [level, book] : std::exchange(_books, {})) free(book);
    removePictures();
}

void UserAndFBFriendsShower::removePictures() {
    for (const auto& picture : std::exchange(_friends, {})) free(picture);
}

UsersBook* UserAndFBFriendsShower::bookOf(int level) {
    Ref<UsersBook>& book = _books[level];
    if (!book) {
        book = own(make<UsersBook>());
        listen(book->openingEvent, on<&UserAndFBFriendsShower::closeOtherBooks>(this));
    }
    return book;
}

void UserAndFBFriendsShower::closeOtherBooks(Object* opening) {
    for (const auto& [level, book] : _books)
        if (book != opening) book->hideAllUsers();
}

}  // namespace game
