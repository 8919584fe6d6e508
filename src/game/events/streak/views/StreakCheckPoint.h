#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The bombs beside the bar that so many wins bring.
class StreakCheckPoint : public QuickView {
public:
    /// The lowest is 0.
    StreakCheckPoint(size_t index, LibraryFrondel* library) : _index(index) { _libraryDefault = library; }

    int victories() const;
    bool isLocked() const { return _isLocked; }

    /// As it stands at that count: locked, shining as the highest that is reached, or passed.
    void show(int count);
    /// The lock springs off; then it stands as at that count.
    void reveal(int count);
    void lock();

private:
    bool isPassedAt(int count) const;
    void clear();

    size_t _index;
    bool _isLocked = true;
    std::vector<Ref<Node>> _shown;
};

}  // namespace game
