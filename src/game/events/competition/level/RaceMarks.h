#pragma once
#include "game/calendar/LevelDialogEvents.h"
#include "game/kit/views/QuickView.h"

/// What the race shows around a level.
namespace game {

/// How much a coin counts there, at the corner of Play or Retry.
class RaceCoin : public QuickView {
public:
    enum Way { COMES, GOES };  // it jumps on, or a lost level has cost it
    RaceCoin(int levelNum, int multiplier, Way way)
        : _levelNum(levelNum), _multiplier(multiplier), _way(way) {}

    void attachTo(Node* button);

private:
    void build() override;
    bool isMoving() const;

    int _levelNum, _multiplier;
    Way _way;
};

/// How much a piece counts there, beside Play or Retry.
class RaceMultiplier : public QuickView {
public:
    explicit RaceMultiplier(int multiplier) : _multiplier(multiplier) {}

    enum Side { LEFT, RIGHT };
    /// In their common parent, so far beside the usual place.
    void standBeside(const Node* button, Side side, double shift);

private:
    void build() override;

    int _multiplier;
};

/// One joins a race where its mark is drawn.
class RaceAroundLevel : public LevelDialogEvents::Row {
public:
    void decorate(LevelDialogEvents::Occasion occasion, int levelNum, View* dialog,
                  Node* mainButton) override;
    Ref<View> createLossBadge() override;
};

}  // namespace game
