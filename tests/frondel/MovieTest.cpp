/*
 * Plays movies made from short JSON descriptions and checks the frame they show, the labels they
 * tell and the nodes they place. record() writes labels and ends into one list, so their order can
 * be compared, and take() hands the list over and empties it for the next step. Time is given by
 * hand through advanceTime(), mostly in multiples of FRAME, and so nothing depends on a real
 * clock. Later tests go on to nested, baked and sample movies and to the player that moves
 * whatever lies below its root.
 */
#include <gmock/gmock.h>

#include "core/Error.h"
#include "frondel/Movie.h"
#include "frondel/MoviePlayer.h"
#include "frondel/SampleMovie.h"
#include "frondel/StaticMovie.h"
#include "tests/frondel/Library.h"

namespace {

using namespace support;
using Labels = std::vector<std::string>;

// The seconds that one frame lasts at 60 frames a second.
constexpr double FRAME = 1.0 / 60;

class MovieTest : public testing::Test {
protected:
    // Most movies here are held by plain pointer alone; emptying the bin frees them before the
    // next test.
    ~MovieTest() override { core::emptyBin(); }

    /// Writes down the labels that the movie passes and its end, as "end".
    void record(Timeline* movie) {
        movie->labelPassed.addListener(core::always([this](core::Object*, const std::string& label) {
            // The prefix is 14 characters long. Cutting it off leaves the built-in marks as
            // FIRST_FRAME and LAST_FRAME, while the labels of a test stay as they are.
            told.push_back(label.starts_with("frondel.movie.") ? label.substr(14) : label);
        }));
        movie->completeEvent.addListener(core::always([this] { told.emplace_back("end"); }));
    }
    Labels take() { return std::exchange(told, {}); }

    Labels told;
};

TEST_F(MovieTest, ShowsTheSameFrameAtTheSameMomentWhateverTheDisplaysRate) {
    const auto library = libraryOf(plainMovie("m", 50));
    for (const int rate : {30, 60, 120, 144}) {
        Movie* movie = library->createMovie("m");
        for (int second = 1; second <= 20; ++second) {
            for (int i = 0; i < rate; ++i) movie->advanceTime(1.0 / rate);
            // After one second 60 frames have passed and 60 % 50 = 10 is shown; after five it is
            // 300 % 50 = 0. At 30 steps a second each step passes two frames, and at 144 it takes
            // 2.4 steps to pass one, so rests of time must be carried over without drifting in
            // twenty seconds.
            EXPECT_EQ(movie->frame(), second * 60 % 50) << rate << " a second, after " << second;
        }
    }
}

TEST_F(MovieTest, SendsTheLabelsOfEveryFramePassedInOrder) {
    const auto library = libraryOf(plainMovie("m", 10, {{0, "zero"}, {1, "one"}, {2, "two"}, {4, "four"}}));
    // The labels of the frame a movie starts on are not told, those of each frame it comes to are.
    // From 8, three frames lead over 9 and 0 to 1. A step of 31 frames in a movie of 10 also ends
    // on frame 1, but is told as if it were 11 frames, not three rounds and one. A stop of -1
    // means that none is set.
    const struct {
        const char* name;
        int from, stop, frames;
        Labels expected;
    } cases[] = {
        {"loops through the end", 8, -1, 3, {"LAST_FRAME", "FIRST_FRAME", "zero", "one"}},
        {"stops behind the end", 9, 2, 5, {"FIRST_FRAME", "zero", "one", "two", "end"}},
        {"skips frames, not labels", 0, -1, 5, {"one", "two", "four"}},
        {"a whole cycle at once counts once",
         0,
         -1,
         31,
         {"one", "two", "four", "LAST_FRAME", "FIRST_FRAME", "zero", "one"}},
        {"stops on the frame that it shows", 4, 4, 1, {"end"}},
    };
    for (const auto& test : cases) {
        Movie* movie = library->createMovie("m");
        // goTo() tells the labels of the frame it lands on, so the listeners are added only
        // afterwards.
        movie->goTo(test.from);
        record(movie);
        if (test.stop >= 0) movie->stopAt(test.stop);
        movie->advanceTime(test.frames * FRAME);
        EXPECT_EQ(take(), test.expected) << test.name;
    }
}

TEST_F(MovieTest, APlayOnceEndsOnceAndStartsAgainOnlyFromAnotherFrame) {
    const auto library = libraryOf(plainMovie("m", 5) + "," + plainMovie("one", 1));
    Movie* movie = library->createMovie("m");
    record(movie);
    movie->playOnce();
    for (int i = 0; i < 10; ++i) movie->advanceTime(FRAME);
    // Ten frames of time are given to a movie of five; it holds on its last frame, 4, and the rest
    // of the time brings no second end.
    EXPECT_EQ(take(), (Labels{"LAST_FRAME", "end"}));
    EXPECT_EQ(movie->frame(), 4);
    // On the frame where it is to stop, play() does not start the movie again.
    movie->play();
    EXPECT_FALSE(movie->isPlaying());
    // The stop set by playOnce() still holds after the jump, so this run ends as well instead of
    // looping. FIRST_FRAME comes from the jump itself.
    movie->goTo(0)->play();
    for (int i = 0; i < 10; ++i) movie->advanceTime(FRAME);
    EXPECT_EQ(take(), (Labels{"FIRST_FRAME", "LAST_FRAME", "end"}));

    Movie* short_ = library->createMovie("one");
    record(short_);
    short_->playOnce()->advanceTime(1);
    // A movie of one frame already stands on its last one, so playing it once tells neither a
    // label nor an end.
    EXPECT_EQ(take(), Labels{});
}

TEST_F(MovieTest, AListenerMayJumpStopOrDisposeTheMovie) {
    const auto library = libraryOf(plainMovie("m", 10, {{2, "two"}, {3, "three"}, {5, "five"}}));
    const auto playWith = [&](std::function<void(Movie*)> act) {
        Movie* movie = library->createMovie("m");
        record(movie);
        // Added after record(), so "two" is written down before the movie is acted upon.
        movie->labelPassed.addListener(core::always([=](core::Object*, const std::string& label) {
            if (label == "two") act(movie);
        }));
        movie->advanceTime(4 * FRAME);
        return movie;
    };
    // A jump replaces what is left of the step: frame 3 is not passed and "three" is not told.
    EXPECT_EQ(playWith([](Movie* movie) { movie->goTo(5); })->frame(), 5);
    EXPECT_EQ(take(), (Labels{"two", "five"}));
    // A stop lets the step of four frames run out, with its labels, and the end is told after
    // them.
    EXPECT_EQ(playWith([](Movie* movie) { movie->stop(); })->frame(), 4);
    EXPECT_EQ(take(), (Labels{"two", "three", "end"}));
    // After a disposal nothing more is told, not even the end.
    playWith([](Movie* movie) { movie->dispose(); });
    EXPECT_EQ(take(), (Labels{"two"}));
}

TEST_F(MovieTest, MisuseIsToldInExactWords) {
    const auto library =
        libraryOf(plainMovie("m", 10) + R"(,{"id":"empty","layers":[{"name":"x","keyframes":[]}]})");
    Movie* movie = library->createMovie("m");
    // Each misuse is wrapped in a function, as it must throw inside the matcher. The library with
    // the empty layer loads without complaint; the error comes when a movie is made of it.
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[&] { movie->goTo(10); }, "Invalid frame [frame=10 validRange=0-9]"},
        {[&] { movie->goTo("x"); }, "No such label 'x'"},
        {[&] { movie->advanceTime(-1); }, "Invalid time [dt=-1]"},
        {[&] { library->createMovie("empty"); }, "Tesk: no keyframes at empty movie at layer x"},
        {[&] { library->createMovie("y"); }, "No such id 'y'"},
        {[&] { library->createImage("m"); }, "m is not an Image"},
    };
    for (const auto& [misuse, text] : cases) EXPECT_THAT(misuse, testing::ThrowsMessage<core::Error>(text));
}

TEST_F(MovieTest, MovesWhatItShowsAlongItsKeyframes) {
    const auto library = libraryOf(R"({"id":"m","layers":[
        {"name":"art","keyframes":[{"index":0,"duration":4,"ref":"a","loc":[0,0],"skew":[3.1,3.1],"ease":1},
                                   {"index":4,"duration":1,"ref":"b","loc":[50,10],"skew":[-3.1,-3.1],"alpha":0.5}]},
        {"name":"long","keyframes":[{"index":0,"duration":8}]}]})");
    Movie* movie = library->createMovie("m");
    movie->goTo(2);
    const engine::Node* art = movie->childByName("art");
    // Frame 2 is halfway to the keyframe at 4. An ease of 1 squares that half, and 0.5 × 0.5 =
    // 0.25 of the way is done.
    EXPECT_DOUBLE_EQ(art->x(), 50 * 0.25);
    // The skew goes straight from 3.1 through zero towards -3.1, not the short way round past pi:
    // 3.1 - 6.2 × 0.25 = 1.55.
    EXPECT_NEAR(art->skewX(), 1.55, 1e-9);
    movie->goTo(4);
    // The node is looked up again, because the second keyframe shows another symbol and so another
    // node may bear the layer's name.
    EXPECT_DOUBLE_EQ(movie->childByName("art")->x(), 50);
    EXPECT_DOUBLE_EQ(movie->childByName("art")->alpha(), 0.5);
    movie->goTo(6);
    EXPECT_FALSE(movie->childByName("art")->isVisible()) << "the layer has ended before the movie";
    movie->goTo(0);
    EXPECT_TRUE(movie->childByName("art")->isVisible());
}

TEST_F(MovieTest, AnEmptyLayerEndsWithItsMovieAlsoWhenItWasTakenOut) {
    // A Ref holds the movie itself, so that emptying the bin below can only show who holds the
    // placeholder.
    const Ref<Movie> movie = libraryOf(plainMovie("m", 10, {{2, "two"}}))->createMovie("m");
    const core::Weak<engine::Node> placeholder = movie->childByName("labels");
    placeholder->removeFromParent();
    core::emptyBin();
    // Out of its parent the placeholder lives on, because the movie still holds it. The movie must
    // therefore dispose of it too, as no parent will.
    ASSERT_TRUE(placeholder);
    movie->dispose();
    EXPECT_TRUE(placeholder->isDisposed());
}

TEST_F(MovieTest, NestedMoviesPlayOnlyWhileTheirParentMoves) {
    const auto library = libraryOf(plainMovie("inner", 10) + R"(,{"id":"outer","layers":[
        {"name":"in","keyframes":[{"index":0,"duration":20,"ref":"inner"}]}]})");
    Movie* outer = library->createMovie("outer");
    const auto* inner = dynamic_cast<Movie*>(outer->childByName("in"));
    outer->advanceTime(3 * FRAME);
    EXPECT_EQ(inner->frame(), 3);
    // A stopped parent passes no time on to its children; playChildrenOnly() does so while the
    // parent itself stays on frame 3.
    outer->stop()->advanceTime(3 * FRAME);
    EXPECT_EQ(inner->frame(), 3);
    outer->playChildrenOnly()->advanceTime(3 * FRAME);
    EXPECT_EQ(inner->frame(), 6);
    EXPECT_EQ(outer->frame(), 3);
}

TEST_F(MovieTest, AJumpThatANestedMovieAsksForWaitsUntilTheLayersAreDrawn) {
    const auto library = libraryOf(plainMovie("inner", 10) + R"(,{"id":"outer","layers":[
        {"name":"in","keyframes":[{"index":0,"duration":2,"ref":"a"},
                                  {"index":2,"duration":4,"ref":"inner","label":"two"},
                                  {"index":6,"duration":4,"ref":"b","label":"six"}]}]})");
    Movie* outer = library->createMovie("outer");
    record(outer);
    // The layer has a child for each keyframe, in their order, so child 1 is the inner movie,
    // which can be reached before its turn to be shown.
    dynamic_cast<Movie*>(outer->childAt(1))->labelPassed.addListener(core::always([=] { outer->goTo(6); }));
    outer->advanceTime(2 * FRAME);
    EXPECT_EQ(outer->frame(), 6);
    // The jump is asked for while frame 2 is being set up. It is done once the layers are drawn,
    // so the layer ends up with "b", its third child, and "two" is not told because the jump
    // overtakes it.
    EXPECT_EQ(outer->childByName("in"), outer->childAt(2));
    EXPECT_EQ(take(), Labels{"six"});
}

TEST_F(MovieTest, APlayerMovesEachMovieBelowItsRootOnceTheNewestFirst) {
    const auto library =
        libraryOf(plainMovie("old", 10, {{1, "old"}}) + "," + plainMovie("new", 10, {{1, "new"}}));
    const auto root = make<engine::Group>();
    engine::Group* inner = root->addChild(make<engine::Group>());
    const auto player = make<MoviePlayer>(root), second = make<MoviePlayer>(inner);
    Movie* old = inner->addChild(library->createMovie("old"));
    record(old);
    record(root->addChild(library->createMovie("new")));
    player->advanceTime(FRAME);
    second->advanceTime(FRAME);
    // "old" lies below both roots, yet the second player leaves it alone after the first has moved
    // it, so it stands on frame 1 and its label is told once.
    EXPECT_EQ(take(), (Labels{"new", "old"}));
    EXPECT_EQ(old->frame(), 1);

    player->dispose();
    // With the first player gone, the second one moves "old" on to frame 2. Taken out of the tree
    // it is out of reach, and stays there.
    second->advanceTime(FRAME);
    old->removeFromParent();
    second->advanceTime(FRAME);
    EXPECT_EQ(old->frame(), 2);
}

TEST_F(MovieTest, ABakedMovieShowsAllItsKeyframesAtOnce) {
    const auto library = libraryOf(plainMovie("moving", 3) + R"(,{"id":"baked","isStaticMovie":true,"layers":[
        {"name":"x","keyframes":[{"index":0,"duration":1,"ref":"a","loc":[5,5]},
                                 {"index":1,"duration":1,"ref":"b","loc":[100,0],"visible":false},
                                 {"index":2,"duration":1,"ref":"moving","loc":[900,0]}]}]})");
    const StaticMovie* baked = library->createStaticMovie("baked");
    // The box reaches from 5 to 120, so the picture at 100 counts although its keyframe is
    // invisible. The nested movie at 900 is left out, or the box would be far wider.
    EXPECT_EQ(baked->bounds(baked), (engine::Rectangle{5, 0, 115, 20}));
}

TEST_F(MovieTest, ASampleMovieMovesItsTargetAndHandsItBackBeforeItsEnd) {
    const auto library =
        libraryOf(R"({"id":"hop","isSampleMovie":true,"layers":[{"name":"animObj","keyframes":[
        {"index":0,"duration":4,"ref":"a"},{"index":4,"duration":1,"ref":"a","loc":[100,0]}]}]})");
    engine::Image* star = library->createImage("b");
    star->setPosition(30, 40);
    SampleMovie* hop = library->createSampleMovie("hop");
    hop->startInit(star, true, core::always([&] { told.emplace_back("back"); }));
    // Takes over where the star stands, so that the movement begins at 30, 40 and not at the
    // origin.
    hop->setStartParamsToMovie();
    record(hop);
    hop->playOnce();
    hop->advanceTime(2 * FRAME);
    // Two of four frames bring half of the 100, added to the start at 30. The sum is checked
    // because the place is shared between the movie and its target.
    EXPECT_DOUBLE_EQ(hop->x() + star->x(), 30 + 50);
    hop->advanceTime(4 * FRAME);
    // The target is handed back, at its old position, before the end is told, so a listener to the
    // end finds it free.
    EXPECT_EQ(take(), (Labels{"LAST_FRAME", "back", "end"}));
    EXPECT_EQ(star->position(), (engine::Point{30, 40}));
}

}  // namespace
