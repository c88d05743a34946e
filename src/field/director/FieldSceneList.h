#pragma once

#include "battle/BattleMain.h"

#include <memory>

namespace game {

// The menus and scenes that run inside the field, each in its slot. The scene director fills a slot when it opens a
// mode and empties it when it has read the result. Scripts wait for those that they opened.
class FieldSceneList {
public:
    using Slot = std::unique_ptr<IScene>;

    bool IsBattleRun() const { return IsRun(battle); }
    bool IsCutsceneRun() const { return IsRun(cutscenePlayer); }
    bool IsCharacterCreateRun() const { return IsRun(characterCreate); }
    bool IsMovementTutorialRun() const { return IsRun(movementTutorial); }
    bool IsHarvestTutorialRun() const { return IsRun(harvestTutorial); }
    bool IsItemSynthesisTutorialRun() const { return IsRun(itemSynthesisTutorial); }
    bool IsQuestMenuTutorialRun() const { return IsRun(questMenuTutorial); }
    bool IsPresentTutorialRun() const { return IsRun(presentTutorial); }
    bool IsFriendTutorialRun() const { return IsRun(friendTutorial); }
    bool IsLikeTutorialRun() const { return IsRun(likeTutorial); }
    bool IsAvatarTutorialRun() const { return IsRun(avatarTutorial); }
    bool IsGachaTutorialRun() const { return IsRun(gachaTutorial); }
    bool IsMarketRun() const { return IsRun(marketMenu); }
    bool IsWarehouseRun() const { return IsRun(warehouseMenu); }
    bool IsJobChangeMenuRun() const { return IsRun(jobChangeMenu); }
    bool IsBondCreateMenuRun() const { return IsRun(bondCreateMenu); }
    bool IsBlacksmithRun() const { return IsRun(blackSmith); }
    bool IsQuestRewardRun() const { return IsRun(questReward); }
    bool IsQuestSkipRun() const { return IsRun(questSkip); }
    bool IsWarpMenuRun() const { return IsRun(worldMapMenu); }
    bool IsNoticeBoardRun() const { return IsRun(noticeBoard); }
    bool IsLoginBonusRun() const { return IsRun(loginBonus); }
    bool IsNpcShopRun() const { return IsRun(npcShopMenu); }
    bool IsSetHomePointRun() const { return IsRun(homePointMenu); }
    bool IsReceiveAssistantRun() const { return IsRun(receiveAssistantMenu); }
    bool IsHousingMenuRun() const { return IsRun(housingMenu); }
    bool IsBoxGachaMenuRun() const { return IsRun(boxGachaMenu); }
    bool IsBondAutoRecruitmentMenuRun() const { return IsRun(bondAutoRecruitmentMenu); }
    bool IsLotteryShopMenuRun() const { return IsRun(lotteryShopMenu); }
    bool IsScriptChoicesMenuRun() const { return IsRun(scriptChoicesMenu); }
    bool IsDresserMenuRun() const { return IsRun(dresserMenu); }
    bool IsBlackjackRun() const { return IsRun(blackjack); }
    bool IsRouletteRun() const { return IsRun(roulette); }
    bool IsNumbersRun() const { return IsRun(numbersShopMenu); }
    bool IsJobWeaponMenuRun() const { return IsRun(jobWeaponMenu); }
    bool IsJukeboxMenuRun() const { return IsRun(jukeboxMenu); }
    bool IsSlotRun() const { return IsRun(slotMain); }
    bool IsEquipRecycleMenuRun() const { return IsRun(equipRecycleMenu); }
    bool IsHistoryScriptChoicesMenuRun() const { return IsRun(historyScriptChoicesMenu); }

    std::unique_ptr<BattleMain> battle;
    Slot cutscenePlayer; // stays, and has finished while it plays nothing
    Slot characterCreate;
    Slot movementTutorial, harvestTutorial, itemSynthesisTutorial, questMenuTutorial, presentTutorial, friendTutorial,
        likeTutorial, avatarTutorial, gachaTutorial;
    Slot marketMenu, warehouseMenu, jobChangeMenu, bondCreateMenu, blackSmith, questReward, questSkip, worldMapMenu,
        noticeBoard, loginBonus, npcShopMenu, homePointMenu, receiveAssistantMenu, housingMenu, boxGachaMenu,
        bondAutoRecruitmentMenu, lotteryShopMenu, scriptChoicesMenu, dresserMenu, blackjack, roulette, numbersShopMenu,
        jobWeaponMenu, jukeboxMenu, slotMain, equipRecycleMenu, historyScriptChoicesMenu;

private:
    template <class Scene>
    static bool IsRun(const std::unique_ptr<Scene>& scene) {
        return scene && !scene->IsFinished();
    }
};

} // namespace game
