#include "game/events/build/location/BuildPresents.h"

#include "game/events/build/BuildEventArt.h"
#include "game/events/build/names/ui.h"

namespace game {

std::vector<PresentLook> buildPresents() {
    using namespace buildUi;
    return {{.type = BoostersModel::BUILD_EVENT_PROGRESS_GIFT,
             .library = buildUIAnimLib,
             .open = prog_bar_new_gift_open_a1,
             .idle = prog_bar_new_gift_idle_a1,
             .close = prog_bar_new_gift_shut_a1},
            {.type = BoostersModel::BUILD_EVENT_FINAL_PROGRESS_GIFT,
             .library = buildUIAnimLib,
             .open = build_present_openLocation_in,
             .idle = build_present_openLocation_idle,
             .close = build_present_openLocation_out}};
}

}  // namespace game
