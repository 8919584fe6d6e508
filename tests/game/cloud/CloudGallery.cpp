#include "game/kit/dialogs/FrondelDialog.h"
#include "game/profile/friends/DialogFriends.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

/// An empty frame above so many friends.
class FrameWithFriends : public FrondelDialog {
public:
    explicit FrameWithFriends(int count) : _count(count) {}

private:
    DialogLook look() const override { return {.frame = POP_UP_FRAME}; }
    void fill() override {
        Value::List scores;
        for (int i = _count; i > 0; --i)
            scores.push_back(
                Value::record({{"score", 43210 * i}, {"playerId", Value::record({{"fbId", toText(i)}})}}));
        addChild(make<DialogFriends>(frame().height, "gallery"))->refreshLeaderBoard(1, scores);
    }

    int _count;
};

GALLERY_TEST(CloudGallery, OneFriendAndTheInvitation) { game.open<FrameWithFriends>(1); }

GALLERY_TEST(CloudGallery, MoreFriendsThanFit) { game.open<FrameWithFriends>(8); }

}  // namespace
}  // namespace game
