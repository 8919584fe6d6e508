#pragma once
#include "frondel/LibraryFrondel.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/kit/views/View.h"
#include "game/names/ArtName.h"
#include "game/names/Sounds.h"
#include "game/names/gate.h"

namespace game {

/// How a curtain looks and sounds.
struct GateData {
    Ref<LibraryFrondel> frondelLibrary;
    MovieName openMovieName = gate::gateMc;        // closes it over the old screen
    MovieName closeMovieName = gate::gate_exitMc;  // uncovers the new one
    bool showTips = true;
    SoundClass soundClassStart = GateBeginS, soundClassFin = GateEndS;
    uint32_t textColor = WHITE;
};

/// The curtain between two screens. It begins to close when it is made; behind it the screens change;
/// `resume` opens it. As long as it is there, nothing can be touched and the back key does nothing.
class Gate : public View {
public:
    /// Whoever has work to do before the old screen ends sets this right after asking for the change, waits
    /// for `changeEventManual`, and then calls `startChangingScreen`.
    bool changeScreenManually = false;
    EventSender<> changeEventManual{this};
    void startChangingScreen();

    EventSender<> changeEvent{this};   // it has closed: the old screen may end
    EventSender<> destroyEvent{this};  // it has opened, and may end

    bool isClosed() const { return _isClosed; }
    virtual void resume();
    bool isDestroyStarted = false;  // it opens

    /// Shows how much is loaded, from 0 to 1.
    void updateProgress(double ratio);

protected:
    void build() override;

    virtual GateData createGateData();
    virtual void createTipMovie();

private:
    void playGateMovie(MovieName name, Callback<Object*> onEnd);
    void createTouchBlocker();
    void createText();
    void onClosed();
    void change();
    void letTipLinger();

    GateData _gateData;
    Ref<Movie> _gateMovie, _tipMovie;
    Ref<Group> _txtContainer;
    Ref<SmartTextField> _txtLoading;
    bool _isClosed = false, _wasChangeSent = false;
};

}  // namespace game
