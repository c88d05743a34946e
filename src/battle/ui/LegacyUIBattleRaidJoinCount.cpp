/*
 * Shows the raid's player count in a right-aligned caption, putting the number into a localised
 * message only when it changes.
 */
#include "battle/ui/LegacyUIBattleRaidJoinCount.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/text/TextGenerator.h"

namespace game {

LegacyUIBattleRaidJoinCount::LegacyUIBattleRaidJoinCount(engine::RectTransform& parent,
                                                         const LegacyUICreator& uiCreator)
    : LegacyUIBattleCaption(parent, uiCreator, 180, engine::TextAnchor::MiddleRight) {}

void LegacyUIBattleRaidJoinCount::SetJoinCount(std::int32_t joinCount, const FieldMessageResource& message) {
    // Saves building the same text again on repeated calls. The initial -1 lets the first real
    // count through, even 0.
    if (joinCount == _joinCount)
        return;
    _joinCount = joinCount;
    SetText(TextUtil::Replace(message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_BATTLE_RAID_JOIN_COUNT),
                              std::to_string(joinCount)));
}

} // namespace game
