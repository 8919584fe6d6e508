#pragma once
#include "game/board/BoardElement.h"
#include "game/board/Cell.h"
#include "game/board/obstacles/GiftFactory.h"

namespace game {

/// A present of one to six cells that lies under the snow. It is no piece: pieces fall over it, and it takes
/// no hits. When the snow is gone it jumps up and flies to its goal.
class Gift : public BoardElement {
public:
    enum { ROTATE_NONE = 1, ROTATE_COUNTER_CLOCKWISE, ROTATE_CLOCKWISE };

    /// Without a layer it lies nowhere. A rotation that is none of the three is the first.
    Gift(Cell cell, int num, int rotateNum, Group* layer = nullptr);

    const Cell cell;  // the upper left one
    const int num;
    int rotateNum() const { return _rotateNum; }
    void setRotateNum(int rotateNum);
    /// The cells that it lies under, row by row.
    const std::vector<Cell>& points() const { return _points; }

    /// Layers of snow over it, and levels of walls and locks.
    int getGiftCountIndex() const;
    int getIceCountOverGift() const;
    bool isCovered() const { return getGiftCountIndex() > 0; }

    bool isWaitingForRemove = false;
    /// Holds the turn while it jumps up. Its flight waits for the delay.
    void uncover(double flightDelay);
    EventSender<> removeEvent{this};

protected:
    void build() override;
    virtual void draw();
    Point size() const;

private:
    Cell extent() const;
    double degrees() const;
    void reveal();
    void squash();
    void flyOff(double delay);

    const GiftShape& _shape;
    int _rotateNum;
    std::vector<Cell> _points;
    Weak<Group> _layer;
    Weak<Node> _look;
};

}  // namespace game
