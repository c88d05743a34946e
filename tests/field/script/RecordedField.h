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

// A field that writes down what scripts ask of it, and runs a scene in the slot of each menu until it is told to
// finish.
class RecordedField : public FieldSceneDirector, public ScriptEventField {
public:
    std::string TakeCalls() { return std::exchange(calls, {}); } // each with its numbers, one behind the other
    void Finish() { *isFinished = true; }

    FieldSceneList sceneList;
    std::vector<std::int32_t> battleEnemyIds;
    bool isMatching = false;

private:
    using Int = std::int32_t;
    using List = FieldSceneList;
    using Slot = List::Slot List::*;

    struct Scene : IScene {
        explicit Scene(std::shared_ptr<bool> finished) : isFinished(std::move(finished)) {}
        void Destroy() override {}
        void Update() override {}
        bool IsFinished() override { return *isFinished; }

        std::shared_ptr<bool> isFinished;
    };

    void Note(std::string_view name, const std::vector<Int>& values) {
        calls += (calls.empty() ? "" : " ") + std::string(name);
        for (const Int value : values)
            calls += " " + std::to_string(value);
    }
    void Open(Slot slot, std::string_view name, const std::vector<Int>& values = {}) {
        Note(name, values);
        isFinished = std::make_shared<bool>(false);
        sceneList.*slot = std::make_unique<Scene>(isFinished);
    }

    void TransitionSelectChoiceMode(UIScriptChoices&) override { Open(&List::scriptChoicesMenu, "SelectChoice"); }
    void TransitionSelectListMode(UIScriptChoices&) override { Open(&List::scriptChoicesMenu, "SelectList"); }
    void TransitionSelectNumberMode(UIScriptChoices&) override { Open(&List::scriptChoicesMenu, "SelectNumber"); }
    void TransitionHistoryScriptChoicesMenuMode(bool boot, Int a) override {
        Open(&List::historyScriptChoicesMenu, "History", {boot, a});
    }
    void TransitionCharacterCreateMode(CharacterCreateType type, bool oddEye, bool hairSplit) override {
        Open(&List::characterCreate, "CharacterCreate", {static_cast<Int>(type), oddEye, hairSplit});
    }
    void TransitionJobChangeMenuMode() override { Open(&List::jobChangeMenu, "JobChange"); }
    void TransitionBondCreateMenuMode(bool boot) override { Open(&List::bondCreateMenu, "BondCreate", {boot}); }
    void TransitionBondAutoRecruitmentMenuMode() override { Open(&List::bondAutoRecruitmentMenu, "BondRecruitment"); }
    void TransitionWarpMenuMode(bool boot) override { Open(&List::worldMapMenu, "Warp", {boot}); }
    void TransitionHomePointMode(Int a) override { Open(&List::homePointMenu, "HomePoint", {a}); }
    void TransitionReceiveAssistantMode(Int a) override { Open(&List::receiveAssistantMenu, "Assistant", {a}); }
    void TransitionNoticeBoardMode(Int a) override { Open(&List::noticeBoard, "NoticeBoard", {a}); }
    void TransitionHousingMenuMode() override { Open(&List::housingMenu, "Housing"); }
    void TransitionDresserMenu() override { Open(&List::dresserMenu, "Dresser"); }
    void TransitionJukeboxMenuMode() override { Open(&List::jukeboxMenu, "Jukebox"); }
    void TransitionEquipRecycleMenuMode() override { Open(&List::equipRecycleMenu, "Recycle"); }
    void TransitionBlacksmithMode(bool boot, BlackSmithBootType page) override {
        Open(&List::blackSmith, "Smith", {boot, static_cast<Int>(page)});
    }
    void TransitionJobWeaponMenuMode() override { Open(&List::jobWeaponMenu, "JobWeapon"); }
    void TransitionJobWeaponMenuModeInQuestMenu() override { Open(&List::jobWeaponMenu, "JobWeaponQuest"); }
    void TransitionJobWeaponMenuModeInAbilitySelectionMenu() override {
        Open(&List::jobWeaponMenu, "JobWeaponAbility");
    }
    void TransitionMarketMode(Int a, Int b) override { Open(&List::marketMenu, "Market", {a, b}); }
    void TransitionWarehouseMode(bool boot, Int a, Int b) override {
        Open(&List::warehouseMenu, "Warehouse", {boot, a, b});
    }
    void TransitionNpcShopMode(bool boot, Int a) override { Open(&List::npcShopMenu, "NpcShop", {boot, a}); }
    void TransitionBoxGachaMenuMode(bool boot, Int a) override { Open(&List::boxGachaMenu, "BoxGacha", {boot, a}); }
    void TransitionLotteryShopMenuMode(bool boot, Int a) override {
        Open(&List::lotteryShopMenu, "Lottery", {boot, a});
    }
    void TransitionBlackjackMode() override { Open(&List::blackjack, "Blackjack"); }
    void TransitionRouletteMode() override { Open(&List::roulette, "Roulette"); }
    void TransitionSlotMode(std::uint8_t a) override { Open(&List::slotMain, "Slot", {a}); }
    void TransitionNumbersShopMenuModeInBuyMode(Int a) override { Open(&List::numbersShopMenu, "Buy", {a}); }
    void TransitionNumbersShopMenuModeInExchangeMode(Int a) override { Open(&List::numbersShopMenu, "Exchange", {a}); }
    void TransitionQuestRewardMode(Int a, bool noCancellation) override {
        Open(&List::questReward, "Reward", {a, noCancellation});
    }
    void TransitionCanGetQuestRewardMode(Int a) override { Open(&List::questReward, "CanGetReward", {a}); }
    void TransitionQuestSkip(Int a, Int b, Int c, bool force) override {
        Open(&List::questSkip, "QuestSkip", {a, b, c, force});
    }
    void TransitionMovementTutorialMode() override { Open(&List::movementTutorial, "Movement"); }
    void TransitionHarvestTutorialMode(Int a, Int b, Int c) override {
        Open(&List::harvestTutorial, "Harvest", {a, b, c});
    }
    void TransitionItemSynthesisTutorialMode(Int a, Int b) override {
        Open(&List::itemSynthesisTutorial, "Synthesis", {a, b});
    }
    void TransitionQuestMenuTutorialMode() override { Open(&List::questMenuTutorial, "QuestMenu"); }
    void TransitionPresentTutorialMode(Int a, Int b) override { Open(&List::presentTutorial, "Present", {a, b}); }
    void TransitionFriendTutorialMode(Int a) override { Open(&List::friendTutorial, "Friend", {a}); }
    void TransitionLikeTutorialMode(Int a) override { Open(&List::likeTutorial, "Like", {a}); }
    void TransitionAvatarTutorialMode(Int a) override { Open(&List::avatarTutorial, "Avatar", {a}); }
    void TransitionGachaTutorialMode(Int a) override { Open(&List::gachaTutorial, "Gacha", {a}); }

    void WarpPlayer(Int mapId, engine::Vector3 p, float rotationY) override {
        Note("WarpPlayer", {mapId, static_cast<Int>(p.x * 10), static_cast<Int>(p.y * 10), static_cast<Int>(p.z * 10),
                            static_cast<Int>(rotationY)});
    }
    void HideDungeonExitButton() override { Note("HideDungeonExitButton", {}); }
    void CloseSidePanel() override { Note("CloseSidePanel", {}); }
    void TransitionCutsceneMode(Int a) override { Open(&List::cutscenePlayer, "Cutscene", {a}); }
    void TransitionLoginBonusTutorialMode(Int a) override { Open(&List::loginBonus, "LoginBonus", {a}); }
    void TransitionQuestAutoRunTutorialMode(Int a) override { Note("AutoRun", {a}); }
    void EndQuestAutoRunTutorialMode() override { Note("EndAutoRun", {}); }
    std::vector<Int> GetBattleEnemyIds() const override { return battleEnemyIds; }
    bool IsGroupFinderMatching() const override { return isMatching; }

    std::string calls;
    std::shared_ptr<bool> isFinished = std::make_shared<bool>(false);
};

} // namespace game
