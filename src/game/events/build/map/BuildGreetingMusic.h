#pragma once
#include "game/kit/views/Controller.h"

namespace game {

class FileMusic;

/// What is heard of the event while one of its dialogs stands on the map: its music, and perhaps a voice. It
/// ends as the dialog begins to close, and the map's own music returns.
class BuildGreetingMusic : public Controller {
public:
    enum Voice { SILENT, SPEAKS };
    explicit BuildGreetingMusic(Voice voice) : _voice(voice) {}

    void destroy() override;

private:
    void build() override;
    void speak();

    const Voice _voice;
    Weak<FileMusic> _music;
};

}  // namespace game
