/*
 * Stores the runes a player has unlocked and handles the requests to open, equip, remove and
 * limit-break them. A changing request runs through ChangeRune, which loads a copy of the rune,
 * lets one handler such as OpenRune or Wear check and alter it, and stores it on success. An
 * equipped rune is kept twice, on the rune shelf and in the status of its wearer, so changes go
 * through KeepRune, which updates both. Equipped runes also grow through the experience hooks
 * registered in AddRunes.
 */
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLevelUpData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"
#include "data/master/rune/MasterRunePassiveBuffData.h"
#include "data/player/status/RuneList.h"
#include "net/message/item/RuneMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"

#include <algorithm>

namespace server {
namespace {

using game::RuneParameter, game::RuneReq, game::RuneResult;

constexpr Shelf<RuneParameter> runeShelf{"runes"}; // unlocked runes, by rune ID

bool IsOwnCharacter(const Player& player, std::int32_t id) { return id == player.id || id == player.GetPartnerId(); }

// Recomputes the stored list of passive skills from the rest of the rune. Call it after setting
// RuneId or changing Level and before KeepRune, or the stored list may be out of date.
void SetPassives(RuneParameter& rune, const game::MasterDatas& tables) {
    game::RuneStatus status;
    status.FromPacket(rune, tables);
    rune.LearnSkillIds = status.GetPassiveSkillIds(tables);
}

// Stores the rune, also in the status of the character who has equipped it.
void KeepRune(const Player& player, const RuneParameter& rune) {
    player.Put(runeShelf, rune, rune.RuneId);
    // Both statuses are checked, because a rune that moves from the player to the partner must
    // appear in one and vanish from the other. A status this rune doesn't concern isn't written.
    for (const std::int32_t id : {player.id, player.GetPartnerId()}) {
        game::PlayerStatusPacket status = player.Get(statusShelf, id);
        if (rune.EquippedCharacterId == id)
            status.runeParam = rune;
        else if (status.runeParam && status.runeParam->RuneId == rune.RuneId)
            status.runeParam.reset();
        else
            continue;
        // Which weapons fit depends on the rune, so this has to follow the change of runeParam and
        // precede the Put.
        UnequipIncompatibleWeapons(player, status);
        player.Put(statusShelf, status, id);
    }
}

RuneResult ToRuneResult(Exchange::Result result) {
    switch (result) {
        case Exchange::Result::Success:
            return RuneResult::Success;
        case Exchange::Result::NotEnoughMoney:
            return RuneResult::NotHaveCostZell;
        case Exchange::Result::ItemLocked:
            return RuneResult::Locked;
        case Exchange::Result::ItemEquipped:
            return RuneResult::Equipped;
        default:
            return RuneResult::NotHaveCostItem;
    }
}

// Charges the cost in the tables, and ignores the items in the request. The new balance is sent here, before the
// caller's response, because the client displays its balance when it receives that.
template <class Cost>
RuneResult Pay(Player& player, const Cost& cost) {
    Exchange exchange(player);
    exchange.wallet.gold -= cost.costZell;
    for (const game::RuneItemCostData& item : cost.itemCosts)
        exchange.TakeAny(item.itemId, item.itemCount);
    const RuneResult result = ToRuneResult(exchange.Finish());
    if (result == RuneResult::Success)
        exchange.SendUpdate(game::TradeType::Rune);
    return result;
}

// Fills the empty rune that ChangeRune passes in. The cost is charged last, so a request for an
// unknown or already open rune costs nothing.
RuneResult OpenRune(Player& player, const RuneReq& request, RuneParameter& rune) {
    const game::MasterDatas& tables = player.world.tables;
    const game::RuneOpenMaterialData* const cost = tables.masterRuneOpenMaterialData->GetById(request.RuneId);
    if (!cost || !tables.masterRuneData->GetById(request.RuneId))
        return RuneResult::NotFoundRuneId;
    if (player.world.store.Find(runeShelf, player.id, request.RuneId))
        return RuneResult::AlreadyOpenRune;
    rune.RuneId = request.RuneId;
    rune.Level = 1;
    SetPassives(rune, tables);
    return Pay(player, *cost);
}

RuneResult BreakLimit(Player& player, const RuneReq& request, RuneParameter& rune) {
    const game::MasterDatas& tables = player.world.tables;
    // The next limit break needs a row in both tables: a rune with LimitBreak 2 looks up count 3.
    // Without one, the request fails before anything is charged.
    const std::int32_t count = rune.LimitBreak + 1;
    const game::RuneLimitBreakMaterialData* const costs =
        tables.masterRuneLimitBreakMaterialData->GetById(request.RuneId);
    const game::RuneLimitBreakMaterialLevelData* const cost = costs ? costs->GetByLimitBreakCount(count) : nullptr;
    if (!cost || !tables.masterRuneLimitBreakData->GetByLimitBreakCount(count))
        return RuneResult::Failure;
    // Only ChangeRune's copy changes here, so the raised count is dropped if Pay fails.
    rune.LimitBreak = static_cast<std::uint8_t>(count);
    return Pay(player, *cost);
}

RuneResult Wear(Player& player, const RuneReq& request, RuneParameter& rune) {
    if (!IsOwnCharacter(player, request.CharacterId))
        return RuneResult::Failure;
    // A character wears one rune at most. Others are released and stored here, because ChangeRune
    // stores only the requested one.
    for (auto [id, other] : player.GetAll(runeShelf))
        if (other.EquippedCharacterId == request.CharacterId && id != request.RuneId) {
            other.EquippedCharacterId = 0;
            KeepRune(player, other);
        }
    rune.EquippedCharacterId = request.CharacterId;
    return RuneResult::Success;
}

RuneResult TakeOff(Player&, const RuneReq& request, RuneParameter& rune) {
    // The test for 0 is needed, as a request with CharacterId 0 would otherwise match an
    // unequipped rune.
    if (rune.EquippedCharacterId == 0 || rune.EquippedCharacterId != request.CharacterId)
        return RuneResult::Failure;
    rune.EquippedCharacterId = 0;
    return RuneResult::Success;
}

// Runs one operation from lookup to response. The handler `change` may alter the rune before it
// fails: without Success the copy is discarded and the response carries no rune.
template <RuneResult (*change)(Player&, const RuneReq&, RuneParameter&)>
void ChangeRune(Player& player, const RuneReq& request) {
    game::RuneEvent answer;
    answer.Operation = request.Operation;
    std::optional<RuneParameter> rune = player.world.store.Find(runeShelf, player.id, request.RuneId);
    // Copies the equipment of both characters before the change, since KeepRune may take weapons
    // off and the client must then get the new status.
    const auto getWorn = [&](std::int32_t id) { return player.Get(statusShelf, id).equipItemUniqueIds; };
    const std::int32_t partner = player.GetPartnerId();
    const auto worn = getWorn(player.id), partnersWorn = getWorn(partner);
    // OpenRune is the one operation that may run without a stored rune; emplace gives it an empty
    // one to fill.
    if (!rune && request.Operation != game::RuneOperationCode::OpenRune)
        answer.Result = RuneResult::NotFoundRuneId;
    else
        answer.Result = change(player, request, rune ? *rune : rune.emplace());
    if (answer.Result == RuneResult::Success) {
        KeepRune(player, *rune);
        answer.Runes = {*rune};
    }
    player.Send(answer);
    if (getWorn(player.id) != worn || getWorn(partner) != partnersWorn) // some runes allow a second weapon
        SendStatus(player);
}

void ListRunes(Player& player, const RuneReq& request) {
    game::RuneEvent answer;
    answer.Operation = request.Operation;
    for (const auto& [id, rune] : player.GetAll(runeShelf))
        answer.Runes.push_back(rune);
    player.Send(answer);
}

void AllowRunes(Player& player, const RuneReq& request) {
    game::RuneEvent answer;
    answer.Operation = request.Operation;
    player.Send(answer);
}

// Returns false if the rune can't gain experience.
bool GrowRune(const game::MasterDatas& tables, RuneParameter& rune, std::int32_t experience) {
    const game::RuneData* const kind = tables.masterRuneData->GetById(rune.RuneId);
    const auto* const levels = kind ? tables.masterRuneLevelUpData->GetById(kind->levelupTableId) : nullptr;
    // A rune gains nothing unless it is equipped, and its limit breaks set its highest level. The
    // tests run from left to right, so GainLevels is reached only with a level table.
    return rune.EquippedCharacterId != 0 && levels &&
           GainLevels(rune, experience, tables.masterRuneLimitBreakData->GetMaxLevelByLimitBreakCount(rune.LimitBreak),
                      *levels);
}

// Tries a gain of 0 experience on copies of the runes, which answers the question without changing
// anything stored.
bool CanGrowRunes(const Player& player) {
    return std::ranges::any_of(player.GetAll(runeShelf),
                               [&](auto entry) { return GrowRune(player.world.tables, entry.second, 0); });
}

// Equipped runes gain experience with the player's characters. The client is notified of a new level in the event for
// the character.
void GrowRunes(Player& player, std::int32_t experience) {
    const game::MasterDatas& tables = player.world.tables;
    for (auto [id, rune] : player.GetAll(runeShelf)) {
        const std::int32_t before = rune.Level;
        if (!GrowRune(tables, rune, experience))
            continue;
        SetPassives(rune, tables);
        // Stored even if the level is the same, or the gained experience would be lost.
        KeepRune(player, rune);
        if (rune.Level == before)
            continue;
        const game::PlayerStatusPacket status = player.Get(statusShelf, rune.EquippedCharacterId);
        game::LevelUpEvent event = MakeLevelUp(status, status.haveSkills.size());
        event.LevelUpRuneParameters = {rune};
        player.SendLast(event);
    }
}

} // namespace

// Equips the partner with the rune chosen for the job, unless there is none or it is already worn.
// It builds the request a client would send, so the old rune is released and the client notified
// as for a manual change.
void WearRuneForJob(Player& player, std::int32_t jobId) {
    const std::int32_t partner = player.GetPartnerId();
    game::RuneList runes;
    for (const auto& [id, rune] : player.GetAll(runeShelf))
        runes.list.emplace_back().FromPacket(rune, player.world.tables);
    const game::RuneData* const chosen = runes.ChooseForJob(jobId, partner, player.world.tables);
    if (!chosen || chosen->id == runes.GetEquipRuneId(partner))
        return;
    RuneReq request;
    request.Operation = game::RuneOperationCode::EquipRune;
    request.CharacterId = partner;
    request.RuneId = chosen->id;
    ChangeRune<Wear>(player, request);
}

void AddRunes(Services& services) {
    using Code = game::RuneOperationCode;
    services.On(&RuneReq::Operation, Code::OpenRune, ChangeRune<OpenRune>);
    services.On(&RuneReq::Operation, Code::EquipRune, ChangeRune<Wear>);
    services.On(&RuneReq::Operation, Code::GetRuneList, ListRunes);
    services.On(&RuneReq::Operation, Code::LimitBreak, ChangeRune<BreakLimit>);
    services.On(&RuneReq::Operation, Code::RemoveEquipRune, ChangeRune<TakeOff>);
    services.On(&RuneReq::Operation, Code::UseRune, AllowRunes);
    services.gainExperience.push_back(GrowRunes);
    services.canGainExperience.push_back(CanGrowRunes);
}

} // namespace server
