#pragma once

#include "core/util/DateTime.h"
#include "net/message/shop/GachaMessages.h"
#include "net/web/WebCoinType.h"

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace game {

class ItemBag;

enum class GachaType {
    Default = 0, // paid with gems
    Stepup = 1,  // the same, and every draw leads to the next one
    Ticket = 2,  // paid with items
    Free = 3,    // today, some more times
};

// What can be bought at once.
struct GachaSetData {
    std::int32_t GetPrice() const { return gachaDiscountCampaignId != 0 ? discountPrice : price; }

    std::int32_t setId = 0;
    std::int32_t price = 0; // in gems or tickets
    std::int32_t stack = 0; // how many prizes are drawn
    bool buyLimitFlag = false;
    std::int32_t discountPrice = 0;
    std::int32_t gachaDiscountCampaignId = 0; // 0 without a discount
    WebCoinType coinType{};
};

// A draw as the shop offers it.
struct GachaData {
    const GachaSetData* GetGachaSetData(std::int32_t setId) const; // null when there is none
    GachaSetData* GetGachaSetData(std::int32_t setId) {
        return const_cast<GachaSetData*>(std::as_const(*this).GetGachaSetData(setId));
    }
    std::int32_t GetGachaDiscountCampaignId(std::int32_t setId) const;
    std::int32_t GetPrice(std::int32_t setId) const;
    std::int32_t CountTickets(const ItemBag& bag) const; // that may pay; 1 when none is needed
    DateTime GetLimitDateTime() const;                   // when it closes, by the server's clock
    void EndFreeDraws();                                 // for today: now it has to be paid

    std::int64_t LimitTime = 0; // when it closes, in Unix seconds; 0 for never
    std::int32_t gacha_id = 0;
    std::string name;
    std::int32_t gacha_icon_id1 = 0; // of its banner
    std::string explainText;         // a page about it
    std::int32_t freeRemaining = 0;  // today
    std::vector<GachaSetData> gachaSets;
    bool limitedGachaFlag = false;
    std::int32_t groupGachaId = 0, siteGroupGachaId = 0, step = 0;
    GachaType gachaType{};
    GachaParam gachaParam; // the set for one prize, and the one for several
    bool tutorialFlag = false, soldoutFlag = false;
    std::int32_t subIndex = 0; // of a ticket's draw, its number
};

// A row of the list of draws.
struct UIGachaItemData {
    std::int32_t sortOrder = 0;
    std::int64_t remainedLimitTimeSeconds = -1; // -1 when it isn't told
    std::shared_ptr<GachaData> gachaData;
    bool informationEnabled = false, previewEnabled = false, isNew = false;
};

// A button of a draw that was tapped.
struct GachaClickedResult {
    std::shared_ptr<const GachaData> gachaData;
    bool Continuous = false;         // for several prizes
    std::int32_t GachaSetIndex = -1; // of its sets; -1: as gachaParam says
};

} // namespace game
