/*
 * Brings the wheel, its icon or its tip to a chosen moment and stops there, checking nothing
 * itself. The saved data is set through meetTheWheel before the dialog opens.
 */
#include "tests/game/events/fortuneWheel/FortunePlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void openWith(TestGame& game, const std::function<void(FortuneSavedData&)>& saved) {
    meetTheWheel(game, saved);
    openWheel(game);
}

GALLERY_TEST(FortuneGallery, Icon) { meetTheWheel(game); }

GALLERY_TEST(FortuneGallery, RestingIcon) {
    meetTheWheel(game, [](FortuneSavedData& player) {
        // The day's spin is used, and a spin made just now keeps the adverts waiting.
        haveNoSpin(player);
        player.lastSpinDate = TimeUtils::now();
    });
}

GALLERY_TEST(FortuneGallery, Tip) {
    // Goes its own way, since meetTheWheel would mark the tip as already shown.
    playUpTo(9);
    publish(game, "fortune_wheel_config", wheelConfig(game));
    game.show<LevelPack>();
    waitForDialog<FortuneTipLevelMapDialog>(game);
    game.wait(2);
}

GALLERY_TEST(FortuneGallery, Wood) {
    openWith(game, [](FortuneSavedData&) {});
}

GALLERY_TEST(FortuneGallery, Silver) {
    openWith(game, [](FortuneSavedData& player) { player.silverSpinCount = 1, player.multiStep = 2; });
}

GALLERY_TEST(FortuneGallery, Gold) {
    openWith(game, [](FortuneSavedData& player) { player.goldSpinCount = 12, player.multiStep = 3; });
}

GALLERY_TEST(FortuneGallery, Resting) {
    openWith(game, [](FortuneSavedData& player) {
        haveNoSpin(player);
        player.lastSpinDate = TimeUtils::now();
    });
}

GALLERY_TEST(FortuneGallery, Turning) {
    openWith(game, [](FortuneSavedData&) {});
    game->tap("spin");
    game.wait(3);
}

GALLERY_TEST(FortuneGallery, Ticket) {
    // Settles the draw beforehand, so that the prize is a ticket.
    wheel()->cheatSelection = FortuneWheelManager::A_TICKET;
    openWith(game, [](FortuneSavedData&) {});
    game->tap("spin");
    game->waitFor(getText("tap_to_continue"), 20);
    game.wait(1);
}

GALLERY_TEST(FortuneGallery, Candies) {
    playUpTo(20);
    Value config = wheelConfig(game);
    config["prizesWheel_1"] =
        Value::List{Value::record({{"name", "candy"}, {"count", 3}, {"chance", 1}, {"chance2", 1}})};
    meetTheWheel(game);
    // After meetTheWheel, which publishes the ordinary config and would overwrite this one. With a
    // single prize the draw has no choice.
    publish(game, "fortune_wheel_config", config);
    openWheel(game);
    game->tap("spin");
    game->waitFor(getText("tap_to_continue"), 20);
    game.wait(1);
}

GALLERY_TEST(FortuneGallery, WithoutTicket) {
    openWith(game, [](FortuneSavedData&) {});
    game->tap("wheel 3");
    // Long enough for the notice to appear, short enough that it hasn't gone again.
    game.wait(0.5);
}

}  // namespace
}  // namespace game
