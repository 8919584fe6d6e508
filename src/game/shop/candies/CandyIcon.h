#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// On the map: how near the player is to the largest present.
class CandyIcon : public QuickView {
public:
    /// Of the bar, from 0 to 99.
    static int progressFrame(int candies);

    EventSender<> clicked{this};

protected:
    void build() override;

private:
    void refresh();
    void rattle();

    Ref<Node> _jar;
    Ref<Movie> _progress;
    Ref<SmartTextField> _text;
};

}  // namespace game
