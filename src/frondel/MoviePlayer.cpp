/*
 * Advances the outermost movies below a root, each claimed through its _player so that no two
 * players move it.
 */
#include "frondel/MoviePlayer.h"

namespace frondel {

void MoviePlayer::advanceTime(double seconds) {
    if (!_root) return;
    std::erase_if(_movies, [&](Movie* movie) {
        // Releasing a movie that has left lets another player claim it.
        if (isBelowRoot(movie)) return false;
        movie->_player = nullptr;
        return true;
    });
    takeNewMovies(_root);
    // A listener may take movies away, or end the player.
    for (size_t i = _movies.size(); i-- > 0 && _root;)
        if (isBelowRoot(_movies[i])) _movies[i]->advanceTime(seconds);
}

void MoviePlayer::takeNewMovies(const engine::Node* node) {
    // Stops the descent at any movie, including a claimed one passed on by the loop below.
    if (dynamic_cast<const Movie*>(node)) return;
    for (engine::Node* child : node->children()) {
        auto* movie = dynamic_cast<Movie*>(child);
        if (movie && !movie->_player)
            _movies.emplace_back(movie)->_player = this;
        else
            takeNewMovies(child);
    }
}

void MoviePlayer::dispose() {
    _root = nullptr;
    for (Movie* movie : std::exchange(_movies, {})) movie->_player = nullptr;
}

}  // namespace frondel
