#include "game/events/collection/CollectionCheatDialogs.h"

#include <cstdio>

#include "core/Log.h"
#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/dialogs/CollectionMainDialog.h"
#include "game/events/collection/dialogs/CollectionWelcomeDialog.h"
#include "game/events/collection/map/CollectionFlows.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

namespace {

CollectionFeatureManager* cheatedCollection() { return CollectionFeatureManager::getInstance(); }
CollectionUserData& cheatedRecord() { return cheatedCollection()->userData(); }

/// Given at once, and shown as any reward.
void cheatItems(std::string_view bonus, int count, std::string_view location = "") {
    const auto reward = make<BoostersModel>(std::vector<GiftBoosterData>{{bonus, count}},
                                            BoostersModel::PRESENT_NONE, location);
    reward->addReward();
    const auto show = make<RewardEffectController>(reward);
    show->completed().addListener(on(show.get(), [show = show.get()] { free(show); }));
    show->start();
}

void emptyPages(bool areCrownsLost) {
    for (CollectionSet& set : cheatedCollection()->album().sets) {
        for (SetItem& item : set.items) item.amount = item.newItem = 0;
        if (!areCrownsLost) continue;
        set.rewarded = false;
        set.duplicates = 0;
    }
    cheatedCollection()->save();
    cheatedCollection()->pagesChanged.dispatch();
}

/// Whatever was missing is new.
void fillPage(CollectionSet& set) {
    for (SetItem& item : set.items) {
        if (item.amount > 0) continue;
        item.amount = item.newItem = 1;
        ++cheatedRecord().pendingProgressUpdate;
    }
}

/// So that only its main prize is due.
void fillAlbum() {
    for (CollectionSet& set : cheatedCollection()->album().sets) {
        fillPage(set);
        set.rewarded = true;
    }
    cheatedRecord().totalRewardCollected = false;
    cheatedCollection()->save();
}

void emptyServer(bool areCrownsLost) {
    app()
        ->parseDB->cleanAllPlayerSetItems()
        .onSuccess(on(cheatedCollection(), [areCrownsLost] { emptyPages(areCrownsLost); }))
        .onFailure(on(cheatedCollection(), [](const Value& error) {
            log(Level::WARNING, "Collection cleanAllPlayerSetItems error: ", error.text());
        }));
}

}  // namespace

void CollectionSetsCheatDialog::createButtons() {
    const auto some = [] { return MathUtils::getRandomInt(4, 6); };
    createSimpleCheatButton("Clear Sets", [] { emptyPages(false); });
    createSimpleCheatButton(
        "resetCloud", [] { emptyServer(false); }, COLOR_OFF);
    addSeparator();
    createSimpleCheatButton("Get 1 ball", [] { cheatItems("collection_item", 1); });
    createSimpleCheatButton("Get 4-6 balls", [some] { cheatItems("collection_item", some()); });
    for (const int count : {9, 16, 50})
        createSimpleCheatButton(join("Get ", count, " balls"),
                                [count] { cheatItems("collection_item", count); });
    describe();
    addNewColumn();
    createSimpleCheatButton("4-6 Uni balls", [some] { cheatItems("collection_uniq", some()); });
    addNewColumn();
    createSimpleCheatButton("sendBalls", [this] { sendBalls(); });
}

/// The server counts them, this device doesn't.
void CollectionSetsCheatDialog::sendBalls() {
    const std::vector<int> calls[] = {{10, 11, 16, 16, 42, 16}, {42, 16, 22, 11, 42, 17}};
    for (const std::vector<int>& balls : calls) {
        Value::List items;
        for (const int ball : balls) {
            const std::string id = join("ball0000", ball);
            if (const CollectionSet* set = cheatedCollection()->album().getSetForItem(id))
                items.push_back(CollectionItemVO{id, set->find(id)->parentObjectId}.told());
        }
        app()
            ->parseDB->saveCollectedSetItems(items)
            .onSuccess(on(app(), [] { log(Level::INFO, "Collection saveCollectedItems success"); }))
            .onFailure(on(app(), [](const Value& error) {
                log(Level::WARNING, "Collection saveCollectedItems error: ", error.text());
            }));
    }
}

void CollectionSetsCheatDialog::describe() {
    const CollectionFeatureConfig* config = cheatedCollection()->config();
    if (!config) return;
    const CollectionAlbum& album = cheatedCollection()->album();
    const int copies = album.copies(), different = album.getUniqItemsAmount();
    auto say = [this, place = takeRow()](std::string_view text) mutable {
        addChild(makeText(text, 44,
                          {.x = place.x, .y = place.y - 44, .color = Style::COLOR_BROWN, .maxWidth = 740}));
        place.y += 56;
    };
    say(join("maxStartUniqueBall:", config->maxFirstUniqueBalls, "; checkBall:", config->checkBallsCount,
             "."));
    if (const CollectionRatioDataConfig* band = config->getRatioData(copies))
        say(join("Unique ball - minRatio:", band->min_ratio, "; maxRatio: ", band->max_ratio, ";"));
    char ratio[32];
    std::snprintf(ratio, sizeof ratio, "%.2f", static_cast<double>(copies - different) / different);
    say(join("Tot.:", copies, "; unique:", different, "; dup:", copies - different, "; corr.:", ratio, ";"));
}

void CollectionCheatsDialog::createButtons() {
    if (cheatedCollection()->album().sets.empty()) return;  // no album has come
    createDataButtons();
    addNewColumn();
    createItemButtons();
    addNewColumn();
    createShowButtons();
}

void CollectionCheatsDialog::createDataButtons() {
    createSimpleCheatButton("ResetLocal", [] { emptyPages(true); });
    createSimpleCheatButton("ResetRemote", [] { emptyServer(true); });
    createSimpleCheatButton("CollectAllButOne", [] {
        const CollectionAlbum& album = cheatedCollection()->album();
        const int missing = album.getTotalItemsAmount() - album.getUniqItemsAmount();
        if (missing > 1) cheatedCollection()->rewardUserWithUniqItem(missing - 1);
        cheatedRecord().pendingReward.clear();
        cheatedCollection()->save();
    });
    createSimpleCheatButton("Complete Set", [] {
        for (CollectionSet& set : cheatedCollection()->album().sets) {
            if (set.isSetCompleted()) continue;
            fillPage(set);
            return cheatItems("collection_item", 1);
        }
    });
    for (const int crowns : {10, 50, 100})
        createSimpleCheatButton(join("+", crowns, " Duplicates"), [crowns] {
            cheatedCollection()->album().addCrowns(crowns);
            cheatedCollection()->save();
        });
}

void CollectionCheatsDialog::createItemButtons() {
    for (const int count : {1, 2, 3, 4, 5, 6, 10, 12})
        createSimpleCheatButton(join("+", count, " Ball"), [this, count] {
            forceClose();
            cheatItems("collection_item", count, "collection_welcome");
        });
}

void CollectionCheatsDialog::createShowButtons() {
    const auto begin = [this](std::string_view label, auto makeFlow) {
        createSimpleCheatButton(label, [this, makeFlow] {
            forceClose();
            app()->screenManager->currentScreen->run(makeFlow());
        });
    };
    const auto teach = [this](std::string_view label, bool (CollectionMainDialog::*lesson)()) {
        createSimpleCheatButton(label, [this, lesson] {
            auto* album = app()->screenManager->currentScreen->getDialogByClass<CollectionMainDialog>();
            if (album && (album->*lesson)()) forceClose();
        });
    };
    const auto change = [this](std::string_view label, auto act) {
        createSimpleCheatButton(label, [act] {
            act(cheatedRecord());
            cheatedCollection()->save();
        });
    };
    begin("Welcome", []() -> Ref<CollectionWelcomeFlow> {
        cheatedRecord().welcomeShown = false;
        return make<CollectionWelcomeFlow>();
    });
    change("ResetWelcome", [](CollectionUserData& record) { record.welcomeShown = false; });
    begin("Tutorial 1", []() -> Ref<CollectionIconLesson> { return make<CollectionIconLesson>(); });
    teach("Tutorial 2", &CollectionMainDialog::teachPages);
    change("Reset Tutorial", [](CollectionUserData& record) { record.tutorialStep = 0; });
    teach("CrownTutorial", &CollectionMainDialog::teachCrowns);
    change("CrownTutorialReset", [](CollectionUserData& record) {
        record.duplicatesShown = false;
        record.duplicatesTutorialStep = 0;
    });
    createDialogButton("TimeOver", []() -> Ref<Dialog> {
        return make<CollectionTimeOverDialog>(cheatedCollection()->eventName(),
                                              cheatedRecord().collectionType);
    });
    change("Reset TimeOver", [](CollectionUserData& record) { record.timeOverShown = false; });
    begin("RewardAnimation", []() -> Ref<CollectionEarnedFlow> {
        fillAlbum();
        return make<CollectionEarnedFlow>();
    });
}

}  // namespace game
