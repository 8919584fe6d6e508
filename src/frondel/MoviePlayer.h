#pragma once
// Nothing calls it yet: it is for movies that are on no clock.
#include <vector>

#include "engine/anim/Clock.h"
#include "frondel/Movie.h"

namespace frondel {

/// Moves every movie below a group on, the newest first, without their being on a clock. Movies inside movies
/// are left to those, and of two players the one that finds a movie first keeps it.
class MoviePlayer : public core::Object, public engine::Animatable {
public:
    explicit MoviePlayer(engine::Group* root) : _root(root) {}

    void advanceTime(double seconds) override;
    bool isOver() const override { return !_root; }
    void dispose();

private:
    bool isBelowRoot(const Movie* movie) const { return _root->contains(movie); }
    void takeNewMovies(const engine::Node* node);

    core::Ref<engine::Group> _root;
    std::vector<Ref<Movie>> _movies;  // the newest last
};

}  // namespace frondel
