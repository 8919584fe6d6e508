#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class IconRedNotificationCounter;

/// The player on the map. A badge tells of avatars that were won, and a tap leads to the choice of them.
class PlayerAvatar : public QuickView {
public:
    void createAndUpdateUserProfilePicture();

    EventSender<> tapped{this};

protected:
    void build() override;

private:
    void createButton();
    void createBadge();
    void onTap();
    void changeAvatar();

    Ref<Group> _picture;
    bool _isChanging = false;
    Ref<Movie> _shine;
    Ref<IconRedNotificationCounter> _badge;
};

}  // namespace game
