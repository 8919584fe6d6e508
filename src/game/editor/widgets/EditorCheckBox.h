#pragma once
#include "game/editor/widgets/BorderedSquare.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/kit/views/View.h"

namespace game {

struct EditorCheckBoxLook {
    std::string label = {};  // beside it
    double textSize = 36;
    int maxWidth = -1;
};

/// A square that is lit while it is on. A tap turns it over; its owner may do that, too, and hears nothing
/// then.
class EditorCheckBox : public View {
public:
    static constexpr double SIZE = 42;

    explicit EditorCheckBox(Point place, bool state = false, const EditorCheckBoxLook& look = {})
        : _place(place), _state(state), _look(look) {}

    bool state() const { return _state; }
    void setState(bool state);
    EventSender<> changeEvent{this};

protected:
    void build() override;
    virtual void onTap();

private:
    Point _place;
    bool _state;
    EditorCheckBoxLook _look;
    Ref<Quad> _mark;
};

/// Labelled boxes of which one is on at most. A tap on that one turns it off; its number is sent all the
/// same.
class EditorCheckBoxGroup : public View {
public:
    struct Choice {
        std::string label;
        Point place;
    };
    /// `chosen` counts from 0; none is on at -1.
    EditorCheckBoxGroup(std::vector<Choice> choices, int chosen, double textSize = 36)
        : _choices(std::move(choices)), _chosen(chosen), _textSize(textSize) {}

    EventSender<int> changeEvent{this};  // the number of the box that was tapped
    /// That of the box which is on.
    int chosen() const;

protected:
    void build() override;

private:
    void onChanged(int number);

    std::vector<Choice> _choices;
    int _chosen;
    double _textSize;
    std::vector<Ref<EditorCheckBox>> _boxes;
};

/// Whether the levels that are listed and saved are the designer's own business.
class PrivateLevelPanel : public EditorCheckBox {
public:
    explicit PrivateLevelPanel(Point place);

protected:
    void onTap() override;
};

}  // namespace game
