/*
 * Opens, closes and taps a picker with three rows that lies above a picture as large as the stage.
 * Asking the stage what is hit at a point tells whether the picker or the picture below gets a
 * touch. The rows start at y = 100 and are 200 apart, with buttons of 180, which leaves gaps such
 * as the one at 285.
 */
#include <gmock/gmock.h>

#include "engine/ui/Picker.h"
#include "tests/support/DisplayTest.h"

namespace engine {

namespace {

using testing::ElementsAre;

class ButtonRow : public ListRow {
public:
    ButtonRow() : ListRow(200) {}
    void show(Object*) override { addChild(picture(180, 180)); }
};

class PickerTest : public DisplayTest {
protected:
    PickerTest() {
        below = root->addChild(picture(1536, 2048));
        picker = root->addChild(make<Picker>(200, 2000));
        picker->setY(100);
        picker->setView([] { return make<ButtonRow>(); });
        picker->setRows({make<Group>(), make<Group>(), make<Group>()});
        frame();
    }

    Image* below;
    Picker* picker;
};

TEST_F(PickerTest, SlidesOpenAndShut) {
    const auto at = [&](double y) { return display->stage()->hit({50, y}); };
    EXPECT_EQ(at(150), below);
    std::vector<bool> slides;
    picker->slid.addListener(always([&] { slides.push_back(picker->isOpen()); }));

    picker->open(0.7, "easeOutBack");
    double lowest = 0;
    // At sixty frames a second 41 frames take 0.683 s, just short of the 0.7 s, so the picker is
    // still moving and does not count as open.
    for (int i = 0; i < 41; ++i) frame(), lowest = std::max(lowest, picker->content()->y());
    EXPECT_GT(lowest, 10) << "it swings over";
    EXPECT_FALSE(picker->isOpen());
    wait(0.1);
    EXPECT_EQ(picker->content()->y(), 0);
    EXPECT_NE(at(150), below);
    EXPECT_EQ(at(285), below) << "between the rows one touches what lies below";

    picker->close(0.5, "easeOut");
    wait(0.6);
    EXPECT_EQ(at(150), below);
    EXPECT_THAT(slides, ElementsAre(true, false));
}

TEST_F(PickerTest, SelectsByATap) {
    picker->open(0.1, "linear");
    wait(0.2);
    std::vector<int> picks;
    picker->selected.addListener(always([&](Object*, Object* row) {
        picks.push_back(picker->selectedIndex());
        // The select(-1) below raises this event again from within, now without a row. Returning
        // here ends that recursion and keeps -1 from being used as an index, after it has been
        // noted.
        if (!row) return;
        EXPECT_EQ(row, picker->rows()[picker->selectedIndex()]);
        picker->select(-1);
    }));
    tap(50, 350);
    // The same row can be picked again because the listener has cleared the selection.
    tap(50, 350);
    tap(50, 285);
    // A finger that goes down on row 0 and lifts on row 1 picks neither.
    press(50, 150);
    lift(50, 350);
    EXPECT_THAT(picks, ElementsAre(1, -1, 1, -1));
    EXPECT_TRUE(picker->isOpen());
}

}  // namespace

}  // namespace engine
