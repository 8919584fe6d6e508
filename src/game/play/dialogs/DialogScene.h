#pragma once
#include "game/calendar/LevelLook.h"

namespace game {

class ExternalSoundManager;

// What the kit is told of a dialog around a level: its look, in the art of the levels that are played.
DialogLook dressed(const LevelDialogLook& look, std::string title = {});
LargeButtonData withWords(const LevelButton& button, std::string text);

/// What a look brings into one of these dialogs: the figure, the picture in the middle, and what is heard.
/// The song is there as long as the player can answer: not under another dialog, nor once this one is
/// decided.
class DialogScene : public Controller {
public:
    DialogScene(Dialog* dialog, const LevelDialogLook& look) : _dialog(dialog), _look(look) {}

    Node* picture() const { return _picture; }
    void destroy() override;

protected:
    void build() override;

private:
    void addBackdrop();
    void addFigure(const LevelFigure& figure);
    Movie* addMovie(Movie* movie, double scale);
    void speakWithEachRound(Movie* movie, SoundClass voice);
    void sing();

    Weak<Dialog> _dialog;
    const LevelDialogLook _look;
    Ref<Group> _figure;
    Ref<Node> _picture;
    std::optional<SoundClass> _repeatedVoice;
    Ref<ExternalSoundManager> _songs;
    bool _isSinging = false;
};

}  // namespace game
