#pragma once
#include "game/app/Framework.h"
#include "game/names/ArtName.h"

namespace frondel {
class SampleMovie;
class StaticMovie;
}  // namespace frondel

namespace game {

/// In the place of a picture that the code names and nobody has drawn yet stands its name, and the game goes
/// on. The shipped build shows nothing there. A movie ends like any other, so that nobody waits for it in
/// vain.
class StandIn {
public:
    static Image* forImage(std::string_view name);
    static Movie* forMovie(MovieName name);  // with its labels
    static StaticMovie* forStaticMovie(std::string_view name);
    static SampleMovie* forSampleMovie(std::string_view name);  // it moves nothing
};

}  // namespace game
