/*
 * Dresses a level's dialog with what its look asks for: a sound, a backdrop, one figure, a picture
 * and a song. Two helpers put words, library and atlas into copies of the look's data. The song
 * isn't driven by events; sing() checks the dialog's state ten times a second. The scene ends
 * itself when the dialog starts to be destroyed, and stops its lasting sounds first.
 */
#include "game/play/dialogs/DialogScene.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/sound/ExternalSoundManager.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr double LOOK_UP = 0.1;  // seconds

LibraryFrondel* library() {
    // A look may come without a library of its own, and then the common one serves.
    LibraryFrondel* own = levelLook().library();
    return own ? own : app()->uiLib.get();
}

}  // namespace

DialogLook dressed(const LevelDialogLook& look, std::string title) {
    // A copy, so the title of one dialog doesn't stay in the shared look.
    DialogLook dialog = look.dialog;
    dialog.title = std::move(title);
    dialog.library = levelLook().library();
    dialog.atlas = levelLook().atlas();
    return dialog;
}

LargeButtonData withWords(const LevelButton& button, std::string text) {
    LargeButtonData data = button.data;
    data.text = std::move(text);
    data.atlas = levelLook().atlas();
    return data;
}

void DialogScene::build() {
    if (_look.sound) playSound(*_look.sound);
    if (!_look.backdrop.empty()) addBackdrop();
    if (!_look.figures.empty()) {
        std::vector<int> weights(_look.figures.size(), 1);
        // The last figure is twice as likely as each other one: with three figures the weights 1,
        // 1, 2 give it half of the draws. A single figure is always chosen.
        weights.back() = 2;
        addFigure(_look.figures[RandomUtil::chooseWeighedItem(weights)]);
    }
    if (_look.picture) _picture = _dialog->panel()->addChild(_look.picture());
    listenOnce(_dialog->startDestroyEvent, on<&DialogScene::destroy>(this));
    // Without a song there is neither a manager nor a timer, and _isSinging stays false, which
    // keeps destroy() away from the empty _songs.
    if (_look.song.empty()) return;
    _songs = own(make<ExternalSoundManager>(assets()));
    every(LOOK_UP, on<&DialogScene::sing>(this));
    sing();
}

/// It comes like the darkness behind other dialogs.
void DialogScene::addBackdrop() {
    Image* backdrop = ImageUtil::createSquare(
        levelLook().atlas(), _look.backdrop,
        {.width = DeviceInfo::stageWidth(), .height = DeviceInfo::stageHeight(), .touchable = true});
    // Takes the panel's own index, which pushes the panel one up: the backdrop lies directly
    // behind it.
    _dialog->content()->addChildAt(backdrop, _dialog->content()->childIndex(_dialog->panel()));
    backdrop->setAlpha(0);
    tween(backdrop, 0.25).to(ALPHA, 1);
}

// ---- the figure

void DialogScene::addFigure(const LevelFigure& figure) {
    Group* panel = _dialog->panel();
    _figure = make<Group>();
    // Index 0 is behind all that the panel holds; childCount() is in front of what is there by
    // now. The picture is added later and so lies above.
    panel->addChildAt(_figure, figure.isBehindFrame ? 0 : panel->childCount());
    _figure->setPosition(figure.place);
    if (!figure.light.empty())
        addMovie(ImageUtil::createLoopPlayMovie(figure.light, library()), figure.lightScale);
    SoundClass voice;
    // Chosen once, so that a figure which speaks with each round keeps the same voice.
    if (!figure.voices.empty())
        voice = figure.voices[RandomUtil::generateRandom(0, static_cast<int>(figure.voices.size()))];
    const bool isBusy = !figure.opening.empty();  // he has something to do first
    // A figure with an opening starts without its voice, which is then heard only if it speaks
    // with each round.
    if (!figure.voices.empty() && !isBusy) playSound(voice);
    // Captures the figure by copy, because after an opening it runs when addFigure() has long
    // returned.
    const auto move = [=, this] {
        Movie* movie = addMovie(ImageUtil::createLoopPlayMovie(figure.movie, library()), figure.scale);
        if (figure.speaks == LevelFigure::WITH_EACH_ROUND) speakWithEachRound(movie, voice);
    };
    if (!isBusy) return move();
    addMovie(ImageUtil::createOnePlayMovie(figure.opening, library(),
                                           {.vanishes = true, .onEnd = tied<Object*>([=] { move(); })}),
             figure.scale);
}

Movie* DialogScene::addMovie(Movie* movie, double scale) {
    movie->setScale(scale);
    globalClock()->add(_figure->addChild(movie));
    return movie;
}

void DialogScene::speakWithEachRound(Movie* movie, SoundClass voice) {
    // Kept so that destroy() can stop a voice that is still sounding.
    _repeatedVoice = voice;
    listen(movie->labelPassed, [voice](Object*, const std::string& label) {
        if (label == LAST_FRAME) playSound(voice);
    });
}

// ---- the song

void DialogScene::sing() {
    const bool isDue = _dialog && _dialog->hasShadow() && !_dialog->isLocked();
    // Stores the new state and compares it with the old one. Only a change goes further; otherwise
    // the song would be started anew at every look.
    if (std::exchange(_isSinging, isDue) == isDue) return;
    if (isDue)
        _songs->playSoundById(_look.song, ExternalSoundManager::UNTIL_STOPPED);
    else
        _songs->stopSound(_look.song);
}

void DialogScene::destroy() {
    // Only a singing scene has something to stop, and the exchange makes a second call harmless.
    if (std::exchange(_isSinging, false)) _songs->stopSound(_look.song);
    if (const auto voice = std::exchange(_repeatedVoice, {})) app()->snd->stopSound(*voice);
    Controller::destroy();
}

}  // namespace game
