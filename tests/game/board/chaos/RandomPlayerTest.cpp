/*
 * Lets random players loose on random levels until enough moves are made. One test looks for
 * faults and for objects that outlive their level, the other compares a game that is shown with
 * the same game unseen. play() lays the level, turns whatever the player throws into a failure
 * with the level and the board as text, and clears everything away through leave().
 */
#include "engine/Display.h"
#include "tests/game/board/BoardTest.h"
#include "tests/game/board/chaos/RandomLevel.h"
#include "tests/game/board/chaos/RandomPlayer.h"
#include "tests/support/Settings.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

/// Each number is a level and a player. For more than a short run:
///     BOARD_FIRST=1 BOARD_MOVES=300000 ./test RandomPlayer
class RandomPlayerTest : public BoardTest {
protected:
    using Hands = RandomPlayer::Hands;

    void playLevels(const std::function<void(int number)>& playLevel) {
        mayShuffle = isRefillRandom = true;
        const int moves = setting("BOARD_MOVES", 1500);
        for (int number = setting("BOARD_FIRST", 1); _moves < moves && !HasFailure(); ++number) {
            SCOPED_TRACE(join("BOARD_FIRST=", number, " BOARD_MOVES=1 plays it again"));
            playLevel(number);
            EXPECT_THAT(game.takeErrors(), testing::IsEmpty());
        }
    }

    std::vector<std::string> play(int number, Hands hands) {
        Chance chance(seed = number);
        const LevelData level = randomLevel(chance);
        isCardEvent = number % 8 == 0;
        lay(level);
        // The inverted seed gives the player other draws than those that have made the level.
        Ref<RandomPlayer> player = make<RandomPlayer>(~seed, hands);
        std::vector<std::string> diary;
        try {
            diary = player->play();
        } catch (const std::exception& fault) {
            ADD_FAILURE() << fault.what() << "\n" << levels::toText(level) << "has become\n" << text();
        }
        // Only a shown game counts, so a number that is played both ways is counted once. The
        // board has to be asked here, as leave() destroys it.
        _moves += hasShow ? board().moves->moveNum : 0;
        leave(std::move(player));
        return diary;
    }

    /// The player goes last: he may hold the pause.
    static void leave(Ref<RandomPlayer> player) {
        // He may have left with his finger still down, so it is lifted while the board is there.
        global<Display>()->touches().touch(0, TouchPhase::ENDED, {});
        GameLocation::destroyInstance();
        player = nullptr;
        globalClock()->advanceTime(1 / 60.0);
        emptyBin();
    }

    int _moves = 0;
};

TEST_F(RandomPlayerTest, FindsNoFaultAndLeavesNothingAlive) {
    std::vector<std::pair<std::string_view, int>> alive;
    playLevels([&](int number) {
        play(number, Hands::ACTS_AND_FINGERS);
        // What is alive after the first level is the measure for all later ones.
        if (alive.empty()) alive = livingObjects();
        decltype(alive) more;
        // Both lists must be sorted for this. A type whose count has changed appears with its new
        // count: 3 before and 5 now gives an entry of 5.
        std::ranges::set_difference(livingObjects(), alive, std::back_inserter(more));
        // Sounds stay loaded, and some are still heard.
        std::erase_if(
            more, [](const auto& count) { return count.first == "FakeSound" || count.first == "SoundData"; });
        EXPECT_THAT(more, testing::IsEmpty());
    });
}

TEST_F(RandomPlayerTest, PlaysTheSameGameWithoutTheShow) {
    playLevels([&](int number) {
        hasShow = true;
        const std::vector<std::string> shown = play(number, Hands::ACTS);
        hasShow = false;
        const std::vector<std::string> unseen = play(number, Hands::ACTS);
        const auto [one, other] = std::ranges::mismatch(shown, unseen);
        // The first entries that differ are compared. If one diary is longer, its next entry
        // stands against an empty text and fails as well.
        EXPECT_EQ(one == shown.end() ? "" : *one, other == unseen.end() ? "" : *other);
    });
}

}  // namespace
}  // namespace game
