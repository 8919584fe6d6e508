#pragma once
#include <vector>

#include "engine/scene/Node.h"

namespace engine {

enum class Then : uint8_t { KEEP, DISPOSE };

/// Holds other objects, the first at the back. It has no area of its own, only theirs.
class Group : public Node {
public:
    /// On top. An object that has another parent leaves that first: it leaves the stage and comes back, and a
    /// movie leaves its clock. With the same parent only the order changes. Gives back the child.
    template <typename T>
    T* addChild(T* child) {
        addChildAt(child, childCount());
        return child;
    }
    template <typename T>
    T* addChild(const Ref<T>& child) {
        return addChild(child.get());
    }

    /// Every child comes through the first and goes through the second of these.
    virtual void addChildAt(Node* child, int index);
    virtual Node* removeChildAt(int index, Then then = Then::KEEP);

    void removeChild(Node* child, Then then = Then::KEEP);  // nothing happens when it isn't one
    void removeChildren(Then then = Then::KEEP);

    std::span<const Ref<Node>> children() const override { return _children; }
    int childCount() const { return static_cast<int>(_children.size()); }
    Node* childAt(int index) const;
    Node* childByName(std::string_view name) const;  // direct children only
    int childIndex(const Node* child) const;         // -1 when it isn't one
    void setChildIndex(Node* child, int index);
    void swapChildren(Node* one, Node* other);
    void dispose() override;
    Node* hit(Point point) override;
    void draw(Painter& painter, const DrawState& outer) override;
    void addBounds(Bounds& bounds, const Matrix& matrix) const override;

protected:
    ~Group() override;

private:
    static void tellStageAll(Node* child, const Stage* stage, bool isAdded);

    std::vector<Ref<Node>> _children;
};

}  // namespace engine
