#pragma once
#include "frondel/StaticMovie.h"
#include "project/dialog/Dialog.h"
#include "teskFramework/display/SmartTextField.h"
#include "teskFramework/sound/SoundClass.h"
#include "teskFramework/util/ArtName.h"

namespace game {

class TwoDisplaysButton;
struct Transform;

/// A bubble with a text, for tips and tutorials; perhaps with a figure that speaks. It flies or grows in,
/// stays for a while, and goes the way it came:
///     PopUpDialog::create(getText("boosters_helper"))->createBlackImage()->showPopped();
/// Set it up before it shows. Without a shade and a button the screen below stays in the player's hands.
class PopUpDialog : public Dialog {
public:
    enum Size { SMALL, BIG };
    explicit PopUpDialog(std::string_view text, Size size = SMALL) : _text(text), _size(size) {}

    /// On the current screen.
    static PopUpDialog* create(std::string_view text, Size size = SMALL);

    // All of these answer with the pop-up, so that calls chain. Places are design units.

    /// Darkens the screen, and takes its touches.
    PopUpDialog* createBlackImage(double alpha = 0.7);
    PopUpDialog* changeBack(StaticMovieName staticMovieName, const LibraryFrondel* library);
    PopUpDialog* alignBack(Align horizontal = Align::CENTER, Align vertical = Align::CENTER);
    PopUpDialog* transformBack(const Transform& transform);
    /// As wide as the stage, less an offset; it hangs over at one side by half of that.
    PopUpDialog* stretchBack(double offsetX = 0, bool isAlignedLeft = true);
    /// Which edge of the bubble its place is. At the right the bubble is mirrored.
    PopUpDialog* alignDialog(Align horizontal = Align::CENTER, Align vertical = Align::CENTER);

    PopUpDialog* setFontSize(double size);
    PopUpDialog* setTextColor(uint32_t color);
    PopUpDialog* setTextSize(double width, double height);  // of the box in which the text wraps
    PopUpDialog* transformText(const Transform& transform);
    PopUpDialog* offsetText(double offsetX, double offsetY);

    PopUpDialog* createFrondelAnimation(const LibraryFrondel* library, MovieName name, Point position,
                                        double scaleX = 1, double scaleY = 1, bool isLooped = true);
    /// The figure's voice, which begins at once. Throws when there is no figure.
    PopUpDialog* addAnimationSound(SoundClass sound, bool isLooped = false);
    PopUpDialog* setSoundEnabled(bool isEnabled);

    /// A button that hides it. Until then it stays.
    PopUpDialog* createTextWithBackButton(StaticMovie* back, std::string_view text, Point place = {});
    PopUpDialog* disableAutoHide();
    /// The back key does nothing as long as it is there.
    PopUpDialog* hideAtAndroidBackButton();

    PopUpDialog* setTimes(double appearTime, int waitTime);
    PopUpDialog* onAppear(Callback<> call);     // it stands
    PopUpDialog* onDisAppear(Callback<> call);  // it begins to go
    PopUpDialog* afterClosed(Callback<> call);

    // It shows once. Places are stage units.

    /// Grows at a place, or in the middle of the stage.
    void showPopped(std::optional<double> atX = {}, std::optional<double> atY = {});
    /// Comes in from an edge.
    enum Edge { TOP, BOTTOM };
    void showSlided(Edge edge = TOP);
    struct Pose {
        double x, y, scale = 1, alpha = 1;
    };
    void showCustom(const Pose& initial, const Pose& ready);

    virtual void hide();
    void destroy() override;

protected:
    void build() override;
    virtual void createText();
    virtual void stay();
    virtual void hideWithButton();
    virtual void playPopSound();
    void onRemove() override;

    double backShadowAlpha() const override { return _shadowAlpha; }

    std::string _text;
    Size _size;
    Ref<StaticMovie> _dialogBack;
    Ref<SmartTextField> _textFieldSmart;
    Ref<TwoDisplaysButton> _hideButton;
    bool _isAutoHiding = true;

private:
    void setBack(StaticMovie* back);
    Tween& movePanel(const Pose& pose);
    void speak();
    void onSoundCompleted(Object* sender, const SoundClass& sound);
    void stopSpeaking();

    bool _isLaunched = false, _isHiding = false;
    Pose _initial{};
    double _appearTime = 0.5;
    int _waitTime = 4;
    double _shadowAlpha = 0.7;
    Callback<> _onAppear, _onDisAppear, _afterClosed;

    Ref<Movie> _figure;
    std::optional<SoundClass> _voice;
    bool _isVoiceLooped = false, _isSoundEnabled = true;
};

}  // namespace game
