/*
 * Tests what Painter makes of a tree of nodes, its vertices and draw calls, without drawing them.
 * The main test changes a tree at random and compares a painter kept through all pictures with a
 * new one that has nothing to reuse. The others check that calls are joined, that invisible nodes
 * are left out and that a painter lets go of texture pages.
 */
#include <random>

#include "engine/text/TextField.h"
#include "engine/ui/ScrollArea.h"
#include "tests/support/DisplayTest.h"

namespace engine {

namespace {

class PainterTest : public DisplayTest {
protected:
    // The fixed seed gives the same numbers in each run, but the tests of one process share the
    // sequence, so a test run alone may see others. count must be above 0.
    static int random(int count) {
        static std::mt19937 source{7};
        return static_cast<int>(source() % count);
    }

    Texture* anyTexture() { return make<Texture>(pages[random(3)], Rectangle{0, 0, 10.0 + random(3), 10}); }

    Node* anyNode() {
        switch (random(4)) {
            case 0:
                return make<Group>();
            case 1:
                return make<TextField>("Play", TextFormat());
            case 2:
                return make<ScrollArea>(100, 100);
            default:
                return make<Image>(anyTexture());
        }
    }

    // Children of a scroll area belong in its content, so that kind is asked for first. A node
    // that is neither an area nor a group gives null.
    static Group* roomIn(Node* node) {
        auto* area = dynamic_cast<ScrollArea*>(node);
        return area ? area->content() : dynamic_cast<Group*>(node);
    }

    void changeSomething() {
        Node* node = nodes[random(static_cast<int>(nodes.size()))];
        const std::function<void()> changes[] = {
            [&] { node->setX(random(100)); },
            [&] { node->setAlpha(random(3) / 2.0); },
            [&] { node->setVisible(random(2) == 0); },
            [&] { node->setFilter(ColorMatrix().adjustBrightness(0.1)); },
            [&] { node->removeFromParent(); },
            [&] {
                Group* room = roomIn(nodes[random(static_cast<int>(nodes.size()))]);
                // A node must not go inside itself, which would close the tree into a loop. The
                // place runs from 0 to childCount, the last meaning the end.
                if (room && !node->contains(room)) room->addChildAt(node, random(room->childCount() + 1));
            },
            [&] {
                // On a node of another kind this change does nothing.
                if (auto* text = dynamic_cast<TextField*>(node)) text->setText(std::string(random(5), 'x'));
            },
            [&] {
                if (auto* image = dynamic_cast<Image*>(node)) image->setTexture(anyTexture());
            },
        };
        changes[random(std::size(changes))]();
    }

    std::vector<Ref<TexturePage>> pages{make<TexturePage>(64, 64), make<TexturePage>(64, 64),
                                        make<TexturePage>(64, 64)};
    // Also keeps nodes alive while they are out of the tree, so that a later change can put them
    // back. The root is among them and gets changed too.
    std::vector<Ref<Node>> nodes{root};
};

std::vector<float> placesIn(const Painter& painter) {
    std::vector<float> places;
    for (const Vertex& corner : painter.vertices())
        places.insert(places.end(), {corner.x, corner.y, float(corner.u), float(corner.color >> 24)});
    return places;
}

/// It writes only the corners of what has changed: that must be all of them.
TEST_F(PainterTest, APictureIsTheSameWhateverWasDrawnBefore) {
    for (int i = 0; i < 12; ++i) root->addChild(nodes.emplace_back(anyNode()));
    Painter painter;
    for (int round = 0; round < 2000; ++round) {
        for (int picture = 0; picture < 4; ++picture) {
            // Zero to three changes come before each picture, so unchanged pictures are tried as
            // well.
            for (int changes = random(4); changes > 0; --changes) changeSomething();
            frame();
            painter.paint(*root);
        }
        Painter fresh;
        fresh.paint(*root);
        ASSERT_EQ(placesIn(painter), placesIn(fresh)) << "in round " << round;
    }
}

TEST_F(PainterTest, PicturesWithTheSameFilterAreDrawnInOneGo) {
    const Ref<Texture> texture = anyTexture();
    // Three images brighten by 0.3 and three by 0. The latter count as having no filter, which
    // leaves two calls for six images.
    for (int i = 0; i < 6; ++i)
        root->addChild(make<Image>(texture))->setFilter(ColorMatrix().adjustBrightness(i < 3 ? 0.3 : 0));
    Painter painter;
    painter.paint(*root);
    ASSERT_EQ(painter.calls().size(), 2);
    EXPECT_EQ(painter.calls()[1].filter, 0) << "nothing is left to do with its colours";
}

TEST_F(PainterTest, WhatOnlyTakesTouchesIsNotDrawn) {
    Image* area = root->addChild(make<Image>(anyTexture()));
    area->setAlpha(0);
    Painter painter;
    painter.paint(*root);
    EXPECT_TRUE(painter.calls().empty());
    // The textures are at least 10 x 10, so this point lies inside whichever was picked.
    EXPECT_EQ(root->hit({5, 5}), area);
}

TEST_F(PainterTest, TexturesOfAScreenGoWithIt) {
    Painter painter;
    const Weak<TexturePage> old = make<TexturePage>(64, 64);
    root->addChild(make<Image>(anyTexture()));
    root->addChild(make<Image>(make<Texture>(old)));
    painter.paint(*root);
    // The painter lives on, so it must not hold the page beyond the next paint. Emptying the bin
    // then frees it.
    root->removeChildAt(1);
    painter.paint(*root);
    emptyBin();
    EXPECT_EQ(old, nullptr);
}

}  // namespace

}  // namespace engine
