#pragma once
#include <vector>

#include "game/kit/views/View.h"

namespace game {

/// All that events and offers add to the dialogs around a level. Each is asked in its turn.
class LevelDialogEvents {
public:
    enum Occasion { BEFORE_LEVEL, OUT_OF_MOVES, LOST, WON };

    /// An event's part in it. Each question has "not at all" for an answer.
    class Row : public Object {
    public:
        /// An offer that hangs under the dialog. Only the first that has one is asked for it.
        virtual bool hasStrip(Occasion) { return false; }
        virtual Ref<View> createStrip() { return nullptr; }
        /// The badge of the streak, the race's mark on the button.
        virtual void decorate(Occasion, int /*levelNum*/, View* /*dialog*/, Node* /*mainButton*/) {}
        /// What would be lost with the running level, around 0 0.
        virtual Ref<View> createLossBadge() { return nullptr; }
        /// Play was tapped before a level.
        virtual void onPlay(int /*levelNum*/) {}
        /// True when it shows an offer, after which it calls `then`. Only the first that has one does.
        virtual bool offerBeforeRetry(const Callback<>& /*then*/) { return false; }
        /// After a win it would like to greet the player there.
        virtual bool waitsOnMap() const { return false; }
    };

    /// It takes the room of the friends and of the free video.
    static bool hasStrip(Occasion occasion);
    /// Behind all else on the panel. False when there is none.
    static bool addStrip(Occasion occasion, Group* panel, Point place);
    static void decorate(Occasion occasion, int levelNum, View* dialog, Node* mainButton);
    static std::vector<Ref<View>> createLossBadges();
    static void onPlay(int levelNum);
    static void offerBeforeRetry(const Callback<>& then);
    static bool waitsOnMap();
};

}  // namespace game
