/*
 * Opens bonuses on the screen and sends their particles to the counters. A run starts in
 * startBoostersAnimation(), which schedules one launch() per share; each landing credits its share
 * in onLanded(), and the last one calls endRun(). _particlesToLand ties this together: it covers
 * particles still waiting as well as those in flight, and overlapping runs add to it, so they end
 * as one. The darkening by onSelectedPanel() is separate and optional, and endRun() takes it away.
 */
#include "game/play/giver/BonusAnimator.h"

#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/GamePlayConfig.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Transform.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/giver/LandingPanel.h"
#include "game/play/giver/OpeningBonus.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoosterIconFactory.h"
#include "game/wallet/DiamondsManager.h"

namespace game {

namespace {

constexpr double PARTICLE_SPEED = 1600;  // a second
constexpr double SHADOW_ALPHA = 0.7, SHADOW_TIME = 0.5;

}  // namespace

// Does nothing if the screen is already covered, so there is one pair of covers and one lock on
// the back key at a time.
void BonusAnimator::onSelectedPanel() {
    if (_blackBack) return;
    const auto cover = [this](Group* parent, int index, bool isTouchable) {
        Node* back = own(ImageUtil::createNewImage(uiAtlas(), ui::blackBackReal, {.touchable = isTouchable}));
        parent->addChildAt(back, index);
        back->setAlpha(0);
        Transform::stretchToScreen(back);
        return back;
    };
    // Two covers do two jobs. This one stays at alpha 0 above the other children of its layer and
    // takes the touches; the shadow lies at the bottom of the giver's own content, so bonuses and
    // particles are seen above it.
    _blackBack = cover(appLayers()->superDialog, appLayers()->superDialog->childCount(), true);
    _shadow = cover(content(), 0, false);
    tween(_shadow, SHADOW_TIME).to(ALPHA, SHADOW_ALPHA);
    _backKey = own(AndroidBackButton::getInstance()->lock());
}

void BonusAnimator::startBoostersAnimation(const std::vector<Item>& items, Point particleSpawn,
                                           std::string_view logLocation) {
    // The reference is good only until _giftsToLog grows again, so it is used up before anything
    // is opened.
    std::vector<GiftData>& gifts = _giftsToLog.emplace_back(logLocation, std::vector<GiftData>()).second;
    for (const Item& item : items) gifts.push_back(item.gift);
    showBoosters(gifts);

    // Counts across all items, so particles leave one after another: with shares of 3 and 2 and
    // the default getDelay(), they start 0.2, 0.35, 0.5, 0.65 and 0.8 seconds after the opening
    // time.
    int index = 0;
    for (const Item& item : items) {
        const std::vector<int> shares = particleCountStrategy(item.gift.count);
        if (!shares.empty()) open(item);
        // The capture copies the item and the spawn point, as the caller's list may be gone when
        // the launch is due.
        for (const int amount : shares)
            after(OpeningBonus::OPENING_TIME + getDelay(index++), [=, this] {
                launch({item.gift.bonusName, amount}, particleSpawn + item.startPos);
            });
    }
    // Added, not assigned, since earlier particles may still be flying. An empty request ends the
    // run at once only if none are.
    _particlesToLand += index;
    if (_particlesToLand == 0) endRun();
}

void BonusAnimator::showBoosters(const std::vector<GiftData>& gifts) {
    const LandingPanel::Row* row = LandingPanel::rowFor(gifts);
    // Rows are compared by address. A panel with the right row stays, and so does the present one
    // if the gifts need no row.
    if (!row || (_panel && &_panel->row == row)) return;
    hideBoosters();
    _panel = addChild(make<LandingPanel>(*row));
}

void BonusAnimator::hideBoosters() {
    // _panel is emptied before the old panel slides off, so a new one can come in meanwhile.
    if (LandingPanel* panel = std::exchange(_panel, nullptr)) panel->hide();
}

void BonusAnimator::open(const Item& item) {
    // One hold serves the whole run, however many diamond gifts it has; endRun() releases it.
    if (item.gift.bonusName == GamePlayConfig::BONUS_DIAMONDS && !_oldDiamondCount)
        _oldDiamondCount = own(DiamondsManager::getInstance()->useViewDiamondCount());
    OpeningBonus* bonus = _openingBonuses.emplace_back(addChild(createOpeningBonus(item.gift)));
    bonus->setPosition(Point{DeviceInfo::stageWidth(), DeviceInfo::stageHeight()} * 0.5 + item.startPos);
    bonus->startOpenAnimation();
}

OpeningBonus* BonusAnimator::createOpeningBonus(const GiftData& gift) {
    return make<OpeningBonus>(gift, createIcon(gift.bonusName));
}

Node* BonusAnimator::createIcon(std::string_view bonusName) {
    Node* icon = BoosterIconFactory::createBoosterIcon(bonusName);
    if (icon) icon->alignPivot();
    return icon;
}

Point BonusAnimator::getEndPoint(std::string_view bonusName) const {
    const double top = 102 + DeviceInfo::safeZoneTop();
    if (bonusName == GamePlayConfig::BONUS_DIAMONDS) return {1046, top};
    if (bonusName == GamePlayConfig::BONUS_CANDY) return {80, top};
    return _panel ? _panel->placeOf(bonusName).value_or(Point{}) : Point{};
}

void BonusAnimator::launch(const GiftData& share, Point start) {
    playSound(AddBoosterS);
    Group* particle = own(particleParent()->addChild(make<Group>()));
    if (Node* icon = createIcon(share.bonusName)) particle->addChild(icon);
    particle->setPosition(start);
    particle->setScale(2);

    const Point end = getEndPoint(share.bonusName);
    // The time follows from the straight distance, whatever getPath() returns: 800 units take half
    // a second.
    tween(particle, std::trunc((end - start).length()) / PARTICLE_SPEED)
        .to(SCALE, 1)
        .along(getPath(share.bonusName, start, end))
        .onComplete(tied([=, this] {
            free(particle);
            onLanded(share);
        }));
}

void BonusAnimator::addBonus(const GiftData& share) { updateBonus(share.bonusName, share.count); }

// The share is credited before the panel is refreshed, so that the new count is shown, and before
// the run can end, so that endRun() saves it.
void BonusAnimator::onLanded(const GiftData& share) {
    addBonus(share);
    if (_panel) _panel->updateView();
    if (--_particlesToLand == 0) endRun();
}

// The lists are swapped for empty ones before they are walked through, which leaves the members
// ready for the next run.
void BonusAnimator::endRun() {
    _oldDiamondCount = free(_oldDiamondCount);
    appData()->write();
    for (OpeningBonus* bonus : std::exchange(_openingBonuses, {})) bonus->startRemove();
    lighten();
    for (const auto& [location, gifts] : std::exchange(_giftsToLog, {}))
        logGifts(gifts, {.location = location});
    EventBonusesEndFly.dispatch();  // last: its listener may begin the next run
}

// Touches are free again at once, while the shadow and the back key last until the bonuses have
// gone.
void BonusAnimator::lighten() {
    if (!_blackBack) return;
    _blackBack = free(_blackBack);
    // The shadow may still be fading in, and two tweens would pull at its alpha.
    globalClock()->removeTweens(_shadow);
    tween(_shadow, SHADOW_TIME).to(ALPHA, 0);
    // Both are captured by value, because onSelectedPanel() may have put new ones into the members
    // by then.
    after(OpeningBonus::REMOVAL_TIME, [shadow = _shadow, backKey = _backKey] {
        free(shadow);
        free(backKey);
    });
}

}  // namespace game
