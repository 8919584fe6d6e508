/*
 * Feeds a list of 1000 × 1000 with rows of known heights and checks which views it builds, where
 * it puts them and how far it scrolls. The list asks each row for its kind, and the kind chooses
 * the factory that makes the view. New rows turn into views in the next frame, so the tests run a
 * frame between setting rows and looking at views. Counters in the fixture and in the views tell a
 * reused view from a new one.
 */
#include <gmock/gmock.h>

#include "engine/ui/List.h"
#include "tests/support/DisplayTest.h"

namespace engine {

namespace {

using testing::ElementsAre;

class Row : public Object {
public:
    Row(std::string kind, double height) : kind(std::move(kind)), height(height) {}
    std::string kind;
    double height;
};

/// Shows a picture as high as its row says.
class RowView : public ListRow {
public:
    explicit RowView(std::string kind) : kind(std::move(kind)) {}

    // The same view may be shown again for a changed or another row, so the old picture has to go
    // first. Otherwise the higher of the two would decide the height of the view.
    void show(Object* row) override {
        ++timesShown;
        removeChildren(Then::DISPOSE);
        addChild(picture(1000, static_cast<Row*>(row)->height));
    }

    std::string kind;
    int timesShown = 0;
};

class ListTest : public DisplayTest {
protected:
    ListTest() {
        list = root->addChild(make<List>(1000, 1000));
        list->setKindOf([](const Object* row) { return static_cast<const Row*>(row)->kind; });
        for (const char* kind : {"cap", "segment"})
            list->setView(kind, [this, kind] {
                ++viewsMade;
                return make<RowView>(kind);
            });
        list->created.addListener(always([this] { ++timesCreated; }));
    }

    // Gives one row more than it is asked for: the cap has index 0, and segment i starts at 150 +
    // (i - 1) * 480 without padding.
    List::Rows rows(int segments) {
        List::Rows rows{make<Row>("cap", 150)};
        for (int i = 0; i < segments; ++i) rows.push_back(make<Row>("segment", 480));
        return rows;
    }
    // Null as long as the list has built no view for that row.
    RowView* viewAt(int index) { return static_cast<RowView*>(list->viewOf(list->rows()[index])); }

    List* list;
    int viewsMade = 0, timesCreated = 0;
};

TEST_F(ListTest, ShowsEveryRowInItsOwnView) {
    frame();
    EXPECT_EQ(timesCreated, 0);
    list->setPadding(60, 40);
    list->setRows(rows(20));
    // The views are not built yet, so this height is the one that gets measured: the next row
    // starts at 60 + 150 + 500 = 710.
    static_cast<Row*>(list->rows()[1].get())->height = 500;
    EXPECT_EQ(viewAt(1), nullptr);
    frame();
    EXPECT_EQ(timesCreated, 1);
    EXPECT_EQ(viewAt(0)->kind, "cap");
    EXPECT_EQ(viewAt(0)->y(), 60);
    EXPECT_EQ(viewAt(1)->y(), 210);
    EXPECT_EQ(viewAt(2)->y(), 710) << "what is set on a row right after it was given counts";
    EXPECT_EQ(list->contentHeight(), 60 + 150 + 500 + 19 * 480 + 40);
}

TEST_F(ListTest, ShowsARowAgainWhenItHasChanged) {
    list->setRows(rows(3));
    frame();
    Row* row = static_cast<Row*>(list->rows()[1].get());
    row->height = 100;
    // The list learns of a changed height by being told. Row 2 then moves up from 630 to 150 + 100
    // = 250 without being shown again.
    list->refresh(row);
    wait(0.1);
    EXPECT_EQ(viewAt(1)->timesShown, 2);
    EXPECT_EQ(viewAt(2)->timesShown, 1);
    EXPECT_EQ(viewAt(2)->y(), 250);
    EXPECT_EQ(list->contentHeight(), 150 + 100 + 480 + 480);
}

TEST_F(ListTest, KeepsItsPlaceAndViewsWhenItGetsOtherRows) {
    list->setRows(rows(20));
    frame();
    list->setScrollY(3000);
    // The references keep both views alive, so that the last one can still be asked whether it was
    // disposed of after the list has dropped it.
    const Ref<RowView> cap = viewAt(0), last = viewAt(20);
    list->setRows(rows(10));
    frame();
    // The new rows are other objects, but their kinds match, so eleven of the 21 views are used
    // again and none is made.
    EXPECT_EQ(viewsMade, 21);
    EXPECT_EQ(viewAt(0), cap);
    EXPECT_EQ(cap->timesShown, 2);
    EXPECT_TRUE(last->isDisposed());
    EXPECT_EQ(list->content()->childCount(), 11);
    EXPECT_EQ(list->scrollY(), 3000);

    list->setRows(rows(5));
    frame();
    EXPECT_EQ(list->scrollY(), 150 + 5 * 480 - 1000) << "as far as the rows reach";
}

TEST_F(ListTest, BringsARowToTheTop) {
    list->setRows(rows(20));
    list->scrollToIndex(3, 0);
    frame();
    EXPECT_EQ(list->scrollY(), 150 + 2 * 480);

    int completed = 0;
    list->scrollCompleted.addListener(always([&] { ++completed; }));
    list->setRows(rows(10));
    // Row 10 starts at 150 + 9 * 480 = 4470, but the content of 4950 ends the way at 3950, so the
    // row cannot get quite to the top.
    list->scrollToIndex(10, 1.2);
    frame();
    EXPECT_EQ(list->scrollY(), 150 + 2 * 480);
    wait(1.2);
    EXPECT_EQ(list->scrollY(), list->maxScrollY());
    EXPECT_EQ(completed, 1);
}

TEST_F(ListTest, HearsItsRows) {
    std::vector<std::string> heard;
    list->rowEvent.addListener(always([&](Object*, const RowEvent& event) {
        // The pointer form of any_cast gives null when the event carries no int, and then the name
        // is noted alone.
        const int* segment = std::any_cast<int>(&event.data);
        heard.push_back(event.name + (segment ? std::to_string(*segment) : ""));
    }));
    list->setRows(rows(2));
    frame();
    // Giving rows twice makes the list use its views again. If it listened to a view once more
    // each time, every event would be heard twice.
    list->setRows(rows(2));
    frame();
    viewAt(1)->send("opened", 7);
    viewAt(2)->send("claimAll");
    EXPECT_THAT(heard, ElementsAre("opened7", "claimAll"));
}

}  // namespace

}  // namespace engine
