#pragma once
#include "game/kit/dialogs/Dialog.h"
#include "game/names/ArtName.h"

namespace game {

/// The rules of an event. All places are around the middle of its movie.
struct HowToPlay {
    struct Text {
        std::string text = {};
        Point middle = {};
        double seconds = 0;      // after the movie has begun
        Point box = {590, 190};  // in which it wraps
        MovieName movie = {};    // plays on at its left
    };

    std::string title = {};
    MovieName movie = {};
    const LibraryFrondel* library = nullptr;
    std::vector<Text> texts = {};
    double top = -400, bottom = 860;  // of movie and texts together
    bool canSkip = true;              // a tap closes it at any time, not only when all has been told
};

/// Tells the rules over the whole screen, one text after the other:
///     showDialog<HowToPlayDialog>(
///         this, HowToPlay{.title = …, .movie = …, .texts = {{getText(…), {-406, 272}}, …}});
class HowToPlayDialog : public Dialog {
public:
    explicit HowToPlayDialog(HowToPlay rules) : _rules(std::move(rules)) {}

private:
    void onOpened() override;
    void tweenPanelOut() override;
    void placeRules();
    void createTitle();
    void tell(const HowToPlay::Text& text);
    void askToContinue();
    Tween& slideIn(Node* text, double way, double seconds);

    HowToPlay _rules;
    Ref<Group> _words;  // above the movie, in its space
    bool _isTold = false;
};

}  // namespace game
