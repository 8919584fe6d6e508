/*
 * Greets the player to a race and explains its rules, in one form for races with coins and another
 * for races for pieces. The welcome is filled with host, timer, league and target, and both its
 * button and its closing ask leadsToRules whether the rules come first. With coins the rules are a
 * movie whose art must be loaded before the window can open; for pieces they are a window of three
 * lines. refreshAfterWelcome() is called by the welcome when it goes straight on, and otherwise by
 * the rules.
 */
#include "game/events/competition/dialogs/WelcomeDialog.h"

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/events/common/EventLevelsActions.h"
#include "game/events/common/HowToPlayDialog.h"
#include "game/events/competition/names/texts.h"
#include "game/events/competition/race/RaceProgress.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/Log.h"

namespace game {

namespace {

// Compared with iterationsCounter, so the counts 0 and 1 can still lead to the rules.
constexpr int RACES_WITH_RULES = 2;

// Puts the numbers in place of the marks {0}, {1} and so on: "{0} to {1}" with 3 and 5 becomes "3
// to 5". Only the first place of a mark is filled. A mark that the text lacks is passed over, and
// the next number still gets the next mark.
std::string filled(std::string text, std::initializer_list<int> numbers) {
    for (int index = 0; const int number : numbers) {
        const std::string mark = join("{", index++, "}");
        if (const size_t place = text.find(mark); place != text.npos)
            text.replace(place, mark.size(), join(number));
    }
    return text;
}

std::string whatToCollect() {
    constexpr TextName KINDS[] = {
        competition::competition_welcom_goal_1, competition::competition_welcom_goal_2,
        competition::competition_welcom_goal_3, competition::competition_welcom_goal_4,
        competition::competition_welcom_goal_5, competition::competition_welcom_goal_6,
        competition::competition_welcom_goal_7};
    // Kinds count from 1 and the array from 0. The clamp keeps the index inside it: kind 0 reads
    // the first text, kind 9 the seventh.
    const int kind = theRace()->run().getElementId();
    return getText("competition_welcom_descr",
                   getText(KINDS[std::clamp<int>(kind, 1, std::size(KINDS)) - 1]));
}

/// Behind the last one the player stays on the map.
void playNextLevel() {
    const int next = appData()->maxDoneLevel() + 1;
    if (next <= Config::LEVEL_COUNT) EventLevelsActions::showPreLevelDialog(next);
}

/// Three words beside the pictures of the movie.
HowToPlay rulesOfCoins(const LibraryFrondel* library) {
    return {.title = getText("How_work_title"),
            .movie = competition::tip_animation,
            .library = library,
            .texts = {{getText("compet2_hint_1"), {210, -430}, 0.2, {480, 220}},
                      {getText("compet2_hint_2"), {-260, 0}, 0.7, {480, 220}},
                      {getText("compet2_hint_3"), {230, 430}, 1.3, {480, 220}}},
            .top = -640,
            .bottom = 640};
}

void showRulesOfCoins(const RaceLook& race) {
    // Both callbacks hold this reference, so the art lives until loading has ended one way or the
    // other.
    const Ref<DialogArt> art = make<DialogArt>(theRace()->tableArt(race.eventType));
    const auto onReady = on(app(), [art] {
        auto* rules = showDialog<HowToPlayDialog>(app(), rulesOfCoins(art->library()));
        // The movie plays from the art's library, so the window takes the art over and keeps it as
        // long as it is open.
        rules->own(art);
        rules->listen(app()->onActivatedEvent, [rules] { rules->forceClose(); });
        // Here the race is refreshed when the rules go away, not when they open as in
        // CompetitionMultipliersDialog.
        rules->listen(rules->removeEvent, [] { theRace()->refreshAfterWelcome(); });
    });
    // If loading fails, the art is freed and no window opens.
    art->load(onReady, on(app(), [art] { free(art); }));
}

}  // namespace

void showRulesOfRace(const RaceLook& race) {
    if (race.hasCoins())
        showRulesOfCoins(race);
    else
        showDialog<CompetitionMultipliersDialog>(app(), race);
}

// ---- the welcome

DialogLook CompetitionWelcomeDialog::look() const {
    return raceLook(_race.welcome, 1300, getText(_race.title));
}

void CompetitionWelcomeDialog::fill() {
    logFirstTime();
    addHost(_race.greeters, {470, 560}, 0.9 * _race.hostScale);
    addTimer({middle().x, 132});
    addLeague({250, 560}, 0.66);
    addTarget({880, 380}, 0.66, on<&CompetitionWelcomeDialog::showRules>(this));
    // The tile stands only in the race for pieces, where the text below names the kind to collect.
    if (!_race.hasCoins()) drawGraphics(competition::tile_mc1)->setPosition(middle().x, 770);
    addText(_race.hasCoins() ? getText("compet2_welcome_descr") : whatToCollect(),
            {.y = 1010, .size = 64, .width = 928, .height = 240});
    addButton(GreenLargeButton, {.text = getText("play_on_for"), .minSize = 300},
              on<&CompetitionWelcomeDialog::onPlay>(this));
}

void CompetitionWelcomeDialog::logFirstTime() {
    // The exchange sets the mark and returns its old value, so only the first call gets past here.
    // The write at the end saves the mark.
    if (std::exchange(CompetitionManager::progressData().wasWelcomeDialogLogged, true)) return;
    const CompetitionIterationConfig* race = theRace()->run().config();
    // Without a config the row is logged under -1.
    const std::string name = join(race ? race->eventId : -1);
    const Value row = CloudLog::logDialogsShowing(name, "Competition_event");
    if (theRace()->areLogsShown)
        Log::showDevDialog(row.isNone() ? join("BLOCKED competition DialogsShowing:  ", name)
                                        : join("COMPETITION DialogsShowing:  ", toJson(row)));
    appData()->write();
}

bool CompetitionWelcomeDialog::leadsToRules(const RaceLook& race) {
    // All three must hold: a race for pieces, one of the first two, and rules not yet shown.
    // pages() asks the same question, so a change here also changes how many windows are
    // announced.
    const CompetitionProgressData& progress = CompetitionManager::progressData();
    return !race.hasCoins() && progress.iterationsCounter < RACES_WITH_RULES &&
           !progress.howToPlayDialogShown;
}

void CompetitionWelcomeDialog::showRules() {
    followWith([&race = _race] { showRulesOfRace(race); });
}

void CompetitionWelcomeDialog::onPlay() {
    // No refresh on this way, because the rules do it themselves.
    if (leadsToRules(_race)) return showRules();
    theRace()->refreshAfterWelcome();
    followWith(playNextLevel);
}

void CompetitionWelcomeDialog::onClose() {
    if (isLocked()) return;
    // Closing leads to the rules just as the button does, so they are not missed by leaving the
    // welcome early.
    if (leadsToRules(_race)) return showRules();
    theRace()->refreshAfterWelcome();
    RaceDialog::onClose();
}

// ---- how points multiply

DialogLook CompetitionMultipliersDialog::look() const {
    return raceLook(competition::contest_of_c_bg3, 1300, getText("compet_multipl_title"));
}

void CompetitionMultipliersDialog::fill() {
    // Opening this window is enough to count as welcomed, so neither its button nor its closing
    // has to refresh.
    theRace()->refreshAfterWelcome();
    drawAni(competition::snail_animation_happy, LOOP)->setPosition(370, 560);
    addTarget({800, 370}, 0.72);
    const auto& tiers = CompetitionSettings::MULTIPLIERS;
    addText(getText("compet_multipl_txt1"), {.y = 726, .size = 58, .width = 928, .height = 200});
    // The order on the screen is that of this list, not that of the text numbers. The last line
    // takes two numbers, the range from multiplierEventsFromB to multiplierEventsToB.
    const std::string lines[] = {
        filled(getText("compet_multipl_txt5"), {tiers[3]}),
        filled(getText("compet_multipl_txt2"), {tiers[1]}),
        filled(getText("compet_multipl_txt4"),
               {CompetitionSettings::multiplierEventsFromB, CompetitionSettings::multiplierEventsToB})};
    // The exchange hands out the present y and moves on by 92, so the lines stand at 860, 952 and
    // 1044.
    for (double y = 860; const std::string& line : lines)
        addLine(line, {.y = std::exchange(y, y + 92), .size = 58, .width = 928});
    addButton(GreenLargeButton, {.text = getText("play_on_for"), .minSize = 300},
              on<&CompetitionMultipliersDialog::onPlay>(this));
}

void CompetitionMultipliersDialog::onPlay() { followWith(playNextLevel); }

}  // namespace game
