#include "game/board/LevelLayers.h"

namespace game {

using Nodes = std::initializer_list<Node*>;

void LevelLayers::build() {
    for (Node* layer : Nodes{background, backMeshBatch, tileBack, gift, tile, giftEditor, effect, particle,
                             gameMenu, bomb, score, shuffling, currency})
        _container->addChild(layer);
    if (_root) _root->addChild(_container);
}

void LevelLayers::placeBoard(Point corner) {
    for (Node* layer : Nodes{backMeshBatch, tileBack, gift, tile, effect, score, bomb})
        layer->setPosition(corner);
}

}  // namespace game
