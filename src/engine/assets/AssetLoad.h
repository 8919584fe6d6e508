#pragma once
#include <list>

#include "engine/assets/AssetFile.h"
#include "engine/assets/AssetManager.h"
#include "platform/Http.h"

namespace engine {

/// One load of an asset manager. Several files are read at once on other threads; they reach the manager in
/// the order in which they were asked for, so that of two with one name the later always counts. It is
/// done when its pictures are on the GPU, which takes them in slices: so no frame has to wait for one.
class AssetLoad : public Object {
public:
    struct Listeners {
        Callback<> done;
        Callback<AssetManager::Problem> failed;
        Callback<double> progress;
    };

    AssetLoad(AssetManager* manager, std::vector<AssetFile> files, Listeners listeners);

    /// Nothing more is read, kept or told.
    void abandon();

protected:
    void build() override;

private:
    struct Reading {
        AssetFile file;
        std::shared_ptr<Asset> asset = std::make_shared<Asset>();  // shared with the thread that reads
        bool isDone = false;
        platform::Job job = {};  // ends with the reading, so whatever it calls finds it
    };

    void startNext();
    void download(Reading& reading);
    void onDownloaded(Reading& reading, const platform::Reply& reply);
    void read(Reading& reading, std::function<Asset()> work);
    void onRead(Reading& reading);
    void handOver(const Reading& reading);
    void awaitPages();
    void onPageReady();
    void finish();

    Weak<AssetManager> _manager;
    std::vector<AssetFile> _files;
    Listeners _listeners;
    Decoding _decoding;
    size_t _started = 0, _handedOver = 0;
    std::list<Reading> _readings;  // under way, or waiting for an earlier one
    std::vector<Ref<TexturePage>> _pages;
};

}  // namespace engine
