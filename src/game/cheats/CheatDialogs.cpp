/*
 * Finds the developers' dialogs by label in two sources: the PAGES table, whose rows become a
 * CheatListDialog, and otherCheats(), which joins a few dialog classes with those on the events'
 * cards. Creating and listing go through both in the same order, so a new row is found and listed
 * without further changes. Where two labels are equal, the first one wins.
 */
#include "game/cheats/CheatDialogs.h"

#include "game/calendar/Events.h"
#include "game/cheats/dialogs/CheatListDialog.h"
#include "game/cheats/dialogs/CheatPages.h"
#include "game/cheats/dialogs/QACheatsDialog.h"
#include "game/cheats/dialogs/TimeCheatDialog.h"
#include "game/cheats/screens/TestPages.h"
#include "game/play/timeBoosters/TimeBoostersCheatDialog.h"

namespace game {

namespace {

/// Those that are no more than their buttons.
struct CheatPage {
    // The label is what a dialog is found by, compared exactly, case included; the title is only
    // handed to the dialog. "Tech cheats" opens the one titled "Tech Cheats".
    std::string_view label, title;
    // A function rather than the columns themselves, so they are made anew for each dialog.
    std::vector<CheatColumn> (*columns)();
};

constexpr CheatPage PAGES[] = {
    {"GamePlay Cheats", "GamePlay Cheats", gamePlayCheats},
    {"Tech cheats", "Tech Cheats", techCheats},
    {"Avatars", "Avatars Cheats", avatarCheats},
    {"Advertisement", "Advertisements", advertCheats},
    {"LeaderBoard", "LeaderBoard cheats", leaderBoardCheats},
    {"OtherEvents", "OtherEvents", otherEventsCheats},
    {"Special Offers", "Special offers", specialOfferCheats},
    {"Pot cheats", "Pot Cheats", potCheats},
    {"Booster Sale", "Booster Sale", boosterSaleCheats},
    {"Starter Packs", "Starter Packs", starterPackCheats},
    {"Test Screen", "TestScreen", testScreens},
};

std::vector<Event::Cheats> otherCheats() {
    std::vector<Event::Cheats> all{
        {"QA dialog", makes<QACheatsDialog>},
        {"OnlineTimeCheats", makes<TimeCheatDialog>},
        {"TimeBoosters", makes<TimeBoostersCheatDialog>},
    };
    // Events come after the fixed rows, so a card that repeats the label "QA dialog" would be
    // listed but not opened.
    for (const Event& event : events()) all.insert(all.end(), event.cheats.begin(), event.cheats.end());
    return all;
}

}  // namespace

Ref<Dialog> createCheatDialog(std::string_view label) {
    for (const CheatPage& page : PAGES)
        if (page.label == label) return make<CheatListDialog>(page.title, page.columns());
    for (const Event::Cheats& cheats : otherCheats())
        if (cheats.label == label) return cheats.create();
    return nullptr;
}

std::vector<std::string_view> cheatLabels() {
    std::vector<std::string_view> labels;
    for (const CheatPage& page : PAGES) labels.push_back(page.label);
    for (const Event::Cheats& cheats : otherCheats()) labels.push_back(cheats.label);
    return labels;
}

// Compares labels only, so asking creates no dialog.
bool hasCheatDialog(std::string_view label) {
    const auto labels = cheatLabels();
    return std::ranges::find(labels, label) != labels.end();
}

}  // namespace game
