#include <numbers>

#include "tests/support/DisplayTest.h"

namespace engine {

namespace {

constexpr double QUARTER = std::numbers::pi / 2;

void expectNear(Point found, Point wanted) {
    EXPECT_NEAR(found.x, wanted.x, 1e-6);
    EXPECT_NEAR(found.y, wanted.y, 1e-6);
}

void expectNear(const Rectangle& found, const Rectangle& wanted) {
    expectNear(Point{found.x, found.y}, {wanted.x, wanted.y});
    expectNear(Point{found.width, found.height}, {wanted.width, wanted.height});
}

TEST(NodeTest, PlacesItselfAboutItsPivot) {
    struct Case {
        const char* name;
        void (*change)(Node& node);
        Point corner;  // where the right lower corner of a picture of 40 × 20 lies
    };
    const Case cases[] = {
        {"at rest", [](Node&) {}, {140, 70}},
        {"scaled", [](Node& node) { node.setScaleX(2), node.setScaleY(3); }, {180, 110}},
        {"mirrored", [](Node& node) { node.setScaleX(-1); }, {60, 70}},
        {"turned clockwise", [](Node& node) { node.setRotation(QUARTER); }, {80, 90}},
        {"turned by two skews", [](Node& node) { node.setSkewX(QUARTER), node.setSkewY(QUARTER); }, {80, 90}},
        {"skewed",
         [](Node& node) { node.setSkewX(QUARTER / 2); },
         {140 - std::sqrt(200), 50 + std::sqrt(200)}},
        {"about its end", [](Node& node) { node.setPivot(40, 20), node.setScale(5); }, {100, 50}},
        {"about its middle", [](Node& node) { node.setPivot(20, 10), node.setRotation(QUARTER); }, {90, 70}},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        Image* image = picture(40, 20, 100, 50);
        test.change(*image);
        expectNear(image->matrix().apply({40, 20}), test.corner);
    }
}

TEST(NodeTest, ConvertsPointsBetweenSpaces) {
    Group* top = make<Group>();
    Group* left = top->addChild(make<Group>());
    Group* right = top->addChild(make<Group>());
    top->setPosition(10, 10);
    left->setScale(2);
    right->setRotation(QUARTER);
    Image* image = left->addChild(picture(40, 20, 5, 5));

    expectNear(image->localToGlobal({1, 1}), {22, 22});
    expectNear(image->globalToLocal({22, 22}), {1, 1});
    expectNear(image->bounds(image), {0, 0, 40, 20});
    expectNear(image->bounds(left), {5, 5, 40, 20});
    expectNear(image->bounds(top), {10, 10, 80, 40});
    expectNear(image->bounds(right), {10, -90, 40, 80});
}

TEST(NodeTest, HasTheBoundsOfAllThatIsInside) {
    Group* group = make<Group>();
    group->setPosition(7, 8);
    expectNear(group->bounds(nullptr), {7, 8, 0, 0});

    group->addChild(picture(40, 20, 5, 5))->setVisible(false);
    expectNear(group->bounds(group), {5, 5, 40, 20});

    group->addChild(picture(40, 20, 500, 5))->setScale(0);
    group->addChild(make<Group>())->setPosition(5, 300);
    group->addChild(make<Image>(nullptr))->setPosition(-10, 5);
    group->addChild(make<MeshBatch>())->setPosition(5, -10);
    expectNear(group->bounds(group), {-10, -10, 510, 310});
}

TEST(NodeTest, TakesTheSizeItIsGiven) {
    Image* image = picture(40, 20);
    image->setScaleX(-3);
    image->setWidth(80);
    EXPECT_EQ(image->scaleX(), -2) << "a mirrored picture stays mirrored";
    image->setWidth(0);
    image->setWidth(20);
    EXPECT_EQ(image->scaleX(), -0.5);
    EXPECT_EQ(image->scaleY(), 1);

    image->setSize(50, 50);
    image->setRotation(QUARTER);
    image->setWidth(100);
    EXPECT_NEAR(image->width(), 50, 1e-6) << "on its side, its scale along x makes it higher";
}

TEST(NodeTest, GrowsFromNothingWithTime) {
    Image* bar = picture(40, 20);
    bar->setHeight(0);
    EXPECT_EQ(bar->height(), 0);
    bar->setHeight(50);
    EXPECT_EQ(bar->height(), 50);
}

TEST(NodeTest, AlignsItsPivotWithItsOwnBounds) {
    Group* group = make<Group>();
    group->addChild(picture(40, 20, 10, 10));
    group->setPosition(100, 100);
    group->setScale(2);
    group->alignPivot(Align::CENTER, Align::END);
    EXPECT_EQ(group->position(), (Point{100, 100}));
    expectNear(group->bounds(nullptr), {60, 60, 80, 40});
    group->alignPivot(Align::START, Align::START);
    expectNear(group->bounds(nullptr), {100, 100, 80, 40});
}

}  // namespace

}  // namespace engine
