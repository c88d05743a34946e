/*
 * Runs one small hunt at a time, from the draw to the reward. A map entry sets a flag, the next
 * walk start uses it up to draw an event and an enemy, and battle results then raise the kill
 * count. _sequence carries a finished hunt through its cutscene and reward, one step per call. The
 * interval between events is kept apart from the hunt, so cancelling a hunt doesn't reset it.
 */
#include "field/RandomEventInfo.h"

#include "app/GlobalData.h"
#include "data/master/Lottery.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/event/MasterRandomEventData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Random.h"
#include "field/FieldContext.h"
#include "field/RandomEventField.h"

#include <algorithm>

namespace game {

RandomEventInfo::RandomEventInfo(RandomEventField& field, const FieldContext& context, PartnerAction& partnerAction)
    : _field(field), _context(context), _partnerAction(partnerAction), _syncTick(context.serverDateTime.ticks) {
    // Until an event has been chosen, the shortest interval of all records applies, counted from
    // construction. With intervals of 30 and 45 minutes, the first draw can succeed after 30.
    for (const RandomEventData& event : GlobalData::masterDatas->masterRandomEventData->records)
        _syncInterval = std::min(_syncInterval, event.occurrenceMinite);
}

void RandomEventInfo::SetMapEnter() {
    if (_offer)
        CancelRandomEvent();
    // Must come after CancelRandomEvent(), which clears this flag too.
    _mapEnter = true;
}

void RandomEventInfo::CancelRandomEvent() {
    _offer = _mapEnter = false;
    _eventData = nullptr;
    _killEnemyData = nullptr;
    _subCount = _killEnemyNum = 0;
    _sequence = Sequence::Run;
    _field.SetClientSystemMessage("");
}

bool RandomEventInfo::UpdateRandomEventForWalkStart() {
    // Taking the flag allows one draw per map entry, even if the checks below fail.
    if (!std::exchange(_mapEnter, false))
        return false;
    const std::int32_t mapId = GlobalData::saveData->fieldData.mapId;
    if (GlobalData::masterDatas->masterRandomEventEnemyData->GetListByMapId(mapId).empty())
        return false;
    DrawEvent();
    if (!_eventData || !DrawEnemy())
        return false;
    _offer = true;
    UpdateRandomEventServerMessage();
    _field.TransitionCutsceneMode(_eventData->startCutsceneId);
    NotifyPartner(PartnerActionTrigger::RandomEventOffer);
    return true;
}

void RandomEventInfo::DrawEvent() {
    const std::int64_t now = _context.serverDateTime.ticks;
    if (now - _syncTick < std::int64_t{_syncInterval} * 60 * DateTime::TicksPerSecond)
        return;
    for (const RandomEventData& event : GlobalData::masterDatas->masterRandomEventData->records) {
        // The upper bound is exclusive, so a ratio of 30 passes on 0 to 29. The records are tried
        // in order and the first hit wins: two records at 50 come out at 50% and 25%. With no hit
        // _syncTick stays as it is, and the next map entry may draw again.
        if (engine::Random::Range(0, 100) >= event.occurrenceRatio)
            continue;
        _eventData = &event;
        _syncTick = now;
        _syncInterval = event.occurrenceMinite;
        return;
    }
}

bool RandomEventInfo::DrawEnemy() {
    const MasterDatas& masterDatas = *GlobalData::masterDatas;
    const RandomEventEnemyData* const enemy = DrawByWeight(
        masterDatas.masterRandomEventEnemyData->GetListByMapId(GlobalData::saveData->fieldData.mapId),
        [](const RandomEventEnemyData& row) { return row.weight; },
        [](std::int32_t total) { return engine::Random::Range(0, total); });
    _killEnemyData = enemy ? masterDatas.masterEnemyData->GetById(enemy->enemyId) : nullptr;
    if (!_killEnemyData)
        return false;
    // The + 1 makes maxKillNum reachable: 3 and 5 give Range(3, 6), so 3, 4 or 5.
    _killEnemyNum = engine::Random::Range(enemy->minKillNum, enemy->maxKillNum + 1);
    return true;
}

void RandomEventInfo::UpdateRandomEventServerMessage() {
    const std::string& enemy = _context.messageResource->displayNameMessage.GetMessage(_killEnemyData->nameId);
    const std::string goal = std::to_string(_killEnemyNum);
    _field.SetClientSystemMessage(
        TextUtil::Replace(_eventData->serverMessage, enemy, goal, std::to_string(_subCount), goal));
}

void RandomEventInfo::NotifyPartner(PartnerActionTrigger trigger) {
    _partnerAction.Action(trigger, _eventData->id, _killEnemyNum, _subCount);
}

bool RandomEventInfo::UpdateRandomEventForBattleResult(std::span<const std::int32_t> defeatedEnemyIds) {
    if (!_offer)
        return false;
    if (_sequence == Sequence::Run) {
        const auto count = static_cast<std::int32_t>(std::ranges::count(defeatedEnemyIds, _killEnemyData->id));
        // Extra kills are cut off, so that the equality test below is sure to hit: 4 of 5 plus 3
        // more gives 5, and the switch starts the clear cutscene in this same call.
        _subCount = std::min(_subCount + count, _killEnemyNum);
        if (_subCount == _killEnemyNum)
            _sequence = Sequence::Clear;
        UpdateRandomEventServerMessage();
        if (count > 0)
            NotifyPartner(PartnerActionTrigger::RandomEventKillEnemy);
    }
    switch (_sequence) {
        case Sequence::Run:
            return false;
        case Sequence::Clear:
            _field.TransitionCutsceneMode(_eventData->clearCutsceneId);
            _sequence = Sequence::Reward;
            return true;
        case Sequence::Reward:
            _field.OpenQuestReward(_eventData->questRewardId);
            _sequence = Sequence::Finish;
            return true;
        case Sequence::Finish:
            _partnerAction.Action(PartnerActionTrigger::RandomEventComplete);
            CancelRandomEvent();
            return false;
    }
    return false;
}

} // namespace game
