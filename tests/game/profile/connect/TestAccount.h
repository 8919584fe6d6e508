/*
 * Replaces the sign-in of the device in tests and answers within the same call: with an error
 * event if isRefused is set, otherwise by marking the player as signed in and then dispatching
 * success. switchOn needs a running application.
 */
#pragma once
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/player/AppleSignInManager.h"

namespace game {

/// The sign-in of a device that has one.
struct TestAccount : AppleSignInFacade {
    static TestAccount* switchOn() {
        const Ref account = make<TestAccount>();
        // The manager that was there before is freed here, once the new one has taken its place.
        free(std::exchange(app()->appleSignIn, make<AppleSignInManager>(account)));
        return account;
    }

    bool isRefused = false;

    void signIn() {
        appData()->appleUserId = "ada";
        appData()->appleActive = true;
    }
    bool isSupported() const override { return true; }
    void trySignIn() override {
        if (isRefused) return errorConnectToAppleEvent.dispatch("refused");
        signIn();
        successConnectToAppleEvent.dispatch();
    }
};

}  // namespace game
