#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The squirrel in its house: it runs from room to room, and has ideas of its own while it stands.
class ExpeditionSquirrel : public QuickView {
public:
    explicit ExpeditionSquirrel(int room) : _room(room) {}

    /// Where its feet stand.
    static Point placeIn(int room);

    /// Through these rooms; in the end it looks at that one. No other walk begins before `done`.
    void walk(const std::vector<int>& way, int goal, Callback<> done);
    bool isWalking() const { return _isWalking; }

    void destroy() override;

private:
    void build() override;
    void runThrough(std::vector<int> way, int goal, Callback<> done);
    void lookAt(int room);
    void duck();
    void show(MovieName name, Play play);
    void stand();
    void onStood();

    int _room;
    bool _isWalking = false;
    Ref<Movie> _movie;
};

}  // namespace game
