/*
 * Stands in for the field's menus and the field itself, so that tests can see what a script asks
 * for. A call is appended as text to one string, and calls that open a menu also put an idle scene
 * into the matching slot of the scene list. That scene reports that it isn't finished until Finish
 * is called, which holds back a script waiting for the slot. Tests set the public members to
 * choose what the field's queries answer.
 */
#pragma once

#include "charcreate/CharacterCreateType.h"
#include "field/director/FieldSceneDirector.h"
#include "field/director/FieldSceneList.h"
#include "field/script/ScriptEventField.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// Records the calls that scripts make, and runs a scene in the slot of each menu until the test tells it to finish.
class RecordedField : public FieldSceneDirector, public ScriptEventField {
public:
    // Leaves an empty string behind, so a test gets just the calls made since it last asked.
    std::string TakeCalls() { return std::exchange(calls, {}); }
    // Ends the scene opened last, as the flag is replaced whenever a menu opens. A script sees
    // this when it next looks at the slot.
    void Finish() { *isFinished = true; }

    FieldSceneList sceneList;
    // The ids are returned as they stand, including duplicates, which a script may count as
    // several enemies.
    std::vector<std::int32_t> battleEnemyIds;
    bool isMatching = false;

private:
    using Int = std::int32_t;

    // The flag is shared because the slot owns the scene and may destroy it, while the recorder
    // still has to be able to set the flag.
    struct Scene : IScene {
        explicit Scene(std::shared_ptr<bool> finished) : isFinished(std::move(finished)) {}
        void Destroy() override {}
        void Update() override {}
        bool IsFinished() override { return *isFinished; }

        std::shared_ptr<bool> isFinished;
    };

    // Separates calls and values by single spaces, with none at the start. Market with 1 and 2
    // after CloseSidePanel gives "CloseSidePanel Market 1 2".
    void Note(std::string_view name, const std::vector<Int>& values) {
        calls += (calls.empty() ? "" : " ") + std::string(name);
        for (const Int value : values)
            calls += " " + std::to_string(value);
    }
    void Open(SceneSlotBase& slot, std::string_view name, const std::vector<Int>& values = {}) {
        Note(name, values);
        // A new flag is made instead of resetting the old one, so a scene opened earlier stays
        // finished and doesn't come back to life. It must exist before the scene, which takes its
        // own share of it.
        isFinished = std::make_shared<bool>(false);
        slot.Set(std::make_unique<Scene>(isFinished));
    }

    // The three ways to choose share one slot, so just the noted name tells them apart. The
    // choices themselves aren't noted.
    void TransitionSelectChoiceMode(UIScriptChoices&) override { Open(sceneList.scriptChoicesMenu, "SelectChoice"); }
    void TransitionSelectListMode(UIScriptChoices&) override { Open(sceneList.scriptChoicesMenu, "SelectList"); }
    void TransitionSelectNumberMode(UIScriptChoices&) override { Open(sceneList.scriptChoicesMenu, "SelectNumber"); }
    void TransitionHistoryScriptChoicesMenuMode(bool boot, Int a) override {
        // Truth values become 0 or 1 in the list, so a start that isn't a boot reads "History 0"
        // followed by the second value.
        Open(sceneList.historyScriptChoicesMenu, "History", {boot, a});
    }
    void TransitionCharacterCreateMode(CharacterCreateType type, bool oddEye, bool hairSplit) override {
        // The enumeration is noted as its number, since the text holds nothing but names and
        // integers.
        Open(sceneList.characterCreate, "CharacterCreate", {static_cast<Int>(type), oddEye, hairSplit});
    }
    void TransitionJobChangeMenuMode() override { Open(sceneList.jobChangeMenu, "JobChange"); }
    void TransitionBondCreateMenuMode(bool boot) override { Open(sceneList.bondCreateMenu, "BondCreate", {boot}); }
    void TransitionBondAutoRecruitmentMenuMode() override {
        Open(sceneList.bondAutoRecruitmentMenu, "BondRecruitment");
    }
    void TransitionBondHideoutMenuMode(bool boot) override { Open(sceneList.bondHideoutMenu, "BondHideout", {boot}); }
    // The warp menu has no slot of its own and opens in that of the world map.
    void TransitionWarpMenuMode(bool boot) override { Open(sceneList.worldMapMenu, "Warp", {boot}); }
    void TransitionHomePointMode(Int a) override { Open(sceneList.homePointMenu, "HomePoint", {a}); }
    void TransitionReceiveAssistantMode(Int a) override { Open(sceneList.receiveAssistantMenu, "Assistant", {a}); }
    void TransitionNoticeBoardMode(Int a) override { Open(sceneList.noticeBoard, "NoticeBoard", {a}); }
    void TransitionHousingMenuMode() override { Open(sceneList.housingMenu, "Housing"); }
    void TransitionDresserMenu() override { Open(sceneList.dresserMenu, "Dresser"); }
    void TransitionJukeboxMenuMode() override { Open(sceneList.jukeboxMenu, "Jukebox"); }
    void TransitionEquipRecycleMenuMode() override { Open(sceneList.equipRecycleMenu, "Recycle"); }
    void TransitionBlacksmithMode(bool boot, BlackSmithBootType page) override {
        Open(sceneList.blackSmith, "Smith", {boot, static_cast<Int>(page)});
    }
    void TransitionJobWeaponMenuMode() override { Open(sceneList.jobWeaponMenu, "JobWeapon"); }
    // This mode and the one for abilities use the slot of the plain job weapon menu; the names
    // keep them distinct in the text.
    void TransitionJobWeaponMenuModeInQuestMenu() override { Open(sceneList.jobWeaponMenu, "JobWeaponQuest"); }
    void TransitionJobWeaponMenuModeInAbilitySelectionMenu() override {
        Open(sceneList.jobWeaponMenu, "JobWeaponAbility");
    }
    void TransitionMarketMode(Int a, Int b) override { Open(sceneList.marketMenu, "Market", {a, b}); }
    void TransitionWarehouseMode(bool boot, Int a, Int b) override {
        Open(sceneList.warehouseMenu, "Warehouse", {boot, a, b});
    }
    void TransitionNpcShopMode(bool boot, Int a) override { Open(sceneList.npcShopMenu, "NpcShop", {boot, a}); }
    void TransitionBoxGachaMenuMode(bool boot, Int a) override { Open(sceneList.boxGachaMenu, "BoxGacha", {boot, a}); }
    void TransitionLotteryShopMenuMode(bool boot, Int a) override {
        Open(sceneList.lotteryShopMenu, "Lottery", {boot, a});
    }
    void TransitionBlackjackMode() override { Open(sceneList.blackjack, "Blackjack"); }
    void TransitionRouletteMode() override { Open(sceneList.roulette, "Roulette"); }
    // The byte is widened to an integer, so it is written as a number and not as a character.
    void TransitionSlotMode(std::uint8_t a) override { Open(sceneList.slotMain, "Slot", {a}); }
    // Buying and exchanging share a slot, as do the two reward modes below, and differ in the
    // noted name.
    void TransitionNumbersShopMenuModeInBuyMode(Int a) override { Open(sceneList.numbersShopMenu, "Buy", {a}); }
    void TransitionNumbersShopMenuModeInExchangeMode(Int a) override {
        Open(sceneList.numbersShopMenu, "Exchange", {a});
    }
    void TransitionQuestRewardMode(Int a, bool noCancellation) override {
        Open(sceneList.questReward, "Reward", {a, noCancellation});
    }
    void TransitionCanGetQuestRewardMode(Int a) override { Open(sceneList.questReward, "CanGetReward", {a}); }
    void TransitionQuestSkip(Int a, Int b, Int c, bool force) override {
        Open(sceneList.questSkip, "QuestSkip", {a, b, c, force});
    }
    void TransitionMovementTutorialMode() override { Open(sceneList.movementTutorial, "Movement"); }
    void TransitionHarvestTutorialMode(Int a, Int b, Int c) override {
        Open(sceneList.harvestTutorial, "Harvest", {a, b, c});
    }
    void TransitionItemSynthesisTutorialMode(Int a, Int b) override {
        Open(sceneList.itemSynthesisTutorial, "Synthesis", {a, b});
    }
    void TransitionQuestMenuTutorialMode() override { Open(sceneList.questMenuTutorial, "QuestMenu"); }
    void TransitionPresentTutorialMode(Int a, Int b) override { Open(sceneList.presentTutorial, "Present", {a, b}); }
    void TransitionFriendTutorialMode(Int a) override { Open(sceneList.friendTutorial, "Friend", {a}); }
    void TransitionLikeTutorialMode(Int a) override { Open(sceneList.likeTutorial, "Like", {a}); }
    void TransitionAvatarTutorialMode(Int a) override { Open(sceneList.avatarTutorial, "Avatar", {a}); }
    void TransitionGachaTutorialMode(Int a) override { Open(sceneList.gachaTutorial, "Gacha", {a}); }

    // Coordinates are multiplied by 10 and cut to integers, so tenths can be compared as text: x =
    // 1.5 is noted as 15 and z = -2.5 as -25. The rotation loses its fraction. No scene is opened,
    // so there is nothing for Finish to end.
    void WarpPlayer(Int mapId, engine::Vector3 p, float rotationY) override {
        Note("WarpPlayer", {mapId, static_cast<Int>(p.x * 10), static_cast<Int>(p.y * 10), static_cast<Int>(p.z * 10),
                            static_cast<Int>(rotationY)});
    }
    void HideDungeonExitButton() override { Note("HideDungeonExitButton", {}); }
    void CloseSidePanel() override { Note("CloseSidePanel", {}); }
    // A cutscene holds its slot until Finish, which makes it a handy stop for scripts whose state
    // is to be checked halfway.
    void TransitionCutsceneMode(Int a) override { Open(sceneList.cutscenePlayer, "Cutscene", {a}); }
    void TransitionLoginBonusTutorialMode(Int a) override { Open(sceneList.loginBonus, "LoginBonus", {a}); }
    // This tutorial is noted without a scene, unlike the other tutorials, so a script has nothing
    // to wait for here.
    void TransitionQuestAutoRunTutorialMode(Int a) override { Note("AutoRun", {a}); }
    void EndQuestAutoRunTutorialMode() override { Note("EndAutoRun", {}); }
    std::vector<Int> GetBattleEnemyIds() const override { return battleEnemyIds; }
    bool IsGroupFinderMatching() const override { return isMatching; }

    std::string calls;
    // Exists from the start, so Finish can be called before a menu has been opened; the flag then
    // belongs to no scene.
    std::shared_ptr<bool> isFinished = std::make_shared<bool>(false);
};

} // namespace game
