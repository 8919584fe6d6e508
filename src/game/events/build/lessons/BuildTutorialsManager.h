#pragma once
#include "game/events/build/BuildEventTexts.h"
#include "game/kit/views/Controller.h"

namespace game {

class BuildEventLocationScreen;
class ExternalSoundManager;
class Lift;
class PopUpDialog;

/// Three short lessons at the place: what has happened there, how to mend the first thing, and the next one.
/// What the player has done says which is due. While one is given, nothing else begins.
class BuildTutorialsManager : public Controller {
public:
    explicit BuildTutorialsManager(BuildEventLocationScreen* place) : _place(place) {}

    void tryToBegin();
    /// He has tapped what the hand points at, which ends the lesson.
    void onActed();

private:
    void build() override;
    void greet();
    void teachMending();
    void skipMending();
    void praise();
    void showNextThing();

    void begin(const std::string& name);
    void logEnd();
    void close();
    void end();  // and the next thing has its turn
    enum Side { LEFT, RIGHT };
    PopUpDialog* createBubble(const BuildText& text, Side side);
    PopUpDialog* say(const BuildText& text, Side side);
    void hush();
    void pointAt(Group* button);
    void pointAtThing(int objectId);
    void lift(Group* button, Node* darkness);
    void showHand(Point place, bool isMirrored);

    Weak<BuildEventLocationScreen> _place;
    std::string _name;  // of the last lesson, in the logs
    Ref<ExternalSoundManager> _voice;
    Ref<OwnedHold> _busy, _diamonds;
    Ref<Lift> _lift;
    Ref<Node> _dark, _hand;
    Weak<PopUpDialog> _bubble;
};

}  // namespace game
