#pragma once
#include "core/Callback.h"
#include "game/cloud/friends/FriendData.h"
#include "platform/Http.h"

namespace game {

/// Downloads people's pictures, one after the other.
class ImageLoader : public Object {
public:
    using People = std::vector<FriendData>;

    /// Answers with those whose pictures have come, in their order. A later call takes the place of this one.
    void loadImages(People friendsToLoad, Callback<People> done);
    /// The answer doesn't come.
    void cancel() { _download.cancel(); }

private:
    void load(size_t index);

    People _people;
    Callback<People> _done;
    platform::Job _download;
};

}  // namespace game
