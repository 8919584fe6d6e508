#pragma once
#include <optional>

#include "core/Value.h"
#include "game/kit/views/Controller.h"

namespace game {

/// How far the player has come in the question about personalised adverts, and what the answer was: one row
/// on the server for each install.
class ConsentStepLogger : public Controller {
public:
    static ConsentStepLogger* getInstance() { return singleton<ConsentStepLogger>(); }
    /// Before anything is asked.
    void init();

private:
    void onStep(Object* sender, const std::string& message);
    void onAnswer(Object* sender, bool isAccepted);

    void write(Value record);
    void create(Value record);
    void onRequestEnded();

    int _consentStep = 0;
    bool _isLogRequest = false;
    std::optional<Value> _waiting;  // the newest of those that came during a request
};

}  // namespace game
