#pragma once
#include "game/kit/flows/ViewControllersSequence.h"
#include "game/names/SoundClass.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/effect/RewardStep.h"

namespace game {

class OwnedSound;
class SimplePresent;
class TapToActionController;

/// Where and how a reward is shown. Most leave all of it.
struct RewardStage {
    Group* container = nullptr;           // the layer of the diamond counter
    std::optional<Point> position = {};   // of the present: a little above the middle of the screen
    Node* title = nullptr;                // from the middle of the screen's upper edge
    std::string actionText = {};          // "Tap to continue"
    std::optional<SoundClass> tune = {};  // goes on until the player taps
    bool waitsForStartAnimate = false;
    bool endsInLight = false;  // the last items fly off in front of the bright screen
};

/// Shows a reward that has been granted: the screen darkens, the present opens, the items come out, and after
/// a tap they fly off. It only moves pictures, and may end at any moment.
class RewardEffectController : public BaseViewController {
public:
    explicit RewardEffectController(BoostersModel* model, RewardStage stage = {});

    /// One more step behind the flight, before it animates.
    void addStep(RewardStep* step);
    void startAnimate();
    EventSender<> tapToContinueShowedEvent{this};

    void dispose() override;

protected:
    void onStart() override;
    void onCompleted() override;

private:
    void createContainers();
    Point effectPosition() const;
    void onStepShown(Object* step);
    void onTap();
    void closePresent();
    void updateCounters();

    Ref<BoostersModel> _model;
    RewardStage _stage;
    Ref<Group> _container, _scene, _presentContainer, _titleContainer, _effectsContainer;
    Ref<Node> _title, _blackBack;
    Ref<ViewControllersSequence> _sequence;
    Ref<SimplePresent> _present;
    Ref<OwnedSound> _tune;
    Ref<TapToActionController> _tap;
    Weak<RewardStep> _waitingStep;
    bool _areCountersUpdated = false;
};

}  // namespace game
