#pragma once
#include "game/events/common/EventDialog.h"
#include "game/events/storySale/StorySaleEventManager.h"

namespace game {

/// The three packs: as the pages of a picture book, which wake when they are taken, or as three cards.
class StorySaleDialog : public EventDialog {
public:
    /// Once, from wherever it is asked for.
    static StorySaleDialog* open(const Object* owner);
    explicit StorySaleDialog(bool isBook);

    struct Form;  // a table of places for each of the two

private:
    bool isBook() const;
    DialogLook look() const override;
    bool isStillDue() const override;
    void fill() override;
    void adaptDialogSize() override;
    void tweenDialog() override;
    void tweenPanelOut() override;
    void destroy() override;

    void fillBook();
    void addLastWords();
    void fillShort();
    void addCountdown(Point middle);
    void addPack(const StoryPack& pack);
    void fillCard(Group* card, const StoryPack& pack);
    void addNumbers(Group* card, const StoryPack& pack);
    void addDiscount(Group* card, int percent);
    void addBuyButton(Group* card, const StoryPack& pack);
    void buy(const StoryPack& pack);
    void onPacksChanged();
    void takeAway(size_t index);

    const StorySaleEventData _sale;
    const Form& _form;
    std::vector<StoryPack> _packs;  // as they are shown
    std::vector<Ref<Group>> _cards;
    Ref<Group> _head;  // title and countdown
    Ref<Group> _lastWords;
    bool _wasFirstPurchase = false;
};

}  // namespace game
