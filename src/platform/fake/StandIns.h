#pragma once
#include "platform/Platform.h"
#include "platform/fake/FakeAds.h"
#include "platform/fake/FakeNotifications.h"
#include "platform/fake/FakePrompt.h"
#include "platform/fake/FakeShop.h"
#include "platform/fake/FakeSocial.h"
#include "platform/fake/backend/FakeBackend.h"

namespace platform {

/// What only phones have, and the server. Whoever answers the prompt plays it: a test, a script, or a person
/// at a desktop.
struct StandIns {
    core::Ref<FakeNotifications> notifications;
    core::Ref<FakeAds> ads;
    core::Ref<FakeShop> shop;
    core::Ref<FakeSocial> social;
    core::Ref<FakeBackend> backend;

    /// How they do, by the names of their fields. `./play --sim FILE` reads it from a file:
    ///     {
    ///         "ads": {"hasVideos": false},
    ///         "shop": {"priceMilliseconds": 9000},
    ///         "backend": {"delayMilliseconds": 3000, "isForgetful": true},
    ///         "answers": {"Test store": "Buy"}  // the questions of these titles aren't asked
    ///     }
    void simulate(const Value& plan) const;
};

/// Joins them to the other services, which they need. The backend has a way of its own: `BackendHttp`.
StandIns addStandIns(Platform& services, LifecycleApp* app, FakeBackend* backend);

}  // namespace platform
