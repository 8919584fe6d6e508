#pragma once
#include "core/Hold.h"
#include "game/app/Framework.h"
#include "game/profile/rating/RateUsStateSelector.h"
#include "platform/Prompt.h"

namespace game {

/// Asks for a rating now and then, until the player has rated, has declined, or is unhappy.
class RateUsManager : public Object {
public:
    static constexpr int START_LEVEL = 25, REPEAT_COMPLETE_LEVEL = 20;

    /// After a win: the question may have become due.
    void updateData();
    /// Never while the store is reviewing this version.
    bool canShowRateDialog() const;
    void dialogShowed();

    /// Opens the device's own window. Whatever the player answers there is thanked for.
    void askInNativePrompt();
    /// A step that the rules don't allow is ignored.
    void changeState(std::string_view state);

protected:
    void build() override;

private:
    void onRated(platform::Prompt::Rated answer);

    Hold _prompt;  // no dialog of the screen comes before the thanks
};

}  // namespace game
