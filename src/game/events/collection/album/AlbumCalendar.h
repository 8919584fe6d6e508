#pragma once
#include "game/calendar/KeptConfig.h"
#include "game/events/collection/album/CollectionConfig.h"

namespace game {

/// Which album is on, of all that the studio publishes. Between two of them the last one stays: there may
/// still be something to be given and told of it.
class AlbumCalendar {
public:
    /// One that makes no sense is reported, and left out.
    void take(const Value& albums);
    /// To the first that runs then. Answers whether that is another one, or another version of it.
    bool turnTo(Date now);

    const CollectionFeatureConfig* album() const { return _album ? &*_album : nullptr; }

    // To be saved.
    const Value& source() const { return _album.source(); }
    void restore(const Value& saved) { _album.restore(saved); }

private:
    struct Offered {
        Value source;
        CollectionFeatureConfig album;
    };
    Value _lastTaken;
    std::vector<Offered> _offered;
    KeptConfig<CollectionFeatureConfig> _album;
};

}  // namespace game
