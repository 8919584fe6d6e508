/*
 * Runs the steps of an arrival one after another: a pause, the waking of a picture, the present,
 * the farewell, and then complete. Each step starts the next by a callback or a delayed call. The
 * postcard is loaded alongside, and _postcard and _wait bring the two together: whichever is ready
 * last opens the farewell, unless the wait runs out. Without a present the arrival ends after the
 * waking.
 */
#include "game/events/travel/place/PlaceArrival.h"

#include "game/app/Application.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"
#include "game/events/travel/names/Sounds.h"
#include "game/events/travel/place/PlacePictures.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

namespace {

// The longest wait also limits the blocker, so the screen is not locked for longer than the card
// is waited for.
constexpr double UNTIL_AWAKE = 1.5, LONGEST_WAIT = 7;

}  // namespace

// Whether a present is owed is asked once and kept, so hasPresent() gives the same answer during
// the whole arrival, even after takeGift.
PlaceArrival::PlaceArrival(const Place& place, const TravelStay& stay, PlacePictures* pictures, int level)
    : _place(place),
      _stay(stay),
      _pictures(pictures),
      _level(level),
      _hasPresent(journey()->progressIn(stay).isGiftOwed()) {}

void PlaceArrival::onStart() {
    // Asked for before anything wakes, which gives the picture time to come while the rest is
    // going on.
    if (_hasPresent) loadPostcard();
    // Set before the pause, so isWaking() is already true while the picture has yet to stir.
    _isWaking = _level > 0;
    after(UNTIL_AWAKE, on<&PlaceArrival::wake>(this));
}

void PlaceArrival::wake() {
    // The list of sounds needs an entry for each level that can arrive here, 0 included, as at()
    // throws beyond its end.
    if (const SoundClass sound = _place.sounds.at(static_cast<size_t>(_level)); !sound.name.empty())
        playSound(sound);
    _isWaking ? _pictures->wakeNext(tied(on<&PlaceArrival::onAwake>(this))) : onAwake();
}

/// On a hill one looks at him for a while.
void PlaceArrival::onAwake() {
    _isWaking = false;
    // Dusty is asked first: such a hill is a hill too and would otherwise get 0.5 instead of 2.
    after(_place.isDusty ? 2 : _place.isHill() ? 0.5 : 0.01, on<&PlaceArrival::givePresent>(this));
}

// ---- the present

void PlaceArrival::givePresent() {
    if (!_hasPresent) return complete();
    const Ref<BoostersModel> present = journey()->takeGift(_stay);
    // With nothing to take, presentOpened is not sent and the suitcase stays shut, but the
    // farewell still comes.
    if (!present) return onPresentShown();
    presentOpened.dispatch();
    const auto effect = make<RewardEffectController>(present);
    effect->completed().addListener(on<&PlaceArrival::onPresentShown>(this));
    addController(effect);
}

void PlaceArrival::onPresentShown() {
    playSound(travel::MSREGiftS);
    if (_postcard == ANSWERED) return showFarewell();
    app()->gameBlocker->createBlock(true, LONGEST_WAIT);
    _wait = after(LONGEST_WAIT, on<&PlaceArrival::showFarewell>(this));
}

// ---- the postcard

/// If it comes when the player has gone, nobody keeps it.
void PlaceArrival::loadPostcard() {
    // The place is held by reference and used even when the controller is gone, so it must outlive
    // it.
    const auto answer = [self = Weak<PlaceArrival>(this), &place = _place](Texture* picture) {
        if (self && !self->isDisposed())
            self->onPostcard(picture);
        else
            travelArt::dropPostcard(place);
    };
    travelArt::loadPostcard(_place, on(app(), answer));
}

/// After the longest wait he has had another farewell.
void PlaceArrival::onPostcard(Texture* picture) {
    // An answer without a picture counts as well and leads to the plain farewell. Before the
    // present has been shown, _wait is empty and the card is only kept; during the wait it opens
    // the farewell at once.
    _postcard = ANSWERED;
    _postcardPicture = picture;
    if (_wait) showFarewell();
}

void PlaceArrival::showFarewell() {
    // _wait is the sign that a block was made, so it is asked before it is cleared. Clearing it
    // also keeps a late card from opening a second farewell.
    if (_wait) app()->gameBlocker->destroyBlock();
    _wait = free(_wait);
    removeAllDelayedCalls();
    Dialog* farewell = nullptr;
    if (_postcardPicture)
        farewell = showDialog<TravelEventPostcardDialog>(this, _place, _postcardPicture);
    else
        farewell = showDialog<TravelEventVictoryInfoDialog>(this, _place);
    CloudLog::logDialogsShowing(join(_postcardPicture ? "card_" : "old_", _place.code), "Travel_Finished");
    listenOnce(farewell->onDestroyed(), on<&PlaceArrival::complete>(this));
}

void PlaceArrival::dispose() {
    // One who leaves during the wait would otherwise take the block along. A picture that has come
    // is given back here; one still on its way is given back by the answer itself.
    if (_wait) app()->gameBlocker->destroyBlock();
    if (_postcardPicture) travelArt::dropPostcard(_place);
    _postcardPicture = nullptr;
    BaseViewController::dispose();
}

}  // namespace game
