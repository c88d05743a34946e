/*
 * Keeps the parameters and hit points of battlers up to date, plays the lines and effects of
 * skills, and tracks skills that pause the battle. A change in a BattleStatus sets its
 * `updateStatus` flag; UpdateCharacterStatusAll() collects the flags, and UpdateCharacterStatus()
 * rebuilds the bonus, then the parameters, then the control panel. When a battle is left, the
 * bonuses are dropped and the party is calculated afresh. StartAllStop() and StopAllStop() enclose
 * a pause and share `allStopSkillId` with the code that submits the player's commands.
 */
#include "battle/ActionData.h"
#include "battle/BattleEffectManager.h"
#include "battle/BattleMain.h"
#include "battle/BattleStatus.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/ContentConstants.h"
#include "core/const/GameConstant.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterSkillActionData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldContext.h"
#include "field/PartnerTalks.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIPopupMessageManager.h"

#include <algorithm>

// Changes to the status of battlers.

namespace game {
namespace {

// Keeps the current hit points, limited to the new maximum.
void ApplyMaxHitPoint(Character& character) {
    // The maximum must be set first, because SetHitPoint() applies the limit. For example, 900 of
    // 1000 points become 800 of 800 if the maximum falls to 800, but stay 900 if it rises to 1200:
    // a higher maximum doesn't heal.
    character.maxHitPoint = character.characterStatus->parameter.equipParam.maxHitPoint;
    character.SetHitPoint(character.hitPoint);
}

} // namespace

void BattleMain::UpdateCharacterStatus(const CharacterPtr& character) {
    // Battlers other than the player's character are ignored, since the panel updated below
    // belongs to the player.
    if (Character::IsNullOrDestroy(character) || character != currentCharacter || !character->characterStatus)
        return;
    CharacterStatus& status = *character->characterStatus;
    // Starts from an empty bonus, so that nothing remains of effects that have ended when
    // UpdateActiveBonus() fills it in.
    status.battleActiveBonus = {};
    character->battleContext->battleStatus->UpdateActiveBonus(status.battleActiveBonus);
    // Has to come after the bonus is filled in and before ApplyMaxHitPoint(), which reads the
    // maximum from the calculated parameters.
    status.CalculateParameterAfterEquip();
    ApplyMaxHitPoint(*character);
    uiBattle->uiControlPanel->recalculateSkillTime();
    uiBattle->uiControlPanel->updateSkillPanelStatus();
}

void BattleMain::UpdateCharacterStatusAll() {
    for (const CharacterPtr& character : battleCharacters) {
        if (Character::IsNullOrDestroy(character) || !character->battleContext)
            continue;
        BattleStatus& status = *character->battleContext->battleStatus;
        // Reads and clears the flag in one step, so several changes between two calls cost one
        // recalculation. The flag is cleared for other battlers as well, although
        // UpdateCharacterStatus() does nothing for them.
        if (std::exchange(status.updateStatus, false))
            UpdateCharacterStatus(character);
    }
}

void BattleMain::CalculateCharacterStatus(std::int32_t characterId) {
    if (characterId != GetCurrentCharacterId() || !currentCharacter->characterStatus)
        return;
    // Unlike UpdateCharacterStatus(), this calculates from the save data and the inventory.
    // BattlePaletteController::Init() calls it at the start of a battle.
    currentCharacter->characterStatus->CalculateParameterAll(*fieldContext.masterDatas, *fieldContext.saveData,
                                                             fieldContext.userData->inventory,
                                                             *fieldContext.gameConfigData);
    ApplyMaxHitPoint(*currentCharacter);
}

void BattleMain::UpdateCharacterStatusForWeaponChange(std::int32_t characterId) {
    const CharacterPtr character = GetCharacterById(characterId);
    if (Character::IsNullOrDestroy(character) || !character->characterStatus)
        return;
    const MasterDatas& masterDatas = *fieldContext.masterDatas;
    const ItemData* weapon = character->characterStatus->equipData.GetItemData(
        EquipsIndex::MainWeapon, fieldContext.userData->inventory, masterDatas);
    // An empty weapon slot counts as bare hands, so that an unarmed character has a note interval
    // too. If the master data lacks that item, the panel keeps its previous interval.
    if (!weapon)
        weapon = masterDatas.masterItemData->GetById(ItemConstant::ITEM_BARE_HANDS);
    if (weapon)
        uiBattle->uiControlPanel->noteIntervalTime = weapon->GetNoteIntervalTime();
}

void BattleMain::UpdateCharacterStatusLeaveBattle() {
    const SaveData& saveData = *fieldContext.saveData;
    for (const CharacterPtr& character : battleCharacters) {
        if (!character->characterStatus || !saveData.IsPartyMember(character->NetworkId()))
            continue;
        CharacterStatus& status = *character->characterStatus;
        // Cleared before the calculation, so that bonuses from the battle don't carry over into
        // the parameters used outside it.
        status.battleActiveBonus = {};
        status.CalculateParameterAll(*fieldContext.masterDatas, saveData, fieldContext.userData->inventory,
                                     *fieldContext.gameConfigData);
        ApplyMaxHitPoint(*character);
        // Must follow ApplyMaxHitPoint() to fill up to the new maximum. With a maximum of 1000
        // after the battle, a defeated member goes from 0 to 1000, while after any other result
        // the remaining points are kept within the limit.
        if (battleResult.resultDead)
            character->SetHitPoint(character->maxHitPoint);
    }
}

void BattleMain::PlaySkillAction(SkillActionTrigger trigger, const CharacterPtr& character, std::int32_t skillId) {
    CharacterBattleContext& context = *character->battleContext;
    // Removed before an action is looked up, so the old charge effect disappears even if the skill
    // has no action for this trigger. In that case, `battleStateSkillId` also keeps its value.
    context.DestroyChargeEffect();
    const SkillActionData* action = fieldContext.masterDatas->masterSkillActionData->Lottery(skillId, trigger);
    if (!action)
        return;
    if (!action->talk.empty())
        fieldContext.uiPopupMessageManager->setReservedDefault(character, action->talk);
    if (!action->voiceName.empty() && fieldContext.saveData->configData.IsVoiceDownload())
        // There are only Japanese voices.
        SoundManager::PlayVoice(SaveData::GetLanguagePath(GameConstant::AssetVoicePath, "", Language::Japanese),
                                action->voiceName);
    context.battleStateSkillId = skillId;
    if (!action->effectName.empty()) {
        effectController->LoadEffect(action->effectName); // caches the effect for the next use
        context.chargeEffectResource = ResourceManager::Load("effects/" + action->effectName);
    }
}

void BattleMain::PlayPartnerTalk(const PartnerTalk& talk) {
    // The first living partner in the list speaks, and the return ends the search so that the line
    // isn't said twice. Without such a partner, nothing happens.
    for (const std::int32_t id : _start.characterIds) {
        const CharacterPtr character = GetCharacterById(id);
        if (!Character::IsNullOrDestroy(character) && character->IsPartner() && !character->isDead)
            return fieldContext.partnerTalks->PlayTalk(character, talk, [] {});
    }
}

// Skills that pause all other characters

void BattleMain::StartAllStop(const ActionData& action) {
    allStop = true;
    // Remembered for SubmitPlayerCommnad(), which sends it when the player skips the pause.
    allStopSkillId = action.actionId;
    const auto isOwn = [this](std::int32_t id) {
        // An id of 0 is ruled out first. Otherwise an unused attacker id could equal the id of a
        // partner that doesn't exist, and the button would appear for someone else's skill.
        return id != 0 && (id == GetCurrentCharacterId() || id == GetFollowingCharacterId());
    };
    // The pause set above applies in any case. These conditions just decide whether the player may
    // skip it: the network version must support it, and the player's character or its partner must
    // take part in the action.
    if (!fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::ComboSkip) ||
        !(isOwn(action.attackerId) || isOwn(action.subAttackerId)))
        return;
    uiBattle->uiSkipButton->resume();
    uiBattle->uiSkipButton->setEnableControl(true);
}

void BattleMain::StopAllStop() {
    uiBattle->uiSkipButton->setSuspend();
    uiBattle->uiSkipButton->setEnableControl(false);
    allStop = false;
    // Reset so that a later command can't carry the id of a skill that has already finished.
    allStopSkillId = 0;
}

} // namespace game
