/*
 * Puts one made-up icon on the map and leads it through a list of faces, comparing what is visible
 * with an expected line after each. The icon reads its face through a function bound to a local
 * variable, so assigning that variable is all it takes to change it.
 */
#include "game/calendar/EventMap.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/names/levelMap.h"
#include "tests/game/events/common/MadeUpIcon.h"
#include "tests/game/map/MapTest.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

/// The same icon goes from one face to the next, so that whatever stays behind is seen.
MAP_TEST(IconLooksTest, AnIconShowsEachFaceWhole) {
    constexpr const char* PLACE = "competition";
    // Taken once, before the map opens; the timed faces come some seconds later, so three hours
    // read 02:59 and not 03:00.
    const Date now = TimeUtils::now();
    const GraphicsName box = levelMap::music_box_icon;
    // The order tests what is left over: the news must vanish after the first face, and the third
    // has both news and a tag, of which only the tag may show. The last face must have lost
    // everything but the picture.
    const std::pair<EventFace, std::string_view> faces[] = {
        {{.picture = box, .words = "3/10", .news = 5}, "[music_box_icon] | 3/10 | [red_icon_el1] | 5"},
        {{.picture = box, .words = "4/10"}, "[music_box_icon] | 4/10"},
        {{.picture = box, .words = "4/10", .step = "17", .news = 5, .tag = "x3"},
         "[music_box_icon] | [icon_step] | 17 | 4/10 | [price_tag_c2] | x3"},
        {{.picture = box, .words = "4/10", .step = "18", .tag = "x5"},
         "[music_box_icon] | [icon_step] | 18 | 4/10 | [price_tag_c2] | x5"},
        {{.picture = box, .end = now + 3h}, "[music_box_icon] | 02:59"},
        {{.picture = box, .end = now + 5h}, "[music_box_icon] | 04:59"},
        {{.state = EventFace::LOCKED, .level = 26, .picture = box},
         "[music_box_icon] | Lv 26 | [lock_for_icon]"},
        {{.state = EventFace::OFFLINE, .picture = box, .words = "----"},
         "[music_box_icon] | ---- | [icon_wifi_red_bg1]"},
        {{.state = EventFace::LOADING, .progress = 47}, "[decore_loading_icon] | 47%"},
        {{.state = EventFace::LOADING, .progress = 48}, "[decore_loading_icon] | 48%"},
        {{.picture = box, .news = IconRedNotificationCounter::EXCLAMATION},
         "[music_box_icon] | [red_icon_el1] | !"},
        {{.picture = box}, "[music_box_icon]"},
    };
    EventFace face = faces[0].first;
    MadeUpIcon::putAt(PLACE, [&] { return face; });
    enter();
    for (const auto& [next, says] : faces) {
        SCOPED_TRACE(says);
        face = next;
        game.wait(2);
        EXPECT_EQ(sightOf(EventMap::get().icon(PLACE), {"music_box", "loading_icon", "wifi", "price_tag",
                                                        "icon_step", "lock", "red_icon"}),
                  says);
    }
}

}  // namespace
}  // namespace game
