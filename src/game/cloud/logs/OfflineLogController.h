#pragma once
#include "game/cloud/server/Parse.h"
#include "game/kit/views/Controller.h"

namespace game {

struct ParsePostTask;

/// Rows of the logs that must not be lost. Each stays in the save until the server has taken it, or has
/// refused it four times. One whose answer never came is sent again: a rare double is the smaller harm.
/// None leaves before the player has accepted the privacy policy.
class OfflineLogController : public Controller {
public:
    static constexpr int ERROR_LIMIT = 4;
    static constexpr size_t MOST_ROWS = 1000;  // then the oldest go: each save carries them all

    void createPost(Value data, std::string_view className);

protected:
    void build() override;

private:
    void makePost(ParsePostTask& task);
    void onAccepted(int id);
    void onFailed(int id, const Parse::Error& error);
    void saveOnceAllAreBack();
    void resend();
    void onNetworkChanged();

    int _lastId = 0;
    Weak<DelayedCall> _nextTry;
};

}  // namespace game
