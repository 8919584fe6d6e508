/*
 * Shows how many crowns the player has and a row for each chest they can buy. fill() builds the
 * fixed parts and calls update(), which rewrites the crown line and rebuilds the rows. A tap on a
 * price goes to buy(), which leaves the payment to CollectionPrizes, plays the reward in the
 * superDialog layer and calls update() again when that is over.
 */
#include "game/events/collection/dialogs/CollectionTokenDialog.h"

#include "game/app/AppLayers.h"
#include "game/events/collection/album/CollectionLogger.h"
#include "game/events/collection/names/collection_marks.h"
#include "game/events/collection/names/ui.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

using namespace collection;

DialogLook CollectionTokenDialog::look() const {
    return dressed({.frame = {collection_ui_bg, 1030, 1560, -6, 700, {-84, -64}},
                    .title = getText("collection_crowns_dg_title"),
                    .titleSize = 84,
                    .phoneScale = 1.25});
}

Node* CollectionTokenDialog::closeButtonContent() {
    Node* face = ImageUtil::createNewImage(eventAtlas(), bnt_close_sprite, {.touchable = true});
    face->setScale(0.76);
    return face;
}

void CollectionTokenDialog::fill() {
    constexpr Point HEADER{515, 300};
    closeWithAlbum();
    addMoving(dublicate_vfx, HEADER);
    addStill(Dublicate_dialog_reward_icons, HEADER);
    addText(getText("collection_crowns_dg_desc1"), {.y = 540, .size = 62, .width = 750, .height = 180});
    update();
    // Saved because the map's crown lesson is only due while this flag is unset: who has seen the
    // dialog needn't be led to it.
    collection()->userData().duplicatesShown = true;
    collection()->save();
    CollectionLogger::logDialogShowing("Crown_Change");
}

void CollectionTokenDialog::update() {
    constexpr double LINE = 716;
    const std::string words = join(getText("collection_crowns_dg_desc2"), " ", album().crowns());
    // The text field is made once and kept; later calls only change its words.
    if (!_crowns)
        _crowns =
            addChild(makeTextAround({515, LINE}, words, 72, {.color = Style::COLOR_BROWN, .maxWidth = 800}));
    _crowns->setText(words);
    // The rows are replaced as a whole, since their colours and handlers depend on the crowns and
    // prices of this moment.
    free(_chests);
    _chests = addChild(make<Group>());
    const CollectionRewardConfig* rewards = collection()->rewardConfig();
    // Without a reward config no row is made, and the group stays empty.
    for (size_t index = 0; rewards && index < rewards->tokenRewards.size(); ++index) addChest(index);
}

void CollectionTokenDialog::addChest(size_t index) {
    constexpr double FIRST = 900, DISTANCE = 190;
    constexpr Point CHEST{300, 170}, PRICE{290, 118};
    const CollectionTokenRewardItem& chest = collection()->rewardConfig()->tokenRewards[index];
    // Rows lie 190 apart: index 0 at 900, index 2 at 1280.
    const double y = FIRST + DISTANCE * static_cast<double>(index);
    const bool canPay = album().crowns() >= chest.price;

    Group* price = _chests->addChild(make<Group>());
    price->setPosition(716, y);
    // A grey price still takes taps; buy() answers them with a hint.
    addStill(canPay ? btn_green_bg_mc : btn_grey_bg_mc, {}, price);
    Image* crown = price->addChild(ImageUtil::createNewImage(eventAtlas(), crown_active));
    crown->alignPivot();
    crown->setPosition(-62, -8);
    crown->setScale(1.4);
    price->addChild(
        makeTextAround({54, 2}, join(chest.price), 76, {.maxWidth = 120, .shadow = TextShadow{}}));
    // The price goes along with the index, so that buy() can tell whether the row still matches
    // the config. Button names count from 1.
    makeButtonOf(price, PRICE, join("buy ", index + 1),
                 tied<TouchButton*>([=, this, crowns = chest.price] { buy(index, crowns, price); }));
    if (canPay) tweenLive(price);

    const auto showContents = [this, y, gifts = chest.safeGiftData()] {
        playSound(ClickS);
        showGifts(gifts, panel()->localToGlobal({286, y - 60}));
    };
    TouchButton* area = _chests->addChild(makeUnseenButton(CHEST, tied<TouchButton*>(showContents)));
    // The area is placed by its corner, half its size from the chest's middle: 286 - 150 = 136
    // across, and 900 - 85 = 815 down for the first row.
    area->setPosition(286 - CHEST.x / 2, y - CHEST.y / 2);
    area->setName(join("chest ", index + 1));
}

/// The chest is bought and given before it opens. The studio may have changed it under the player's finger.
void CollectionTokenDialog::buy(size_t index, int price, const Node* button) {
    playSound(ClickS);
    if (isClosing()) return;
    const auto& chests = collection()->rewardConfig()->tokenRewards;
    // A row that has gone stale is not paid for; the player gets fresh rows instead.
    if (index >= chests.size() || chests[index].price != price) return update();
    if (album().crowns() < price) return showHintOver(button, getText("collection_crowns_dg_pop_up"));
    const Ref<BoostersModel> reward = CollectionPrizes::buyChest(index);
    if (!reward) return;
    const auto show =
        make<RewardEffectController>(reward, RewardStage{.container = appLayers()->superDialog});
    // The crowns were withdrawn in buyChest() already, but the new count is shown only once the
    // effect has ended.
    listen(show->completed(), [this] {
        update();
        collection()->pagesChanged.dispatch();
    });
    run(show);
}

}  // namespace game
