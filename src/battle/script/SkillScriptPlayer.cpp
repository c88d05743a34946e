/*
 * Runs the scripts of one action. Events such as StartSkill or ArriveAll go through CallScript,
 * which makes this player the current one while the Lua function runs, so that the function's
 * commands land in skillScriptQueueList. StackExecute then executes the commands that are due and
 * tells whether the action still has to wait for any. Init and LoadScript come first, because
 * character indexes and events depend on them. What scripts have changed in the scene is recorded
 * in `scene` and hasCamera, and undone by PutBack; Destroy drops commands, traces and numbered
 * effects, but doesn't restore the scene.
 */
#include "battle/script/SkillScriptPlayer.h"

#include "battle/BattleEffectManager.h"
#include "battle/BattleMain.h"
#include "battle/script/SkillCharacterCommands.h"
#include "battle/script/SkillEffectCommands.h"
#include "battle/script/SkillScriptCache.h"
#include "battle/script/SkillScriptResource.h"
#include "battle/ui/UIBattle.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "engine/scene/Transform.h"
#include "field/FieldContext.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/menu/UIFade.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

namespace game {
namespace {

constexpr std::size_t kSkillCommandLimit = 10'000; // no valid script needs more

bool ContainsId(const std::vector<std::int32_t>& ids, std::int32_t id) {
    return std::ranges::find(ids, id) != ids.end();
}

} // namespace

SkillScriptPlayer* SkillScriptSingleton::instance = nullptr;

SkillScriptPlayer::SkillScriptPlayer(BattleMain& battleMain) : battle(battleMain) {}
SkillScriptPlayer::~SkillScriptPlayer() { Destroy(); }

// The order counts, because scripts address characters by their place in these lists. Ids are kept
// instead of pointers, so each use has to look the character up and can notice that it is gone.
void SkillScriptPlayer::Init(std::vector<std::int32_t> attackers, std::vector<std::int32_t> targets) {
    attackerIds = std::move(attackers);
    targetIds = std::move(targets);
}

bool SkillScriptPlayer::LoadScript(SkillScriptCache& cache, const std::string& fileName) {
    // The guard script is needed by GuardSuccess. Its result is ignored; only an empty name for
    // the action's own script makes this function return false.
    cache.LoadScript(SkillScriptCache::GuardScriptName, guardExecuteScript);
    return cache.LoadScript(fileName, executeScript);
}

// Both queries dereference executeScript, so they may only be used after LoadScript has returned
// true. They don't consider the guard script, which can still be loading.
bool SkillScriptPlayer::IsScriptFailed() const { return executeScript->state == SkillScriptResource::StateId::Failed; }
bool SkillScriptPlayer::IsScriptReady() const { return executeScript->state == SkillScriptResource::StateId::Ready; }

bool SkillScriptPlayer::StackExecute(ActionData& actionData, float time) {
    const bool wasBattleCamera = CameraManager::IsBattleCamera();
    std::size_t background = 0, stuck = 0;
    bool hasEnded = false; // whether a command has ended, which can unblock stuck ones
    for (std::size_t i = 0; i < skillScriptQueueList.size();) { // commands can append others to the list
        // The reference stays valid even if Execute appends commands and the list is reallocated,
        // because the list holds pointers. An iterator wouldn't survive that, hence the index.
        // Appended commands that are already due run in this same pass.
        SkillScriptBaseData& command = *skillScriptQueueList[i];
        if (command.IsWait(time)) {
            ++i;
            continue;
        }
        command.Execute(actionData, time);
        if (command.IsErase() && !command.IsRunBackground()) {
            // The next command moves to this index, so `i` must not be increased.
            skillScriptQueueList.erase(skillScriptQueueList.begin() + static_cast<std::ptrdiff_t>(i));
            hasEnded = true;
            continue;
        }
        // An ended command that gets here runs in the background: it stays in the list and is
        // executed again, but nobody waits for it.
        background += command.IsErase();
        stuck += command.IsStuck();
        ++i;
    }
    NoticeCamera(wasBattleCamera);
    // True while there is something to wait for, which includes commands that aren't due yet. With
    // three commands left, one in the background and two stuck, 3 equals 1 + 2 and the script is
    // over, since nothing can free the stuck ones. If a command has ended in this pass, 3 differs
    // from 1 + 0, and the stuck ones get another try.
    return skillScriptQueueList.size() != background + (hasEnded ? 0 : stuck);
}

void SkillScriptPlayer::NoticeCamera(bool wasBattleCamera) {
    // hasCamera is set only if the battle camera was switched off during the script's own work, so
    // PutBack doesn't switch it on when something else had turned it off before.
    if (CameraManager::IsBattleCamera())
        hasCamera = false;
    else if (wasBattleCamera)
        hasCamera = true;
}

void SkillScriptPlayer::PutBack() {
    if (scene.isMapHidden)
        SkillSetMapRenderFlagCmd(*this, true);
    if (scene.areOthersHidden)
        SkillSetOneShotKillRenderFlagCmd(*this, false);
    if (std::exchange(scene.isColoured, false))
        battle.uiBattle->fade->ColorTo(0.3f, engine::Color::Clear());
    if (std::exchange(scene.isShaken, false))
        CameraManager::StopShake();
    // The record is emptied before the loop, which runs over the list taken out of it. A second
    // PutBack thus finds nothing to do, and changes to the record during the loop can't disturb
    // the iteration.
    for (const std::int32_t index : std::exchange(scene.hidden, {}))
        SkillCharacterSetRenderFlagCmd(*this, index, true);
    for (const std::int32_t index : std::exchange(scene.staged, {}))
        SkillCharacterSetOneShotKillFlagCmd(*this, index, false);
    // Unlike the two lists above, this one holds character ids, and characters that are gone by
    // now are skipped.
    for (const std::int32_t id : std::exchange(scene.afloat, {}))
        if (const std::shared_ptr<Character> character = battle.GetCharacterById(id);
            !Character::IsNullOrDestroy(character))
            character->SetGravityFlag(true);
    if (std::exchange(hasCamera, false))
        CameraManager::SetBattleCamera(true);
}

void SkillScriptPlayer::Destroy() {
    // Commands go first, while the effects they may still refer to exist.
    skillScriptQueueList.clear();
    characterTraceList.clear();
    // Effects with number -1 aren't in this list; they were handed to the effect controller.
    // Sounds are left alone.
    for (const auto& [number, effect] : effectList)
        EffectManager::DestroyEffect(effect.Get());
    effectList.clear();
    // From here on, IndexToCharacter finds nobody, so anything that needs an index must be done
    // before.
    targetIds.clear();
    attackerIds.clear();
}

bool SkillScriptPlayer::IsAttacker(std::int32_t id) const { return ContainsId(attackerIds, id); }
bool SkillScriptPlayer::IsTarget(std::int32_t id) const { return ContainsId(targetIds, id); }

// Callbacks

void SkillScriptPlayer::CallScript(SkillScriptResource* script, const char* function,
                                   const std::vector<LuaValue>& arguments) {
    // The pointer is null if no script was loaded, for example because of an empty name. The event
    // is then ignored.
    if (!script)
        return;
    const bool wasBattleCamera = CameraManager::IsBattleCamera();
    // Calls must not be nested: the inner one would reset the pointer, and the rest of the outer
    // script's functions would have no effect.
    SkillScriptSingleton::instance = this;
    script->Call(function, arguments);
    SkillScriptSingleton::instance = nullptr;
    NoticeCamera(wasBattleCamera);
}

void SkillScriptPlayer::StartSkill() { CallScript(executeScript.get(), "SkillOnStart"); }
void SkillScriptPlayer::ArriveAll() { CallScript(executeScript.get(), "SkillOnArriveAll"); }
void SkillScriptPlayer::ArriveEffect(std::int32_t effectNo, float time) {
    // Start times count from the beginning of the script part, not from the arrival. The script
    // therefore gets the time as its first argument and can add its delays: after an arrival at
    // 1.2, something half a second later starts at 1.7.
    CallScript(executeScript.get(), "SkillOnArriveEffect", {double{time}, static_cast<double>(effectNo)});
}
void SkillScriptPlayer::GuardSuccess() { CallScript(guardExecuteScript.get(), "SkillOnGuardSuccess"); }
void SkillScriptPlayer::AvoidSuccess() { CallScript(executeScript.get(), "SkillOnAvoidSuccess"); }
void SkillScriptPlayer::SufferDamage() { CallScript(executeScript.get(), "SkillOnSufferDamage"); }

// Characters

std::shared_ptr<Character> SkillScriptPlayer::IndexToCharacter(std::int32_t index) const {
    // An index is a flag for the list plus a place in it. Since 256 stands for the first attacker,
    // 257 is the second. Without either flag, the index belongs to nobody.
    const bool isAttacker = index & IDX_ATTACKER_FLG;
    if (!isAttacker && !(index & IDX_TARGET_FLG))
        return nullptr;
    const std::vector<std::int32_t>& ids = isAttacker ? attackerIds : targetIds;
    // Unsigned, so that one comparison also rejects negative values: -1 contains the attacker
    // flag, and the remainder becomes a huge number instead of a negative place.
    const auto place = static_cast<std::uint32_t>(index & ~(isAttacker ? IDX_ATTACKER_FLG : IDX_TARGET_FLG));
    if (place >= ids.size())
        return nullptr;
    std::shared_ptr<Character> character = battle.GetCharacterById(ids[place]);
    return Character::IsNullOrDestroy(character) ? nullptr : character;
}

bool SkillScriptPlayer::IsControllingCharacter(std::int32_t index) const {
    const std::shared_ptr<Character> character = IndexToCharacter(index);
    return character && character->IsLeader();
}

bool SkillScriptPlayer::IsEnemy(std::int32_t index) const {
    const std::shared_ptr<Character> character = IndexToCharacter(index);
    return character && character->IsEnemy();
}

float SkillScriptPlayer::CalcCharactersDistance(std::int32_t index1, std::int32_t index2) const {
    const std::shared_ptr<Character> from = IndexToCharacter(index1), to = IndexToCharacter(index2);
    // 0 also means that one of the two is missing.
    return from && to ? Length(to->GetPosition() - from->GetPosition()) : 0;
}

GenderType SkillScriptPlayer::GetGender(std::int32_t index) const {
    const std::shared_ptr<Character> character = IndexToCharacter(index);
    // An invalid index or a destroyed character isn't an error: it counts as male here, and as
    // category 0 below.
    return character ? character->GetGender() : GenderType::Male;
}

std::int32_t SkillScriptPlayer::GetWeaponMotionCategoryType(std::int32_t index) const {
    const std::shared_ptr<Character> character = IndexToCharacter(index);
    return character ? character->weaponMotionCategoryType : 0;
}

// Commands

void SkillScriptPlayer::Queue(std::unique_ptr<SkillScriptBaseData> command) {
    // Stops a script that queues commands in an endless loop. Waiting and background commands
    // count too: with 10,000 in the list, the next one throws.
    if (skillScriptQueueList.size() >= kSkillCommandLimit)
        throw std::length_error("a skill script exceeds the limit of queued commands");
    skillScriptQueueList.push_back(std::move(command));
}

void SkillScriptPlayer::SetGlobalPosition(SkillGlobalPosition type, std::int32_t id) {
    // Stays empty if the character or effect doesn't exist; the previous global position is then
    // kept. The meaning of `id` depends on the type: an area, a character index or an effect
    // number.
    std::optional<engine::Vector3> position;
    switch (type) {
        case SkillGlobalPosition::SetAreaTargets:
            position = GetEffectArea(static_cast<SkillEffectArea>(id));
            break;
        case SkillGlobalPosition::SetCharacter:
            if (const std::shared_ptr<Character> character = IndexToCharacter(id))
                position = character->GetPosition();
            break;
        case SkillGlobalPosition::SetEffect:
            if (const IEffect* effect = GetEffect(id))
                position = effect->GetTransform().GetLocalPosition();
            break;
    }
    if (position) {
        globalPosition = *position;
        globalPositionEnableFlag = true;
    }
}

std::shared_ptr<IResource> SkillScriptPlayer::LoadEffect(const std::string& filename) const {
    return battle.effectController->LoadEffect(filename);
}

bool SkillScriptPlayer::IsEffectVisible() const {
    const ConfigData& config = battle.fieldContext.saveData->configData;
    if (!config.IsBattleEffectVisible())
        return false;
    // One attacker whose side has effects disabled hides them for the whole action. Attackers that
    // are gone don't matter, and without any the effects are visible.
    return std::ranges::all_of(attackerIds, [&](std::int32_t id) {
        const std::shared_ptr<Character> attacker = battle.GetCharacterById(id);
        return Character::IsNullOrDestroy(attacker) ||
               (attacker->IsEnemy() ? config.IsBattleEffectVisibleForEnemy() : config.IsBattleEffectVisibleForParty());
    });
}

IEffect& SkillScriptPlayer::CreateEffect(const IResource& resource, std::int32_t effectNo) {
    IEffect& effect = BattleEffectManager::CreateEffect(&resource);
    if (!IsEffectVisible())
        effect.SetLayer(0); // hidden from all cameras, but still played, because scripts wait for it
    // -1 means that the script doesn't need the effect again. GetEffect can't find it, so it can't
    // be moved or ended by number.
    if (effectNo == -1)
        battle.effectController->AddAutoDestroyEffect(effect);
    else
        effectList.emplace_back(effectNo, effect);
    return effect;
}

IEffect* SkillScriptPlayer::GetEffect(std::int32_t effectNo) const {
    // Null until the effect has been created, which is why commands can be stuck. If a number is
    // used twice, the earlier effect is found.
    const auto found = std::ranges::find(effectList, effectNo, &NumberedEffect::first);
    return found == effectList.end() ? nullptr : found->second.Get();
}

std::shared_ptr<IResource> SkillScriptPlayer::LoadSE(std::int32_t seId) const { return battle.soundCache.LoadSE(seId); }

void SkillScriptPlayer::PlaySE(std::int32_t seId, std::int32_t soundNo) {
    soundList.emplace_back(soundNo, SoundManager::PlaySE(seId));
}

void SkillScriptPlayer::StopSE(std::int32_t soundNo) const {
    // The first entry with the number wins, so a script needs a separate number for each sound it
    // wants to stop. An unknown number does nothing.
    const auto found = std::ranges::find(soundList, soundNo, &std::pair<std::int32_t, std::int32_t>::first);
    if (found != soundList.end())
        SoundManager::StopTrack(found->second, 0.5f);
}

// The mean position of the characters that still exist. Each counts equally, not each side: with
// an attacker at x = 0 and three targets at x = 8, All gives 24 / 4 = 6.
engine::Vector3 SkillScriptPlayer::GetEffectArea(SkillEffectArea area) const {
    engine::Vector3 sum;
    int count = 0;
    const auto add = [&](const std::vector<std::int32_t>& ids) {
        for (const std::int32_t id : ids) {
            const std::shared_ptr<Character> character = battle.GetCharacterById(id);
            if (Character::IsNullOrDestroy(character))
                continue;
            sum += character->GetPosition();
            ++count;
        }
    };
    if (area == SkillEffectArea::Targets || area == SkillEffectArea::All)
        add(targetIds);
    if (area == SkillEffectArea::Attackers || area == SkillEffectArea::All)
        add(attackerIds);
    // If nobody is left, the battle's own position avoids a division by zero.
    return count > 0 ? sum / static_cast<float>(count) : battle.encountPosition;
}

void SkillScriptPlayer::AddCharacterTrace(std::int32_t characterIndex, SkillBoneId weaponBoneId,
                                          const std::shared_ptr<Character>& character, engine::Transform& target,
                                          engine::Transform& parent) {
    characterTraceList.push_back(
        std::make_unique<SkillCharacterConstraintsUpdater>(characterIndex, weaponBoneId, character, target, parent));
}

void SkillScriptPlayer::RemoveCharacterTrace(std::int32_t characterIndex, SkillBoneId weaponBoneId) {
    // Index and bone together identify a trace, and only the first match is removed. Erasing it
    // destroys the updater, which the list owns.
    const auto found = std::ranges::find_if(characterTraceList, [&](const auto& each) {
        return each->characterIndex == characterIndex && each->weaponBoneId == weaponBoneId;
    });
    if (found != characterTraceList.end())
        characterTraceList.erase(found);
}

} // namespace game
