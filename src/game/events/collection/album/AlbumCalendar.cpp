/*
 * Keeps the published albums that can be read and makes the first open one current. With none open
 * the current one stays, and a list equal to the last is not read again.
 */
#include "game/events/collection/album/AlbumCalendar.h"

namespace game {

void AlbumCalendar::take(const Value& albums) {
    if (!albums.isList() || albums == _lastTaken) return;
    _lastTaken = albums;
    _offered.clear();
    for (const Value& album : albums.list())
        guarded([&] { _offered.push_back({album, CollectionFeatureConfig::read(album)}); });
}

bool AlbumCalendar::turnTo(Date now) {
    const auto next =
        std::ranges::find_if(_offered, [=](const Offered& it) { return it.album.isOpenAt(now); });
    return next != _offered.end() && next->source != source() && _album.take(next->source);
}

}  // namespace game
