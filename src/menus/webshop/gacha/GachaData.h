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
    Stepup = 1,  // paid with gems, too; every draw leads to the next step
    Ticket = 2,  // paid with items
    Free = 3,    // free of charge, as often as freeRemaining says
};

// One way to buy a draw.
struct GachaSetData {
    std::int32_t GetPrice() const { return gachaDiscountCampaignId != 0 ? discountPrice : price; }

    std::int32_t setId = 0;
    std::int32_t price = 0; // how many gems or tickets it costs
    std::int32_t stack = 0; // how many prizes are drawn
    bool buyLimitFlag = false;
    std::int32_t discountPrice = 0;
    std::int32_t gachaDiscountCampaignId = 0; // 0 without a discount
    WebCoinType coinType{};
};

// A draw that the shop offers.
struct GachaData {
    const GachaSetData* GetGachaSetData(std::int32_t setId) const; // null when there is none
    GachaSetData* GetGachaSetData(std::int32_t setId) {
        return const_cast<GachaSetData*>(std::as_const(*this).GetGachaSetData(setId));
    }
    std::int32_t GetGachaDiscountCampaignId(std::int32_t setId) const;
    std::int32_t GetPrice(std::int32_t setId) const;
    std::int32_t CountTickets(const ItemBag& bag) const; // those that can pay for it; 1 when no ticket is needed
    DateTime GetLimitDateTime() const;                   // when it closes, by the server's clock
    void EndFreeDraws();                                 // no free draw is left today, so it has to be paid

    std::int64_t LimitTime = 0; // when it closes, in Unix seconds; 0 for never
    std::int32_t gacha_id = 0;
    std::string name;
    std::int32_t gacha_icon_id1 = 0; // picture for the banner
    std::string explainText;         // path of a web page about it
    std::int32_t freeRemaining = 0;  // how many free draws are left today
    std::vector<GachaSetData> gachaSets;
    bool limitedGachaFlag = false;
    std::int32_t groupGachaId = 0, siteGroupGachaId = 0, step = 0;
    GachaType gachaType{};
    GachaParam gachaParam; // the sets for one prize and for several
    bool tutorialFlag = false, soldoutFlag = false;
    std::int32_t subIndex = 0; // for a draw for tickets: its number
};

// A row of the list of draws.
struct UIGachaItemData {
    std::int32_t sortOrder = 0;
    std::int64_t remainedLimitTimeSeconds = -1; // -1 if it isn't shown
    std::shared_ptr<GachaData> gachaData;
    bool informationEnabled = false, previewEnabled = false, isNew = false;
};

// A button of a draw that was tapped.
struct GachaClickedResult {
    std::shared_ptr<const GachaData> gachaData;
    bool Continuous = false;         // the button for several prizes
    std::int32_t GachaSetIndex = -1; // index of the set; -1 for the one that gachaParam names
};

} // namespace game
