#pragma once
#include <optional>
#include <vector>

#include "frondel/Movie.h"
#include "tools/player/Player.h"

namespace player {

/// Frames of a movie side by side, as the game plays and draws them. The game needn't have loaded it.
class MovieStrip {
public:
    /// The library is called like its file, "gate" or "ui"; it is installed, or in a downloaded bundle.
    /// The game goes on while it loads. An unknown name throws, and tells what there is.
    MovieStrip(Player& player, std::string_view library, std::string_view movie);

    /// A new movie that has played up to a frame, and so have the movies in it.
    Node* playedTo(int frame) const;

    /// Without frames a dozen, evenly apart. Without a view, in design units, all that these cover.
    engine::Bitmap draw(std::vector<int> frames, std::optional<engine::Rectangle> view) const;

private:
    engine::Rectangle coveredBy(const std::vector<int>& frames) const;
    engine::Bitmap drawFrame(int frame, const engine::Rectangle& view, int width) const;

    std::string _movie;
    core::Ref<frondel::LibraryFrondel> _library;
    double _frameRate = 0;
    int _length = 1;
};

}  // namespace player
