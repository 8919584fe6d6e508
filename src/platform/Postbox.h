#pragma once
#include <deque>
#include <memory>

#include "core/Context.h"
#include "platform/Time.h"

namespace platform {

/// News that may come before anybody listens: they wait. They are told in order, and never inside the call
/// that brought them.
template <typename News>
class Postbox {
public:
    explicit Postbox(Time* time) : _time(time) {}

    void listen(Callback<News> listener) {
        _content->listener = std::move(listener);
        _time->post([content = _content] { content->deliver(); });
    }

    void put(News news) {
        _content->waiting.push_back(std::move(news));
        _time->post([content = _content] { content->deliver(); });
    }

private:
    struct Content {
        Callback<News> listener;
        std::deque<News> waiting;

        void deliver() {
            while (listener.isAlive() && !waiting.empty()) {
                const News first = std::move(waiting.front());
                waiting.pop_front();
                core::guarded([&] { listener(first); });
            }
        }
    };

    const core::Ref<Time> _time;
    const std::shared_ptr<Content> _content = std::make_shared<Content>();
};

}  // namespace platform
