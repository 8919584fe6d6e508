/*
 * Moves an object into a carrier group on another layer and leaves an empty group at its old
 * index, which remembers both depth and place. `follow` sets the carrier to where that empty group
 * is on the screen, and has to be called again when the home moves. `dispose` puts the object back
 * and frees both groups. Each move notes the playing movies inside first and gives them back their
 * clocks afterwards.
 */
#include "game/kit/views/Lift.h"

#include "frondel/Movie.h"

namespace game {

namespace {

using PlayingMovies = std::vector<std::pair<Ref<Movie>, Ref<Clock>>>;

void findPlayingMovies(Node* node, PlayingMovies& found) {
    if (auto* movie = dynamic_cast<Movie*>(node); movie && movie->clock())
        found.emplace_back(movie, movie->clock());
    for (Node* child : node->children()) findPlayingMovies(child, found);
}

/// Left alone, a movie would lose its clock together with its parent.
void rehang(Node* object, Group* parent, int index) {
    PlayingMovies movies;
    findPlayingMovies(object, movies);
    parent->addChildAt(object, index);
    for (const auto& [movie, clock] : movies) clock->add(movie);
}

}  // namespace

void Lift::build() {
    Group* home = _object->parent();
    // Stays at 0, 0 and so marks the origin of the home, while the object keeps its own position
    // inside the carrier. With the home at 100, 50 and the object at 20, 10, both unscaled, it is
    // seen at 120, 60 before and after.
    const Ref place = make<Group>();
    home->addChildAt(place, home->childIndex(_object));
    _keptPlace = place;
    _carrier = _layer->addChild(make<Group>());
    rehang(_object, _carrier, 0);
    follow();
    listen(_object->removedFromStage(), [this] { after(0, on<&Lift::endWithObject>(this)); });
}

/// What only moves leaves the stage for a moment, too.
void Lift::endWithObject() {
    if (_object->isDisposed()) dispose();
}

void Lift::follow() {
    if (_carrier && _keptPlace) _carrier->setPosition(_layer->globalToLocal(_keptPlace->localToGlobal({})));
}

void Lift::dispose() {
    if (isDisposed()) return;
    endOwned();
    Group* home = _keptPlace ? _keptPlace->parent() : nullptr;
    if (home && !home->isDisposed() && !_object->isDisposed())
        rehang(_object, home, home->childIndex(_keptPlace));
    // Freed only after the object has used its index: a, place, b becomes a, object, place, b, and
    // then a, object, b.
    _keptPlace = free(_keptPlace);
    _carrier = free(_carrier);
}

}  // namespace game
