#pragma once
#include <optional>

#include "core/Hold.h"
#include "core/Value.h"
#include "game/kit/views/IconRedNotificationCounter.h"
#include "game/kit/views/QuickView.h"

namespace game {

class TimerElement;

/// What an event shows of itself at the edge of the map.
struct EventFace {
    enum State {
        OPEN,
        LOADING,  // what it needs is on its way. A tap only says so
        OFFLINE,  // it knows no more without a connection
        LOCKED,   // until a level is done
    };
    State state = OPEN;
    int progress = 0;  // percent, while it is LOADING
    int level = 0;     // from which on it isn't LOCKED

    /// A picture, or a movie that plays on: 220 by 220 from 0 0. While it loads there need be none.
    GraphicsName picture = PictureName{};
    MovieName entrance = {};  // played once when it has loaded
    const Atlas* atlas = nullptr;
    const LibraryFrondel* library = nullptr;  // where these lie, if not in the map's set
    Point place = {};                         // of their 0 0

    // Below, a strip: it counts down to a date of the device's clock (`onDevice`), or has a few words, or
    // isn't there.
    std::optional<Date> end = {};
    std::string words = {};
    std::string step = {};  // a short number at its right end, as that of a stage

    // Above, a mark that calls the player.
    int news = 0;          // a number in red, or IconRedNotificationCounter::EXCLAMATION
    std::string tag = {};  // in its place: "x3" on a price tag
};

/// What the player wants to see is on its way, or can't come without a connection.
void tellThatItIsLoading();

/// An event at the edge of the map. It looks as `face` says, which is asked every second, and by `refresh` at
/// once:
///     class LanternIcon : public EventIcon {
///         EventFace face() const override { return {.picture = lantern::icon, .atlas = …, .end = …}; }
///         void onTap() override { showDialog<LanternDialog>(this); }
///     };
class EventIcon : public QuickView {
public:
    /// Redraws what has changed.
    void refresh();
    /// 220 by 220 from 0 0, also for a place elsewhere that leads there.
    Group* picture() const { return _picture; }

protected:
    /// The name of its button.
    explicit EventIcon(std::string_view name) : _name(name) {}

    virtual EventFace face() const = 0;
    virtual void onTap() = 0;
    /// The countdown is over. An icon that stays has another face by now.
    virtual void onExpired() { destroy(); }

    /// It takes no taps while anybody holds this:
    ///     _question = hold();     …and with the server's answer:     _question.release();
    [[nodiscard]] Hold hold() { return _taps.hold(); }
    /// Nothing while there is none. It lies in the strip, with which it may pulse.
    TimerElement* countdown() const { return _countdown; }
    Group* strip() const { return _strip; }

    void build() override;

private:
    void drawPicture();
    void playEntrance();
    void showPicture();
    void showDetails(bool areShown);
    void drawStrip();
    void drawLock();
    void drawStep();
    void addCountdown(Date end);
    void addWords(Point middle, double width);
    void drawMark();
    void showNews(int count);
    Node* add(Group* part, GraphicsName name, Point place, const GraphicsLook& set = {});
    void answerTap();

    std::string _name;
    std::optional<EventFace> _face;  // as it is drawn
    Ref<Group> _picture, _strip, _mark;
    Ref<TimerElement> _countdown;
    Ref<IconRedNotificationCounter> _news;
    Lock _taps;
};

}  // namespace game
