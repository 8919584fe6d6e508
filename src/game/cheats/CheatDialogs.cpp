#include "game/cheats/CheatDialogs.h"

#include "game/events/Events.h"
#include "game/play/timeBoosters/TimeBoostersCheatDialog.h"

namespace game {

namespace {

std::vector<Event::Cheats> allCheats() {
    std::vector<Event::Cheats> all{
        {"TimeBoosters", makes<TimeBoostersCheatDialog>},
    };
    for (const Event& event : events()) all.insert(all.end(), event.cheats.begin(), event.cheats.end());
    return all;
}

}  // namespace

Ref<Dialog> createCheatDialog(std::string_view label) {
    for (const Event::Cheats& cheats : allCheats())
        if (cheats.label == label) return cheats.create();
    return nullptr;
}

std::vector<std::string_view> cheatLabels() {
    std::vector<std::string_view> labels;
    for (const Event::Cheats& cheats : allCheats()) labels.push_back(cheats.label);
    return labels;
}

}  // namespace game
