#pragma once
#include "game/app/saves/GiftData.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The picture of one item of a reward: it pops out of the present, waits, and flies off with a trail of
/// sparks.
class RewardItem : public QuickView {
public:
    RewardItem(Node* picture, Point place) : _picture(picture), _place(place) {}

    /// From the 0 0 of its layer to its place.
    void popOut(double delay, Callback<> done);
    /// It ends when it is there.
    void flyTo(Point end, double delay, Group* sparkLayer, Callback<> done);

protected:
    void build() override;

private:
    Ref<Node> _picture;
    Point _place;
};

/// One spark of the trail. It ends by itself.
class BoosterParticle : public QuickView {
public:
    explicit BoosterParticle(Point place) : _place(place) {}

protected:
    void build() override;

private:
    Point _place;
};

/// The badge beside an item: how many, or for how long.
class BoostersBlueCounter : public QuickView {
public:
    explicit BoostersBlueCounter(GiftData gift) : _gift(std::move(gift)) {}

    void growIn(double delay, double scale);
    /// It ends when it has shrunk away.
    void startHideTween(double delay);

protected:
    void build() override;

private:
    GiftData _gift;
};

}  // namespace game
