#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// What moves a board on. While it is stopped, nobody can play.
class Engine : public Object {
public:
    void start() { _isRunning = true; }
    void stop() { _isRunning = false; }
    bool isRunning() const { return _isRunning; }

private:
    bool _isRunning = true;
};

}  // namespace game
