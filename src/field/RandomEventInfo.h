#pragma once

#include "character/partner/PartnerAction.h"

#include <cstdint>
#include <limits>
#include <span>

namespace game {

class RandomEventField;
struct EnemyData;
struct RandomEventData;

// A small hunt that is offered by chance to a player who enters a map: to defeat some enemies of a kind. It ends when
// the player leaves the map.
class RandomEventInfo {
public:
    RandomEventInfo(RandomEventField& field, const FieldContext& context, PartnerAction& partnerAction);

    void SetMapEnter(); // ends the event that runs
    // Both answer whether the field has gone on to something else: as walking starts, and after each battle and each
    // scene that this has begun.
    bool UpdateRandomEventForWalkStart();
    bool UpdateRandomEventForBattleResult(std::span<const std::int32_t> defeatedEnemyIds);
    bool IsOffer() const { return _offer; }

private:
    enum class Sequence { Run, Clear, Reward, Finish };

    void DrawEvent();
    bool DrawEnemy();
    void CancelRandomEvent();
    void UpdateRandomEventServerMessage();
    void TellPartner(PartnerActionTrigger trigger);

    RandomEventField& _field;
    const FieldContext& _context;
    PartnerAction& _partnerAction;
    std::int64_t _syncTick;                                                // when the last event was drawn, in ticks
    std::int32_t _syncInterval = std::numeric_limits<std::int32_t>::max(); // minutes until the next may be
    const RandomEventData* _eventData = nullptr;
    Sequence _sequence = Sequence::Run;
    bool _offer = false, _mapEnter = false;
    std::int32_t _subCount = 0, _killEnemyNum = 0;
    const EnemyData* _killEnemyData = nullptr;
};

} // namespace game
