#pragma once
#include "game/events/build/content/BuildContent.h"
#include "game/kit/views/Controller.h"

namespace game {

class BuildEventUpgradeLocation;
class SharedArt;

/// One thing of the place. It draws the state that it has into the scene's common layers, and shows how it
/// changes into the next one.
class BuildEventUpgradeElement : public Controller {
public:
    BuildEventUpgradeElement(BuildEventUpgradeLocation* location,
                             const BuildEventUpgradeObjectsConfig& config)
        : _config(config), _location(location) {}

    int elementId() const { return _config.id; }
    /// Where its price goes, and what lessons point at.
    Group* buttonHolder() const { return _buttonHolder; }
    /// Where the light gathers that flies to the presents, on the stage.
    Point startEffectPosition() const;

    /// Brings into view what waited for another thing, and what depends on the currency.
    virtual void update();
    /// It becomes what it is by now.
    virtual void change(Callback<> done);
    /// The last effect takes the place of all things.
    virtual void startFinalAnimation() {}

protected:
    void build() override;

    int state() const;
    /// At the thing's place, on top of its layer. A movie begins after the delay, and goes on.
    Node* createResource(const UpgradeResourceData& what, double delay = 0);

    const BuildEventUpgradeObjectsConfig& _config;
    Weak<BuildEventUpgradeLocation> _location;
    Ref<Group> _buttonHolder;
    Ref<Node> _mainAnimation;

private:
    SharedArt* artOfState() const;
    LibraryFrondel* libraryOf(const std::string& resource) const;
    void draw(double delay);
    void showFurther(const std::optional<std::vector<UpgradeResourceData>>& pictures);
    void play(const std::optional<UpgradeResourceData>& transition, const Callback<>& then);
    Movie* playOnce(const UpgradeResourceData& what, const Callback<>& then);
    void animate(int times, const Callback<>& done);

    Ref<SharedArt> _art, _lastArt;  // of its state; while it changes, also of the one before
    std::vector<Ref<Node>> _further;
};

}  // namespace game
