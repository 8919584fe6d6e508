#pragma once
#include <tuple>

#include "game/app/Framework.h"
#include "platform/Future.h"

namespace game {

class CollectionFeatureManager;

/// Speaks with the server about the album, one question at a time: what has been found is told, and what is
/// known there is fetched. Nothing of it is urgent; what fails is made up for at the next occasion.
class CollectionExchange : public Object {
public:
    explicit CollectionExchange(CollectionFeatureManager* collection) : _collection(collection) {}

    enum Need { USUAL, AT_ONCE };
    void fetch(Need need);
    /// The new copies, and what each page has paid and holds.
    void send();

    /// The player's record was read. Nothing is told before.
    void merge(const Value& player, Value& update);
    void onPlayerChanged() { _isOtherPlayer = true; }

private:
    void shareCrowns(const Value& known, Value& update);
    void onSynchronized();
    void goOn();
    void askForSets();
    using Asked = std::tuple<std::string, int, int>;  // whose album, which one, and its half
    Asked askedNow() const;
    void onSets(const Asked& asked, const Value& answer);
    void sendCopies();
    void sendSets();
    void onceSaved(std::function<platform::Future<>()> tell, std::function<void()> onTold = {});
    void onFailed();

    CollectionFeatureManager* _collection;  // which has it
    bool _isSynchronized = false, _isOtherPlayer = false;
    bool _isBusy = false, _isFetchDue = false, _isSendDue = false;
    Date _lastFetch{};
};

}  // namespace game
