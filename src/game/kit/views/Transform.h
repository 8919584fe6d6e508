#pragma once
#include <optional>

#include "engine/scene/Node.h"
#include "game/app/Framework.h"
#include "game/kit/tools/Whole.h"

namespace game {

/// A place and look to give to display objects; what isn't set stays as it is:
///     Transform::set(star, {.x = 120, .y = 40, .scale = 0.8});
/// And ways to bring an object into another parent while it seems to stand still.
struct Transform {
    std::optional<double> x = {}, y = {};
    std::optional<double> scale = {}, scaleX = {}, scaleY = {};
    std::optional<double> width = {}, height = {};
    std::optional<double> rotation = {};  // in degrees
    std::optional<double> alpha = {};
    std::optional<uint32_t> color = {};  // of texts
    std::optional<Whole> textMaxWidth = {};

    static Transform create(std::optional<double> x = {}, std::optional<double> y = {}) {
        return {.x = x, .y = y};
    }

    // All of these answer with the transform, so that calls chain.
    Transform& scaleHV(double horizontal, double vertical);
    Transform& setSize(double newWidth, double newHeight);
    Transform& setAlpha(double value);
    Transform& rotateDeg(double degrees);
    Transform& flipX();
    Transform& flipY();

    /// A width wins over a scale.
    static void set(Node* object, const Transform& look);

    /// The middle of what the object covers, in its parent.
    static Point getTechnicalCenter(const Node* object);
    /// Puts the pivot into the middle, or back to the origin, and leaves the picture where it is.
    static void centerPivotAndCompensatePos(Node* object);
    static void resetPivotAndCompensatePos(Node* object);

    static constexpr int ON_TOP = -1;
    /// The object's origin stays where it is on the screen; its size is that of the new parent.
    static void moveToAnotherParent(Node* object, Group* target);
    /// The same, and the object stays as large as it is.
    static void changeParent(Node* object, Group* target, int childIndex = ON_TOP);
    /// The same, but it is the object's pivot that stays. The object must be on the stage.
    static void swapParent(Node* object, Group* target, int childIndex = ON_TOP);

    /// The origin of a group, or the place of anything else, as the receiver's point.
    static Point getLocalCoordinates(const Node* receiver, const Node* source, Point sourceOffset = {});
    /// Makes an object that is on the stage cover the whole screen.
    static void stretchToScreen(Node* object);
};

}  // namespace game
