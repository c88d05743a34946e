#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// An item shown on the loading screen. The ID is that of the item.
struct ItemInformationInLoadingData : IdData {
    void Serialize(TableFile& file, std::int32_t version) {
        file.Int(id);
        version == 1 ? file.Utf8(bannerFile) : file.Int(bannerId);
    }

    std::string bannerFile; // only in old versions of the file
    std::int32_t bannerId = 0;
};

class MasterItemInformationInLoadingData : public MasterTable<ItemInformationInLoadingData> {
public:
    MasterItemInformationInLoadingData();
};

} // namespace game
