#pragma once
#include <string>
#include <vector>

#include "game/events/collection/CollectionFeatureManager.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Gives made-up albums to a list of players on the server, one after the other. It goes on where the last
/// run has stopped. The device's own player stays who he is: the others are named in the requests alone.
class FakeDataGenerator : public Controller {
public:
    explicit FakeDataGenerator(std::vector<std::string> players) : _players(std::move(players)) {}

    void startGenerate();

protected:
    bool hasEnded() const override { return true; }  // it may stop anywhere

private:
    void fillAlbumOf(const Value::List& sets);
    void sendSets(const std::string& mark);
    void sendItems(size_t first);
    void goOn();
    /// Some seconds between two requests.
    template <typename Next>
    void afterAPause(Next next);
    template <typename Done>
    void ask(const std::string& function, const Value& params, Done done);

    std::vector<std::string> _players;
    CollectionAlbum _album;
};

}  // namespace game
