#pragma once
#include <vector>

#include "core/Hold.h"
#include "game/app/Singleton.h"

namespace game {

/// The device's back key. It never leaves the game by itself: whoever is on top says what it does.
class AndroidBackButton : public Singleton {
public:
    static AndroidBackButton* getInstance() { return singleton<AndroidBackButton>(); }

    /// The key does nothing while anybody holds it.
    [[nodiscard]] Hold lock() { return _lock.hold(); }
    void unlockAll() { _lock.liftAll(); }
    bool isLocked() const { return _lock.isHeld(); }

    /// For one press. Each owner has one action; the newest of an owner that lives runs. One that lies above
    /// all others goes first, also before those that open beneath it.
    void addBackButtonCurrentAction(const Callback<>& action, bool isAbove = false);
    /// An action that does nothing, for every press.
    void swallowPresses(Object* owner);
    void removeBackButtonCurrentAction(const Object* owner);
    void removeAllActions() { _actions.clear(); }

    void press();
    /// It was pressed, and nothing has an action for it.
    EventSender<> unansweredEvent{this};

protected:
    void build() override;

private:
    Lock _lock;
    struct Action {
        Callback<> run;
        bool isAbove = false;
    };
    std::vector<Action> _actions;  // the last one is next
};

}  // namespace game
