#pragma once
#include "core/Value.h"
#include "game/kit/views/View.h"
#include "game/names/ArtName.h"
#include "game/profile/friends/FacebookConnectPanel.h"

namespace game {

/// The friends' best scores of a level side by side, with the player among them; who has few friends here is
/// invited to find more. What doesn't fit on the screen is scrolled.
class FriendsStrip : public View {
public:
    /// How large a place is, how far the strip reaches above it, and how large its picture is, in design
    /// units.
    static constexpr double PANEL_WIDTH = 232, PANEL_HEIGHT = 306, EXTRA_SIZE = 80, PICTURE_SIZE = 160;

    /// The scores come as the backend has them, the highest first. `width` is that of the screen in the
    /// strip's own space.
    FriendsStrip(int levelIndex, const Value::List& scores, double width, Callback<> onConnect);

    /// The place of the player, or of a friend.
    struct Place {
        std::optional<std::string> socialId = {};  // nothing for the player
        double score = 0;
    };
    /// Each friend once, and the player before those who are as good.
    static std::vector<Place> placesOf(const Value::List& scores, double ownScore);

    /// The ground of a place. Top and foot are left halves.
    static Group* createPlate(StaticMovieName top, StaticMovieName middle, StaticMovieName foot);

    /// The player has accepted.
    void hideInvitation();

protected:
    void build() override;

private:
    Group* createPanel(const Place& place) const;
    /// Nothing for a friend of whom nothing is known.
    Node* createPicture(const Place& place) const;

    std::vector<Place> _places;
    double _width;
    Callback<> _onConnect;
    Ref<FacebookConnectPanel> _invitation;
};

}  // namespace game
