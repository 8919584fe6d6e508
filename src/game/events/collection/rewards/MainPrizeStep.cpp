/*
 * Gives the main prize of the album and shows it in a reward showing of its own, on the
 * superDialog layer, with fireworks above it. begin pays first and ends the step if nothing comes
 * back. Otherwise the inner controller runs, and its completed signal leads through onShown to the
 * end of this step. That is why startHideAnimation has nothing to do here.
 */
#include "game/events/collection/rewards/MainPrizeStep.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/events/collection/album/AlbumTexts.h"
#include "game/events/collection/names/Chests.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

using namespace collection;

std::vector<PresentLook> MainPrizeStep::presents() {
    const bool isSimple = CollectionFeatureManager::getInstance()->album().isSimple();
    // The library is given as a function, so it is looked up when the look is used and not when
    // the list is made.
    return {{BoostersModel::COLLECTION_TOTAL_REWARD, [] { return eventLibrary(art()->chestSet()); },
             isSimple ? chest_animation_in : chest_grand_animation_in,
             isSimple ? chest_animation_idle : chest_grand_animation_idle,
             isSimple ? chest_animation_out : chest_grand_animation_out}};
}

void MainPrizeStep::begin() {
    constexpr double UNTIL_FIREWORKS = 2;
    // Paid before anything is drawn. The prize may not be due any more since the step was added,
    // and then there is nothing to show.
    const Ref<BoostersModel> prize = CollectionPrizes::payMainPrize();
    if (!prize) return complete();
    const double top = DeviceInfo::safeZoneTop();
    const AlbumTexts texts{collection()->eventName(), collection()->userData().collectionType};
    const auto title = makeTextAround({0, top + GamePlayConfig::COUNTERS_Y_POS + 200}, texts.mainPrize(), 110,
                                      {.box = {1300, 250}, .shadow = TextShadow{}});
    // The stage is centred across the screen, 40 below the middle between the safe top and the
    // banner: a top of 100 and a banner at 1900 give y 1040.
    const auto show = make<RewardEffectController>(
        prize, RewardStage{.container = app()->layers->superDialog,
                           .position = Point{DeviceInfo::stageWidth() / 2, (top + bannerTop()) / 2 + 40},
                           .title = title});
    // Connected before the controller is added, so that its end can't be missed.
    listen(show->completed(), on<&MainPrizeStep::onShown>(this));
    after(UNTIL_FIREWORKS, [this, library = eventLibrary(art()->chestSet())] { celebrate(library); });
    addController(show);
}

void MainPrizeStep::giveUnseen() {
    if (const Ref<BoostersModel> prize = CollectionPrizes::payMainPrize()) prize->updateCounters();
}

void MainPrizeStep::celebrate(LibraryFrondel* library) {
    const Point middle{DeviceInfo::stageWidth() / 2, bannerTop() / 2};
    const auto play = [this, library](MovieName name, Point place, double degrees, double delay) {
        // Copies what it needs, since the parameters of play are gone by the time the delayed call
        // runs.
        after(delay, [=, this] {
            Movie* movie = own(app()->layers->superDialog->addChild(
                ImageUtil::createOnePlayMovie(name, library, {.vanishes = true})));
            movie->setPosition(place);
            movie->setRotation(toRadians(degrees));
            globalClock()->add(movie);
        });
    };
    // The delays count from here, 2 seconds after begin: one burst in the middle, one to each side
    // turned outwards at 0.4 and 0.6, and the last effect from the top edge at 1.
    play(fairwork_vfx, middle, 0, 0);
    play(fairwork_vfx, middle + Point{300, 0}, 15, 0.4);
    play(fairwork_vfx, middle - Point{300, 0}, -15, 0.6);
    play(konfety_vfx, {middle.x, 0}, 0, 1);
}

void MainPrizeStep::onShown() {
    EventMap::get().updateAvatar();
    complete();
}

}  // namespace game
