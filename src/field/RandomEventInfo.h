#pragma once

#include "character/partner/PartnerAction.h"

#include <cstdint>
#include <limits>
#include <span>

namespace game {

class RandomEventField;
struct EnemyData;
struct RandomEventData;

// Random events: a small hunt for a number of enemies of one kind, offered by chance to a player who enters a map. It
// ends when the player leaves the map.
class RandomEventInfo {
public:
    RandomEventInfo(RandomEventField& field, const FieldContext& context, PartnerAction& partnerAction);

    void SetMapEnter(); // ends the current event
    // Call these when walking starts, and after each battle or scene started by this class. They return whether the
    // field has changed its state.
    bool UpdateRandomEventForWalkStart();
    bool UpdateRandomEventForBattleResult(std::span<const std::int32_t> defeatedEnemyIds);
    bool IsOffer() const { return _offer; }

private:
    enum class Sequence { Run, Clear, Reward, Finish };

    void DrawEvent();
    bool DrawEnemy();
    void CancelRandomEvent();
    void UpdateRandomEventServerMessage();
    void NotifyPartner(PartnerActionTrigger trigger);

    RandomEventField& _field;
    const FieldContext& _context;
    PartnerAction& _partnerAction;
    std::int64_t _syncTick;                                                // server time when the last event was chosen
    std::int32_t _syncInterval = std::numeric_limits<std::int32_t>::max(); // minimum minutes between events
    const RandomEventData* _eventData = nullptr;
    Sequence _sequence = Sequence::Run;
    bool _offer = false, _mapEnter = false;
    std::int32_t _subCount = 0, _killEnemyNum = 0;
    const EnemyData* _killEnemyData = nullptr;
};

} // namespace game
