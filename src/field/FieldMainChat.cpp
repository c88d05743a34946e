/*
 * Turns chat lines into log entries, speech bubbles and actions of the characters on the map.
 * Lines from the server enter through AddChatDataForOPC, which drops the player's own and diverts
 * system messages; the rest go to AddChatData. There ExecuteCommandLine gets the line first, and a
 * line that it recognises goes no further. What remains is rewritten if it is a stamp or a duel
 * result, gets the speaker's name and is passed to the bubble and the log.
 */
#include "app/GlobalData.h"
#include "character/input/CharacterActionEventDecision.h"
#include "character/runtime/Character.h"
#include "core/asset/IResource.h"
#include "core/const/ChatTypes.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/FieldWorld.h"
#include "field/map/MapActionPoint.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/panel/wrap/UIImageData.h"

// Chat on the map. Emotes, stamps and shared actions are sent as lines that begin with a slash.

namespace game {
namespace {

constexpr std::int32_t kFishingFight = 10121, kFishingFightLoop = 10122; // animations: the start, followed by the loop
// Stands for a line without a rotation, so that 0 remains a usable angle.
constexpr float kNoRotation = -1000;

} // namespace

void FieldMain::AddChatDataForOPC(std::int32_t characterId, std::string_view name, std::string_view message,
                                  ChatType chatType, bool gm, std::int64_t msgId, float talkTime) {
    if (fieldContext.saveData->GetLeader().id == characterId) // the player's own lines are displayed when sent
        return;
    if (chatType == ChatType::System)
        return fieldContext.serverMessenger->setServerMessageForServerSystem(std::string(message));
    AddChatData(characterId, name, message, chatType, gm, msgId, talkTime);
}

void FieldMain::AddChatData(std::int32_t characterId, std::string_view name, std::string_view message,
                            ChatType chatType, bool gm, std::int64_t msgId, float talkTime) {
    const CharacterPtr speaker = fieldContext.characterManager->GetUserById(characterId);
    // A speaker who is missing or inactive still gets a log entry, but no bubble.
    const bool isThere = !Character::IsNullOrDestroy(speaker) && speaker->isActive;
    std::string text(message);
    std::optional<UIImageData> stampImage;
    // System lines aren't searched for commands, so they can't move a character.
    if (chatType != ChatType::System) {
        // The id is passed besides the speaker, since partners and hidden players are looked up by
        // it.
        if (ExecuteCommandLine(isThere ? speaker : nullptr, characterId, message))
            return;
        if (const StampData* stamp =
                TextUtil::TextCommandAnalysisForStamp(message, *fieldContext.masterDatas->masterStampData)) {
            // The log gets the stamp's command as text. The bubble shows the image, or this text
            // while the image isn't loaded.
            text = stamp->command;
            stampImage = GetStampImage(*stamp);
        } else if (TextUtil::TextCommandAnalysisForPvPWin(message)) {
            // With duels turned off the result is dropped altogether, log included.
            if (!fieldContext.saveData->configData.IsDuelEnable())
                return;
            // Don't show the text of the received line: players could write anything after the command, and the
            // winner's client may use another language.
            text = TextUtil::Replace(
                fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_DUEL_WINNER_LOG), name);
            // As a system line it gets no bubble, and the empty name keeps the winner, who is
            // already in the text, from being put in front again.
            chatType = ChatType::System;
            name = {};
        }
    }
    if (!name.empty())
        text = TextUtil::Replace(fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_CHAT_MSG),
                                 name, text);
    if (isThere && (chatType == ChatType::Say || chatType == ChatType::Guild || chatType == ChatType::Party))
        fieldContext.uiPopupMessageManager->setChatMessage(speaker, stampImage ? "" : text,
                                                           stampImage ? &*stampImage : nullptr, 0,
                                                           UIPopupMessageManager::SPEAKER_MODE::NONE);
    // The text is moved into the entry, so the bubble above has to read it first.
    fieldContext.uiLogWindowController->AddMessage({.characterId = characterId,
                                                    .msg = std::move(text),
                                                    .speakType = chatType,
                                                    .isGm = gm,
                                                    .msgId = msgId,
                                                    .talkTime = talkTime});
}

// Executes a command line; returns false if the line is ordinary text. `speaker` is null for characters that aren't on
// the map.
bool FieldMain::ExecuteCommandLine(const CharacterPtr& speaker, std::int32_t characterId, std::string_view line) {
    const MasterDatas& masterDatas = *fieldContext.masterDatas;
    if (const EmotionData* emotion = TextUtil::TextCommandAnalysisForEmotion(line, *masterDatas.masterEmotionData)) {
        if (!speaker)
            return true;
        StartEmotion(speaker, *emotion);
        if (const CharacterPtr partner = FindPartnerOf(characterId); partner && partner->isActive)
            StartEmotion(partner, *emotion);
        return true;
    }
    if (std::int32_t pointId = 0; TextUtil::TextCommandAnalysisForActionEvent(line, pointId)) {
        // This also finds players who are hidden by a menu.
        const CharacterPtr actor = fieldContext.characterManager->GetUserById(characterId);
        // The player's own character and partner are left out, since JoinActionEvent is meant for
        // others.
        if (!Character::IsNullOrDestroy(actor) && !actor->IsMy() && !actor->IsPartner())
            JoinActionEvent(actor, pointId);
        return true;
    }
    if (const float yaw = TextUtil::TextCommandAnalysisForRotate(line); yaw != kNoRotation) {
        if (speaker)
            speaker->SetRotation(engine::Quaternion::Euler({0, yaw, 0}));
        return true;
    }
    // Zero means that the line holds no fishing motion.
    if (const std::int32_t motion = TextUtil::TextCommandAnalysisForFishingMotion(line)) {
        if (speaker && speaker->IsActiveModel()) {
            speaker->PlayFishing(motion);
            // The start animation 10121 is followed by 10122; other motions play alone.
            if (motion == kFishingFight)
                speaker->AddNextPlayMotionGroupId(kFishingFightLoop);
        }
        return true;
    }
    return false;
}

// A partner is a user character whose parentCharacterId is the owner's id. Null means that none is
// on the map.
FieldMain::CharacterPtr FieldMain::FindPartnerOf(std::int32_t characterId) const {
    for (const CharacterPtr& character : fieldContext.characterManager->characters)
        if (character->IsUser() && character->parentCharacterId == characterId)
            return character;
    return nullptr;
}

// Makes another player and their partner start an action on the map, or stop if there is no such action point.
void FieldMain::JoinActionEvent(const CharacterPtr& speaker, std::int32_t pointId) {
    const CharacterPtr partner = FindPartnerOf(speaker->NetworkId());
    const auto point = _world->actionPointManager.actionEvents.GetById(pointId);
    const auto isReady = [](const CharacterPtr& character) {
        return character && character->IsActiveModel() && character->IsModelAndMotionReady();
    };
    if (!point) {
        EndActionEvent(speaker);
        EndActionEvent(partner);
        return;
    }
    // Player and partner are tested separately, so one whose model is still loading doesn't hold
    // up the other. Whoever isn't ready is skipped and not tried again here.
    if (isReady(speaker))
        point->OnActivateForOther(speaker);
    if (isReady(partner))
        point->OnActivateForOtherPartner(partner);
}

// Returns no value until the image file has loaded.
std::optional<UIImageData> FieldMain::GetStampImage(const StampData& stamp) const {
    const auto resource = GlobalData::fieldResource->LoadStamp(fieldContext.saveData->GetLanguagePath(stamp.fileName));
    // AddChatData then falls back to the stamp's text, and a later line with the same stamp can
    // show the image.
    if (!resource || !resource->IsReady())
        return {};
    return UIImageData(resource->GetResource(), resource->GetResourceByName(stamp.fileName + "_a"));
}

void FieldMain::SendActionEventCommand(std::int32_t actionPointId) {
    // For point 12 the line is "/actionevent12", which receiving clients recognise in
    // ExecuteCommandLine, so the format must match on both sides.
    fieldContext.sendBuffer->SendChat(ChatType::Say, "/actionevent" + std::to_string(actionPointId), 0);
}

void FieldMain::StartEmotion(const CharacterPtr& character, const EmotionData& emotion) {
    emotionController.StartEmotion(*character, emotion, *fieldContext.masterDatas->masterEmotionScriptData);
}

void FieldMain::StartPartnerAction(PartnerActionTrigger trigger, std::int32_t argument) {
    fieldContext.partnerAction->Action(trigger, argument);
}

void FieldMain::CountProgress(MissionAchievementMissionCategory category, std::int32_t count) {
    _world->missionManager.CountProgress(category, count);
}

bool FieldMain::IsCasinoRun() const {
    // A further casino game has to be added here to be counted.
    return sceneList.IsBlackjackRun() || sceneList.IsRouletteRun() || sceneList.IsSlotRun();
}

} // namespace game
