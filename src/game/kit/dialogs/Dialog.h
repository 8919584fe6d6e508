#pragma once
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/device/IAndroidBackButtonCaller.h"
#include "game/kit/texts/TextFieldWithShadow.h"
#include "game/kit/views/QuickView.h"
#include "game/names/ArtName.h"

namespace game {

class ButtonBase;
class FriendsStrip;

/// How the title of a dialog stands.
struct DialogTitle {
    double y = 98;
    std::optional<double> fontSize = {};
    double maxWidth = 644;
    bool isHardLevel = false;
};

/// The base of dialogs: a panel that drops in from above while the screen behind it gets dark. It takes all
/// touches until its screen has taken it off. Subclasses build themselves of its parts, and mostly start from
/// FrondelDialog:
///     void build() override {
///         FrondelDialog::build();
///         setSize(1076, 578);
///         createBlackBack();
///         createFrondelDialog(ui::ui_popUp_title_bgMc);  // without a ribbon the title is lost on the snow
///         createTitle(getText("warning"), {.y = -27});
///         createCloseButton();
///         adaptDialogSize();
///         tweenDialog();
///     }
/// Whoever makes one hands it to the current screen: `addDialog`.
class Dialog : public QuickView, public IAndroidBackButtonCaller {
public:
    static constexpr double BACK_SHADOW_ALPHA = 0.8;
    static constexpr double Y_MARGIN = 140;  // from the panel down to the friends

    /// It closes in three steps: this signal, its way off the screen, `removeEvent`; then its screen destroys
    /// it.
    EventSender<> startDestroyEvent{this};
    EventSender<> removeEvent{this};

    /// Begins to close it, without the sound of a tap. Once it has, nothing happens here any more.
    void forceClose() { startDestroy(); }
    virtual void startDestroy();
    void destroy() override;

    /// Where its screen puts it. Shops and notices go above the diamond counter.
    virtual Group* preferredLayer() const;

    /// The dark ground that keeps the player's eyes on the dialog. Only the newest dialog of a screen has
    /// one, unless a dialog insists on keeping its own.
    virtual void setHasShadow(bool hasShadow);
    bool hasShadow() const { return _hasShadow; }
    virtual bool isBlackBackAutoHidingOnFocusLost() const { return true; }

    /// The frame, and what stands on it.
    Group* panel() const { return _panel; }

    bool isReceivingBackButton() const override { return _isResponsive && !isDisposed(); }

protected:
    // The parts, in the order in which most dialogs make them.

    void setSize(double width, double height);
    virtual void createBlackBack();
    virtual double backShadowAlpha() const { return BACK_SHADOW_ALPHA; }
    /// The panel. Here it has a frame of any size, of pictures that only levels have.
    virtual void createDialog();
    virtual void createTitle(std::string_view text, const DialogTitle& look = {});
    /// It closes the dialog unless it is given something else, and so does the back key.
    virtual void createCloseButton(Callback<> func = {});
    virtual Node* closeButtonContent();            // its picture
    virtual Point getCloseButtonPosition() const;  // of its upper left corner on the panel
    /// Somebody who moves, behind the frame; perhaps coming in from the right.
    virtual void addHero(Point place, double scale, MovieName name, bool fromSide = false);
    /// Touches between the controls end at the panel.
    void addNonTouchableImage();
    /// Below the panel the friends' scores of a level, as the backend has them, with the player among them.
    /// Call it again when others have come.
    void refreshLeaderBoard(int levelNum, const Value::List& data);
    virtual void refreshLeaderBoardSafe(int levelNum, const Value::List& data);  // the game is in front
    void removeScrollingContent();                                               // takes the friends away
    virtual void onFbConnectTouched();
    virtual void onFbConnected();  // hides the invitations
    virtual void onFriendsLoaded();

    /// Centres the panel, and enlarges it on phones. What stands below it either grows with
    /// it or not.
    virtual void adaptDialogSize(double extraSize1 = 0, double extraSize2 = 0);
    /// Lets the panel drop in to where it stands now.
    virtual void tweenDialog();
    /// From now on it answers the player.
    virtual void onDialogShowEnd();

    virtual void onClose();
    virtual void removeBlackBack();
    virtual void tweenPanelOut();
    virtual void onRemove();
    virtual void playPopupCloseSound();
    static void playPopShowSound();

    /// What the back key does, once the dialog answers; nothing takes that away.
    void setAndroidBackButtonAction(Callback<> action);

    // For those who make these parts in another way.
    virtual Atlas* uiAtlas() const;  // of the dark ground and the close button
    Group* getContainer() override { return _panel; }
    Group* createPanel();
    virtual void updateDialogPositionAfterCreation();
    void addCloseButton(Callback<> func);
    void fadeBlackBack(double alpha);

    double _dWidth = 0, _dHeight = 0;
    double _userPanelHeight = 0;  // kept free below the panel
    double _heroHeight = 0;       // how far somebody stands out above it
    double _iPhoneScale = 1.27, _heroScale = 1;

    bool _isResponsive = false;  // buttons that mustn't act too early ask for it
    bool _tweenInProgress = false;
    bool _isButtonLocked = false;  // for subclasses whose buttons act once

    Ref<Image> _blackBack;
    Ref<Group> _panel;
    Ref<TextFieldWithShadow> _title;
    Ref<TouchButton> _closeBtn;
    Ref<Movie> _heroMovie;
    Weak<ButtonBase> _fbConnectBtn;           // a subclass's own invitation
    std::vector<Ref<View>> _dialogTaskViews;  // the goals of a level, which end with the dialog

private:
    void runBackKeyAction() { _backKeyAction(); }
    void slideHeroOut();
    void stopListeningToFriends();

    bool _hasShadow = true, _isClosing = false;
    Callback<> _backKeyAction;
    bool _heroFromSide = false;
    Ref<FriendsStrip> _friends;
};

}  // namespace game
