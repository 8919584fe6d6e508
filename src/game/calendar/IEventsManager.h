#pragma once
#include "game/app/Framework.h"

namespace game {

/// What the registry knows of an event.
class IEventsManager {
public:
    /// Whether it may be shown and played now. Never after a refresh that has thrown.
    bool IsEventReady() const { return _isSound && isReady(); }

    /// What the event throws is reported, and harms nobody else. Who hears of a change meanwhile finds it as
    /// ready as it was.
    void refreshEventDataFromConfig() {
        bool isDone = false;
        guarded([&] {
            refreshEventData();
            isDone = true;
        });
        _isSound = isDone;
    }

protected:
    ~IEventsManager() = default;

    virtual bool isReady() const = 0;
    /// Reads the configuration again, and begins or ends what is due. Twice in a row is the same as once.
    virtual void refreshEventData() {}

private:
    bool _isSound = true;
};

}  // namespace game
