#pragma once
#include "game/board/BoardElement.h"
#include "game/board/MatchData.h"
#include "game/board/pieces/TileFactory.h"

namespace game {

/// The base of all that stands in a cell. By itself it is a colour piece: it is swapped, falls, and may be
/// locked in ice or wrapped in a bubble. An obstacle draws itself in `createImage` and answers in `onHit`.
class Tile : public BoardElement {
public:
    static constexpr double MOVE_TIME = 0.12, CHANGE_TIME = 0.3, REMOVE_TIME = 0.5;

    explicit Tile(const TileSetup& setup);

    const int tileNum;
    const TileTraits& traits;
    Cell cell;  // the upper left one; a falling piece has its next cell already
    Point pos;  // the middle of that cell

    bool isFalling = false, isRemoving = false;
    bool detonated = false;  // its end has begun: later hits pass it by
    bool isFixedTile;        // the level has chosen its colour
    bool hasBubble = false, isBubbleAdding = false;

    int lockNum() const { return _lockNum; }
    void breakLock();
    bool isTileUnlocked() const { return _lockNum == 0; }
    /// It can be swapped, and falls.
    bool isFree() const { return _lockNum == 0 && !traits.isFixed(); }
    void createBubble();
    /// It pops, and counts for its goal.
    void removeBubble();
    /// It is gone without a trace or a count.
    void dropBubble();

    /// A record has reached it in one of the ways that its traits name.
    virtual void onHit(const Hit& /*hit*/) {}
    /// Whether blasts and line clears act on it now.
    virtual bool canBeBlasted() const;
    virtual bool canTakeMitten() const;
    /// The board is laid: time to find its kin, and to add what it needs to the board's hits.
    virtual void onLevelCreated() {}
    /// A wave of actions is over.
    virtual void onWaveEnded() {}
    /// The board has settled after a real move. What acts by itself queues its action now.
    virtual void onAfterTurn() {}

    /// What would make it again as it stands now: for boards as text, and for the editor.
    virtual TileSetup describe() const;

    /// It has left the grid already.
    virtual void startRemoving(bool isInTasks, bool withTileEffect = true);
    void effectJumping();

    /// Its cell, and its picture at once; the grid is the caller's business.
    void placeAt(Cell newCell);
    /// It is drawn anew, as `describe` tells.
    void updateImage();

    // How it looks in the turn. Nothing of it decides anything.
    void lightOn();
    void lightOff();
    void showSelectedImage();
    void hideSelectedImage();
    void changeTo(Point newPos, bool isTop);
    void fadeInAlpha();
    void showFalling();
    void showLanding();
    void startHintEffect();
    void stopHintEffect();
    /// Shrinks to nothing, or grows back.
    void vanish(double seconds, std::string_view curve = "easeInBack");
    void reappear(double seconds, double delay = 0);

protected:
    void build() override;
    /// Also called without the show, when pictures are blank and there are no movies.
    virtual void createImage();

    Ref<Image> _image;  // what the base's `createImage` has drawn; nothing without the show

private:
    void draw();
    void drawLock();
    void drawBubble();
    void jump(int times);
    void pulseIfHinted();
    Tween& move(double seconds);
    Tween& reshape(double seconds, double scaleX, double scaleY);

    int _lockNum;
    bool _isHinted = false;
    Ref<Image> _lockImage, _bubbleImage;
    Ref<Movie> _selection;
    Ref<Tween> _movement, _reshaping;  // one at a time
};

}  // namespace game
