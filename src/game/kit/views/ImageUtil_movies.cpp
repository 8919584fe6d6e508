#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/StandIn.h"

namespace game {

namespace {

/// A movie whose end interests nobody has no signal for it.
void listenToEnd(Timeline& movie, Callback<Object*> onEnd) {
    if (onEnd)
        movie.completeEvent.addListener(std::move(onEnd));
    else
        movie.completeEvent.destroy();
}

// `look` is only a reference and may be gone when the movie ends, so the callback is copied into
// the listener instead of being read from `look` then.
Callback<Object*> endOf(Movie* movie, const MovieLook& look) {
    if (!look.vanishes) return look.onEnd;
    return on(movie, [movie, then = look.onEnd] {
        free(movie);
        then(movie);
    });
}

// True as well for a name without labels, so such a name accepts whatever movie the library makes.
bool hasLabels(const Movie& movie, MovieName name) {
    return std::ranges::all_of(name.labels(), [&](std::string_view label) { return movie.hasLabel(label); });
}

Movie* movieOf(MovieName name, const LibraryFrondel* library, const MovieLook& look) {
    Movie* movie = library && library->containsAnimation(name) ? library->createMovie(name) : nullptr;
    // A movie that lacks even one label of its name is given up, and the next line replaces it as
    // if the library had not had it. Code that later jumps to a label would otherwise fail on it.
    if (movie && !hasLabels(*movie, name)) movie = free(movie);
    if (!movie) movie = StandIn::forMovie(name);
    movie->setTouchable(look.touchable);
    listenToEnd(*movie, endOf(movie, look));
    movie->setPosition(look.x, look.y);
    return movie;
}

/// The end of a borrowed movement: the object is back where it was, and the movie is gone.
void takeBack(SampleMovie* movie, Group* container) {
    // Null when no container was given, or when it is gone by now, since the callback holds it
    // weakly. There is then no place to put the object back into.
    if (!container) return;
    Node* target = movie->animTarget();
    if (target->isDisposed()) return container->removeChild(movie);  // its owner has freed it meanwhile
    // Adding takes the object out of the movie and puts it last; the swap then gives it the
    // movie's depth. With children a, movie, b this gives a, movie, b, target, then a, target, b,
    // movie, and at last a, target, b.
    container->addChild(target);
    // A movie that has been moved elsewhere no longer marks a depth here. The object then stays on
    // top, and the movie is left where it is.
    if (movie->parent() != container) return;
    container->swapChildren(target, movie);
    container->removeChild(movie);
}

// Whether the object stays in the movie or goes back into the container at the end.
enum class End { STAYS, HANDED_BACK };

SampleMovie* sampleMovieOf(SampleMovieName name, const LibraryFrondel* library, Node* target,
                           Group* container, End end, Callback<Object*> onEnd) {
    const bool isThere = library && library->containsSampleMovie(name);
    SampleMovie* movie = isThere ? library->createSampleMovie(name) : StandIn::forSampleMovie(name);
    // The target is expected to be a child of the container already, because the swap needs both
    // there. From a, target, b comes a, movie, b, target, so the movie has the object's depth
    // before `startInit` gets the object. `takeBack` does the reverse.
    if (container) {
        container->addChild(movie);
        container->swapChildren(movie, target);
    }
    movie->startInit(target, end == End::HANDED_BACK,
                     on(movie, [movie, container = Weak<Group>(container)] { takeBack(movie, container); }));
    listenToEnd(*movie, std::move(onEnd));
    return movie;
}

}  // namespace

Movie* ImageUtil::createLoopPlayMovie(MovieName name, const LibraryFrondel* library, const MovieLook& look) {
    Movie* movie = movieOf(name, library, look);
    movie->play();
    return movie;
}

Movie* ImageUtil::createOnePlayMovie(MovieName name, const LibraryFrondel* library, const MovieLook& look) {
    Movie* movie = movieOf(name, library, look);
    movie->playOnce();
    return movie;
}

Movie* ImageUtil::createPsevStaticMovie(MovieName name, const LibraryFrondel* library,
                                        const MovieLook& look) {
    // Only place and touch are passed on. `vanishes` and `onEnd` of the caller's look have no
    // effect here, and without a callback `listenToEnd` removes the signal.
    return movieOf(name, library, {.x = look.x, .y = look.y, .touchable = look.touchable});
}

StaticMovie* ImageUtil::createStaticMovie(StaticMovieName name, const LibraryFrondel* library,
                                          const MovieLook& look) {
    const bool isThere = library && library->containsStaticMovie(name);
    StaticMovie* movie = isThere ? library->createStaticMovie(name) : StandIn::forStaticMovie(name);
    // Of the look only touch and place count; a baked movie has no end to listen to.
    movie->setTouchable(look.touchable);
    movie->setPosition(look.x, look.y);
    return movie;
}

SampleMovie* ImageUtil::createOPSampleMovieContRemove(SampleMovieName name, const LibraryFrondel* library,
                                                      Node* target, Group* container,
                                                      Callback<Object*> onEnd) {
    SampleMovie* movie = sampleMovieOf(name, library, target, container, End::HANDED_BACK, std::move(onEnd));
    movie->playOnce();
    movie->setStartParamsToMovie();
    return movie;
}

SampleMovie* ImageUtil::createLPSampleMovieContRemove(SampleMovieName name, const LibraryFrondel* library,
                                                      Node* target, Group* container,
                                                      Callback<Object*> onEnd) {
    SampleMovie* movie = sampleMovieOf(name, library, target, container, End::HANDED_BACK, std::move(onEnd));
    movie->play();
    movie->setStartParamsToMovie();
    return movie;
}

SampleMovie* ImageUtil::createLPSampleMovieCont(SampleMovieName name, const LibraryFrondel* library,
                                                Node* target, Group* container, Callback<Object*> onEnd,
                                                double frameRate) {
    SampleMovie* movie = sampleMovieOf(name, library, target, container, End::STAYS, std::move(onEnd));
    movie->play();
    movie->setFrameRate(frameRate);
    movie->setStartParamsToMovie();
    return movie;
}

SampleMovie* ImageUtil::createOPSampleMovieCont(SampleMovieName name, const LibraryFrondel* library,
                                                Node* target, Group* container, Point pos,
                                                Callback<Object*> onEnd) {
    SampleMovie* movie = sampleMovieOf(name, library, target, container, End::STAYS, std::move(onEnd));
    movie->playOnce();
    // The place is `pos` and not the object's own: with the default the movie stands at 0, 0 of
    // its parent. The other three call `setStartParamsToMovie` instead.
    movie->setPosition(pos);
    return movie;
}

}  // namespace game
