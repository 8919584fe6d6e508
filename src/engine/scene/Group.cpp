#include "engine/scene/Group.h"

#include "core/Error.h"
#include "core/Text.h"
#include "engine/gfx/Painter.h"
#include "engine/scene/Stage.h"

namespace engine {

namespace {

void collect(Node* node, std::vector<Ref<Node>>& all) {
    all.emplace_back(node);
    for (Node* child : node->children()) collect(child, all);
}

}  // namespace

Group::~Group() {
    for (Node* child : _children) child->setParent(nullptr);
}

void Group::addChildAt(Node* child, int index) {
    if (!child) throw ArgumentError("No child to add");
    if (child->contains(this))
        throw ArgumentError("An object can't be added to itself or to what is inside it");
    if (child->parent() == this) return setChildIndex(child, index);
    const Ref<Node> kept = child;
    child->removeFromParent();
    if (child->parent()) return;  // a listener has taken it elsewhere, and came last
    _children.insert(_children.begin() + std::clamp(index, 0, childCount()), child);
    child->setParent(this);
    if (Stage* here = stage()) tellStageAll(child, here, true);
}

Node* Group::removeChildAt(int index, Then then) {
    const Ref<Node> child = childAt(index);
    Stage* const here = stage();
    _children.erase(_children.begin() + index);
    child->setParent(nullptr);
    markChanged();
    if (here) tellStageAll(child, here, false);
    if (then == Then::DISPOSE) child->dispose();
    return child;
}

/// Walks a copy: a listener may free or move what is inside. What it has moved has heard of it already.
void Group::tellStageAll(Node* child, const Stage* stage, bool isAdded) {
    std::vector<Ref<Node>> all;
    collect(child, all);
    for (Node* node : all)
        if ((node->root() == stage) == isAdded) node->tellStage(isAdded);
}

void Group::removeChild(Node* child, Then then) {
    const int index = childIndex(child);
    if (index >= 0) removeChildAt(index, then);
}

void Group::removeChildren(Then then) {
    while (!_children.empty()) removeChildAt(0, then);
}

Node* Group::childAt(int index) const {
    if (index < 0 || index >= childCount())
        throw ArgumentError(join("No child ", index, " among ", childCount()));
    return _children[index];
}

Node* Group::childByName(std::string_view name) const {
    for (Node* child : _children)
        if (child->name() == name) return child;
    return nullptr;
}

int Group::childIndex(const Node* child) const {
    if (!child || child->parent() != this) return -1;
    return static_cast<int>(std::ranges::find(_children, child, &Ref<Node>::get) - _children.begin());
}

void Group::setChildIndex(Node* child, int index) {
    const int before = childIndex(child);
    if (before < 0) throw ArgumentError("Not a child of this group");
    const int after = std::clamp(index, 0, childCount() - 1);
    const auto begin = _children.begin();
    if (before < after)
        std::rotate(begin + before, begin + before + 1, begin + after + 1);
    else
        std::rotate(begin + after, begin + before, begin + before + 1);
}

void Group::swapChildren(Node* one, Node* other) {
    const int first = childIndex(one), second = childIndex(other);
    if (first < 0 || second < 0) throw ArgumentError("Not a child of this group");
    std::swap(_children[first], _children[second]);
}

void Group::dispose() {
    const auto children = _children;
    for (Node* child : children) child->dispose();
    Node::dispose();
}

Node* Group::hit(Point point) {
    for (auto child = _children.rbegin(); child != _children.rend(); ++child) {
        const Matrix place = (*child)->matrix();
        if (!(*child)->isVisible() || !(*child)->isTouchable() || place.isFlat()) continue;
        if (Node* found = (*child)->hit(place.inverse().apply(point))) return found;
    }
    return nullptr;
}

void Group::draw(Painter& painter, const DrawState& outer) {
    const DrawState state = painter.enter(*this, outer);
    for (Node* child : _children)
        if (child->isDrawn()) child->draw(painter, state);
}

void Group::addBounds(Bounds& bounds, const Matrix& matrix) const {
    if (_children.empty()) bounds.add(matrix.apply({0, 0}));
    for (const Node* child : _children) child->addBounds(bounds, matrix * child->matrix());
}

}  // namespace engine
