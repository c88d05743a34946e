/*
 * Gathers the shop's gachas with one web request at a time. RequestList puts a request into
 * _queue, whose callback fills `list` and queues the requests that depend on its reply; Update
 * sends the first request of the queue and later passes the reply to the callback. A failed
 * request still runs its callback, with a null value, so the chain goes on to the ticket gachas.
 * If the game server can send its own list, that list has to arrive before the web requests start.
 * After a draw, Refresh brings the affected offers up to date through the same queue or from the
 * bag.
 */
#include "menus/webshop/gacha/GachaCatalogue.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/json/JsonDecoder.h"
#include "core/json/JsonExtension.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/shop/MasterShopGachaData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "field/FieldContext.h"
#include "field/tutorial/FieldTutorialContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/web/UrlConnectionFactory.h"

#include <algorithm>
#include <map>
#include <string>
#include <utility>

namespace game {
namespace {

// Stops at 0, so a count that is already used up, or was missing in the reply, doesn't become
// negative.
void CountDown(std::int32_t& remain) { remain = std::max(remain - 1, 0); }

} // namespace

void GachaCatalogue::Load(bool isWebOpen) {
    if (std::exchange(_isLoaded, true))
        return;
    _isWebOpen = isWebOpen;
    if (!_context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::ZephDodadezGachaVer))
        return RequestList(); // older servers don't support GachaListReq
    _context.sendBuffer->SendGachaList();
    // Keeps IsLoading true while _queue is still empty, and tells OnRecvGachaListEvent to start
    // the web requests.
    _isWaitingForServer = true;
}

void GachaCatalogue::OnRecvGachaListEvent(const GachaListEvent& event) {
    _gameServerGachaList = event.GachaList;
    // Only the awaited list starts the requests. A list that arrives at another time just replaces
    // the stored one; otherwise the gachas would be added to `list` twice.
    if (std::exchange(_isWaitingForServer, false))
        RequestList();
}

void GachaCatalogue::Update() {
    if (_request) {
        if (_request->IsWaiting())
            return;
        // The callbacks check the type of the value, so a null one skips the data but still queues
        // the next requests.
        const JsonValue reply = _request->IsSuccess() ? JsonDecoder::Decode(_request->getResult()) : JsonValue();
        _request.reset();
        // The request leaves the queue before its callback runs, because the callback may append
        // to _queue, and the front must then be the next request to send. That one starts below,
        // in the same call.
        const Request answered = std::move(_queue.front());
        _queue.pop_front();
        answered.read(reply);
    }
    if (_queue.empty())
        return;
    _request.emplace();
    // The request stays at the front while it runs, since its callback is needed for the reply.
    _request->Start(_queue.front().name, *_context.authenticate, *_context.gameConfigData, _queue.front().fields);
}

// Requests the step-up gachas from the web service, with the details of each, and then the other gachas. Finally adds
// the ticket gachas.
void GachaCatalogue::RequestList() {
    if (!_isWebOpen)
        return AddTicketGachaData();
    _queue.push_back({eWebAPIName::getStepUpGachaList, {}, [this](const JsonValue& reply) {
                          if (const auto* const groups = reply.Get<JsonArray>())
                              list.AddStepUpGachaList(*groups);
                          for (const GachaDataList::Record& gacha : list.stepUpGachaList)
                              RequestStepUpDetail(gacha->groupGachaId);
                          // Queued after the details. With two step-up groups the order is detail
                          // 1, detail 2, then the gacha list, so the step-up gachas enter
                          // `records` before the others.
                          _queue.push_back({eWebAPIName::getGachaList, {}, [this](const JsonValue& gachas) {
                                                if (const auto* const found = gachas.Get<JsonArray>())
                                                    ReadGachaList(*found);
                                                AddTicketGachaData();
                                            }});
                      }});
}

// If this request fails, the group stays in stepUpGachaList but doesn't get into `records`.
void GachaCatalogue::RequestStepUpDetail(std::int32_t groupId) {
    _queue.push_back({eWebAPIName::getStepUpGachaDetail,
                      {{"group_gacha_id", std::to_string(groupId)}},
                      [this](const JsonValue& reply) {
                          if (const auto* const detail = reply.Get<JsonObject>())
                              list.AddStepUpGachaDetail(*detail, *_context.masterDatas->masterShopGachaData);
                      }});
}

void GachaCatalogue::RequestDetail(std::int32_t gachaId) {
    _queue.push_back(
        {eWebAPIName::getGachaDetail, {{"gacha_id", std::to_string(gachaId)}}, [this](const JsonValue& reply) {
             if (const auto* const detail = reply.Get<JsonObject>())
                 list.SetGachaDetail(*detail);
         }});
}

void GachaCatalogue::ReadGachaList(const JsonArray& gachas) {
    const MasterShopGachaData& master = *_context.masterDatas->masterShopGachaData;
    list.AddGachaList(gachas, master);
    // `records` already holds the step-up gachas, whose details have been requested by group. Of
    // the others, those with a master row that reports no buy limit need no request.
    for (const GachaDataList::Record& gacha : list.records) {
        const ShopGachaData* const row = master.GetById(gacha->gacha_id);
        if (gacha->gachaType != GachaType::Stepup && (!row || row->IsBuyLimit()))
            RequestDetail(gacha->gacha_id);
    }
}

// Adds the ticket gachas. The game server sends the list; with an older server, it is derived from the tickets in the
// bag.
void GachaCatalogue::AddTicketGachaData() {
    // The tickets come from one source: from the bag in the tutorial or without a server list,
    // otherwise from that list. In the tutorial only the item given by arg1 counts.
    const FieldTutorialContext* const lesson = _context.tutorialContext;
    std::map<std::int32_t, std::int32_t> tickets;
    const ItemBag& bag = _context.userData->inventory.bag;
    if (lesson || _gameServerGachaList.empty())
        for (const std::shared_ptr<UniqueItemData>& item : bag.items) {
            const ItemData* const master = item->GetItemData(*_context.masterDatas);
            // The first effect of a ticket item holds the ID of its gacha. If two items lead to
            // the same gacha, emplace keeps the one that comes first in the bag.
            if (master && master->IsGachaTicket() && (!lesson || item->itemId == lesson->arg1))
                tickets.emplace(master->itemEffects[0].value1, item->itemId);
        }
    // A gacha that costs an item is offered only while the bag contains that item; with
    // CostItemMstId 0 it is offered regardless.
    if (!lesson)
        for (const GachaParam& gacha : _gameServerGachaList)
            if (!gacha.GachaEnd && (gacha.CostItemMstId == 0 || bag.CheckExistCountByMstId(gacha.CostItemMstId) > 0))
                tickets.emplace(gacha.GachaId, gacha.CostItemMstId);
    list.AddTicketGachaList(tickets, _gameServerGachaList, *_context.masterDatas);
}

// Changes just the stored server list. The offers follow when AddTicketGachaData runs again, so
// call this before Refresh. An unknown ID is ignored.
void GachaCatalogue::SetGachaEnd(std::int32_t gachaId, bool hasEnded) {
    const auto gacha = std::ranges::find(_gameServerGachaList, gachaId, &GachaParam::GachaId);
    if (gacha != _gameServerGachaList.end())
        gacha->GachaEnd = hasEnded;
}

void GachaCatalogue::Refresh(const GachaData& drawn, std::int32_t setId) {
    if (drawn.gachaType == GachaType::Stepup)
        return RequestStepUpDetail(drawn.groupGachaId);
    // The draw has used up tickets, which may affect several offers, so all ticket gachas are
    // rebuilt from the bag. The old ones must go first, or they would be listed twice.
    if (drawn.gachaType == GachaType::Ticket) {
        list.RemoveAllGameServerGacha();
        return AddTicketGachaData();
    }
    const GachaDataList::Record gacha = list.GetByGachaId(drawn.gacha_id);
    GachaSetData* const set = gacha ? gacha->GetGachaSetData(setId) : nullptr;
    if (!set)
        return;
    GachaParam& param = gacha->gachaParam;
    // Read before EndFreeDraws changes the type, since the last condition below needs the type at
    // the time of the draw.
    const bool isFree = gacha->gachaType == GachaType::Free, isLimited = set->buyLimitFlag;
    // Counts down locally, so that the remaining number is right even before the reply to
    // RequestDetail arrives.
    if (isLimited && !isFree) {
        if (setId == param.GachaSetId_Once && param.limitOnceFlag)
            CountDown(param.limitOnceRemain);
        if (setId == param.GachaSetId_Continuation && param.limitContinuousFlag)
            CountDown(param.limitContinuousRemain);
    }
    CountDown(gacha->freeRemaining);
    // The last free draw turns the gacha into a paid one: freeRemaining goes from 1 to 0, and the
    // normal prices return.
    if (isFree && gacha->freeRemaining == 0)
        gacha->EndFreeDraws();
    if (isFree || isLimited || set->gachaDiscountCampaignId != 0)
        RequestDetail(gacha->gacha_id);
}

} // namespace game
