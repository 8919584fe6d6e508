#include "platform/desktop/MixedAudio.h"
#include "tests/game/play/LevelPlayer.h"

namespace game {
namespace {

using platform::Root;

/// Puts all that the game plays through the real mixer, over the levels' music.
class LevelSoundTest : public PlayTest {
protected:
    void listenUntil(const std::function<bool()>& isSo, std::string_view what) {
        waitUntil([&] { return hearFrame(), isSo(); }, what);
    }

    void startMusic() {
        _music = _audio->newMusicPlayer();
        _music->setVolume(0.5);
        ASSERT_TRUE(_music->play(Root::INSTALL, "assets_android_only/ogg/GamePlayS.ogg"));
    }

    std::map<std::string, int> heard;
    std::vector<std::string> lost;  // for want of a voice
    float peak = 0;

private:
    void hearFrame() {
        for (const auto& [name, count] : game.device.audio->started)
            for (int& times = heard[name]; times < count; ++times) play(name);
        std::array<platform::Frame, platform::FRAMES_PER_SECOND / 60> frames;
        _audio->mixer().mix(frames);
        for (const auto [left, right] : frames) peak = std::max({peak, std::abs(left), std::abs(right)});
    }

    void play(const std::string& name) {
        const auto file =
            game.device.files->read(Root::INSTALL, join("assets/sounds/", name, ".ogg").c_str());
        if (!_audio->play(_audio->newSound(name, file.value()), 0, 1, 1, {})) lost.push_back(name);
    }

    Ref<platform::MixedAudio> _audio = make<platform::MixedAudio>(game.device.time, game.device.files);
    Ref<platform::MusicPlayer> _music;
};

PLAY_TEST(LevelSoundTest, TheLargestBlastAndASkippedEndNeitherClipNorLoseASound) {
    start("level 20 moves 40 goals 1:3", R"(
        WWoooooWW  .........  .........
        ooooooooo  .........  111111111
        1o1o1o1oo  .........  .........
        oooo@@ooo  .........  .........
        ooooooooo  .........  .........
        ooooooooo  .........  111111111
        ooooooooo  .........  .........
        WWoooooWW  .........  .........)");
    startMusic();
    swap({3, 4}, {3, 5});
    listenUntil([] { return loc()->moves->leftMoves() < 32; }, "the moves that become bombs");
    tap({4, 4});  // all that are left arrive at once
    const int blasts = heard["BombS"];
    listenUntil([&] { return heard["Star3S"] > 0; }, "the stars");

    EXPECT_GT(heard["BombS"], blasts);
    EXPECT_THAT(lost, testing::IsEmpty());
    EXPECT_GT(peak, 0.5);
    EXPECT_LT(peak, 0.9);
}

}  // namespace
}  // namespace game
