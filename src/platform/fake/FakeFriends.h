#pragma once
#include <span>

#include "platform/Files.h"
#include "platform/fake/backend/FakeBackend.h"

namespace platform {

/// The people of the stand-in social network who have been playing for a while, and everybody's photo.
class FakeFriends {
public:
    FakeFriends() = delete;

    struct Friend {
        const char *id, *firstName;
        int levelsDone;
        int skill;  // their scores, in percent of a usual one
    };
    static std::span<const Friend> all();

    /// Gives each a player and the scores of all their levels, unless the backend has them.
    static void settleIn(FakeBackend& backend);

    /// What the network's addresses begin with, after the stand-in's host.
    static constexpr std::string_view GRAPH_PATH = "graph/";
    /// A person's photo, or with `redirect=0` the address of it.
    static Reply answer(const Request& request, const FakeBackend::Call& call, const Files& files);
};

}  // namespace platform
