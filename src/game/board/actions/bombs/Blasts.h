#pragma once
#include "game/board/actions/bombs/BombAction.h"

/// What area bombs and cross bombs do, alone and with each other.
namespace game {

/// An area bomb hits its eight neighbours.
class Bomb1Action : public BombAction {
public:
    using BombAction::BombAction;

private:
    void detonate() override;
    static bool isSeen();
};

/// A cross bomb clears its row and its column.
class Bomb2Action : public BombAction {
public:
    using BombAction::BombAction;

private:
    void detonate() override;
};

/// Two area bombs: each hits five cells by five, so most are hit twice.
class BigBomb1Action : public BombAction {
public:
    using BombAction::BombAction;

private:
    void detonate() override;
};

/// Two cross bombs clear three rows and three columns.
class BigBomb2Action : public BombAction {
public:
    using BombAction::BombAction;

private:
    void detonate() override;
};

/// An area bomb with a cross bomb: five cells by five around the one, and the lines of the other.
class BombAndArrowAction : public BombAction {
public:
    using BombAction::BombAction;

private:
    void detonate() override;
};

}  // namespace game
