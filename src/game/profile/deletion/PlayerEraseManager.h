#pragma once
#include <span>

#include "game/app/Framework.h"
#include "game/cloud/server/Parse.h"

namespace game {

/// Removes the player from the server, class by class, and makes the device a new player's.
class PlayerEraseManager : public Object {
public:
    /// For good. If the server stays silent, `failed` comes and the device keeps all that another try needs.
    void deleteUserAccount();
    /// For developers: the logs go too, and no failure stops it.
    void startErasePlayer();
    bool isBusy() const { return _isBusy; }

    EventSender<> completed{this}, failed{this};

private:
    void start(std::span<const std::string_view> classes, bool needsAnswers);
    void removeNext();
    void onClassEmptied(std::string_view name, const Value& found);
    template <typename Request>
    void ask(Request request, Callback<Value> next);
    void resetDevice();
    void end(EventSender<>& outcome);

    std::span<const std::string_view> _classesLeft;
    bool _needsAnswers = false, _isBusy = false;
};

}  // namespace game
