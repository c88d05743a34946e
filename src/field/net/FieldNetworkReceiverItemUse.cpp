/*
 * Applies an inventory update to the player's data and, when it answers an item use, runs the
 * effects of the used items. The old bag is needed to display gains and to tell used items from
 * found ones, so both comparisons come before the bag is updated. The used items are then looked
 * up in two master tables: one supplies effects on characters, unlocks and limits, the other the
 * emotions to play. Failed updates skip all this but still go on to the menus.
 */
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ChatTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterItemEffectData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/housing/HousingManager.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/math/MathHelper.h"

#include <string>

namespace game {
namespace {

// Decides whether the healing sound plays. These are the same two types that ApplyItemEffect sends
// to Heal, so the two places must be changed together.
bool IsHealing(const ItemEffectInfo& effect) {
    return effect.type == CommandEffectType::AddCureHitPoint || effect.type == CommandEffectType::RateCureHitPoint;
}

void UnlockHair(UsableHairDataList& hair, std::int32_t id) {
    if (!hair.IsContain(id))
        hair.AddUsableHairId(id);
}

} // namespace

// The order matters: display gains, pick out the used items, change the bag, apply effects, then
// inform the menu. A failed response still reaches the last two steps, so a refused item use
// doesn't leave the item menu's request pending.
void FieldNetworkReceiver::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    if (event.responseCode == InventoryUpdateResponseCode::Success) {
        ShowGainsInMenus(event);
        Items changed = event.inventoryChange.itemDatas;
        // Exclude items whose stack has grown: they weren't used, but found in an opened box.
        std::erase_if(changed, [&](const ItemDataPacketParameter& item) {
            // If the bag holds 5, a new stack of 4 means that one was used, and the item stays in
            // the list; a new stack of 8 means that some were found, and it is dropped. This must
            // be compared before the bag is updated below.
            const auto before = _userData.inventory.bag.GetItemData(item.itemUniqueId);
            return before && before->stack < item.itemStack;
        });
        UpdateInventoryForInventoryUpdateEvent(event);
        if (event.tradeType == TradeType::ItemUse) {
            // Used items can be in either list: a used-up stack is lost, a partly used one is
            // changed.
            UseInventoryItemData(event.tradeSubId, event.inventoryLose.itemDatas);
            UseInventoryItemData(event.tradeSubId, changed);
        }
        // Comes after the bag update, because a map removed by this very event must no longer be
        // found.
        if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::TreasureHuntVer))
            GiveUpLostTreasureMap();
    }
    GiveToMenu(event);
    if (IsFromItemMenu(event))
        _field.PopInventoryRequest();
}

void FieldNetworkReceiver::GiveUpLostTreasureMap() {
    TreasureHuntInfo& followed = _field.fieldContext.treasureHuntInfo;
    if (!followed.IsTreasureMapActive() || followed.FindTreasureHuntMapItem(_userData))
        return;
    _field.fieldContext.treasureHuntInfo.RemoveTreasureHunt(_field.fieldContext);
    followed.Clear();
}

// Applies effects once per list entry, not per unit in the stack. The sound waits until the loop
// is over, so healing a whole party with several items still plays it once per call.
void FieldNetworkReceiver::UseInventoryItemData(std::int32_t characterId, const Items& items) {
    bool heals = false;
    for (const ItemDataPacketParameter& item : items) {
        if (const ItemData* row = _masterDatas.masterItemData->GetById(item.itemId)) {
            for (const ItemEffectInfo& effect : row->itemEffects) {
                ApplyItemEffect(characterId, effect);
                heals |= IsHealing(effect);
            }
        }
        // Only the emotion effects of this second table are used. ApplyItemEffect has no case for
        // that type and would ignore it.
        if (const ItemEffectData* row = _masterDatas.masterItemEffectData->GetById(item.itemId))
            for (const ItemEffectInfo& effect : row->itemEffects)
                if (effect.type == CommandEffectType::ItemUseEmotionPlay)
                    PlayItemEmotion(characterId, effect.value1);
    }
    if (heals)
        SoundManager::PlaySE(SoundConstant::SE_HEAL_ITEM);
}

void FieldNetworkReceiver::ApplyItemEffect(std::int32_t characterId, const ItemEffectInfo& effect) {
    const std::int32_t value = effect.value1;
    // Calls apply for the given character, or for each party member if the effect covers the whole
    // party. In that case characterId isn't used at all.
    const auto forTargets = [&](auto apply) {
        if (effect.selectType != SelectType::FriendOverall)
            return apply(characterId);
        for (std::int32_t i = 0; i < _saveData.GetPartyMemberCount(); ++i)
            apply(_saveData.GetPartyMemberId(i));
    };
    HousingManager& housing = *_field.housingManager;
    switch (effect.type) {
        case CommandEffectType::AddCureHitPoint:
        case CommandEffectType::RateCureHitPoint:
            return forTargets([&](std::int32_t id) { Heal(id, effect); });
        case CommandEffectType::LearnSkill:
            return forTargets([&](std::int32_t id) { LearnSkill(id, value); });
        case CommandEffectType::StampId:
            if (!_userData.usableStampData.IsContain(value))
                _userData.usableStampData.AddUsableStampID(value);
            return;
        case CommandEffectType::EmotionId:
            return _userData.usableEmotionData.AddUsableEmotionIdForFlag(value, *_masterDatas.masterEmotionData,
                                                                         _saveData);
        case CommandEffectType::FaceId:
            return _userData.usableFaceData.AddUsableFaceIdForFlag(value, *_masterDatas.masterFaceData, _saveData);
        case CommandEffectType::HairId:
            // A HairId value is entered in four lists, whereas the three types below each unlock a
            // value in a single list.
            _userData.usableHairData.AddUsableHairIdForFlag(value, *_masterDatas.masterHairData, _saveData);
            UnlockHair(_userData.usableFrontHairData, value);
            UnlockHair(_userData.usableBackHairData, value);
            return UnlockHair(_userData.usableAddHairData, value);
        case CommandEffectType::FrontHairId:
            return UnlockHair(_userData.usableFrontHairData, value);
        case CommandEffectType::BackHairId:
            return UnlockHair(_userData.usableBackHairData, value);
        case CommandEffectType::AddHairId:
            return UnlockHair(_userData.usableAddHairData, value);
        case CommandEffectType::JukeboxId:
            if (!_userData.unlockedJukeboxList.IsUnlocked(value))
                _userData.unlockedJukeboxList.AddUnlockedId(value);
            return;
        case CommandEffectType::ExtendBlockLimit:
            // The limit grows by value: 40 paid blocks and a value of 10 give 50, while the chat
            // log shows just the added 10.
            housing.SetPaidBlockCount(MathHelper::SafeAdd(housing.GetPaidBlockCount(), value));
            return LogField(ChatCategory::None, FieldMsgNo::FIELD_MSG_CHATLOG_GET_MATERIAL_QUOTA,
                            std::to_string(value));
        case CommandEffectType::ExtendFurnitureLimit:
            housing.SetPaidFurnitureCount(MathHelper::SafeAdd(housing.GetPaidFurnitureCount(), value));
            return LogField(ChatCategory::None, FieldMsgNo::FIELD_MSG_CHATLOG_GET_FURNITURE_QUOTA,
                            std::to_string(value));
        case CommandEffectType::BagExpand:
            _userData.inventory.bag.maxNum = MathHelper::SafeAdd(_userData.inventory.bag.maxNum, value);
            return;
        default:
            return;
    }
}

void FieldNetworkReceiver::Heal(std::int32_t characterId, const ItemEffectInfo& effect) {
    const CharacterPtr character = Characters().GetUserById(characterId);
    if (!character)
        return;
    // A rate is based on the target's own maximum, so one party item can restore different amounts
    // to different members. Missing hit points aren't considered: a fixed value of 500 is logged
    // as 500 even if the character lacks only 100.
    const std::int32_t amount = effect.type == CommandEffectType::RateCureHitPoint
                                    ? MathHelper::Percentage(effect.value1, character->maxHitPoint)
                                    : effect.value1;
    LogField(ChatCategory::None, FieldMsgNo::FIELD_MSG_CHATLOG_ACTION_PARAM_HEAL, character->GetDisplayName(),
             TextUtil::GetNumberTextWithComma(amount));
    _field.CreateHealEffect(*character);
    character->AddHitPoint(amount);
}

void FieldNetworkReceiver::LearnSkill(std::int32_t characterId, std::int32_t skillId) {
    const CharacterData* data = _saveData.GetCharacterData(characterId);
    if (!data || !data->status)
        return;
    CharacterStatus& status = *data->status;
    const SkillData* skill = _masterDatas.masterSkillData->GetById(skillId);
    // The master row is needed just for the name in the log, so the skill is learned without it
    // too. The recalculation below runs whatever the result.
    if (status.statusSkill.LearnSkillId(skillId) == LearnSkillResult::Success && skill)
        LogField(ChatCategory::None, FieldMsgNo::FIELD_MSG_CHATLOG_LEARNING_SKILL, data->name, skill->name);
    status.CalculateParameterAll(_masterDatas, _saveData, _userData.inventory, _gameConfigData);
    if (const CharacterPtr character = Characters().GetUserById(characterId)) {
        // The runtime character has its own maximum, which Heal reads for percentages. It is
        // copied after the recalculation, as it would otherwise keep the old value.
        character->maxHitPoint = status.parameter.equipParam.maxHitPoint;
        character->RefreshParameter();
    }
}

// Also sends the emotion's chat command, so that other players see the emotion.
void FieldNetworkReceiver::PlayItemEmotion(std::int32_t characterId, std::int32_t emotionId) {
    const EmotionData* emotion = _masterDatas.masterEmotionData->LotteryById(emotionId);
    if (!emotion)
        return;
    // Sent before the character is looked up, so the command goes out even if there is no runtime
    // character to play the emotion here.
    _field.fieldContext.sendBuffer->SendChat(ChatType::Say, emotion->command, 0);
    if (const CharacterPtr character = Characters().GetUserById(characterId))
        _field.emotionController.StartEmotion(*character, *emotion, *_masterDatas.masterEmotionScriptData);
}

} // namespace game
