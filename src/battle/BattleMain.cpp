#include "battle/BattleMain.h"

#include "battle/ActionData.h"
#include "battle/BattleActionController.h"
#include "battle/BattleEffectManager.h"
#include "battle/BattlePaletteController.h"
#include "battle/BattleTargetArrowManager.h"
#include "battle/BattleTutorialContext.h"
#include "character/runtime/Character.h"

#include <algorithm>

namespace game {

BattleMain::BattleMain(FieldContext& context, FieldNetworkReceiver* /*netReceiver*/) : fieldContext(context) {}
BattleMain::~BattleMain() = default;

void BattleMain::CreateBattleUI() {}
void BattleMain::Start(const BattleStartInfo&, CharacterInput&) {}
void BattleMain::Update() {}
void BattleMain::Destroy() {}
void BattleMain::OnSuspendScreenShot() {}
void BattleMain::OnResumeScreenShot() {}
bool BattleMain::IsUIBattleControlEnabled() const { return false; }
bool BattleMain::IsKeyControlEnabled() const { return true; }
void BattleMain::StartAllStop(const ActionData&) {}
void BattleMain::StopAllStop() {}

std::int32_t BattleMain::GetCurrentCharacterId() const { return currentCharacter ? currentCharacter->NetworkId() : 0; }
std::int32_t BattleMain::GetFollowingCharacterId() const { return 0; }

BattleMain::CharacterPtr BattleMain::GetCharacterById(std::int32_t id) const {
    const auto found = std::ranges::find_if(battleCharacters, [&](const auto& c) { return c->NetworkId() == id; });
    return found == battleCharacters.end() ? nullptr : *found;
}

std::int32_t BattleMain::GetEnemyCount() const {
    return static_cast<std::int32_t>(
        std::ranges::count_if(battleCharacters, [](const auto& c) { return c->IsEnemy(); }));
}

void BattleMain::EventEntrant(const EntrantCharacter&) {}
void BattleMain::RemoveCharacter(const CharacterPtr&) {}
void BattleMain::UpdateCharacterStatus(const CharacterPtr&) {}
void BattleMain::CalculateCharacterStatus(std::int32_t) {}
void BattleMain::UpdateCharacterStatusForWeaponChange(std::int32_t) {}
void BattleMain::PlaySkillAction(SkillActionTrigger, const CharacterPtr&, std::int32_t) {}
void BattleMain::PlayPartnerTalk(const PartnerTalk&) {}
void BattleMain::InitTarget() {}
void BattleMain::OnReplaceSkillPanel(const ReplaceSkillData&) {}
void BattleMain::AddActionData(std::shared_ptr<ActionData>) {}
void BattleMain::OnRecvBattleEntrantEvent(const BattleEntrantEvent&) {}
void BattleMain::OnRecvBattleLeavingEvent(const BattleLeavingEvent&) {}
void BattleMain::OnRecvBattleSelectEvent(const BattleSelectEvent&) {}
void BattleMain::OnRecvActionEvent(const ActionEvent&) {}
void BattleMain::OnRecvActionFinishedEvent(const ActionFinishedEvent&) {}
void BattleMain::OnRecvExitBattleEvent(const ExitBattleEvent&) {}
void BattleMain::OnRecvRaidInformationEvent(const RaidInformationEvent&) {}
void BattleMain::OnRecvResurrectionChoicesEvent(const ResurrectionChoicesEvent&) {}
void BattleMain::OnRecvResurrectionChoicesReplyEvent(const ResurrectionChoicesReplyEvent&) {}
void BattleMain::OnRecvEvent(const EventPacketBase&) {}

} // namespace game
