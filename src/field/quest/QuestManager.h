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
struct QuestProgressData;
enum class PartnerActionTrigger;
enum class ScriptEventTiming;

// The quests that the player has taken, while the field runs. Their scripts say what they want and do: the field tells
// the manager what happens, and it asks them. Every change of a quest goes to the server and to the save data, from
// which LoadOfferQuest makes the quests anew.
//
// What is asked about a quest that isn't taken reads as 0, and setting it does nothing.
class QuestManager {
public:
    QuestManager(FieldContext& fieldContext, NavigateInfo& navigateInfo, const MasterDatas& masterDatas,
                 SaveData& saveData);
    ~QuestManager();

    void Update();
    bool IsRun() const; // a quest's script plays
    bool IsOfferReady();
    void BreakOffScripts(); // no script goes on; the quests stay as they are
    void Destroy();         // at the field's end, which keeps the quests in the save data

    bool SetOffer(std::int32_t questId); // false when the quest can't be taken
    void SetComplete(std::int32_t questId);
    void Cancel(std::int32_t questId);
    void LoadOfferQuest(); // whenever the server has sent the save data

    const OfferQuest* GetOfferQuest(std::int32_t questId) const; // null for one that isn't taken
    const Message* GetMessage(std::int32_t questId) const;       // its texts; null for none
    // The row of the quest's current step. Null when there is none.
    const QuestProgressData* GetProgressData(std::int32_t questId, bool offer) const;

    // A main sequence has changed, so that the map's events may be others.
    bool HasFlagChanged() const { return _flagChanged; }
    void ClearFlagChanged() { _flagChanged = false; }

    // Numbers that the quest's script remembers; OfferQuest knows their ranges.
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

    // Have a text of the quest said a little later: by an actor, or by somebody whom the player doesn't see.
    void BalloonTalkInField(std::int32_t questId, std::int32_t messageId, std::int32_t charaId, float delay);
    void BalloonTalkInFieldOutSideScreen(std::int32_t questId, std::int32_t messageId, std::int32_t displayNameId,
                                         float delay);

    // The quest whose script should run when that happens; 0 for none.
    std::int32_t GetQuestEnterMapEventCondition(std::int32_t mapId);
    std::int32_t GetQuestTalkCondition(std::int32_t charaId);
    std::int32_t GetQuestStartBattleCondition(std::int32_t enemyPartyId);
    std::int32_t GetQuestPresentCondition(std::int32_t presentItemId, std::int32_t presentNum);
    std::int32_t GetQuestEndBattleCondition(std::int32_t enemyPartyId, std::int32_t battleResultType);
    bool IsTalk(std::int32_t charaId) { return GetQuestTalkCondition(charaId) != 0; }

    // Start that quest's script. False when there is none.
    bool CreateMapInEvent();
    bool CallTalkEvent(std::int32_t charaId);
    bool CallBattleAfterEvent(std::int32_t enemyPartyId, std::int32_t battleResultType);
    // Start the script of a quest that the caller knows.
    bool CallBattleAfterResultEvent(std::int32_t questId, std::int32_t enemyPartyId, std::int32_t battleResultType);
    bool TriggerInEvent(std::int32_t questId, std::int32_t triggerId);

    // Several gifts may be given at once. Those of one kind count as one call, and each kind has its turn once no
    // script plays.
    void CallPresentEvent(std::int32_t presentItemId, std::int32_t presentNum);

    // Tell all quests what the player has done.
    void CallBattleAfterResultRequest(std::int32_t enemyPartyId, std::int32_t battleResultType);
    void CallDropChestAfterResultRequest();
    void CallHarvestAfterResultRequest(std::int32_t harvestId);
    void CallTreasureAfterResultRequest(std::int32_t treasureId);
    void CallFishingAfterResultRequest(std::int32_t fishingPointId);
    void CallMiningAfterResultRequest(std::int32_t miningId);
    void CallJobWeaponBuildAfterResultRequest();

    // Enables those triggers of quests that the quests ask for, and disables the others.
    void CreateOfferTrigger(const MasterMapTriggerList& triggers,
                            const std::function<void(std::int32_t triggerId, bool enabled)>& setEnabled);

private:
    struct Present {
        std::int32_t itemId, count;
    };

    std::int32_t GetMapId() const;
    OfferQuest* FindOfferQuest(std::int32_t questId);
    OfferQuest* LoadQuest(std::int32_t questId); // null for an unknown quest, or without a place left
    void Finish(std::int32_t questId);
    template <class Change>
    void ChangeQuest(std::int32_t questId, Change change);
    void SendProgress(const OfferQuest& quest);
    void AddLog(std::int32_t messageId, const QuestData& questData);
    void TellPartner(PartnerActionTrigger trigger, const QuestData& questData) const;

    std::int32_t ChooseQuest(ScriptEventTiming timing, std::int32_t arg1, std::int32_t arg2);
    bool StartQuest(std::int32_t questId, ScriptEventTiming timing, std::int32_t arg1, std::int32_t arg2);
    void StartPresentEvent();
    void TellQuests(ScriptEventTiming timing, std::int32_t arg1 = 0, std::int32_t arg2 = 0);

    FieldContext& _fieldContext;
    NavigateInfo& _navigateInfo;
    const MasterDatas& _masterDatas;
    SaveData& _saveData;
    std::array<std::unique_ptr<OfferQuest>, StoryProgressConstant::QuestOfferMax>
        _offerQuests;               // with free places between them
    std::vector<Present> _presents; // gifts that no quest has been told of yet
    bool _flagChanged = false;
};

} // namespace game
