#include "game/events/expedition/house/ExpeditionLessons.h"

#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/dialogs/ExpeditionDialogs.h"
#include "game/events/expedition/house/ExpeditionHouse.h"
#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/names/Sounds.h"
#include "game/events/expedition/run/ExpeditionLog.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/PopUpDialog.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Lift.h"

namespace game {

namespace {

constexpr int FIRST_BLOCK = 4, ENOUGH_LESSONS = 2;
constexpr double PAPER_WIDTH = 1480, PAPER_HEIGHT = 300, GAP = 130;

}  // namespace

void ExpeditionLessons::tryToBegin() {
    const ExpeditionRun run = theExpedition()->run();
    const int easier = theExpedition()->lives()->count() > 0 ? run.hint() : 0;
    if (easier > 0)
        showEasierBlock(easier);
    else if (!run.progress.isTutorOneShowed && run.grid().openBlocks() == 0)
        showFirstBlock();
}

/// The rest of the house is dark. Who has closed it twice needs no third one.
void ExpeditionLessons::showFirstBlock() {
    ExpeditionBlock* block = _house->block(FIRST_BLOCK);
    const double y = block->content()->localToGlobal({0, ExpeditionBlock::SIZE / 2}).y + GAP;
    speak(y, true)->createBlackImage()->onAppear(tied([=, this] { pointAt(block); }))->afterClosed(always([] {
        theExpedition()->change([](ExpeditionRun& run) {
            if (++run.progress.tutorOneDefeatShowedCount >= ENOUGH_LESSONS)
                run.progress.isTutorOneShowed = true;
        });
    }));
    ExpeditionLog::logLesson(ExpeditionLog::FIRST_BLOCK_SHOWN);
}

void ExpeditionLessons::pointAt(ExpeditionBlock* block) {
    if (!_bubble || _bubble->isClosing()) return;
    _lift = own(make<Lift>(block->content(), _bubble->content()));
    const Point place = block->content()->localToGlobal({});
    _hand = own(ImageUtil::createLoopPlayMovie(expedition::hand_anim, expeditionLibrary(),
                                               {.x = place.x, .y = place.y}));
    _bubble->content()->addChild(_hand);
    globalClock()->add(static_cast<Movie*>(_hand.get()));
    _hand->setScaleX(-0.63);
    _hand->setScaleY(0.63);
}

/// Above the block, or below it when that lies in the upper half; but not over the squirrel in the house.
double ExpeditionLessons::placeAt(int number) const {
    const auto place = [&](bool isBelow) {
        const double edge = (isBelow ? 1 : -1) * ExpeditionBlock::SIZE / 2;
        const double y = _house->block(number)->content()->localToGlobal({0, edge}).y;
        return isBelow ? y + GAP : y - GAP - PAPER_HEIGHT;
    };
    const double feet = _house->squirrel()->content()->localToGlobal({}).y;
    const auto hidesSquirrel = [=](double y) {
        return feet > y && feet - ExpeditionBlock::SIZE < y + PAPER_HEIGHT;
    };
    const bool isBelow = ExpeditionGrid::row(number) < ExpeditionGrid::ROWS / 2;
    const double usual = place(isBelow), other = place(!isBelow);
    return hidesSquirrel(usual) && !hidesSquirrel(other) ? other : usual;
}

void ExpeditionLessons::showEasierBlock(int number) {
    ExpeditionBlock* block = _house->block(number);
    speak(placeAt(number), false);
    block->pulse();
    theExpedition()->change(&ExpeditionRun::onHintGiven);
    ExpeditionLog::logLesson(ExpeditionLog::EASIER_BLOCK_SHOWN);
}

PopUpDialog* ExpeditionLessons::speak(double y, bool isFirst) {
    using namespace expedition;
    constexpr Point WORDS{930, 146}, FEET{226, 300};
    constexpr double SIZE = 0.6;
    _bubble = showDialog<PopUpDialog>(
        this, isFirst ? getText("expedition_tut_1") : getText("expedition_tut_2"), PopUpDialog::BIG);
    _bubble->changeBack(isFirst ? paper_line_bg_mc4 : paper_line_bg_mc7, expeditionLibrary(), false)
        ->createFrondelAnimation(houseLibrary(), houseLook(theExpedition()->houseName()).squirrel.speaks,
                                 FEET, SIZE, SIZE)
        ->addAnimationSound(ExpeditionTalkingSnd)
        ->setFontSize(70)
        ->setMaxTextWidth(880)
        ->setTextColor(ICE_BROWN)
        ->offsetText(WORDS.x, WORDS.y)
        ->disableAutoHide()
        ->showPopped((DeviceInfo::stageWidth() - PAPER_WIDTH) / 2, y);
    return _bubble;
}

bool ExpeditionLessons::end() {
    PopUpDialog* bubble = std::exchange(_bubble, nullptr);
    if (!bubble) return false;
    _lift = free(_lift);
    _hand = free(_hand);
    bubble->hide();
    return true;
}

}  // namespace game
