#include "game/profile/SettingsDialogController.h"

#include "game/app/AppData.h"
#include "game/kit/buttons/DisplayContainerButton.h"
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/Language.h"
#include "game/names/Sounds.h"
#include "game/profile/AudioSettings.h"

namespace game {

namespace {

class SettingsDialog : public FrondelDialog {
    DialogLook look() const override { return {.frame = TITLED_FRAME, .title = getText("settings")}; }

    void fill() override {
        free(_switches);
        _switches = addChild(make<Group>());
        addSwitch("music", -160, appData()->musMuted() ? ui::btn_music_b_c2 : ui::btn_music_b_c1,
                  AudioSettings::switchMusic);
        addSwitch("sound", 160, appData()->sndMuted() ? ui::btn_sound_b_c2 : ui::btn_sound_b_c1,
                  AudioSettings::switchSound);
    }

    void addSwitch(std::string_view name, double x, StaticMovieName picture, void (*flip)()) {
        const auto onTap = on(this, [=, this] {
            flip();
            playSound(ClickS);
            fill();
        });
        Node* face = createGraphics(picture, {.touchable = true});
        face->setScale(1.5);
        _switches
            ->addChild(make<DisplayContainerButton>(face, middle() + Point{x, 20}, onTap,
                                                    DisplayContainerButton::CENTERED))
            ->setName(name);
    }

    Ref<Group> _switches;
};

}  // namespace

void SettingsDialogController::onStart() { addDialog(make<SettingsDialog>()); }

}  // namespace game
