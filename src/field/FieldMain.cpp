#include "field/FieldMain.h"

#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/resource/ResourceManager.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/player/quest/QuestManager.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "field/info/ServerMessenger.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/item/TradeMessages.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "ui/chat/UILogWindowController.h"

#include <algorithm>

namespace game {

FieldMain::FieldMain() = default;
FieldMain::~FieldMain() = default;

void FieldMain::OnSuspendScreenShot() { CameraManager::GetUICamera().SetEnabled(false); }
void FieldMain::OnResumeScreenShot() { CameraManager::GetUICamera().SetEnabled(true); }

void FieldMain::PresentInventoryItemData(std::int32_t itemId, std::int32_t count) {
    if (questManager)
        questManager->CallPresentEvent(itemId, count);
}

void FieldMain::CreateHealEffect(Character& character) {
    const auto& resource = GlobalData::fieldResource->healEffectResource;
    if (character.effect || !resource || !resource->IsReady())
        return;
    IEffect& effect = EffectManager::CreateEffect(dynamic_cast<const engine::Template*>(resource->GetResource().get()));
    effect.GetTransform().SetPosition(character.GetHitBonePosition());
    effect.SetAutoDestroy(true);
    effect.SetEnabled(true);
    effect.Play();
    character.effect = effect;
}

bool FieldMain::needToRewardForEventQuest() const {
    if (!questEventManager)
        return false;
    const QuestEventManagerData& data = questEventManager->EventData;
    return data.masterData && data.isQuestEvent && !data.hasReceivedReward &&
           data.subduedEnemyCount >= data.masterData->targetCount;
}

void FieldMain::OnRecvTradeEvent(const TradeEvent& event) {
    if (needToRewardForEventQuest() && questEventManager->EventData.clearDropId == event.tradeId)
        questEventManager->EventData.clearDropId = 0;
    const bool isQueued = std::ranges::any_of(tradeList, [&](const TradeEvent& queued) {
        return queued.tradeType == event.tradeType && queued.tradeId == event.tradeId;
    });
    if (event.responseCode == TradeEventResponseCode::Success && !isQueued)
        tradeList.push_back(event);
}

void FieldMain::PopTrade() {
    if (!tradeList.empty())
        tradeList.erase(tradeList.begin());
}

void FieldMain::PopInventoryRequest() {
    if (!inventoryRequests.empty())
        inventoryRequests.erase(inventoryRequests.begin());
}

void FieldMain::AddChatData(std::int32_t characterId, std::string_view name, std::string_view message,
                            ChatType chatType, bool gm, std::int64_t msgId, float talkTime) {
    const std::string text = name.empty() ? std::string(message) : std::string(name) + ": " + std::string(message);
    fieldContext.uiLogWindowController->AddMessage(
        {characterId, text, chatType, ChatCategory::None, gm, msgId, talkTime});
}

void FieldMain::AddChatDataForOPC(std::int32_t characterId, std::string_view name, std::string_view message,
                                  ChatType chatType, bool gm, std::int64_t msgId, float talkTime) {
    if (leaderCharacter && leaderCharacter->NetworkId() == characterId) // has seen it already
        return;
    if (chatType == ChatType::System)
        return serverMessenger->setServerMessageForServerSystem(std::string(message));
    AddChatData(characterId, name, message, chatType, gm, msgId, talkTime);
}

void FieldMain::UpdateFriendUnreadMsg(std::int32_t friendId, std::int32_t count) {
    fieldContext.userData->friendListData.UpdateUnreadMsgNum(friendId, count);
    fieldContext.updateMailNoticeIcon = true;
}

} // namespace game
