#pragma once
#include "game/events/endlessOffer/EndlessOfferConfig.h"
#include "game/kit/views/QuickView.h"

namespace game {

class TwoDisplaysButton;

/// A card on the machine's chain: what a step holds, and the button that takes it. Its 0 0 is the middle.
class EndlessOfferItemView : public QuickView {
public:
    static constexpr Point BUTTON{0, 120};

    EndlessOfferItemView(EndlessOfferItemData step, bool isLocked, LibraryFrondel* library);

    const EndlessOfferItemData& data() const { return _step; }
    bool isLocked() const { return _isLocked; }
    EventSender<> clicked{this};

    void unlock();
    /// It was taken: a tick, its bolts fly up to the bar, and it goes.
    void leave();
    EventSender<> gone{this};

private:
    void build() override;
    void addButton();
    void addGifts();
    void addGift(const GiftData& gift, double x);
    void addBolts();
    Node* add(StaticMovieName name, Point place);
    Movie* makeMovie(MovieName name, Point place, Callback<Object*> onEnd);

    void tick();
    void shine();
    void shrink();

    EndlessOfferItemData _step;
    bool _isLocked;
    Ref<Group> _card;  // all but the bolts and the light over it
    Ref<TwoDisplaysButton> _button;
    Ref<Movie> _lock, _bolts;
    Ref<Node> _boltsNumber;
};

}  // namespace game
