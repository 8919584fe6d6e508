#pragma once
#include "engine/anim/Clock.h"
#include "engine/assets/AssetManager.h"
#include "game/app/Framework.h"
#include "game/kit/resources/downloads/ExternalLoaderFileData.h"
#include "platform/Time.h"

namespace game {

/// Downloads files a few at a time, so that the player's network is left for other things, and keeps them in
/// memory until they are saved. What it has it doesn't ask for again.
class ExternalFileLoader : public Object {
public:
    using FileList = std::vector<ExternalLoaderFileData>;

    /// Only what is still missing.
    void addFilesToQueue(const FileList& list);
    /// `onComplete` is told whether any file failed; the others are there all the same. `onProgress` is told
    /// how much of the files of the moment has come, from 0 to 1, until one fails.
    void loadFiles(Callback<bool> onComplete, Callback<double> onProgress);
    /// Puts what has come to its place, archives by their members. `onComplete` is told whether all went
    /// well.
    void saveFiles(FileList list, Callback<bool> onComplete);

    /// Nothing more is loaded, saved or told.
    void destroy();

protected:
    void build() override;

private:
    void addFileToQueue(const ExternalLoaderFileData& file);
    void loadNextPart();
    void onPartLoaded();
    void onError(const AssetManager::Problem& problem);
    void onPartProgress(double fraction);
    void saveNext();

    Ref<AssetManager> _assets;
    std::vector<std::string> _bigQueue;  // addresses
    Callback<bool> _completeCallback;
    Callback<double> _progressCallback;
    bool _isLoadingErrors = false;
    Ref<DelayedCall> _loadDC;

    FileList _filesToSave;  // the last one comes first
    Callback<bool> _savedCallback;
    bool _isAllSaved = true;
    platform::Job _saving;
};

}  // namespace game
