#pragma once
#include "game/events/travel/calendar/TravelEventData.h"
#include "game/kit/views/QuickView.h"

namespace game {

class ExpeditionPrizePopup;
struct Place;

/// The five levels of a place, as stamps in a row, or as balls on the way up a hill. Its 0 0 is the panel's
/// corner, or the middle of the screen.
class LevelButtons : public QuickView {
public:
    LevelButtons(const Place& place, const TravelStay& stay) : _place(place), _stay(stay) {}

    EventSender<int /*level*/> levelTapped{this}, skipTapped{this};
    /// The suitcase beside the last level springs open, and stays so.
    void openGift();

private:
    void build() override;
    void addButton(int level, Point place);
    Group* drawFace(int level) const;
    void addSkip(int level);
    void addGift();
    void toggleBubble();

    const Place& _place;
    const TravelStay _stay;
    int _done = 0;
    std::array<Ref<Group>, 5> _buttons;
    Ref<Node> _gift;
    Ref<ExpeditionPrizePopup> _bubble;
};

}  // namespace game
