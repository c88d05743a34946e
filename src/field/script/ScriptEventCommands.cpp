/*
 * Carries out one script command at a time. ScriptEventExecute deals with flow control itself,
 * then offers the command to the handlers that can stop the script, and finally to those that act
 * at once and let it go on. Its return value tells the caller to go on, stop or end, or is the
 * answer to a query. Choice commands build up one window in _select over several calls, until a
 * Show command hands it to the scene director. For many commands, a quest or actor ID of 0 means
 * the one the script was started for.
 */
#include "camera/CameraManager.h"
#include "camera/CameraTalkType.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterCommands.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/message/Message.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/physics/MeshCollider.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/NavigateInfo.h"
#include "field/director/FieldSceneDirector.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "field/quest/QuestManager.h"
#include "field/script/MapScriptPlayer.h"
#include "field/script/ScriptEventField.h"
#include "field/script/ScriptEventPlayer.h"
#include "field/scriptchoices/UIScriptChoices.h"
#include "platform/services/TrackingTool.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/message/UIPopupMessageManager.h"

#include <algorithm>

// Script commands, except for those that open menus.

namespace game {
namespace {

using Execute = ScriptEventExecuteType;
using SelectMode = UIScriptChoices::SelectMode;

// Script values are integers: milliseconds, hundredths of a unit, and colours up to 255.
float ToSeconds(std::int32_t milliseconds) { return static_cast<float>(milliseconds) / 1000; }
// The script's hundredths become units: 250, 0, -1200 gives 2.5, 0, -12.
engine::Vector3 ToPosition(std::int32_t x, std::int32_t y, std::int32_t z) {
    return engine::Vector3{static_cast<float>(x), static_cast<float>(y), static_cast<float>(z)} / 100;
}
// Maps 0 to 255 onto 0 to 1, so 51 becomes 0.2. Values outside that range are not clamped here.
engine::Color ToColor(std::int32_t red, std::int32_t green, std::int32_t blue, std::int32_t alpha) {
    const auto channel = [](std::int32_t value) { return static_cast<float>(value) / 255; };
    return {channel(red), channel(green), channel(blue), channel(alpha)};
}

// The year takes the low 16 bits, the month the next eight and the day the top eight. Day 5 of
// month 3 in year 2000 gives 0x050307D0. A day is at most 31, so the sign bit stays clear.
// UnpackDate reads the same layout, and packed dates are kept in quest data, so both must change
// together.
std::int32_t PackDate(DateTime date) { return date.GetYear() | date.GetMonth() << 16 | date.GetDay() << 24; }

// One amplitude and one frequency serve both pairs of arguments, so the three shake commands
// differ only in the amplitude they pass.
void ShakeCamera(std::int32_t milliseconds, float amplitude) {
    constexpr float frequency = 8;
    CameraManager::PlayShake(ToSeconds(milliseconds), amplitude, frequency, amplitude, frequency, false, true);
}

// Gives the actor a new command in place of one with the same tag. T's constructor must take the
// actor first, then the arguments.
template <class T, class... Arguments>
void ReplaceCommand(Character& actor, CharacterCommandTag tag, const Arguments&... arguments) {
    // Removing comes first: the new command has the same tag, and would otherwise be removed as
    // well.
    actor.RemoveCommandByTag(tag);
    actor.AddCommand(std::make_shared<T>(actor, arguments...), tag);
}

} // namespace

// Returns ScriptEventResultContinue, Stop or End, or the command's own value for commands that
// answer a query. A type that no handler knows has no effect and counts as Continue.
std::int32_t ScriptEventPlayer::ScriptEventExecute(Script& script, const Command& command) {
    switch (command.executeType) {
        case Execute::ScriptEnd:
            return ScriptEventResultEnd;
        case Execute::MoveLabel:
            // Only records the target. The jump itself is left to the code that steps through the
            // commands and reads nextLabel.
            script.nextLabel = command.executeValue1;
            return ScriptEventResultContinue;
        // These commands answer a question instead of acting, and their value is the answer. For
        // example, a MapNpcCondition command with the value 1 answers GetNpcCondition with 1,
        // which hides the NPC.
        case Execute::SetTrigger:
        case Execute::EnterMapCondition:
        case Execute::NpcTalkCondition:
        case Execute::BattleStartCondition:
        case Execute::MapNpcCondition:
        case Execute::MapGimmickCondition:
        case Execute::BattleEndCondition:
            return command.executeValue1;
        case Execute::Wait:
            // A value of 1500 waits for 1.5 seconds. The time and the state belong together: Stop
            // only leaves the command loop, and the state tells what the player is waiting for.
            _waitTime = ToSeconds(command.executeValue1);
            _state = StateId::Wait;
            return ScriptEventResultStop;
        default:
            break;
    }
    // Evaluation ends at the first handler that returns true, so a command taken by one is not
    // offered to the next. These handlers must return false for types they don't know, or the
    // commands below would never be reached.
    if (CallMenu(command) || ShowSelect(command) || ExecutePause(command))
        return ScriptEventResultStop;
    // Each of these handlers ignores the types it doesn't list, so they can be called in turn
    // without a test. A new command needs a case in just one of them; with cases in two, it would
    // act twice.
    ExecuteQuestCommand(script, command);
    ExecuteSaveCommand(command);
    ExecuteFieldCommand(command);
    ExecuteActorCommand(script, command);
    ExecuteChoiceCommand(script, command);
    return ScriptEventResultContinue;
}

// Handles commands after which the next command must not run in the same pass. Returning true
// makes ScriptEventExecute return Stop. Unlike Wait and ShowSelect, these commands leave _state as
// it is.
bool ScriptEventPlayer::ExecutePause(const Command& command) {
    const std::int32_t value1 = command.executeValue1;
    switch (command.executeType) {
        // Unlike StartBattle, this stops the script, so a BattlePosition or BattleBgm command
        // placed after it does not run in the same pass.
        case Execute::BattleTutorial:
            _fieldContext.encountInfo.eventBattleId = value1;
            _fieldContext.encountInfo.tutorialId = command.executeValue2;
            return true;
        // The position is in hundredths, but the rotation is passed on unscaled: 90 stays 90.
        case Execute::PlayerWarp:
            _fieldContext.scriptField->WarpPlayer(
                value1, ToPosition(command.executeValue2, command.executeValue3, command.executeValue4),
                static_cast<float>(command.executeValue5));
            return true;
        case Execute::PlayerWarpForHomePoint: {
            const FieldData& home = _saveData.fieldData;
            _fieldContext.scriptField->WarpPlayer(home.respawnMapId, home.respawnPosition, home.respawnRotationY);
            return true;
        }
        // Fades the overlay to an alpha of 0, which uncovers the scene. The script stops here,
        // while FadeOut lets it go on.
        case Execute::FadeIn:
            _fieldContext.fade->ColorTo(ToSeconds(value1), {0, 0, 0, 0});
            return true;
        default:
            return false;
    }
}

// Handles quest progress and tracking. Commands without a quest ID of their own work on script.id,
// so they make sense only in a script whose ID is that of a quest.
void ScriptEventPlayer::ExecuteQuestCommand(const Script& script, const Command& command) {
    const std::int32_t value1 = command.executeValue1, value2 = command.executeValue2;
    switch (command.executeType) {
        case Execute::CreateMapInQuestEvent:
            _questManager.CreateMapInEvent();
            break;
        case Execute::CreateOfferQuestTrigger:
            // The callback lets the quest manager switch triggers on and off by ID without having
            // to know the trigger manager.
            _questManager.CreateOfferTrigger(
                _fieldContext.mapObjectResource->masterTriggerData,
                [this](std::int32_t id, bool enabled) { _fieldContext.triggerManager->SetEnabled(id, enabled); });
            break;
        case Execute::QuestSetOffer:
            _questManager.SetOffer(value1);
            break;
        case Execute::QuestSetComplete:
            _questManager.SetComplete(value1);
            break;
        // Two values have defaults: a fourth value of 0 means the script's own quest, and a second
        // value of 0 means the actor in script.arg1. The third is the duration, so 3000 shows the
        // balloon for three seconds.
        case Execute::QuestBalloonTalk:
            _questManager.BalloonTalkInField(command.executeValue4 == 0 ? script.id : command.executeValue4, value1,
                                             value2 == 0 ? script.arg1 : value2, ToSeconds(command.executeValue3));
            break;
        // Here only the quest has a default. A second value of 0 is passed on as it is, not
        // replaced by the script's actor.
        case Execute::QuestBalloonTalkOutSideScreen:
            _questManager.BalloonTalkInFieldOutSideScreen(
                command.executeValue4 == 0 ? script.id : command.executeValue4, value1, value2,
                ToSeconds(command.executeValue3));
            break;
        case Execute::QuestSetMainSequence:
            _questManager.SetMainSequence(script.id, value1);
            break;
        // Stores the server's date, not the device's, in the quest's extension value at index
        // value1. The conditions QuestIsNextDay, QuestIsNextWeek and QuestIsNextMonth must name
        // the same index to read it back. The time of day is lost.
        case Execute::QuestSetNowDate:
            _questManager.SetExtensionValue(script.id, value1, PackDate(_fieldContext.serverDateTime));
            break;
        case Execute::SetSubCount:
            _questManager.SetSubCount(script.id, value1, value2);
            break;
        case Execute::AddSubCount:
            AddSubCount(script.id, value1, value2);
            break;
        // Adds the number of enemies in the battle whose ID is value2. With the enemies 5, 5 and 8
        // and a value2 of 5, the counter grows by 2. With no match, AddSubCount gets 0 and leaves
        // the counter alone.
        case Execute::AddKillNum: {
            const std::vector<std::int32_t> enemies = _fieldContext.scriptField->GetBattleEnemyIds();
            AddSubCount(script.id, value1, static_cast<std::int32_t>(std::ranges::count(enemies, value2)));
            break;
        }
        // Navigation that already leads to this quest is left alone, so a script can repeat the
        // command without starting it again. Otherwise the state depends on whether the quest has
        // been offered.
        case Execute::SetNavigate:
            if (_fieldContext.navigateInfo->GetNavigateQuestId() != value1)
                _fieldContext.navigateInfo->SetNavigateByQuestId(
                    value1, _saveData.IsQuestOffer(value1) ? NavigateQuestState::Offer : NavigateQuestState::NoOffer);
            break;
        case Execute::TrackMissionClear:
            TrackingTool::MissionClearEvent(value2, value1);
            break;
        case Execute::TrackTutorialCompleted:
            TrackingTool::TutorialCompletedEvent(value1);
            break;
        case Execute::TrackQuestCompleted:
            TrackingTool::QuestCompletedEvent(value1);
            break;
        case Execute::TrackMissionSkip:
            TrackingTool::MissionSkipEvent(value1, value2, command.executeValue3);
            break;
        default:
            break;
    }
}

// Counters have eight bits.
void ScriptEventPlayer::AddSubCount(std::int32_t questId, std::int32_t index, std::int32_t value) {
    // A step of 0 writes nothing. The mask turns a negative step into its eight-bit form: -1
    // becomes 255, and 3 + 255 = 258, which is 2 in eight bits.
    if (value != 0)
        _questManager.SetSubCount(questId, index, _questManager.GetSubCount(questId, index) + (value & 0xFF));
}

// Handles commands that change the save data. The flag commands take the flag's index from value1,
// and those with a width take the new number from value2.
void ScriptEventPlayer::ExecuteSaveCommand(const Command& command) {
    const std::int32_t value1 = command.executeValue1, value2 = command.executeValue2;
    switch (command.executeType) {
        // The command carries no ID: the save data knows the current partner, and both partner
        // commands act on that one.
        case Execute::JoinPartner:
            _saveData.AddPartyMemberId(_saveData.GetPartner().id);
            break;
        case Execute::LeavePartner:
            _saveData.RemovePartyMemberId(_saveData.GetPartner().id);
            break;
        case Execute::SetGlobalFlagOn:
            _saveData.SetGlobalFlag(value1, true);
            break;
        case Execute::SetGlobalFlagOff:
            _saveData.SetGlobalFlag(value1, false);
            break;
        case Execute::SetGlobalFlagS8:
            _saveData.SetGlobalFlagS8(value1, value2);
            break;
        case Execute::SetGlobalFlagS16:
            _saveData.SetGlobalFlagS16(value1, value2);
            break;
        case Execute::SetGlobalFlagS32:
            _saveData.SetGlobalFlagS32(value1, value2);
            break;
        default:
            break;
    }
}

// Handles commands that change the field, the next battle, the screen or the camera. None of them
// stops the script, so a fade or a shake plays while the following commands run. A script that
// must wait for one needs a Wait command of the same length.
void ScriptEventPlayer::ExecuteFieldCommand(const Command& command) {
    const std::int32_t value1 = command.executeValue1, value2 = command.executeValue2;
    switch (command.executeType) {
        // Goes back through the map's script, which lists the triggers to enable. All map triggers
        // are disabled on the way, so a SetTriggerEnabled command for one of them has to come
        // after this command to have a lasting effect.
        case Execute::CreateNoOfferQuestTrigger:
            _fieldContext.mapScriptPlayer->CreateNoOfferQuestTrigger(*_fieldContext.triggerManager);
            break;
        case Execute::SetTriggerEnabled:
            // Only 1 enables the trigger; other values disable it.
            _fieldContext.triggerManager->SetEnabled(value1, value2 == 1);
            break;
        case Execute::SetMapTmpWork:
            MapManager::GetInstance().SetTmpWork(value1, value2);
            break;
        case Execute::HideDungeonExitButton:
            _fieldContext.scriptField->HideDungeonExitButton();
            break;
        case Execute::QuestAutoRunTutorial:
            _fieldContext.scriptField->TransitionQuestAutoRunTutorialMode(value1);
            break;
        case Execute::QuestAutoRunTutorialEnd:
            _fieldContext.scriptField->EndQuestAutoRunTutorialMode();
            break;
        // Only notes the battle ID, and the script goes on. BattlePosition and BattleBgm commands
        // that follow can still add to the same encountInfo.
        case Execute::StartBattle:
            _fieldContext.encountInfo.eventBattleId = value1;
            break;
        case Execute::BattlePosition:
            _fieldContext.encountInfo.encountEnemyPosition = ToPosition(value1, value2, command.executeValue3);
            // The position 0, 0, 0 is a possible one, so the flag, not the value, shows that a
            // script has set it.
            _fieldContext.encountInfo.encountFixedPositionFlag = true;
            break;
        case Execute::BattleBgm:
            _fieldContext.encountInfo.battleBgmId = value1;
            break;
        // The values are the time, then red, green, blue and alpha. For example, 1000, 0, 0, 0,
        // 255 fades to opaque black in one second.
        case Execute::FadeOut:
            _fieldContext.fade->ColorTo(ToSeconds(value1), ToColor(value2, command.executeValue3, command.executeValue4,
                                                                   command.executeValue5));
            break;
        case Execute::CameraToNormal:
            CameraManager::CameraToNormal();
            break;
        case Execute::CameraShakeS:
            ShakeCamera(value1, 0.02f);
            break;
        case Execute::CameraShakeM:
            ShakeCamera(value1, 0.06f);
            break;
        case Execute::CameraShakeL:
            ShakeCamera(value1, 0.1f);
            break;
        default:
            break;
    }
}

// Actors. Commands without an actor ID use the actor for which the script was started.

std::shared_ptr<Character> ScriptEventPlayer::GetActor(const Script& script, std::int32_t actorId) const {
    // Callers test the result for null, since a script can name an actor that is not on the field.
    return _fieldContext.characterManager->GetActorById(actorId == 0 ? script.arg1 : actorId);
}

// Gives an empty string if the actor is missing or its messages are not loaded yet, so a choice or
// title then appears without text and the script goes on.
std::string ScriptEventPlayer::GetActorMessage(const Script& script, std::int32_t actorId,
                                               std::int32_t messageId) const {
    const std::shared_ptr<Character> actor = GetActor(script, actorId);
    return actor && actor->IsMessageReady() ? actor->message->GetMessage(messageId) : std::string();
}

// Here the first value is the message and the second the actor, the reverse of the other actor
// commands.
void ScriptEventPlayer::TalkInBalloon(const Script& script, const Command& command) {
    const std::shared_ptr<Character> actor = GetActor(script, command.executeValue2);
    // A line that can't be shown now is dropped, not kept for later: the script goes on to its
    // next command either way.
    if (!actor || !actor->IsMessageReady())
        return;
    const Message& fieldMessage = _fieldContext.messageResource->fieldMessage;
    // The field message is a template, into which Replace puts the actor's name and then the line.
    _fieldContext.uiPopupMessageManager->setReservedMapMessage(
        actor,
        TextUtil::Replace(fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_NPC_POPUP_NAME), actor->GetDisplayName(),
                          actor->message->GetMessage(command.executeValue1)),
        ToSeconds(command.executeValue3));
}

// Handles commands for one actor. Apart from ActorBalloonTalk, they take the actor from the first
// value and the setting from the second, where 1 means true for those that read it as a switch.
void ScriptEventPlayer::ExecuteActorCommand(const Script& script, const Command& command) {
    const std::int32_t value = command.executeValue2;
    const bool enabled = value == 1;
    // Runs act only if the actor exists; otherwise the command does nothing. The local shared_ptr
    // keeps the actor alive until act returns, even if act takes it out of the character manager,
    // as ActorRemove does.
    const auto withActor = [&](auto act) {
        if (const std::shared_ptr<Character> actor = GetActor(script, command.executeValue1))
            act(actor);
    };
    using Actor = std::shared_ptr<Character>;
    switch (command.executeType) {
        case Execute::ActorBalloonTalk:
            TalkInBalloon(script, command);
            break;
        case Execute::ActorPlayMotion:
            withActor([&](const Actor& actor) {
                // An animation needs the model, so a motion requested before the model is ready is
                // dropped. A new motion replaces the current one through the shared tag.
                if (actor->IsModelReady())
                    ReplaceCommand<CharacterPlayAnimationCommand>(*actor, CharacterCommandTag::PlayAnimation, value);
            });
            break;
        case Execute::ActorPlayClockHandMotion:
            withActor([&](const Actor& actor) {
                // Both hands use the tag ClockHand, so an actor drives one hand at a time:
                // choosing the minute hand removes the hour hand's command. Values other than 1
                // and 2 leave the current command in place.
                if (value == 1)
                    ReplaceCommand<CharacterClockHourHandCommand>(*actor, CharacterCommandTag::ClockHand,
                                                                  _fieldContext);
                else if (value == 2)
                    ReplaceCommand<CharacterClockMinuteHandCommand>(*actor, CharacterCommandTag::ClockHand,
                                                                    _fieldContext);
            });
            break;
        case Execute::ActorSetCollisionEnabled:
            withActor([&](const Actor& actor) {
                engine::SceneObject& object = actor->GetTransform().GetObject();
                // Only the first mesh collider found under the actor is switched; others keep
                // their state. An actor without one is left as it is.
                if (const auto colliders = object.GetComponentsInChildren<engine::MeshCollider>(); !colliders.empty())
                    colliders.front()->SetEnabled(enabled);
            });
            break;
        case Execute::ActorSetActivate:
            withActor([&](const Actor& actor) { enabled ? actor->Deactivated() : actor->Activated(); });
            break;
        case Execute::ActorSetLookAtIKEnabled:
            withActor([&](const Actor& actor) { actor->SetLookAtEnabled(enabled); });
            break;
        case Execute::ActorRemove:
            withActor([&](const Actor& actor) { _fieldContext.characterManager->RemoveCharacter(actor); });
            break;
        case Execute::CameraToTalk:
            withActor([&](const Actor& actor) { CameraManager::CameraToTalk(0.5f, CameraTalkType{value}, *actor); });
            break;
        default:
            break;
    }
}

// Choice window

UIScriptChoices& ScriptEventPlayer::GetSelect() {
    // Created when first needed, then shared by the commands that follow, so title, message and
    // choices gather in one object. Whether _select is set also tells if a window has been begun,
    // which the alert commands rely on.
    if (!_select)
        _select = std::make_unique<UIScriptChoices>(*_fieldContext.messageResource, *_fieldContext.uiCreator);
    return *_select;
}

std::string ScriptEventPlayer::GetQuestMessage(const Script& script, std::int32_t questId,
                                               std::int32_t messageId) const {
    // A quest ID of 0 means the script's own quest. A quest without messages gives an empty
    // string.
    const Message* message = _questManager.GetMessage(questId == 0 ? script.id : questId);
    return message ? message->GetMessage(messageId) : std::string();
}

// Fills the choice window without showing it. Each Add command ends with a tag, the number by
// which a ChoiceTag condition can later tell which choice was taken. The tag is the last value
// used: the first for fixed texts, the second for a field message or quest title, and the third
// where an owner and a message ID come before it.
void ScriptEventPlayer::ExecuteChoiceCommand(const Script& script, const Command& command) {
    const std::int32_t value1 = command.executeValue1, value2 = command.executeValue2;
    // These are functions rather than strings, so a text is looked up only in the case that needs
    // it. The same two values mean different things in different commands, and a lookup made in
    // advance would use the wrong ID.
    const auto getFieldMessage = [&](std::int32_t id) {
        return _fieldContext.messageResource->fieldMessage.GetMessage(id);
    };
    const auto getQuestMessage = [&] { return GetQuestMessage(script, value1, value2); };
    const auto getActorMessage = [&] { return GetActorMessage(script, value1, value2); };
    switch (command.executeType) {
        case Execute::AddTalkChoice:
            GetSelect().addCommand(getFieldMessage(FieldMsgNo::FIELD_MSG_TALK_CHOICE), value1);
            break;
        case Execute::AddCanselChoice:
            GetSelect().addCancelCommand(
                _fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL), value1);
            break;
        case Execute::AddQuestChoice: {
            // A quest missing from the master data still adds its choice, with an empty label, so
            // the tag can still be chosen.
            const QuestData* quest = _masterDatas.masterQuestData->GetById(value1);
            GetSelect().addCommand(quest ? quest->questTitleName : std::string(), value2);
            break;
        }
        case Execute::AddFieldMessageChoice:
            GetSelect().addCommand(getFieldMessage(value1), value2);
            break;
        case Execute::AddQuestMessageChoice:
            GetSelect().addCommand(getQuestMessage(), command.executeValue3);
            break;
        case Execute::AddCharacterMessageChoice:
            GetSelect().addCommand(getActorMessage(), command.executeValue3);
            break;
        case Execute::SetChoicesTitleByFieldMessageId:
            GetSelect().setTitle(getFieldMessage(value1));
            break;
        case Execute::SetChoicesTitleByCharacterMessageId:
            GetSelect().setTitle(getActorMessage());
            break;
        case Execute::SetChoicesTitleByQuestMessageId:
            GetSelect().setTitle(getQuestMessage());
            break;
        case Execute::SetChoicesMessageByFieldMessageId:
            GetSelect().setMessage(getFieldMessage(value1));
            break;
        case Execute::SetChoicesMessageByCharacterMessageId:
            GetSelect().setMessage(getActorMessage());
            break;
        case Execute::SetChoicesMessageByQuestMessageId:
            GetSelect().setMessage(getQuestMessage());
            break;
        case Execute::SetButtonTextByFieldMessageId:
            GetSelect().setButtonText(getFieldMessage(value1));
            break;
        case Execute::SetButtonTextByCharacterMessageId:
            GetSelect().setButtonText(getActorMessage());
            break;
        case Execute::SetButtonTextByQuestMessageId:
            GetSelect().setButtonText(getQuestMessage());
            break;
        // The alert commands set the mode only when no window has been begun, so they must come
        // before the title, message and button commands. The test has to look at _select itself,
        // because GetSelect would create the window. Once one exists, the command does nothing.
        case Execute::CreateAlertWithOK:
            if (!_select)
                GetSelect().mode = SelectMode::PopupOK;
            break;
        case Execute::CreateAlertWithNoYes:
            if (!_select)
                GetSelect().mode = SelectMode::PopupNoYes;
            break;
        default:
            break;
    }
}

// Shows the window that the earlier commands have filled. Each case first lets the window prepare
// its contents, then has the director change to the matching mode. The director gets a reference,
// so _select must stay alive while the window is in use. Without earlier choice commands,
// GetSelect makes a new, empty window.
bool ScriptEventPlayer::ShowSelect(const Command& command) {
    const std::int32_t value1 = command.executeValue1, value2 = command.executeValue2;
    FieldSceneDirector* const director = _fieldContext.sceneDirector;
    switch (command.executeType) {
        case Execute::ShowChoices:
            GetSelect().showChoices();
            director->TransitionSelectChoiceMode(GetSelect());
            break;
        case Execute::ShowChoicesColumn2:
            GetSelect().ShowChoicesColumn2();
            director->TransitionSelectChoiceMode(GetSelect());
            break;
        case Execute::ShowListSelect:
            GetSelect().ShowListSelect();
            director->TransitionSelectListMode(GetSelect());
            break;
        // Takes its entries from the master data instead of from Add commands; the server's time
        // is passed along with the two values.
        case Execute::ShowListChoicesFromMaster:
            GetSelect().ShowListChoicesFromMaster(value1, value2, _masterDatas, _fieldContext.serverDateTime);
            director->TransitionSelectListMode(GetSelect());
            break;
        case Execute::ShowNumberSelect:
            GetSelect().ShowNumberSelect(value1, value2);
            director->TransitionSelectNumberMode(GetSelect());
            break;
        default:
            return false;
    }
    // Reached only when a window was shown, since other types have returned false above. The state
    // makes the script wait for the player's choice, not for a time as Wait does.
    _state = StateId::WaitChoice;
    return true;
}

} // namespace game
