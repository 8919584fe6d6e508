#pragma once
#include "game/app/Framework.h"

namespace game {

struct AvatarRewardData;

/// Not built yet: the players' avatars. So far everybody is a robin.
class AvatarsManager : public Object {
public:
    Node* createAvatar() const;
    /// Of another player, by the id, or else by the name.
    Node* createNotMyAnimalAvatar(std::string_view playerId, std::string_view name) const;
    /// Around the player's own avatar, and around one of a type; nothing for those without, such as robins.
    Node* createAvatarFrame(double /*size*/) const { return nullptr; }
    Node* createAvatarFrame(int /*avatarType*/, double /*size*/) const { return nullptr; }

    /// The player has won one.
    void addAvatarReward(const AvatarRewardData&) {}
    /// Its picture as a prize; nothing for one that no event draws.
    Node* createAvatarReward(const AvatarRewardData&) const { return nullptr; }

    std::vector<int> unseenAchievedAvatars, lastUnseenAvatarsList;
    bool areNewAvatarsAchieved() const { return unseenAchievedAvatars != lastUnseenAvatarsList; }
    void log(std::string_view /*action*/) {}

    /// The choice of an avatar, beside the player's on the map.
    void openSelectorPanel(Node* /*avatar*/, double /*width*/) {}
    bool isPanelOpened = false;
    EventSender<> onAvatarNeedsRedraw{this};

    bool isResourceReadyToLoad = false;  // whether screens can load AvatarsResources
};

}  // namespace game
