#pragma once
#include "core/Hold.h"
#include "game/kit/buttons/TwoDisplaysButton.h"
#include "game/kit/screens/Screen.h"
#include "game/names/ArtName.h"

namespace game {

struct LevelAnswer;

/// How it all began: a comic of four pictures that come one after the other. A tap anywhere brings the next
/// one at once, and after the last it leads on. Whoever has opened it has seen it, also by Skip.
class StoryScreen : public Screen {
public:
    /// Why it is shown, which says where it leads.
    enum ShowState {
        FIRST_SHOW = 1,    // the game's first start: into level 1
        NEED_TO_SHOW = 2,  // not seen yet: to the level map
        DEFAULT_SHOW = 3,  // asked for: back to the main menu
    };

    explicit StoryScreen(ShowState showState = DEFAULT_SHOW, bool withSkipButton = true)
        : Screen(ScreenNames::STORY), _showState(showState), _withSkipButton(withSkipButton) {}

    static ResourceLoadLibrary createResourceForUI();
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override {
        return {createResourceForUI()};
    }
    void add() override;

protected:
    void build() override;
    void createBackGround() override;

private:
    void createButtons();
    TouchButton* createCornerButton(StaticMovieName movieName, Align side,
                                    TouchButton::TouchFunction onTouched);
    void setBackKeyAction(Callback<> action);

    void addAnimatedStory();
    void fit(Node* comic) const;
    void pauseForConsent();
    void resumeStory();

    void onLabelPassed(Object* sender, const std::string& label);
    void onEndFirstStory();
    void onNextStory();
    void onSkipStory();
    void onEndAllStories();

    void onExit();
    void showBanner();
    void loadFirstLevel();
    void onFirstLevel(const LevelAnswer& answer);

    ShowState _showState;
    bool _withSkipButton;
    int _episode = 1;  // that has begun last
    Ref<Movie> _comic;
    Ref<TouchButton> _skipButton;
    Ref<OwnedHold> _backKey;  // until there is a comic
};

}  // namespace game
