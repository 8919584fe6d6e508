#include "frondel/MoviePlayer.h"

namespace frondel {

void MoviePlayer::advanceTime(double seconds) {
    if (!_root) return;
    std::erase_if(_movies, [&](Movie* movie) {
        if (isBelowRoot(movie)) return false;
        movie->_player = nullptr;
        return true;
    });
    takeNewMovies(_root);
    // A listener may take movies away, or end the player.
    for (size_t i = _movies.size(); i-- > 0 && _root;)
        if (isBelowRoot(_movies[i])) _movies[i]->advanceTime(seconds);
}

void MoviePlayer::takeNewMovies(const engine::Group* group) {
    if (dynamic_cast<const Movie*>(group)) return;
    for (int i = 0; i < group->childCount(); ++i) {
        auto* movie = dynamic_cast<Movie*>(group->childAt(i));
        if (movie && !movie->_player)
            _movies.emplace_back(movie)->_player = this;
        else if (const auto* inner = dynamic_cast<engine::Group*>(group->childAt(i)))
            takeNewMovies(inner);
    }
}

void MoviePlayer::dispose() {
    _root = nullptr;
    for (Movie* movie : std::exchange(_movies, {})) movie->_player = nullptr;
}

}  // namespace frondel
