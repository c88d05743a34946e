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
    Stepup = 1,  // also paid with gems; each draw leads to the next step
    Ticket = 2,  // paid with items
    Free = 3,    // free of charge; freeRemaining has the number of draws
};

// A purchase option of a gacha.
struct GachaSetData {
    std::int32_t GetPrice() const { return gachaDiscountCampaignId != 0 ? discountPrice : price; }

    std::int32_t setId = 0;
    std::int32_t price = 0; // in gems or tickets
    std::int32_t stack = 0; // number of prizes
    bool buyLimitFlag = false;
    std::int32_t discountPrice = 0;
    std::int32_t gachaDiscountCampaignId = 0; // 0 without a discount
    WebCoinType coinType{};
};

// A gacha (prize draw) that the shop offers.
struct GachaData {
    const GachaSetData* GetGachaSetData(std::int32_t setId) const; // null if not found
    GachaSetData* GetGachaSetData(std::int32_t setId) {
        return const_cast<GachaSetData*>(std::as_const(*this).GetGachaSetData(setId));
    }
    std::int32_t GetGachaDiscountCampaignId(std::int32_t setId) const;
    std::int32_t GetPrice(std::int32_t setId) const;
    std::int32_t CountTickets(const ItemBag& bag) const; // tickets that can pay for a draw; 1 if none are needed
    DateTime GetLimitDateTime() const;                   // end of the offer, by the server's clock
    void EndFreeDraws();                                 // makes draws paid; call when today's free draws are used up

    std::int64_t LimitTime = 0; // end of the offer, in Unix seconds; 0 for never
    std::int32_t gacha_id = 0;
    std::string name;
    std::int32_t gacha_icon_id1 = 0; // banner image
    std::string explainText;         // path of a web page about the gacha
    std::int32_t freeRemaining = 0;  // free draws left today
    std::vector<GachaSetData> gachaSets;
    bool limitedGachaFlag = false;
    std::int32_t groupGachaId = 0, siteGroupGachaId = 0, step = 0;
    GachaType gachaType{};
    GachaParam gachaParam; // contains the options for single and multiple draws
    bool tutorialFlag = false, soldoutFlag = false;
    std::int32_t subIndex = 0; // for a ticket gacha: row ID in MasterTicketGachaData
};

// A row in the list of gachas.
struct UIGachaItemData {
    std::int32_t sortOrder = 0;
    std::int64_t remainedLimitTimeSeconds = -1; // -1 hides the remaining time
    std::shared_ptr<GachaData> gachaData;
    bool informationEnabled = false, previewEnabled = false, isNew = false;
};

// A tapped button of a gacha.
struct GachaClickedResult {
    std::shared_ptr<const GachaData> gachaData;
    bool Continuous = false;         // whether the button draws several prizes
    std::int32_t GachaSetIndex = -1; // index in gachaSets; -1 for an option in gachaParam
};

} // namespace game
