#pragma once

namespace game {

/// Can be deaf to the back key for a while: a dialog that still opens.
class IAndroidBackButtonCaller {
public:
    virtual bool isReceivingBackButton() const = 0;

protected:
    ~IAndroidBackButtonCaller() = default;
};

}  // namespace game
