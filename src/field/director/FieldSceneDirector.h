#pragma once

#include <cstdint>

namespace game {

class UIScriptChoices;
enum class CharacterCreateType;

// The smith's page to begin with.
enum class BlackSmithBootType { BuildUp = 0, LimitBreak = 1, EquipDerivation = 2, EquipBuildUp = 3 };

// Opens what runs on top of the walking field: menus, shops, games and tutorials. Each then has its slot in the
// FieldSceneList until it is over. `bootSystemMenu` says that the side menu was open before.
class FieldSceneDirector {
public:
    virtual ~FieldSceneDirector() = default;

    // Around a window that is shown already.
    virtual void TransitionSelectChoiceMode(UIScriptChoices& choices) = 0;
    virtual void TransitionSelectListMode(UIScriptChoices& choices) = 0;
    virtual void TransitionSelectNumberMode(UIScriptChoices& choices) = 0;
    virtual void TransitionHistoryScriptChoicesMenuMode(bool bootSystemMenu, std::int32_t scriptChoiceId) = 0;

    virtual void TransitionCharacterCreateMode(CharacterCreateType type, bool oddEyeMode, bool hairSplitMode) = 0;
    virtual void TransitionJobChangeMenuMode() = 0;
    virtual void TransitionBondCreateMenuMode(bool bootSystemMenu) = 0;
    virtual void TransitionBondAutoRecruitmentMenuMode() = 0;
    virtual void TransitionWarpMenuMode(bool bootSystemMenu) = 0;
    virtual void TransitionHomePointMode(std::int32_t homePointId) = 0;
    virtual void TransitionReceiveAssistantMode(std::int32_t tavernId) = 0;
    virtual void TransitionNoticeBoardMode(std::int32_t noticeBoardId) = 0;
    virtual void TransitionHousingMenuMode() = 0;
    virtual void TransitionDresserMenu() = 0;
    virtual void TransitionJukeboxMenuMode() = 0;
    virtual void TransitionEquipRecycleMenuMode() = 0;
    virtual void TransitionBlacksmithMode(bool bootSystemMenu, BlackSmithBootType firstPage) = 0;
    virtual void TransitionJobWeaponMenuMode() = 0;
    virtual void TransitionJobWeaponMenuModeInQuestMenu() = 0;
    virtual void TransitionJobWeaponMenuModeInAbilitySelectionMenu() = 0;

    virtual void TransitionMarketMode(std::int32_t npcId, std::int32_t countryMessageId) = 0;
    virtual void TransitionWarehouseMode(bool bootSystemMenu, std::int32_t npcId, std::int32_t countryMessageId) = 0;
    virtual void TransitionNpcShopMode(bool bootSystemMenu, std::int32_t shopId) = 0;
    virtual void TransitionBoxGachaMenuMode(bool bootSystemMenu, std::int32_t boxGachaId) = 0;
    virtual void TransitionLotteryShopMenuMode(bool bootSystemMenu, std::int32_t lotteryId) = 0;

    virtual void TransitionBlackjackMode() = 0;
    virtual void TransitionRouletteMode() = 0;
    virtual void TransitionSlotMode(std::uint8_t seatId) = 0;
    virtual void TransitionNumbersShopMenuModeInBuyMode(std::int32_t numbersId) = 0;
    virtual void TransitionNumbersShopMenuModeInExchangeMode(std::int32_t numbersId) = 0;

    virtual void TransitionQuestRewardMode(std::int32_t questRewardId, bool noCancellation) = 0;
    virtual void TransitionCanGetQuestRewardMode(std::int32_t questRewardId) = 0;
    virtual void TransitionQuestSkip(std::int32_t questSkipId, std::int32_t skipStartMissionId,
                                     std::int32_t skipEndMissionId, bool forceSkip) = 0;

    virtual void TransitionMovementTutorialMode() = 0;
    virtual void TransitionHarvestTutorialMode(std::int32_t tutorialId, std::int32_t harvestItemId,
                                               std::int32_t questRewardId) = 0;
    virtual void TransitionItemSynthesisTutorialMode(std::int32_t tutorialId, std::int32_t recipeId) = 0;
    virtual void TransitionQuestMenuTutorialMode() = 0;
    virtual void TransitionPresentTutorialMode(std::int32_t tutorialId, std::int32_t presentItemId) = 0;
    virtual void TransitionFriendTutorialMode(std::int32_t friendTargetId) = 0;
    virtual void TransitionLikeTutorialMode(std::int32_t likeTargetId) = 0;
    virtual void TransitionAvatarTutorialMode(std::int32_t itemId) = 0;
    virtual void TransitionGachaTutorialMode(std::int32_t itemId) = 0;
};

} // namespace game
