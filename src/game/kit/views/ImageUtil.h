#pragma once
#include "engine/gfx/Bitmap.h"
#include "engine/scene/Mesh.h"
#include "frondel/Movie.h"
#include "frondel/SampleMovie.h"
#include "frondel/StaticMovie.h"
#include "game/app/Framework.h"
#include "game/kit/tools/Whole.h"
#include "game/names/ArtName.h"

namespace game {

/// How a picture stands and looks when it is made.
struct ImageLook {
    Real x = 0, y = 0;  // a picture by its name, and a circle, lose the fractions
    double scaleX = 1, scaleY = 1;
    double rotation = 0;  // in degrees
    bool touchable = false;
    uint32_t color = WHITE;
};

/// An area to be filled by a stretched picture.
struct SquareLook {
    Real x = 0, y = 0, width = 0, height = 0;  // the place loses its fractions
    bool touchable = false;
};

/// The pictures of a panel's upper left corner, left edge and inside.
struct PanelParts {
    PictureName corner = {}, line = {}, back = {};
};

/// Where a movie stands, and what follows its end.
struct MovieLook {
    double x = 0, y = 0;
    bool touchable = false;
    bool vanishes = false;         // it is freed at its end, before `onEnd`
    Callback<Object*> onEnd = {};  // may take the movie
};

/// Makes the pictures and movies of the game. Nothing of it takes touches unless asked to. Movies don't run
/// by themselves: put them on a clock, or use `View::addChild(movie, ANIMATED)`.
class ImageUtil {
public:
    ImageUtil() = delete;

    /// createNewImage(uiAtlas(), ui::star, {.x = 120, .y = 40, .scaleX = -1})
    static Image* createNewImage(const Atlas* atlas, PictureName name, const ImageLook& look = {});
    /// The same at a point.
    static Image* createImage(const Atlas* atlas, PictureName name, Point pos = {}, ImageLook look = {});
    static Image* createSpecImage(Texture* texture, const ImageLook& look = {});
    /// createSquare(uiAtlas(), ui::blackBack, {.width = 400, .height = 200})
    static Image* createSquare(const Atlas* atlas, PictureName name, const SquareLook& look);

    /// A frame of any size around a filled middle.
    static Group* createPanelFromParts(const Atlas* atlas, const PanelParts& parts, int width, int height,
                                       uint32_t color = WHITE, bool isTouchable = false);
    /// A circle of its upper left quarter.
    static Group* createCircleFrom4Parts(const Atlas* atlas, PictureName name, const ImageLook& look = {});
    /// A picture and its mirror image beside it.
    static MeshBatchSafe* createTwoVertImages(const Atlas* atlas, PictureName name,
                                              const ImageLook& look = {});
    static MeshBatch* createMeshBatch() { return createMeshBatchSafe(); }
    static MeshBatchSafe* createMeshBatchSafe() { return make<MeshBatchSafe>(); }

    /// What was transparent becomes white. Nothing for no bitmap.
    static Texture* createTextureFromBitmap(const Bitmap* bitmap);
    static Image* createImageFromBitmap(const Bitmap* bitmap);

    /// Makes the longer side so many units long.
    static void scaleImage(Node* object, double size);
    /// The look of what can't be used now.
    static Node* applyBlackWhiteFilter(Node* object);
    static Image* setGreyColor(Image* image) { return static_cast<Image*>(applyBlackWhiteFilter(image)); }

    /// Played for ever, or once; or shown as it is, to be played later, without a signal for its end.
    static Movie* createLoopPlayMovie(MovieName name, const LibraryFrondel* library,
                                      const MovieLook& look = {});
    static Movie* createOnePlayMovie(MovieName name, const LibraryFrondel* library,
                                     const MovieLook& look = {});
    static Movie* createPsevStaticMovie(MovieName name, const LibraryFrondel* library,
                                        const MovieLook& look = {});
    /// Baked: it never moves, and costs as little as a picture.
    static StaticMovie* createStaticMovie(StaticMovieName name, const LibraryFrondel* library,
                                          const MovieLook& look = {});

    // An object that is there already is moved by a movie of the library, into which it goes for that time.
    // The movie takes its place, also its depth in the container, if that is given. Put it on a clock.
    /// Once; then the object is back as it was, and the movie is gone from the container.
    static SampleMovie* createOPSampleMovieContRemove(SampleMovieName name, const LibraryFrondel* library,
                                                      Node* target, Group* container = nullptr,
                                                      Callback<Object*> onEnd = {});
    /// Until `removeLoopMovie`, which ends in the same way.
    static SampleMovie* createLPSampleMovieContRemove(SampleMovieName name, const LibraryFrondel* library,
                                                      Node* target, Group* container = nullptr,
                                                      Callback<Object*> onEnd = {});
    /// For ever: the object stays in the movie.
    static SampleMovie* createLPSampleMovieCont(SampleMovieName name, const LibraryFrondel* library,
                                                Node* target, Group* container = nullptr,
                                                Callback<Object*> onEnd = {}, double frameRate = 60);
    /// Once, at a place, and the object stays in the movie as the last frame leaves it.
    static SampleMovie* createOPSampleMovieCont(SampleMovieName name, const LibraryFrondel* library,
                                                Node* target, Group* container = nullptr, Point pos = {},
                                                Callback<Object*> onEnd = {});
    /// The same, and the caller finds a parent for the movie.
    static SampleMovie* createOPSampleMovie(SampleMovieName name, const LibraryFrondel* library, Node* target,
                                            Point pos = {}, Callback<Object*> onEnd = {}) {
        return createOPSampleMovieCont(name, library, target, nullptr, pos, std::move(onEnd));
    }
};

}  // namespace game
