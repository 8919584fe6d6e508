#pragma once
#include <vector>

#include "project/abstract/View.h"

namespace game {

class Dialog;

/// The base of screens: one is shown at a time, with its dialogs.
class Screen : public View {
public:
    /// Called once, when its resources are there: only now it draws.
    virtual void add();
    void destroy() override;

    /// Whether the curtain may open, or waits for `gateUnlockedEvent`.
    virtual bool canResumeGate() const { return true; }
    EventSender<> gateUnlockedEvent{this};

    void addDialog(Dialog* dialog, bool isSuper = false);
    const std::vector<Ref<Dialog>>& dialogs() const { return _dialogs; }
    /// Of the open dialogs, oldest first.
    std::vector<std::string> getDialogClassesNames() const;

private:
    void onDialogRemoved(Object* dialog);

    std::vector<Ref<Dialog>> _dialogs;
};

}  // namespace game
