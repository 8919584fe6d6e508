/*
 * Hangs the layers under the root in drawing order, so that a later one covers those before it.
 */
#include "game/app/AppLayers.h"

namespace game {

void AppLayers::build() {
    dialog->setName("layer_dialog");
    diamonds->setName("layer_diamonds");
    for (Group* layer : {screen.get(), dialog.get(), diamonds.get(), superDialog.get(), gate.get(), fps.get(),
                         abbExitDialog.get(), cheat.get()})
        _root->addChild(layer);
}

}  // namespace game
