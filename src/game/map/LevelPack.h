#pragma once
#include "game/app/LevelPackInitData.h"
#include "game/kit/screens/Screen.h"

namespace game {

class FriendsSync;
class LevelIconView;
class LevelPackDialogPriorityResolver;
class LevelPackUIElementsContainer;
class LockableGroup;
class ScrollElement;
class UserAndFBFriendsShower;

/// The map of levels, where the player returns after each. After a win the avatar walks to the next one; then
/// the dialogs come that are due. A feature joins by a row in MapDialogs and one in MapIcons.
class LevelPack : public Screen {
public:
    /// Nothing on other screens.
    static LevelPack* current();

    explicit LevelPack(LevelPackInitData data = {}) : Screen(ScreenNames::LEVEL_PACK), _data(data) {}

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    void add() override;
    void destroy() override;
    void addDialog(Dialog* dialog) override;
    void onDisableAds() override;

    // For features. None does anything before the map is drawn.
    /// What stands in that place of MapDialogs has its turn next, after the open one: LevelPack::ask("pot")
    static void ask(std::string_view place);
    /// The dialogs of the entrance are asked again, once the open one has closed.
    void forceShowDefaultDialogs();
    void updateUiIcons();
    /// Draws the levels anew if there is something new to be seen on them.
    void updateLevelButtons();
    void updateUserPicture();

    ScrollElement* scrollElement() const { return _strip; }
    LevelPackUIElementsContainer* uiElements() const { return _hud; }

protected:
    void build() override;
    void onRemoveDialog(Dialog* dialog) override;

private:
    /// What the strip shows of the saved state.
    struct Progress {
        int maxDoneLevel = 0, stars = 0;
        std::vector<int> candies;

        static Progress saved();
        bool operator==(const Progress&) const = default;
    };

    void refreshFeatures();
    int levelToCentre() const;
    void createStrip(double scrollX);
    void decorateStrip();
    void followSyncs();
    void showFriends();
    void onActivated();

    void continueOnDialogs();
    void moveToNextLevel();
    LevelIconView* nextLevel() const;
    void onMoveToNextLevelDone();
    void letEventsArrive(size_t next, bool hasOneBegun);

    LevelPackInitData _data;
    Progress _shown;
    Ref<LockableGroup> _ground;
    Ref<ScrollElement> _strip;
    Ref<UserAndFBFriendsShower> _avatars;
    Ref<LevelPackUIElementsContainer> _hud;
    Ref<LevelPackDialogPriorityResolver> _dialogManager;
    Ref<FriendsSync> _friends;
    bool _hasContinued = false;
    Hold _walk, _arrival, _walkBeforeDialogs;
};

}  // namespace game
