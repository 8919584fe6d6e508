/*
 * Refuses a library that is too long, too heavy or nested too deep, before any movie is made.
 * requireBearable adds up the lengths and has MovieScales weigh each movie; weigh and addUp call
 * each other down through the movies inside, and a finished weight is kept, so a movie used in
 * many places is added up once. The first limit passed throws.
 */
#include <algorithm>
#include <cmath>
#include <map>

#include "core/Error.h"
#include "core/Text.h"
#include "frondel/Mold.h"

namespace frondel {

namespace {

// All far beyond our own libraries.
constexpr double MOST_FRAMES = 500'000;  // of all movies together: each has its list of labels
constexpr int DEEPEST_MOVIE = 100;
constexpr double HEAVIEST_MOVIE = 32e6;  // bytes

constexpr double NODE_BYTES = 500;  // roughly

[[noreturn]] void refuseMovie(const MovieMold& movie, std::string_view reason) {
    throw core::Error(core::join("The library is refused: ", movie.id, " ", reason));
}

/// As a real number, which no sum can wrap.
double lengthOf(const MovieMold& movie) {
    double length = 0;
    for (const LayerMold& layer : movie.layers)
        for (const KeyframeMold& keyframe : layer.keyframes)
            length = std::max(length, std::abs(1.0 * keyframe.index + keyframe.duration));
    return length;
}

/// Weighs what making a movie would take, with all the movies inside it, without making any.
class MovieScales {
public:
    // As it stands, the weight of a single picture or an empty key frame.
    struct Weight {
        double bytes = NODE_BYTES;
        int depth = 0;
    };

    explicit MovieScales(const LibraryMold& library) {
        // The keys are views of the movies' ids, so the library must stay as it is while this
        // lives.
        for (const auto& movie : library.movies) _movies[movie->id] = {movie.get(), {}};
    }

    Weight weigh(std::string_view symbol, int moviesAround = 0) {
        const auto found = _movies.find(symbol);
        if (found == _movies.end()) return {};  // a picture
        auto& [movie, weight] = found->second;
        // A movie that contains itself has no weight yet when it is met again, so the calls go
        // deeper until `moviesAround` is 100, and the next line refuses it. The depth check there
        // catches long chains whose inner parts were weighed earlier.
        if (!weight && moviesAround < DEEPEST_MOVIE) weight = addUp(*movie, moviesAround);
        if (!weight || weight->depth > DEEPEST_MOVIE) refuseMovie(*movie, "is nested without end");
        // Movies that each hold the next on two layers pass this by the fifteenth level: 500 ×
        // (2^16 - 1) is 32,767,500 bytes.
        if (weight->bytes > HEAVIEST_MOVIE) refuseMovie(*movie, "is made of too many pieces");
        return *weight;
    }

private:
    Weight addUp(const MovieMold& movie, int moviesAround) {
        Weight sum;
        for (const LayerMold& layer : movie.layers) {
            const KeyframeMold* before = nullptr;
            for (const KeyframeMold& keyframe : layer.keyframes) {
                sum.bytes += sizeof(void*);
                // The same sharing as in Layer's constructor: a repeated ref costs just its
                // pointer. In a static movie each key frame counts in full.
                const bool isShared = before && before->ref == keyframe.ref && !movie.isStaticMovie;
                before = &keyframe;
                if (isShared) continue;
                const Weight part = weigh(keyframe.ref, moviesAround + 1);
                sum.bytes += part.bytes + static_cast<double>(layer.name.size() + keyframe.ref.size());
                sum.depth = std::max(sum.depth, part.depth + 1);
            }
        }
        return sum;
    }

    struct Entry {
        const MovieMold* movie;
        std::optional<Weight> weight;  // once it is known
    };
    std::map<std::string_view, Entry> _movies;
};

}  // namespace

void LibraryMold::requireBearable() const {
    MovieScales scales{*this};
    double frames = 0;
    for (const auto& movie : movies) {
        frames += lengthOf(*movie);
        if (frames > MOST_FRAMES) refuseMovie(*movie, "has too many frames");
        scales.weigh(movie->id);
    }
}

}  // namespace frondel
