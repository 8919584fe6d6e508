#include "frondel/MoviePlayer.h"

namespace frondel {

void MoviePlayer::advanceTime(double seconds) {
    if (!_root) return;
    std::vector<Ref<Movie>> present;
    collect(_root, present);
    std::erase_if(_movies, [&](Movie* movie) {
        return std::ranges::find(present, movie, &Ref<Movie>::get) == present.end();
    });
    for (Movie* movie : present)
        if (std::ranges::find(_movies, movie, &Ref<Movie>::get) == _movies.end())
            _movies.insert(_movies.begin(), movie);
    for (Movie* movie : std::vector(_movies))
        if (!movie->isDisposed()) movie->advanceTime(seconds);
}

void MoviePlayer::collect(engine::Node* node, std::vector<Ref<Movie>>& found) const {
    if (auto* movie = dynamic_cast<Movie*>(node)) return found.emplace_back(movie), void();
    if (const auto* group = dynamic_cast<engine::Group*>(node))
        for (int i = group->childCount(); i-- > 0;) collect(group->childAt(i), found);
}

void MoviePlayer::dispose() {
    _root = nullptr;
    _movies.clear();
}

}  // namespace frondel
