#include "game/kit/tools/TimeUtils.h"
#include "game/names/levelMap.h"
#include "tests/game/events/common/BuildArt.h"
#include "tests/game/events/common/MadeUpIcon.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(SharedPartsGallery, Icons) {
    const BuildArt art{game};
    const MovieName emblem = MovieName::composed("nine_windows_a1_icon");
    const Date end{TimeUtils::now().milliseconds + 3 * TimeUtils::DAY};
    const auto build = [&](EventFace face) {
        face.picture = emblem;
        face.library = art.library();
        face.place = {10, 4};
        return face;
    };
    const std::pair<std::string_view, EventFace> faces[] = {
        {"competition", build({.end = end, .news = IconRedNotificationCounter::EXCLAMATION})},
        {"expedition", build({.state = EventFace::LOCKED, .level = 26})},
        {"travel", build({.state = EventFace::OFFLINE, .words = "----"})},
        {"secondTravel", build({.state = EventFace::RESTING, .end = end})},
        {"buildEvent", {.state = EventFace::LOADING, .progress = 47}},
        {"streak", {.picture = levelMap::music_box_icon, .words = "3/10", .news = 5}},
        {"fortuneWheel", build({})},
        {"seasonPass", build({.words = "12/20", .step = "17", .news = 12})},
        {"buildExtension", build({.end = end, .tag = "x3"})},
        {"collection", build({.news = IconRedNotificationCounter::EXCLAMATION})},
        {"levelUp", build({})},
    };
    for (const auto& [place, face] : faces) MadeUpIcon::putAt(place, [shown = face] { return shown; });
    playUpTo(40);
    game.show<LevelPack>();
    game.wait(2);
}

}  // namespace
}  // namespace game
