#pragma once
#include "game/kit/buttons/LockableGroup.h"
#include "game/kit/device/IAndroidBackButtonCaller.h"
#include "game/kit/texts/Language.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The life of a dialog: it opens on a screen, darkens it, answers the player, and closes once. From the
/// moment it begins to close, its controls and its back key are dead. Nearly all dialogs are a FrondelDialog.
class Dialog : public QuickView, public IAndroidBackButtonCaller {
public:
    static constexpr double BACK_SHADOW_ALPHA = 0.8;

    /// For its screen, which has just put it on its layer.
    void open();

    /// It closes in three steps: this signal, its way off the screen, `removeEvent`; then its screen destroys
    /// it.
    EventSender<> startDestroyEvent{this};
    EventSender<> removeEvent{this};

    /// Begins to close it without the sound of a tap, even while it is locked.
    void forceClose() { startDestroy(); }
    bool isClosing() const { return _closing.isHeld(); }
    void destroy() override;

    /// Its controls and its back key are dead while anybody holds this, as for a payment:
    ///     _payment = lock();     …and with the answer:     _payment.release();
    [[nodiscard]] Hold lock() { return _controls->lock.hold(); }
    bool isLocked() const { return _controls->lock.isHeld(); }

    /// Where its screen puts it.
    virtual Group* preferredLayer() const;

    /// The dark ground that keeps the player's eyes on the dialog. Only the newest dialog of a screen has
    /// one, unless a dialog insists on keeping its own.
    virtual void setHasShadow(bool hasShadow);
    bool hasShadow() const { return _hasShadow; }
    virtual bool isBlackBackAutoHidingOnFocusLost() const { return true; }

    /// What moves when it comes and goes. `addChild` and `drawGraphics` draw on it.
    Group* panel() const { return _panel; }

    bool isReceivingBackButton() const override { return isResponsive() && !isDisposed(); }

protected:
    // The steps of its life, in this order. Overrides call their base's.

    virtual void onOpened() {}
    /// It stands; from now on it answers the back key.
    virtual void onDialogShowEnd() { _isStanding = true; }
    /// What the close button and the back key do.
    virtual void onClose();
    virtual void startDestroy();
    virtual void tweenPanelOut() { onRemove(); }
    virtual void onRemove();

    bool isOpened() const { return _isOpened; }
    bool isResponsive() const { return _isStanding && !isLocked(); }
    /// The first step of closing, for those who go in a way of their own. False when it was taken before.
    bool beginToClose();
    virtual void playPopupCloseSound();

    /// What the back key does once the dialog stands. Until then it does nothing at all.
    void setAndroidBackButtonAction(Callback<> action);

    void createBlackBack();
    virtual double backShadowAlpha() const { return BACK_SHADOW_ALPHA; }
    void fadeBlackBack(double alpha);
    void createPanel() { _panel = content()->addChild(make<Group>()); }

    Group* getContainer() override { return _panel; }

    Ref<Image> _blackBack;
    Ref<Group> _panel;

private:
    void createContent(Group* layer, std::optional<Point> place) override;
    void takeBackKey();
    void onBackKey();

    Ref<LockableGroup> _controls;  // its content
    Hold _closing;
    Callback<> _backKeyAction;
    bool _isOpened = false, _isStanding = false, _hasShadow = true;
};

/// Opens it on the current screen. During a change of screens it waits for the next one, and is dropped if
/// its owner has ended by then.
void showDialog(const Object* owner, Dialog* dialog);

/// The way to show a dialog:     showDialog<InfoDialog>(this, getText("no_internet"));
template <typename T, typename... Arguments>
T* showDialog(const Object* owner, Arguments&&... arguments) {
    T* dialog = make<T>(std::forward<Arguments>(arguments)...);
    showDialog(owner, dialog);
    return dialog;
}

}  // namespace game
