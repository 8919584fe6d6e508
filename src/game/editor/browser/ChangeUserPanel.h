#pragma once
#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/views/View.h"

namespace game {

/// Shows an account, and under it, when tapped, the list of all. What a choice means its owner decides.
class ChangeUserPanel : public View {
public:
    ChangeUserPanel(Point place, std::string name) : _place(place), _name(std::move(name)) {}

    EventSender<> pressed{this};  // the account itself, before the list opens or closes
    EventSender<std::string> userChosen{this};
    void hidePanel() { _list->setVisible(false); }

protected:
    void build() override;

private:
    void createList();
    void choose(std::string_view name);

    Point _place;
    std::string _name;
    Ref<EditorBorderedButton> _main;
    Ref<Group> _list;
};

}  // namespace game
