/*
 * Runs what the collection's scenes in a reward showing have in common. It asks for the art early,
 * holds the collection's presentations while the step runs, and starts the scene once the art is
 * loaded. Control goes from onStart to begin, or, when loading fails, to giveUnseen and straight
 * on to complete.
 */
#include "game/events/collection/rewards/CollectionRewardStep.h"

#include "game/app/GamePlayConfig.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/DialogArt.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

void CollectionRewardStep::build() {
    // Keeps the order of _sets, on which lights and itemArt rely: index 0 is the gifts set, index
    // 1 the items set.
    for (const ResourceLoadLibrary& set : _sets) _art.emplace_back(SharedArt::of(set));
}

void CollectionRewardStep::onStart() {
    _showing = own(collection()->presentations.hold());
    auto* art = own(make<DialogArt>(_sets));
    art->load(on<&CollectionRewardStep::begin>(this), on<&CollectionRewardStep::onArtFailed>(this));
}

void CollectionRewardStep::onArtFailed() {
    giveUnseen();
    complete();
}

void CollectionRewardStep::onCompleted() {
    free(_showing);
    titleContainer->removeChildren(Then::DISPOSE);  // the next step may bring a title of its own
    RewardStep::onCompleted();
}

void CollectionRewardStep::setTitle(std::string_view text) {
    const double y = DeviceInfo::safeZoneTop() + GamePlayConfig::COUNTERS_Y_POS + 200;
    titleContainer->removeChildren(Then::DISPOSE);
    titleContainer->addChild(makeTextAround({0, y}, text, 110, {.maxWidth = 1400, .shadow = TextShadow{}}));
}

Movie* CollectionRewardStep::addMovie(MovieName name, Point place, bool isEndless) {
    Movie* movie = isEndless ? ImageUtil::createLoopPlayMovie(name, lights())
                             : ImageUtil::createOnePlayMovie(name, lights());
    effectsContainer->addChild(movie)->setPosition(place);
    globalClock()->add(movie);
    return own(movie);
}

}  // namespace game
