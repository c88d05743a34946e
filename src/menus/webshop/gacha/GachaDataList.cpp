/*
 * Converts replies of the web service and gachas of the game server into GachaData records, and
 * implements the methods of GachaData. A record holds its purchase options in gachaSets and a
 * summary for the two draw buttons in gachaParam, which MakeWebParam fills for gem gachas and
 * SummarizeSets for the others. The summary copies names and prices, so it has to be made after
 * the options, discounts and master data are in place, and a later change of prices must be copied
 * into it. Records are shared, so later replies are written into the existing objects.
 */
#include "menus/webshop/gacha/GachaDataList.h"

#include "core/json/JsonExtension.h"
#include "core/util/TimeUtil.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/shop/MasterShopGachaData.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/ItemBag.h"
#include "data/player/item/MaterialUtil.h"
#include "net/ServerTime.h"

#include <algorithm>
#include <string_view>
#include <utility>

namespace game {
namespace {

std::int32_t ReadInt(const JsonObject& map, std::string_view key) {
    std::int32_t value = 0;
    return JsonExtension::TryGetInt(map, key, value) ? value : 0;
}
std::string ReadText(const JsonObject& map, std::string_view key) {
    std::string value;
    JsonExtension::TryGetString(map, key, value);
    return value;
}
bool ReadFlag(const JsonObject& map, std::string_view key) {
    bool value = false;
    JsonExtension::TryGetBool(map, key, value);
    return value;
}

template <class Call>
void ForEachObject(const JsonArray& list, Call call) {
    // Elements that aren't objects are skipped, and the rest of the list is still read.
    for (const JsonValue& value : list)
        if (const auto* const object = value.Get<JsonObject>())
            call(*object);
}
// Null both for a missing key and for a value that isn't a list, but not for an empty list.
// AddStepUpGachaDetail depends on that difference.
const JsonArray* FindList(const JsonObject& map, std::string_view key) {
    const JsonValue* const value = map.Find(key);
    return value ? value->Get<JsonArray>() : nullptr;
}
// Treats a missing list like an empty one: `call` doesn't run.
template <class Call>
void ForEachObject(const JsonObject& map, std::string_view key, Call call) {
    if (const JsonArray* const list = FindList(map, key))
        ForEachObject(*list, call);
}

// A missing or unknown code counts as Both.
WebCoinType ReadCoinType(const JsonObject& map) {
    const std::string code = ReadText(map, "coin_expense_type_code");
    return code == "free" ? WebCoinType::Free : code == "paid" ? WebCoinType::Paid : WebCoinType::Both;
}

// Leaves buyLimitFlag false, because the limits come later, with SetGachaDetail.
GachaSetData ReadSet(const JsonObject& map) {
    GachaSetData set;
    set.setId = ReadInt(map, "set_id");
    set.price = ReadInt(map, "price");
    set.stack = ReadInt(map, "stack");
    set.discountPrice = ReadInt(map, "discount_price");
    set.gachaDiscountCampaignId = ReadInt(map, "gacha_discount_campaign_id");
    set.coinType = ReadCoinType(map);
    return set;
}

// Needs gachaSets to be filled, since each discount is matched to an option by set ID; one without
// a match is ignored. For example, an option with price 300 that gets campaign 7 and
// discount_price_free 200 has a GetPrice() of 200, while `price` stays 300 for the time after the
// campaign.
void ApplyDiscounts(GachaData& gacha, const JsonObject& map) {
    ForEachObject(map, "gacha_discount_campaign_list", [&](const JsonObject& discount) {
        std::int32_t setId = 0, value = 0;
        GachaSetData* const set =
            JsonExtension::TryGetInt(discount, "gacha_revolving_id", setId) ? gacha.GetGachaSetData(setId) : nullptr;
        if (!set)
            return;
        if (JsonExtension::TryGetInt(discount, "gacha_discount_campaign_id", value))
            set->gachaDiscountCampaignId = value;
        if (JsonExtension::TryGetInt(discount, "discount_price_free", value))
            set->discountPrice = value;
    });
}

// The key of the name differs between the replies. A missing value overwrites the previous one
// with 0 or an empty text.
void ReadDescription(GachaData& gacha, const JsonObject& map, std::string_view nameKey) {
    gacha.name = ReadText(map, nameKey);
    gacha.gacha_icon_id1 = ReadInt(map, "gacha_icon_id1");
    gacha.explainText = ReadText(map, "explain1");
}

// Applies the master table's data, which override those of the web service.
void ApplyMaster(GachaData& gacha, const MasterShopGachaData& masterShopGachaData) {
    const ShopGachaData* const row = masterShopGachaData.GetById(gacha.gacha_id);
    if (!row)
        return;
    // In each of these columns, an empty text or 0 means that the web service's value is kept.
    if (!row->name.empty())
        gacha.name = row->name;
    if (row->bannerId != 0)
        gacha.gacha_icon_id1 = row->bannerId;
    if (row->informationId != 0)
        gacha.explainText = GameConfigData::GetInformtionDetailAppUrl(row->informationId);
}

// Copies the price with its discount, so call it after ApplyDiscounts.
void SetOnce(GachaParam& param, const GachaSetData& set) {
    param.GachaSetId_Once = set.setId;
    param.OncePrice = set.GetPrice();
    param.coinType_Once = set.coinType;
}
void SetContinuation(GachaParam& param, const GachaSetData& set) {
    param.GachaSetId_Continuation = set.setId;
    param.ContinuationPrice = set.GetPrice();
    param.Continuation = set.stack;
    param.coinType_Continuation = set.coinType;
}

// Fills gachaParam for step-up and ticket gachas. The button for several prizes uses the last option, even if that
// option yields only one prize.
void SummarizeSets(GachaData& gacha) {
    // With stacks of 1 and 10, the single button gets the first option and the other button the
    // second. With just one option of stack 1, both buttons get it.
    for (const GachaSetData& set : gacha.gachaSets) {
        if (set.stack == 1)
            SetOnce(gacha.gachaParam, set);
        SetContinuation(gacha.gachaParam, set);
    }
}

// Builds the summary from nothing, so the purchase limits, which only SetGachaDetail knows, are
// lost unless the caller carries them over. It reads the type and name of the gacha, which must be
// set before.
GachaParam MakeWebParam(const GachaData& gacha) {
    GachaParam param;
    param.GachaId = gacha.gacha_id;
    param.GachaName = gacha.name;
    // Both buttons are off until an option for them is found. If several options fit a button, the
    // last one wins.
    param.noSingle = param.noContinuous = true;
    const bool isFree = gacha.gachaType == GachaType::Free;
    for (const GachaSetData& set : gacha.gachaSets) {
        if (set.stack == 1) {
            SetOnce(param, set);
            param.noSingle = false;
        } else {
            SetContinuation(param, set);
            param.noContinuous = false;
        }
        // A free gacha has both prices at 0 and a count of 1, replacing what SetOnce and
        // SetContinuation have stored. For example, a single option with set ID 5, stack 1 and
        // price 300 gives both buttons set ID 5 and price 0, while noContinuous stays true.
        if (!isFree)
            continue;
        if (set.stack == 1) {
            param.GachaSetId_Continuation = set.setId;
            param.coinType_Continuation = set.coinType;
            param.OncePrice = 0;
        }
        param.ContinuationPrice = 0;
        param.Continuation = 1;
        param.freeFlag = true;
    }
    return param;
}

// Returns the first match as a shared pointer of its own, so the record stays alive even if it is
// then removed from the list.
template <class Match>
GachaDataList::Record FindRecord(const std::vector<GachaDataList::Record>& records, Match match) {
    const auto found = std::ranges::find_if(records, [&](const auto& record) { return match(*record); });
    return found == records.end() ? nullptr : *found;
}

} // namespace

// The pointer refers into gachaSets and becomes invalid when options are added or cleared. If an
// ID occurs twice, the first option is returned.
const GachaSetData* GachaData::GetGachaSetData(std::int32_t setId) const {
    const auto set = std::ranges::find(gachaSets, setId, &GachaSetData::setId);
    return set == gachaSets.end() ? nullptr : &*set;
}
std::int32_t GachaData::GetGachaDiscountCampaignId(std::int32_t setId) const {
    const GachaSetData* const set = GetGachaSetData(setId);
    return set ? set->gachaDiscountCampaignId : 0;
}
// An unknown set also yields 0, so a price of 0 alone doesn't show that a draw is free.
std::int32_t GachaData::GetPrice(std::int32_t setId) const {
    const GachaSetData* const set = GetGachaSetData(setId);
    return set ? set->GetPrice() : 0;
}

std::int32_t GachaData::CountTickets(const ItemBag& bag) const {
    return gachaParam.ticketId == 0 ? 1 : MaterialUtil::CountFree(gachaParam.ticketId, bag);
}

// LimitTime isn't checked here, so callers must handle 0, which stands for no end, themselves.
DateTime GachaData::GetLimitDateTime() const {
    return ServerTime::UtcTicksToServerTime(TimeUtil::UnixTime2DateTime(LimitTime).ToUniversalTime().ticks);
}

void GachaData::EndFreeDraws() {
    // Must come before MakeWebParam, which would set the prices to 0 again for a free gacha.
    gachaType = GachaType::Default;
    const GachaParam before = std::exchange(gachaParam, MakeWebParam(*this));
    // The new summary has no limits, so they are taken over from the old one; a limited gacha
    // stays limited after its free draws.
    gachaParam.limitOnceFlag = before.limitOnceFlag;
    gachaParam.limitOnceRemain = before.limitOnceRemain;
    gachaParam.limitContinuousFlag = before.limitContinuousFlag;
    gachaParam.limitContinuousRemain = before.limitContinuousRemain;
}

// Gem gachas

void GachaDataList::AddGachaList(const JsonArray& gachaList, const MasterShopGachaData& masterShopGachaData) {
    ForEachObject(gachaList, [&](const JsonObject& map) {
        const auto gacha = std::make_shared<GachaData>();
        JsonExtension::TryGetLong(map, "unix_close_dt", gacha->LimitTime); // the service sends it as a string
        gacha->gacha_id = ReadInt(map, "gacha_id");
        ReadDescription(*gacha, map, "name");
        gacha->freeRemaining = ReadInt(map, "free_remaining");
        ForEachObject(map, "gacha_set", [&](const JsonObject& set) { gacha->gachaSets.push_back(ReadSet(set)); });
        ApplyDiscounts(*gacha, map);
        // Gachas that can't be bought, or have no options, aren't listed.
        if (!ReadFlag(map, "is_purchase_available") || gacha->gachaSets.empty())
            return;
        // The type decides whether MakeWebParam sets the prices to 0, and ApplyMaster may change
        // the name that it copies, so both come before it.
        gacha->gachaType = gacha->freeRemaining >= 1 ? GachaType::Free : GachaType::Default;
        ApplyMaster(*gacha, masterShopGachaData);
        gacha->gachaParam = MakeWebParam(*gacha);
        // Campaign gachas go to the very front, even before the step-up gachas that are already
        // listed. Each is put before the previous one: if A and B are campaigns and C isn't, the
        // reply A, B, C adds B and A at the front and C at the end.
        records.insert(ReadFlag(map, "campaign_flg") ? records.begin() : records.end(), gacha);
    });
}

void GachaDataList::SetGachaDetail(const JsonObject& detail) {
    // The gacha may have left the list since the request was sent; the reply is then dropped.
    const Record gacha = GetByGachaId(ReadInt(detail, "gacha_id"));
    if (!gacha)
        return;
    // The old discounts are cleared first, so that a campaign missing in this reply ends.
    // wasCheaper remembers that the summary may still contain a reduced price.
    bool wasCheaper = false;
    for (GachaSetData& set : gacha->gachaSets) {
        wasCheaper |= set.gachaDiscountCampaignId != 0;
        set.gachaDiscountCampaignId = set.discountPrice = 0;
    }
    GachaParam& param = gacha->gachaParam;
    ForEachObject(detail, "gacha_set", [&](const JsonObject& map) {
        // Options without a limit are skipped, so their flags and counts stay as they are.
        if (!ReadFlag(map, "buy_limit_flg"))
            return;
        const std::int32_t remain = ReadInt(map, "buy_limit_remain");
        if (GachaSetData* const set = gacha->GetGachaSetData(ReadInt(map, "set_id")))
            set->buyLimitFlag = true;
        // The summary has one limit for single draws and one for all other sizes. If several
        // options share a size class, the last limited one counts.
        if (ReadInt(map, "stack") == 1) {
            param.limitOnceFlag = true;
            param.limitOnceRemain = remain;
        } else {
            param.limitContinuousFlag = true;
            param.limitContinuousRemain = remain;
        }
    });
    ApplyDiscounts(*gacha, detail);
    // Copies the prices after the discounts have changed. If an option of 300 was reduced to 200
    // and its campaign has ended, OncePrice goes from 200 back to 300. Free gachas are left out,
    // because their prices must stay 0.
    if (wasCheaper && gacha->gachaType != GachaType::Free) {
        param.OncePrice = gacha->GetPrice(param.GachaSetId_Once);
        param.ContinuationPrice = gacha->GetPrice(param.GachaSetId_Continuation);
    }
}

// Step-up gachas

void GachaDataList::AddStepUpGachaList(const JsonArray& gachaList) {
    ForEachObject(gachaList, [&](const JsonObject& map) {
        const auto gacha = std::make_shared<GachaData>();
        gacha->groupGachaId = ReadInt(map, "group_gacha_id");
        ReadDescription(*gacha, map, "group_gacha_name");
        JsonExtension::TryGetLong(map, "unix_close_dt", gacha->LimitTime); // the service sends it as a string
        // The group isn't offered yet: its gacha ID and options are still missing, and
        // AddStepUpGachaDetail puts it into `records` once they arrive.
        stepUpGachaList.push_back(gacha);
    });
}

void GachaDataList::AddStepUpGachaDetail(const JsonObject& detail, const MasterShopGachaData& masterShopGachaData) {
    const std::int32_t groupId = ReadInt(detail, "group_gacha_id");
    // Gem and ticket gachas have groupGachaId 0, so going on with 0 would let GetByGroupGachaId
    // find one of them and overwrite it.
    if (groupId == 0)
        return;
    const auto isInGroup = [=](const GachaData& each) { return each.groupGachaId == groupId; };
    // Writes into the group's own record, which keeps the end of the offer from
    // AddStepUpGachaList. This also runs after each step-up draw, to move the same record to its
    // next step.
    Record gacha = FindRecord(stepUpGachaList, isInGroup);
    if (!gacha)
        gacha = std::make_shared<GachaData>();
    gacha->gacha_id = ReadInt(detail, "gacha_id");
    gacha->groupGachaId = groupId;
    gacha->siteGroupGachaId = ReadInt(detail, "site_group_gacha_id");
    gacha->gachaType = GachaType::Stepup;
    gacha->limitedGachaFlag = ReadText(detail, "explain1") == "Limited";
    std::int32_t step = 0;
    // The steps are numbered from 1 by their position: if the third entry is the current one, step
    // becomes 3. That entry's description replaces the one of the group.
    ForEachObject(detail, "gacha_lineup", [&](const JsonObject& map) {
        ++step;
        if (!ReadFlag(map, "is_current_gacha"))
            return;
        gacha->step = step;
        ReadDescription(*gacha, map, "gacha_name");
        // Has to be read before ApplyMaster, which may replace the text with the address of a web
        // page.
        gacha->soldoutFlag = gacha->explainText == "Soldout";
        ApplyMaster(*gacha, masterShopGachaData);
    });
    // Without a list of options, the previous options, the summary and the place in `records` are
    // kept.
    if (!FindList(detail, "gacha_set"))
        return;
    gacha->gachaSets.clear();
    ForEachObject(detail, "gacha_set", [&](const JsonObject& set) { gacha->gachaSets.push_back(ReadSet(set)); });
    // Starts from an empty summary, so that nothing from the previous step remains if the new one
    // has fewer options.
    gacha->gachaParam = {};
    gacha->gachaParam.stepupFlag = true;
    gacha->gachaParam.GachaId = gacha->gacha_id;
    gacha->gachaParam.groupGachaId = groupId;
    gacha->gachaParam.siteGroupGachaId = gacha->siteGroupGachaId;
    gacha->gachaParam.GachaName = gacha->name;
    SummarizeSets(*gacha);

    // A sold-out group disappears from the offers, and a new one is appended. If another object is
    // listed for the group, its contents are replaced instead of the pointer, so it keeps its
    // place and whoever holds it sees the new step.
    const Record listed = GetByGroupGachaId(groupId);
    if (gacha->soldoutFlag)
        std::erase(records, listed);
    else if (!listed)
        records.push_back(gacha);
    else if (listed != gacha)
        *listed = *gacha;
}

// Ticket gachas

void GachaDataList::AddTicketGachaList(const std::map<std::int32_t, std::int32_t>& tickets,
                                       std::span<const GachaParam> gachaList, const MasterDatas& masterDatas) {
    // Collected separately, because the map is sorted by ascending ID and the display order is the
    // reverse: IDs 3 and 8 are appended as 8, 3.
    std::vector<Record> added;
    for (const auto& [id, itemId] : tickets) {
        const TicketGachaData* const row = masterDatas.masterTicketGachaData->GetById(id);
        if (!row)
            continue;
        // The reference is valid only within this pass, since adding the next element may move the
        // vector's contents.
        const Record& gacha = added.emplace_back(std::make_shared<GachaData>());
        gacha->gachaType = GachaType::Ticket;
        gacha->subIndex = id;
        gacha->explainText =
            row->informationId != 0 ? GameConfigData::GetInformtionDetailAppUrl(row->informationId) : row->url;
        gacha->gacha_icon_id1 = row->gacha_icon_id;
        gacha->name = row->name;
        // The ticket item lends its name to a gacha that has none in its own table.
        if (const ItemData* const item = masterDatas.masterItemData->GetById(itemId); item && gacha->name.empty())
            gacha->name = item->name;
        // The game server's options take precedence. Their prices are numbers of tickets, not
        // gems.
        const auto known = std::ranges::find(gachaList, id, &GachaParam::GachaId);
        if (known != gachaList.end())
            for (const GachaRotationPatternParameter& pattern : known->rotationPattern)
                gacha->gachaSets.push_back(
                    {.setId = pattern.rotationId, .price = pattern.costNumber, .stack = pattern.continuation});
        // Without options from the server, one ticket buys a single draw of row->num prizes, under
        // set ID 0.
        if (gacha->gachaSets.empty())
            gacha->gachaSets.push_back({.price = 1, .stack = row->num});
        gacha->gachaParam.GachaId = id;
        gacha->gachaParam.GachaName = gacha->name;
        gacha->gachaParam.gameServerGachaFlag = true;
        gacha->gachaParam.ticketId = itemId;
        SummarizeSets(*gacha);
    }
    records.insert(records.end(), added.rbegin(), added.rend()); // newest first
}

GachaDataList::Record GachaDataList::GetByGachaId(std::int32_t id) const {
    return FindRecord(records, [=](const GachaData& gacha) { return gacha.gacha_id == id; });
}
GachaDataList::Record GachaDataList::GetByGroupGachaId(std::int32_t id) const {
    return FindRecord(records, [=](const GachaData& gacha) { return gacha.groupGachaId == id; });
}
// Ticket gachas leave gacha_id at 0 and keep the server's ID in gachaParam. The type is checked
// too, because gem gachas store their web service ID in the same field, and the numbers could
// coincide.
GachaDataList::Record GachaDataList::GetByGameServerGachaId(std::int32_t id) const {
    return FindRecord(records, [=](const GachaData& gacha) {
        return gacha.gachaType == GachaType::Ticket && gacha.gachaParam.GachaId == id;
    });
}

void GachaDataList::RemoveAllGameServerGacha() {
    std::erase_if(records, [](const Record& gacha) { return gacha->gachaType == GachaType::Ticket; });
}

} // namespace game
