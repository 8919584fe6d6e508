#pragma once
#include "frondel/StaticMovie.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/names/ArtName.h"
#include "game/names/SoundClass.h"

namespace game {

class OwnedSound;
class TwoDisplaysButton;
struct Transform;

/// A bubble with a line of text, for tips and tutorials; perhaps with a figure that speaks. It flies or grows
/// in, stays for a while, and goes the way it came:
///     PopUpDialog::create(getText("expedition_tut_1"))->createBlackImage()->showPopped();
/// Set it up before it shows. Without a shade and a button the screen below stays in the player's hands.
class PopUpDialog : public Dialog {
public:
    enum Size { SMALL, BIG };
    explicit PopUpDialog(std::string_view text, Size size = SMALL) : _text(text), _size(size) {}

    /// On the current screen.
    static PopUpDialog* create(std::string_view text, Size size = SMALL) {
        return createShown<PopUpDialog>(text, size);
    }

    // All of these answer with the pop-up, so that calls chain.

    /// Darkens the screen, and takes its touches. The usual opacity stands for the pop-up's `shadowAlpha`.
    static constexpr double USUAL_SHADE = 0.7;
    virtual PopUpDialog* createBlackImage(bool addAsChild = true, double alpha = USUAL_SHADE);
    PopUpDialog* setShadowAlpha(double alpha);
    PopUpDialog* changeBack(StaticMovieName staticMovieName, const LibraryFrondel* library,
                            bool alignPivot = true);
    PopUpDialog* alignBack(Align horizontal = Align::CENTER, Align vertical = Align::CENTER);
    PopUpDialog* transformBack(const Transform& transform);
    /// As wide as the stage, less an offset; it hangs over at one side by half of that.
    PopUpDialog* stretchBack(double offsetX = 0, bool isAlignedLeft = true);
    /// Which edge of the bubble its place is. At the right the bubble is mirrored.
    PopUpDialog* alignDialog(Align horizontal = Align::CENTER, Align vertical = Align::CENTER);

    virtual PopUpDialog* alignText(Align horizontal = Align::CENTER, Align vertical = Align::CENTER);
    virtual PopUpDialog* setMaxTextWidth(int width);
    virtual PopUpDialog* setFontSize(double size);
    PopUpDialog* setTextColor(uint32_t color);
    PopUpDialog* transformText(const Transform& transform);
    PopUpDialog* offsetText(double offsetX, double offsetY);

    /// Nothing happens without a library or a name.
    PopUpDialog* createFrondelAnimation(const LibraryFrondel* library, MovieName name, Point position,
                                        double scaleX = 1, double scaleY = 1, bool isLooped = true);
    /// The figure's voice, which begins at once. Throws when there is no figure.
    PopUpDialog* addAnimationSound(SoundClass sound, bool isLooped = false);
    PopUpDialog* setSoundEnabled(bool isEnabled);

    /// A button that hides it. Until then it stays.
    virtual PopUpDialog* createTextWithBackButton(StaticMovie* back, std::string_view text, Point place = {});
    PopUpDialog* disableAutoHide();
    /// The back key does nothing as long as it is there.
    PopUpDialog* hideAtAndroidBackButton();

    PopUpDialog* setTimes(double appearTime, int waitTime);
    PopUpDialog* onAppear(Callback<> call);     // it stands
    PopUpDialog* onDisAppear(Callback<> call);  // it begins to go
    PopUpDialog* afterClosed(Callback<> call);

    // It shows once.

    /// Grows at a place, or in the middle of the stage.
    void showPopped(std::optional<double> atX = {}, std::optional<double> atY = {});
    /// Comes in from an edge.
    enum Edge { TOP, BOTTOM };
    void showSlided(Edge edge = TOP);
    struct Pose {
        double x, y, scale = 1, alpha = 1;
    };
    /// Unless it is told where to, it stays in its place and takes its full size.
    void showCustom(const Pose& initial, std::optional<Pose> ready = {});

    double y() const { return _panel->y(); }
    void setY(double y) { _panel->setY(y); }

    virtual void hide();

protected:
    void build() override;
    static constexpr double FONT_SIZE = 52;

    /// For the `create` of each subclass.
    template <typename T>
    static T* createShown(std::string_view text, Size size) {
        return showDialog<T>(screenManager(), text, size);
    }

    virtual void createText();
    virtual void stay();
    virtual void hideWithButton() { hide(); }
    virtual void playPopSound();
    void onRemove() override;
    void startDestroy() override { hide(); }

    double backShadowAlpha() const override { return _shade; }

    std::string _text;
    Size _size;
    Ref<StaticMovie> _dialogBack;
    Ref<SmartTextField> _textField;
    Ref<TwoDisplaysButton> _hideButton;
    Ref<StaticMovie> _skipButtonGraphics;  // its back
    bool _isAutoHiding = true;

private:
    static const Object* screenManager();  // the owner of those that wait for a screen
    void onOpened() override;
    void comeIn();
    void setBack(StaticMovie* back);
    Tween& movePanel(const Pose& pose);

    Pose _initial{};
    std::optional<Pose> _ready;  // once it was told to show
    double _appearTime = 0.5;
    int _waitTime = 4;
    double _shadowAlpha = USUAL_SHADE, _shade = USUAL_SHADE;  // of shades to come, and of this one
    Callback<> _onAppear, _onDisAppear, _afterClosed;

    Ref<Movie> _figure;
    Ref<OwnedSound> _voice;
    bool _isSoundEnabled = true;
};

}  // namespace game
