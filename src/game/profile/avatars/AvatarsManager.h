#pragma once
#include <optional>

#include "game/app/saves/AvatarType.h"
#include "game/kit/views/Controller.h"
#include "game/profile/avatars/AvatarRewardData.h"

namespace game {

class AvatarSelectionPanel;
class AvatarsResources;

/// Knows which avatars the player has, and which of them are new. It lends the one on the map to the panel in
/// which they are chosen; the choice is `appData()->selectedAvatarId`.
class AvatarsManager : public Controller {
public:
    /// The number of the race that is on, which notes its round here; or 0.
    int runningRace = 0;

    // The prizes that were won on this device.

    static const AvatarRewardData* getAvatarDataById(int id);
    static bool isHasAvatarWithID(int id) { return getAvatarDataById(id); }
    /// One that is there already stays as it is.
    static void addAvatarReward(const AvatarRewardData& avatar);
    /// Also from the copy of the server's list.
    static void removeAvatarReward(int id);
    static void removeAllAvatars();
    /// Whether it was won before with another background, and the change to this one.
    static bool canUpdateAvatarBack(const AvatarRewardData& avatar);
    static void updateSavedData(const AvatarRewardData& avatar);

    // What can be chosen: also what was won on other devices.

    std::vector<AvatarRewardData> openedAvatarsIDs() const;
    std::optional<AvatarRewardData> openedAvatar(int id) const;
    bool avatarOpened(int id) const { return openedAvatar(id).has_value(); }

    /// Those that the panel hasn't shown yet, and whether the map has still to tell of one of them.
    std::vector<int> unseenAchievedAvatars() const;
    bool areNewAvatarsAchieved() const;
    /// None has before the panel's first opening.
    static bool hasBeenSeen(int id);

    // The chosen one.

    /// With its frame, from 0 0, so large in all.
    static Group* createAvatar(double size, bool withPointer = false);
    EventSender<> onAvatarNeedsRedraw{this};
    void triggerAvatarRedraw() { onAvatarNeedsRedraw.dispatch(); }
    bool isResourceReadyToLoad() const;

    // The panel.

    /// It grows out of the object, which stays bright above the dimmed screen. The size is the object's in
    /// its own space.
    void openSelectorPanel(Node* objectToStickTo, double objectOpticalSize);
    bool isPanelOpened() const;
    /// Both end an open panel at once and undo its choice. Only the first has the avatar drawn anew.
    void destroyPanelAndRevertAvatar();
    void disposePanel();

    static void log(std::string_view actionName);

protected:
    void build() override;
    bool hasEnded() const override { return true; }

private:
    void borrow(Node* object);
    void markAsSeen();

    Ref<AvatarsResources> _resources;
    Ref<AvatarSelectionPanel> _panel;
};

}  // namespace game
