#include <gmock/gmock.h>

#include "core/Error.h"
#include "tests/support/DisplayTest.h"

namespace engine {

namespace {

using testing::ElementsAre;

class GroupTest : public DisplayTest {
protected:
    /// A group that writes down when it comes to the stage and when it leaves.
    Group* watched(const std::string& name) {
        Group* group = make<Group>();
        group->addedToStage().addListener(always([this, name] { events.push_back(name + " came"); }));
        group->removedFromStage().addListener(always([this, name] { events.push_back(name + " left"); }));
        return group;
    }

    static std::string order(const Group* group) {
        std::string names;
        for (int i = 0; i < group->childCount(); ++i) names += group->childAt(i)->name();
        return names;
    }

    std::vector<std::string> events;
};

TEST_F(GroupTest, KeepsItsChildrenInOrder) {
    Group* group = make<Group>();
    Node* nodes[4];
    for (int i = 0; i < 4; ++i) {
        nodes[i] = group->addChild(make<Group>());
        nodes[i]->setName(std::string(1, "abcd"[i]));
    }
    group->setChildIndex(nodes[0], 2);
    EXPECT_EQ(order(group), "bcad");
    group->swapChildren(nodes[0], nodes[1]);
    EXPECT_EQ(order(group), "acbd");
    group->addChild(nodes[0]);
    EXPECT_EQ(order(group), "cbda");
    group->addChildAt(nodes[0], 0);
    EXPECT_EQ(order(group), "acbd");
    EXPECT_EQ(group->childIndex(nodes[1]), 2);
    EXPECT_EQ(group->childByName("d"), nodes[3]);
    EXPECT_EQ(group->childByName("e"), nullptr);

    EXPECT_THROW(group->childAt(4), ArgumentError);
    EXPECT_THROW(group->setChildIndex(make<Group>(), 0), ArgumentError);
    EXPECT_THROW(group->addChild<Node>(nullptr), ArgumentError);
    EXPECT_THROW(static_cast<Group*>(nodes[0])->addChild(group), ArgumentError);
    EXPECT_EQ(group->childCount(), 4);
}

TEST_F(GroupTest, TellsWhoComesToTheStageAndWhoLeavesIt) {
    Group* group = watched("group");
    Node* child = group->addChild(watched("child"));
    EXPECT_THAT(events, ElementsAre());

    root->addChild(group);
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("group came", "child came"));
    root->addChild(group);
    group->setChildIndex(child, 0);
    EXPECT_THAT(events, ElementsAre()) << "a new place among the same children is no leaving";

    root->addChild(child);
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("child left", "child came"));
    root->removeChild(group);
    EXPECT_THAT(events, ElementsAre("group left"));
    EXPECT_EQ(group->stage(), nullptr);
}

TEST_F(GroupTest, BearsListenersThatChangeTheTree) {
    Group* group = watched("group");
    Group* inner = group->addChild(make<Group>());
    Node* child = inner->addChild(watched("child"));
    group->addedToStage().addListener(always([&] { inner->removeChild(child); }));
    root->addChild(group);
    EXPECT_THAT(std::exchange(events, {}), ElementsAre("group came", "child left"));

    // Whoever takes an object to another place while it moves has the last word.
    Node* mover = root->addChild(watched("mover"));
    mover->removedFromStage().listenOnce(always([&] { inner->addChild(mover); }));
    group->addChild(mover);
    EXPECT_EQ(mover->parent(), inner);
    EXPECT_EQ(order(group), "");
}

TEST_F(GroupTest, IsHitWhereItsChildrenAre) {
    Group* group = root->addChild(make<Group>());
    group->setPosition(100, 100);
    Image* below = group->addChild(picture(100, 100));
    Image* above = group->addChild(picture(100, 100, 50, 50));
    const auto at = [&](double x, double y) { return display->stage()->hit({x, y}); };

    EXPECT_EQ(at(110, 110), below);
    EXPECT_EQ(at(160, 160), above);
    EXPECT_EQ(at(210, 110), display->stage()) << "a group has no area of its own";

    above->setAlpha(0);
    EXPECT_EQ(at(160, 160), above) << "what can't be seen can be touched";
    above->setTouchable(false);
    EXPECT_EQ(at(160, 160), below);
    above->setTouchable(true);
    above->setVisible(false);
    EXPECT_EQ(at(160, 160), below);

    below->setScaleX(0);
    EXPECT_EQ(at(100, 110), display->stage()) << "what has no width can't be touched";
    below->setScaleX(1);
    group->setTouchable(false);
    EXPECT_EQ(at(110, 110), display->stage());
}

TEST_F(GroupTest, EndsWithAllThatIsInside) {
    Group* group = root->addChild(watched("group"));
    Group* child = group->addChild(watched("child"));
    child->addChild(picture(10, 10, 5, 5));
    events.clear();
    group->dispose();
    group->dispose();
    EXPECT_TRUE(child->isDisposed());
    EXPECT_EQ(child->bounds(root), (Rectangle{5, 5, 10, 10})) << "it stays readable";
    root->removeChild(group);
    EXPECT_THAT(events, ElementsAre()) << "nobody hears of it any more";
}

class View : public Object {
public:
    explicit View(Node* content) : content(content) {}
    Ref<Node> content;

protected:
    void build() override { content->setView(this); }
};

TEST_F(GroupTest, KeepsTheViewOfWhatItHolds) {
    const auto views = [] {
        emptyBin();
        for (const auto& [name, count] : livingObjects())
            if (name == "View") return count;
        return 0;
    };
    Ref<Group> group = make<Group>();
    Node* content = group->addChild(make<View>(make<Group>())->content);
    EXPECT_EQ(views(), 1);
    group->removeChild(content);
    EXPECT_EQ(views(), 0);

    group->addChild(make<View>(make<Group>())->content);
    group = nullptr;
    EXPECT_EQ(views(), 0) << "a group that goes lets go of the views as well";
}

}  // namespace

}  // namespace engine
