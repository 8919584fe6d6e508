#include "game/kit/dialogs/FrondelDialog.h"
#include "game/profile/friends/DialogFriends.h"
#include "tests/game/cloud/friends/SocialPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

/// A dialog above so many friends.
class FrameWithFriends : public FrondelDialog {
public:
    explicit FrameWithFriends(int count) : _count(count) {}

private:
    DialogLook look() const override { return {.frame = POP_UP_FRAME}; }
    void fill() override {
        addText(getText("facebook_title_desc"));
        Value::List scores;
        for (int i = _count; i > 0; --i)
            scores.push_back(Value::record(
                {{"score", 43210 * i}, {"playerId", Value::record({{"fbId", toText(2000 + i)}})}}));
        addChild(make<DialogFriends>(frame().height, "gallery"))->refreshLeaderBoard(1, scores);
    }

    int _count;
};

GALLERY_TEST(CloudGallery, OneFriendAndTheInvitation) {
    showMapWithFriends(game, 5);
    appData()->isFacebookConnected = false;
    game.open<FrameWithFriends>(1);
}

GALLERY_TEST(CloudGallery, MoreFriendsThanFit) {
    showMapWithFriends(game, 5);
    game.open<FrameWithFriends>(5);
}

}  // namespace
}  // namespace game
