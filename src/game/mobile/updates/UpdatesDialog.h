#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Tells of a newer version, and leads to the store. Closing it puts that version off; one that is a must
/// can't be closed.
class UpdatesDialog : public FrondelDialog {
public:
    explicit UpdatesDialog(int version = 0, bool isForced = false) : _version(version), _isForced(isForced) {}

private:
    DialogLook look() const override;
    void fill() override;
    void onClose() override;

    int _version;
    bool _isForced;
};

}  // namespace game
