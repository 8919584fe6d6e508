#pragma once
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/dialogs/DialogLook.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/kit/texts/Style.h"

namespace game {

/// Where a text stands on a panel. What isn't said follows from the frame.
struct PanelText {
    std::optional<Real> x = {}, y = {};  // the middle of the frame
    double size = 68;
    std::optional<Real> width = {};  // the frame's, less a margin
    double height = 182;             // of a text that wraps
    uint32_t color = Style::COLOR_BROWN;
};

/// A dialog in a frame, which drops in from above. It says how it looks, and fills itself:
///     class GiftDialog : public FrondelDialog {
///         DialogLook look() const override {
///             return {.frame = TITLED_FRAME, .title = getText("congrats_all_levels")};
///         }
///         void fill() override {
///             addText(getText("free_bonus_desc"));
///             addButton(GreenLargeButton, {.text = getText("BTN_OK")}, on<&GiftDialog::claim>(this));
///         }
///         void claim() { …; forceClose(); }
///     };
///     showDialog<GiftDialog>(this);
/// Nothing is drawn before it opens and the interface is loaded, so it can be made at any time.
class FrondelDialog : public Dialog {
public:
    Group* preferredLayer() const override;
    /// Some draw on the screen alone.
    bool hasFrame() const { return _dialogBackMovie; }

protected:
    virtual DialogLook look() const = 0;
    /// Draws on the panel, whose 0 0 is the frame's upper left corner. It has its place and its scale by now.
    virtual void fill() {}

    // Words for `fill`.

    const DialogFrame& frame() const { return _look.frame; }
    Point middle() const { return {frame().width / 2, frame().height / 2}; }
    /// Wraps, and shrinks until it fits its box. The place is the middle of that.
    SmartTextField* addText(std::string_view text, const PanelText& place = {});
    /// One line, squeezed if it is too wide. The place is the middle of its upper edge.
    SmartTextField* addLine(std::string_view text, const PanelText& place);
    /// It pulses, and clicks before it acts. Without an x it stands in the middle, without a y on the lower
    /// edge.
    LargeButton* addButton(const LargeButtonKind& kind, LargeButtonData data, Callback<> act);
    /// The round one with a tick, on the lower edge. It leads to `onClose`.
    ButtonBase* addOkButton();
    /// Somebody who moves, behind the frame.
    enum HeroEntrance { WITH_PANEL, FROM_SIDE };
    Movie* addHero(Point place, double scale, MovieName name, HeroEntrance entrance = WITH_PANEL);
    /// A ring of them that turns, to stand behind something good.
    void addRays(Point place, double scale = 1);
    /// Touches between the controls end at the panel.
    void addNonTouchableImage();
    /// And a tap beside the panel leads to `onClose`.
    void closeAtTapsOutside();

    // The steps of the base in their order, for the few that take one differently. `fill` follows the title.

    /// Fetches what the dialog needs beside the interface, before all else.
    virtual void prepare(Callback<> draw) { draw(); }
    virtual void createFrame();
    virtual void adaptDialogSize();  // centres the panel, and enlarges it on phones
    virtual void createTitle();
    virtual void createCloseButton();
    virtual Node* closeButtonContent();  // its picture
    /// The entrance, to where the panel stands now. It ends with `onDialogShowEnd`.
    virtual void tweenDialog();
    void onDialogShowEnd() override;
    void tweenPanelOut() override;
    /// In place of those two, for a dialog that doesn't move.
    void fadeIn(double seconds);
    void fadeOut();

    Ref<Node> _dialogBackMovie;
    Ref<SmartTextField> _title;
    Ref<TouchButton> _closeBtn;

private:
    void onOpened() final;
    void drawOrClose();
    void draw();
    double backShadowAlpha() const override { return _look.shadow; }
    void createRibbonTitle();
    double textWidth(const PanelText& place) const;

    DialogLook _look;
    Hold _entrance;
    Ref<Movie> _heroFromSide;
};

}  // namespace game
