#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A card that shows a stamp for each daily login. Positions are in pixels.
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

    std::string FileName;                                                             // texture file
    std::int32_t image_baseX = 0, image_baseY = 0, iamge_Width = 0, image_Height = 0; // area of the card in the texture
    std::int32_t screen_baseX = 0, screen_baseY = 0;                                  // position of the first stamp
    std::int32_t screen_moveX = 0, screen_moveY = 0;                                  // distance between two stamps
    std::int32_t columns = 5;
    std::int32_t max = 10; // number of stamps
    std::int32_t nextCard = 1, prevCard = 1;
    std::int32_t yobi = 1; // ID of the card whose stamp positions this card uses
};

class MasterLoginBonusCardData : public MasterTable<LoginBonusCardData> {
public:
    MasterLoginBonusCardData();
};

} // namespace game
