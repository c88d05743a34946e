#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A card that gets a stamp for each day on which the player comes. Places are in pixels.
struct LoginBonusCardData : IdData {
    void Serialize(TableFile& file, std::int32_t version) {
        file.Int(id);
        file.Utf8(FileName);
        for (std::int32_t* value : {&image_baseX, &image_baseY, &iamge_Width, &image_Height, &screen_baseX,
                                    &screen_baseY, &screen_moveX, &screen_moveY})
            file.Short(*value);
        if (version >= 2)
            for (std::int32_t* value : {&columns, &max, &nextCard, &prevCard, &yobi})
                file.Short(*value);
    }

    std::string FileName;                                                             // of the picture
    std::int32_t image_baseX = 0, image_baseY = 0, iamge_Width = 0, image_Height = 0; // the card in the picture
    std::int32_t screen_baseX = 0, screen_baseY = 0;                                  // the first stamp
    std::int32_t screen_moveX = 0, screen_moveY = 0;                                  // from one stamp to the next
    std::int32_t columns = 5;
    std::int32_t max = 10; // stamps
    std::int32_t nextCard = 1, prevCard = 1;
    std::int32_t yobi = 1; // the card whose stamps' places this one takes
};

class MasterLoginBonusCardData : public MasterTable<LoginBonusCardData> {
public:
    MasterLoginBonusCardData();
};

} // namespace game
