#pragma once
#include "game/kit/flows/BaseDialogViewController.h"

namespace game {

/// A step that tells of the version that was announced.
class UpdateDialogController : public BaseDialogViewController {
public:
    enum Kind { AS_ANNOUNCED, FORCED, FOR_DEVELOPERS };
    explicit UpdateDialogController(Kind kind = AS_ANNOUNCED) : _kind(kind) {}

private:
    void onStart() override { addDialog(createDialog()); }
    Ref<Dialog> createDialog() override;

    Kind _kind;
};

}  // namespace game
