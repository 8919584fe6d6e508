#pragma once
#include "game/kit/buttons/glossy/ButtonGlaresProperties.h"
#include "game/kit/device/IAndroidBackButtonCaller.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The column of round buttons that drops out of the gear while the screen dims. It shows the saved settings,
/// and tells what was picked.
class PauseMenuView : public QuickView, public IAndroidBackButtonCaller {
public:
    // Of its gear, which lies exactly on the button that pauses.
    static Point gearPlace();
    static constexpr Glares GLARES{
        {{{84, 10, 0.7, 0.9, 20}, {108, 30, 0.26, 0.56, 55}, {40, 100, 0.63, 0.63}}},
        {{{56, 14, 1, 1.11, -4, 0.4}, {126, 12, 0.24, 0.45, 20, 0.06}, {30, 94, 0.45, 0.45, 25, 0.35}}}};

    /// After a setting has changed.
    void update();
    /// While it is still opening, as soon as that is over. Nothing more can be picked.
    void closeMenu();

    EventSender<> musicClicked{this}, soundClicked{this}, hintClicked{this}, exitClicked{this};
    EventSender<> menuClosed{this};

    bool isReceivingBackButton() const override { return _isOpen && !_isClosing; }

protected:
    void build() override;

private:
    Group* addRow(std::string_view name, StaticMovieName back, EventSender<>& picked);
    void addHintCounter(Group* row);
    Tween& slide(double openness, double seconds, std::string_view easing);
    void onOpened();
    void askToClose();
    void slideAway();

    Ref<Node> _dimmer;
    Ref<Group> _column;
    bool _isOpen = false, _isClosing = false;
};

}  // namespace game
