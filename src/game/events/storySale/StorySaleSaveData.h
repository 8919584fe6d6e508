#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// What the player has seen and taken of the sale. Another sale begins with nothing.
class StorySaleSaveData : public SavedSlice<StorySaleSaveData> {
public:
    StorySaleSaveData()
        : SavedSlice({field<&StorySaleSaveData::isPaidForStorySale>(),
                      field<&StorySaleSaveData::boughtPack1StorySale>(),
                      field<&StorySaleSaveData::boughtPack2StorySale>(),
                      field<&StorySaleSaveData::boughtPack3StorySale>(),
                      field<&StorySaleSaveData::storySaleIteration>(),
                      field<&StorySaleSaveData::storySaleStartDate>(-1, -1),
                      field<&StorySaleSaveData::seenStorySaleDialog>(),
                      field<&StorySaleSaveData::lastSeenStorySaleDate>(LONG_PAST, LONG_PAST),
                      field<&StorySaleSaveData::firstStorySalePurchaseDate>(LONG_PAST, LONG_PAST)}) {}
    static StorySaleSaveData* getInstance() { return singleton<StorySaleSaveData>(); }

    bool isPaidForStorySale = false;  // he sees the prices for payers
    bool boughtPack1StorySale = false, boughtPack2StorySale = false, boughtPack3StorySale = false;
    int storySaleIteration = 0;
    double storySaleStartDate = -1;  // when he met it; below 0 he hasn't
    bool seenStorySaleDialog = false;
    Date lastSeenStorySaleDate = LONG_PAST, firstStorySalePurchaseDate = LONG_PAST;
};

}  // namespace game
