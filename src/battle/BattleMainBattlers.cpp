/*
 * Keeps battleCharacters, the list of everyone in the battle, together with two side lists for
 * characters that are still loading or still lack a position. EventEntrant finds or creates a
 * character, InitBattler fills its battle state, and PlaceBattler gives it a position or puts it
 * in reserve. Loading is then polled: ReadyBattleData brings the starters to BattleReady, and
 * UpdateEntrantCharacters sends later arrivals straight to Battle. UpdateReserveEntrantCharacters
 * retries the characters without a position. RemoveCharacter undoes all of this, and the position
 * it frees can go to a reserve character.
 */
#include "battle/BattleEffectManager.h"
#include "battle/BattleMain.h"
#include "battle/BattlePopupReserveList.h"
#include "battle/BattleStatus.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/util/ArrayExtension.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldContext.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/field/EntrantCharacter.h"

#include <algorithm>

// Finding, adding and removing battlers.

namespace game {

// 0 stands for "no controlled character", so callers can compare IDs without a null check of their
// own.
std::int32_t BattleMain::GetCurrentCharacterId() const { return currentCharacter ? currentCharacter->NetworkId() : 0; }
// Read from the save data and not from battleCharacters, so the ID alone doesn't prove that this
// character is in the battle.
std::int32_t BattleMain::GetFollowingCharacterId() const { return fieldContext.saveData->GetFollowingCharacter().id; }

BattleMain::CharacterPtr BattleMain::GetCharacterById(std::int32_t id) const {
    // Dereferences each element, so battleCharacters must not contain null; EventEntrant returns
    // before its push_back if it has no character.
    const auto found = std::ranges::find(battleCharacters, id, [](const CharacterPtr& c) { return c->NetworkId(); });
    return found == battleCharacters.end() ? nullptr : *found;
}

std::int32_t BattleMain::GetEnemyCount() const {
    return static_cast<std::int32_t>(
        std::ranges::count_if(battleCharacters, [](const CharacterPtr& c) { return c->IsEnemy(); }));
}

// Tells the battlers named in the start info from those that join later.
bool BattleMain::IsStarter(std::int32_t id) const {
    return std::ranges::find(_start.characterIds, id) != _start.characterIds.end();
}

// Joining

BattleMain::CharacterPtr BattleMain::FindBattler(const EntrantCharacter& entrant) const {
    const CharacterManager& characters = *fieldContext.characterManager;
    switch (entrant.objectType) {
        case ObjectType::BattleEnemy:
            return characters.GetBattleEnemyById(entrant.objectId);
        case ObjectType::User:
            return characters.GetUserById(entrant.objectId);
        default:
            return characters.GetUserOrEnemyById(entrant.objectId);
    }
}

BattleMain::CharacterPtr BattleMain::CreateBattler(const EntrantCharacter& entrant) const {
    CharacterManager& characters = *fieldContext.characterManager;
    if (entrant.objectType == ObjectType::User) {
        // A user that is its own parent is a player. With objectId 7 and parentObjectId 7 the
        // contact below is considered; with parentObjectId 5 it is skipped, but the character is
        // still created.
        const bool isPlayer = entrant.objectId == entrant.parentObjectId;
        if (isPlayer && entrant.objectId != GetCurrentCharacterId() &&
            fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::CommunityContactVer) &&
            !fieldContext.userData->blockList.IsContains(entrant.objectId))
            _netReceiver->AddContact(
                entrant.objectId, entrant.name,
                fieldContext.groupBattleInfo.IsActive() ? ContactType::GroupBattle : ContactType::Battle);
        // Users are created by the receiver, so this branch requires a battle with a non-null
        // _netReceiver.
        return _netReceiver->AddUserCharacter(entrant);
    }
    if (entrant.objectType != ObjectType::BattleEnemy)
        return nullptr;
    CharacterPtr enemy;
    if (entrant.avatarType == EntrantAvatarType::Enemy)
        enemy = characters.AddFieldEnemy(entrant.position, entrant.rotationY, entrant.objectId, entrant.enemyId,
                                         entrant.enemyIndividuals, entrant.ableToEnterBattle, *fieldContext.masterDatas,
                                         *fieldContext.messageResource);
    // Reached for enemies with another avatar type, and also if the call above returned no
    // character. The look then comes from the entrant itself instead of the master data.
    if (!enemy)
        enemy = characters.AddFieldEnemy(entrant.position, entrant.rotationY, entrant.objectId,
                                         _netReceiver->MakeAvatarData(entrant, true), entrant.name,
                                         entrant.ableToEnterBattle);
    enemy->useModelObject = enemy->avatarData != nullptr;
    return enemy;
}

void BattleMain::EventEntrant(const EntrantCharacter& entrant) {
    CharacterPtr character = FindBattler(entrant);
    // Remembered now because `character` is filled in below; InitBattler reads the enemy's master
    // data only for a character created here.
    const bool isNew = !character;
    if (isNew)
        character = CreateBattler(entrant);
    // Still null if the character is unknown and its type is neither User nor BattleEnemy; such an
    // entrant is ignored.
    if (!character)
        return;
    std::erase(_deleteWaitCharacterList, entrant.objectId); // the character can return before it was removed
    // Checked before the push_back below. A repeated event thus refreshes hit points and battle
    // state, but doesn't list or place the character twice.
    const bool isHere = std::ranges::find(battleCharacters, character) != battleCharacters.end();
    InitBattler(*character, entrant, isNew);
    if (isHere) // the event has only updated the character's state
        return;
    character->SetBattle();
    battleCharacters.push_back(character);
    _entrantCharacters.push_back(character);
    // Must follow the push_back, because the count is taken from battleCharacters.
    UpdateRaidJoinCount();
    PlaceBattler(character);
    // Starters get no effect of their own; it marks users who come into a battle already set up.
    if (character->IsUser() && !IsStarter(entrant.objectId))
        effectController->CreateEntrantBattleEffect(*character);
}

void BattleMain::InitBattler(Character& character, const EntrantCharacter& entrant, bool isNew) {
    character.maxHitPoint = entrant.maxHitPoint;
    character.SetHitPoint(entrant.hitPoint);
    // Derived from the hit points, so it has to follow SetHitPoint.
    character.isDead = character.IsHitPointEmpty();
    character.isGm = entrant.gm;
    // Has to come before the context is dereferenced: LeaveBattlers drops the context of the
    // characters it keeps, so the player's own characters arrive here without one in the next
    // battle.
    character.InitBattleContext();
    CharacterBattleContext& context = *character.battleContext;
    context.battle = this;
    context.popupReserveList->Init(uiBattle);
    context.battleStatus->currentMaxHitPoint = entrant.maxHitPoint;
    context.battleStatus->SetCurrentHitPoint(entrant.hitPoint);
    // The cast also gives null for an enemy whose avatar data is missing or of another class. Such
    // enemies, like users and battlers already known, keep the context as it is after the lines
    // above.
    const auto* look = isNew && entrant.objectType == ObjectType::BattleEnemy
                           ? dynamic_cast<const CharacterEnemyAvatarData*>(character.avatarData.get())
                           : nullptr;
    if (!look)
        return;
    const EnemyData& row = look->data;
    // The flags are stored as prohibitions, so a set bit turns an ability off. A row with flags 0
    // can move, rotate and be locked on to.
    const auto isAble = [&](EnemyFlag disabled) { return (row.flags & static_cast<int>(disabled)) == 0; };
    context.battleStatus->elementalType = row.elementalType;
    context.moveEnabled = isAble(EnemyFlag::MoveDisabled);
    context.rotationEnabled = isAble(EnemyFlag::RotationDisabled);
    context.targetLockonEnabled = isAble(EnemyFlag::TargetLockonDisabled);
    context.battleHitArea = row.battleHitArea;
    context.nameIndex = entrant.enemyIndex;
    context.battleNameplateViewPositionY = row.battleNameplateViewPosY;
    // A height of 0 means that the row sets none, and leaves the position type unchanged.
    if (row.battleNameplateViewPosY != 0)
        context.battleNameplateViewPositionType = CharacterBattleNameplateViewPositionType::Fixed;
}

void BattleMain::PlaceBattler(const CharacterPtr& character) {
    // Only enemies need a free head status. The test comes before TakePlace, so an enemy that has
    // to wait for one doesn't occupy a position meanwhile.
    const bool hasHeadStatus = !character->IsEnemy() || uiBattle->uiControlPanel->isBlankEnemy();
    const BattleCharacterLayoutData* const own = hasHeadStatus ? _layout.TakePlace(*character) : nullptr;
    // Without a position of its own the character stands in the middle until
    // UpdateReserveEntrantCharacters finds one.
    const BattleCharacterLayoutData place = own ? *own : _layout.GetMiddle(*character);
    if (!character->IsLeader()) {
        character->SetPosition(place.position);
        character->SetRotation(place.rotation);
        character->battleContext->SetOrgPosition(place.position);
    }
    if (own)
        uiBattle->addEntrantCharacter(character);
    else
        _reserveEntrantCharacters.push_back(character);
}

void BattleMain::UpdateReserveEntrantCharacters() {
    // Returning true drops the character from the reserve; false keeps it for the next call.
    ArrayExtension::RemoveIf(_reserveEntrantCharacters, [this](const CharacterPtr& character) {
        if (Character::IsNullOrDestroy(character))
            return true;
        // As in PlaceBattler, tested before TakePlace: otherwise a waiting enemy would take
        // another position on every call.
        if (character->IsEnemy() && !uiBattle->uiControlPanel->isBlankEnemy())
            return false;
        const BattleCharacterLayoutData* const place = _layout.TakePlace(*character);
        if (!place)
            return false;
        if (!character->IsLeader())
            character->battleContext->SetOrgPosition(place->position); // the character walks there automatically
        uiBattle->addEntrantCharacter(character);
        return true;
    });
}

// Loading battlers

bool BattleMain::ReadyBattleData() {
    bool isReady = true;
    for (const std::int32_t id : _start.characterIds) {
        const CharacterPtr character = GetCharacterById(id);
        // A starter whose entrant event hasn't arrived yet counts as not ready, so the battle
        // can't begin without it.
        if (Character::IsNullOrDestroy(character)) {
            isReady = false;
        } else if (character->state <= CharacterStateId::LoadBattleModel) {
            if (!character->IsLeader() && character->modelLifeTime > 0 && character->isActive)
                character->SetActive(false); // all battlers appear at the same time
            // Called again on each poll until the state moves on. The result stays false even if
            // this call completes the model, because the animations are checked on a later poll.
            _modelLoader.LoadBattleModel(character);
            isReady = false;
        } else if (character->state == CharacterStateId::LoadBattleMotion) {
            // Finishing here leaves isReady untouched, so the poll that completes the last starter
            // already returns true.
            if (BattleModelLoader::IsReady(*character)) {
                BattleModelLoader::Finish(*character, CharacterStateId::BattleReady);
                // Without this the character would stay in the list for good:
                // UpdateEntrantCharacters releases only destroyed characters and those in
                // LoadBattleMotion, not those in BattleReady.
                std::erase(_entrantCharacters, character);
            } else {
                isReady = false;
            }
        }
    }
    return isReady;
}

// Ignores the characters of other players, who may still be loading.
bool BattleMain::AreOwnReady() const {
    return std::ranges::all_of(_start.characterIds, [this](std::int32_t id) {
        const CharacterPtr character = GetCharacterById(id);
        // An absent starter blocks even if it belongs to another player, since without the
        // character its kind can't be checked.
        if (Character::IsNullOrDestroy(character))
            return false;
        const bool isNeeded = character->IsLeader() || character->IsFollowingCharacter() || character->IsEnemy();
        return !isNeeded || character->state == CharacterStateId::BattleReady;
    });
}

// Loads battlers that join during the battle, or that weren't ready when it began.
void BattleMain::UpdateEntrantCharacters() {
    ArrayExtension::RemoveIf(_entrantCharacters, [this](const CharacterPtr& character) {
        if (Character::IsNullOrDestroy(character))
            return true;
        // The state is read again below, so a character that reaches LoadBattleMotion in this call
        // can be finished in the same frame.
        if (character->state == CharacterStateId::Field || character->state == CharacterStateId::LoadBattleModel)
            _modelLoader.LoadBattleModel(character);
        if (character->state != CharacterStateId::LoadBattleMotion || !BattleModelLoader::IsReady(*character))
            return false;
        // Goes to Battle and not to BattleReady, because there is no common entrance left to wait
        // for.
        BattleModelLoader::Finish(*character, CharacterStateId::Battle);
        return true;
    });
}

// Leaving

void BattleMain::RemoveCharacter(const CharacterPtr& character) {
    const CharacterPtr removed = character; // the argument can be an element of one of the lists
    // Frees the position for the characters in reserve.
    _layout.LeavePlace(removed->NetworkId());
    std::erase(_entrantCharacters, removed);
    std::erase(_reserveEntrantCharacters, removed);
    std::erase(battleCharacters, removed);
    fieldContext.characterManager->RemoveCharacter(removed);
    // Comes after the erasure, so that the removed character is no longer counted.
    UpdateRaidJoinCount();
}

} // namespace game
