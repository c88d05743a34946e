#pragma once

#include "core/const/ProgressFlags.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

class MasterDatas;
class MasterMapTriggerList;
class Message;
class NavigateInfo;
class OfferQuest;
class SaveData;
struct FieldContext;
struct QuestData;
struct QuestOperationEvent;
struct QuestProgressData;
enum class PartnerActionTrigger;
enum class ScriptEventTiming;

// Manages the player's accepted quests at runtime. Their scripts define their behaviour: the field reports events to
// this class, which evaluates the scripts. Each change to a quest is sent to the server and written to the save data,
// from which LoadOfferQuest recreates the quests.
//
// For quests that aren't accepted, getters return 0, and setters do nothing.
class QuestManager {
public:
    QuestManager(FieldContext& fieldContext, NavigateInfo& navigateInfo, const MasterDatas& masterDatas,
                 SaveData& saveData);
    ~QuestManager();

    void Update();
    bool IsRun() const; // a quest's script is running
    bool IsOfferReady();
    void AbortScripts(); // aborts all scripts; the quests keep their state
    void Destroy();      // called when the field ends; the quests remain in the save data

    bool SetOffer(std::int32_t questId); // returns false if the quest can't be accepted
    void SetComplete(std::int32_t questId);
    void Cancel(std::int32_t questId);
    void LoadOfferQuest(); // call whenever the server has sent the save data
    // Logs that a quest was accepted, completed or cancelled. This waits for the server's response, because what the
    // player does while the connection fails is lost when the client reconnects.
    void OnConfirmed(const QuestOperationEvent& event);

    const OfferQuest* GetOfferQuest(std::int32_t questId) const; // null if the quest isn't accepted
    const Message* GetMessage(std::int32_t questId) const;       // the quest's texts; null if there are none
    // Returns the row of the quest's current step, or null.
    const QuestProgressData* GetProgressData(std::int32_t questId, bool offer) const;

    // Returns whether the current step of a quest (its main sequence) was set since ClearFlagChanged. This can affect
    // the map's events.
    bool HasFlagChanged() const { return _flagChanged; }
    void ClearFlagChanged() { _flagChanged = false; }

    // Variables of the quest's script; for their ranges, see OfferQuest.
    void SetMainSequence(std::int32_t questId, std::int32_t value);
    std::int32_t GetMainSequence(std::int32_t questId) const;
    void SetSubCount(std::int32_t questId, std::int32_t index, std::int32_t value);
    std::int32_t GetSubCount(std::int32_t questId, std::int32_t index) const;
    void ClearSubCountAll(std::int32_t questId);
    void SetKeyItemCount(std::int32_t questId, std::int32_t index, std::int32_t value);
    std::int32_t GetKeyItemCount(std::int32_t questId, std::int32_t index) const;
    void SetExtensionValue(std::int32_t questId, std::int32_t index, std::int32_t value);
    std::int32_t GetExtensionValue(std::int32_t questId, std::int32_t index) const;
    void SetTmpWork(std::int32_t questId, std::int32_t index, std::int32_t value);
    std::int32_t GetTmpWork(std::int32_t questId, std::int32_t index) const;

    // These display a text of the quest after a delay, spoken by an actor or by an invisible speaker.
    void BalloonTalkInField(std::int32_t questId, std::int32_t messageId, std::int32_t charaId, float delay);
    void BalloonTalkInFieldOutSideScreen(std::int32_t questId, std::int32_t messageId, std::int32_t displayNameId,
                                         float delay);

    // These return the quest whose script should run for the event; 0 for none.
    std::int32_t GetQuestEnterMapEventCondition(std::int32_t mapId);
    std::int32_t GetQuestTalkCondition(std::int32_t charaId);
    std::int32_t GetQuestStartBattleCondition(std::int32_t enemyPartyId);
    std::int32_t GetQuestPresentCondition(std::int32_t presentItemId, std::int32_t presentNum);
    std::int32_t GetQuestEndBattleCondition(std::int32_t enemyPartyId, std::int32_t battleResultType);
    bool IsTalk(std::int32_t charaId) { return GetQuestTalkCondition(charaId) != 0; }

    // These start the script of the quest that reacts to the event, or return false if there is none.
    bool CreateMapInEvent();
    bool CallTalkEvent(std::int32_t charaId);
    bool CallBattleAfterEvent(std::int32_t enemyPartyId, std::int32_t battleResultType);
    // These start the script of a given quest.
    bool CallBattleAfterResultEvent(std::int32_t questId, std::int32_t enemyPartyId, std::int32_t battleResultType);
    bool TriggerInEvent(std::int32_t questId, std::int32_t triggerId);

    // Several presents may be given at once. Those of the same type are combined into one call, which is made once no
    // script is running.
    void CallPresentEvent(std::int32_t presentItemId, std::int32_t presentNum);

    // These report an action of the player to all quests.
    void CallBattleAfterResultRequest(std::int32_t enemyPartyId, std::int32_t battleResultType);
    void CallDropChestAfterResultRequest();
    void CallHarvestAfterResultRequest(std::int32_t harvestId);
    void CallTreasureAfterResultRequest(std::int32_t treasureId);
    void CallFishingAfterResultRequest(std::int32_t fishingPointId);
    void CallMiningAfterResultRequest(std::int32_t miningId);
    void CallJobWeaponBuildAfterResultRequest();

    // Enables the triggers requested by quests, and disables all other quest triggers.
    void CreateOfferTrigger(const MasterMapTriggerList& triggers,
                            const std::function<void(std::int32_t triggerId, bool enabled)>& setEnabled);

private:
    struct Present {
        std::int32_t itemId, count;
    };

    std::int32_t GetMapId() const;
    OfferQuest* FindOfferQuest(std::int32_t questId);
    OfferQuest* LoadQuest(std::int32_t questId); // null for an unknown quest, or without a free slot
    void Finish(std::int32_t questId);
    template <class Change>
    void ChangeQuest(std::int32_t questId, Change change);
    void SendProgress(const OfferQuest& quest);
    void NotifyPartner(PartnerActionTrigger trigger, const QuestData& questData) const;

    std::int32_t ChooseQuest(ScriptEventTiming timing, std::int32_t arg1, std::int32_t arg2);
    bool StartQuest(std::int32_t questId, ScriptEventTiming timing, std::int32_t arg1, std::int32_t arg2);
    void StartPresentEvent();
    void NotifyQuests(ScriptEventTiming timing, std::int32_t arg1 = 0, std::int32_t arg2 = 0);

    FieldContext& _fieldContext;
    NavigateInfo& _navigateInfo;
    const MasterDatas& _masterDatas;
    SaveData& _saveData;
    // May contain free slots.
    std::array<std::unique_ptr<OfferQuest>, StoryProgressConstant::QuestOfferMax> _offerQuests;
    std::vector<Present> _presents; // presents that haven't been reported to the quests yet
    bool _flagChanged = false;
};

} // namespace game
