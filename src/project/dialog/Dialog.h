#pragma once
#include "project/abstract/View.h"

namespace game {

/// The base of dialogs. It closes in three steps: `startDestroyEvent`, its way off the screen, `removeEvent`;
/// then its screen destroys it.
class Dialog : public View {
public:
    /// Begins to close it.
    void startDestroy();
    EventSender<> startDestroyEvent{this};
    EventSender<> removeEvent{this};

    /// Where its screen puts it. Shops and notices go above the diamond counter.
    virtual Group* preferredLayer() const;

    /// The dark ground that keeps the player's eyes on the dialog. Only the newest dialog of a screen has
    /// one, unless a dialog insists on keeping its own.
    virtual void setHasShadow(bool hasShadow) { _hasShadow = hasShadow; }
    bool hasShadow() const { return _hasShadow; }
    virtual bool isBlackBackAutoHidingOnFocusLost() const { return true; }

    void destroy() override;

protected:
    void build() override { createContent(); }

private:
    bool _hasShadow = true;
};

}  // namespace game
