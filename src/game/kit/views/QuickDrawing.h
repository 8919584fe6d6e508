#pragma once
#include "engine/anim/Clock.h"
#include "engine/scene/Group.h"
#include "frondel/Movie.h"
#include "game/app/Framework.h"
#include "game/names/ArtName.h"

namespace game {

class TouchButton;
class View;

/// What to know of a symbol that is drawn by its name.
struct GraphicsLook {
    bool touchable = false;
    const LibraryFrondel* library = nullptr;  // where to look instead of the defaults
    const Atlas* atlas = nullptr;
};

struct AniLook {
    bool touchable = false;
    bool vanishes = false;         // it is freed at its end, before `onEnd`
    Callback<Object*> onEnd = {};  // may take the movie
    const LibraryFrondel* library = nullptr;
};

/// Where a symbol stands, and how large.
struct DrawnAt {
    double x = 0, y = 0, scale = 1, rotation = 0;  // degrees
};

/// The words that quick views and quick sprites have in common: draw a symbol by its name, move it, scale it,
/// draw the next one. What was drawn last is meant, unless another object is given, or the whole while there
/// is nothing yet. Sizes and places are whole units.
class QuickDrawing {
public:
    /// Adds a symbol, and gives it back:     draw(ui::star, {.x = 15, .y = 177, .scale = 0.8})
    Node* draw(GraphicsName name, const DrawnAt& place, const GraphicsLook& look = {});

    /// Adds a movie, a baked movie or a picture, whichever has the name; libraries are asked before atlases.
    Node* drawGraphics(GraphicsName name, const GraphicsLook& look = {});
    /// The same without adding it, and without a stand-in: nothing when no source has the name.
    Node* createGraphics(GraphicsName name, const GraphicsLook& look = {});
    enum Play { ONCE, LOOP };
    Movie* drawAni(MovieName name, Play play, const AniLook& look = {});

    /// Makes a button of all that has been drawn so far; it can't be seen itself. The callback may take it.
    TouchButton* createContentButton(Callback<TouchButton*> onTouched);

    // All of these answer with the object that they changed.
    Node* move(int x, int y, Node* object = nullptr);
    Node* size(int width, int height, Node* object = nullptr);
    Node* sizeRatio(double ratio, double ratioY = 0, Node* object = nullptr);  // 0: the same on both axes
    Node* flipH(Node* object = nullptr);
    Node* flipV(Node* object = nullptr);
    Node* rotate(double degrees, Node* object = nullptr);
    Node* align(Align horizontal = Align::CENTER, Align vertical = Align::CENTER);
    /// The keys of the developer's layout tool move it from now on.
    Node* layout(Node* object = nullptr);

    Node* lastDrawn() const { return _lastDrawn; }
    void select(Node* object) { _lastDrawn = object; }

    void bringToFront();
    void bringToBack();

protected:
    QuickDrawing() = default;
    ~QuickDrawing() = default;

    /// The group that is meant while nothing has been drawn.
    virtual Group* canvas() = 0;
    virtual void addDrawn(Node* object) = 0;
    Node* targetOf(Node* object);

    /// What is registered ends with the whole, wherever it is by then. All that was drawn is.
    void addForDisposal(Node* object);
    void addForDisposal(View* view);
    void removeFromDisposal(const Node* object);
    void removeFromDisposal(const View* view);
    void destroyDisposables();

    // Where names are looked up, and what plays the movies of `drawAni`. Unless set: the interface's, and the
    // global clock.
    Ref<Atlas> _atlasDefault;
    Ref<LibraryFrondel> _libraryDefault;
    Ref<Clock> _jugglerDefault;
    Atlas* atlasDefault() const;
    LibraryFrondel* libraryDefault() const;
    Clock* jugglerDefault() const;

private:
    Ref<Node> _lastDrawn;
    std::vector<Ref<Node>> _disposableObjects;
    std::vector<Ref<View>> _disposableViews;
};

}  // namespace game
