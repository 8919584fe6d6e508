#pragma once
// Nothing calls it yet: it is for lessons that light up a part of the screen.
#include <optional>

#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

/// Darkens the screen but for one or two areas, and keeps touches away from what is dark:
///     make<BlackSelection>(uiAtlas(), app()->uiLib, DeviceInfo::stageWidth(), DeviceInfo::stageHeight())
///         ->selectObject(button)->useCircle()->tween(0.3)->addParent(layer)->create();
/// There is one at a time.
class BlackSelection : public Group {
public:
    BlackSelection(const Atlas* atlas, const LibraryFrondel* library, double stageWidth, double stageHeight);

    // All of these answer with the selection, so that calls chain.
    BlackSelection* selectArea(const Rectangle& area);
    BlackSelection* selectObject(Node* object);
    BlackSelection* selectSecondaryArea(const Rectangle& area);
    /// Room around the first area.
    BlackSelection* offsetBorder(double offset);
    /// The first area is seen through a round hole.
    BlackSelection* useCircle();
    BlackSelection* makeSelectionUntouchable();
    /// How dark it gets, if it takes its time.
    BlackSelection* setOpacity(double opacity);
    /// Seconds to come and to go.
    BlackSelection* tween(double timeSec);
    /// With AUTO it is as large as the stage whatever the parent's scale is.
    enum class Scale { KEPT, AUTO };
    /// On top of the parent's children.
    BlackSelection* addParent(Group* parent, Scale scale = Scale::KEPT);
    BlackSelection* create();

    void makeSelectionTouchable();
    /// Follows the selected object, which has moved.
    void reselectObject();
    Node* getTarget() const { return _selectedObject; }

    /// Destroys it, with time if it came with time.
    void hide();
    void destroy() { free(this); }
    void dispose() override;

protected:
    ~BlackSelection() override;

private:
    void drawAll();
    std::vector<Rectangle> darkAreas() const;
    void drawHole();
    Image* addDark(const Rectangle& area);

    Ref<const Atlas> _atlas;
    Ref<const LibraryFrondel> _library;
    double _stageWidth, _stageHeight;

    Rectangle _area;
    std::optional<Rectangle> _secondArea;
    Ref<Node> _selectedObject;
    double _offsetBorder = 0;
    bool _useCircle = false, _isTouchable = true;
    double _alphaMax = 1, _tweenTime = 0;

    Ref<Group> _drawn;
    Ref<Image> _touchBlocker;
};

}  // namespace game
