#pragma once

#include "data/player/item/TradeData.h"
#include "engine/math/Vector.h"
#include "field/fishing/FishResultCalculator.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class Character;
class FishingStage;
class LegacyUIItemList;
class LegacyUIRawImageButton;
class UIFishingResult;
class UIWrapButton;
class UIWrapEffect;
enum class InputControlType;
struct FishingBaitData;
struct FishingData;
struct FishingDiaryInfoEvent;
struct InventoryUpdateEvent;
struct UIItemListData;

// Runs the fishing minigame: the player chooses a bait, waits for a bite, taps the marker in time, and fights for a few
// seconds. The client determines the catch and its size; the server validates and stores them. FishingStage displays
// it.
class FishingMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    FishingMain();
    ~FishingMain() override;

    void Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner, const FishingData& place);
    void Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner, const FishingData& place,
               InputControlType control);
    bool OnPointerClick(engine::Vector2 point); // a tap on the field; returns false if it isn't handled

    std::int32_t enemyId = 0; // the hooked enemy party; 0 for none

private:
    enum class StateId {
        Select,
        FishingGameWaitHit,
        FishingGameHitting,
        FishingGameFight,
        WaitTryFishing,
        WaitResultCutIn,
        ResultCutIn,
        CheckReward,
        DictionaryUpdate,
        WaitFishingCancel,
    };
    enum class Banner { Success, Failure, Hit, Registered, Record }; // values are rows in the texture

    // SidePanelMenu
    bool IsReady() override;
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    // Phases of a cast, in order
    void OnPointerUpItemList(const UIItemListData& row);
    void GameStart(std::int64_t baitUniqueId, const FishingBaitData& bait);
    void UpdateWaitHit(float deltaTime);
    void Bite();
    void OnFishingGameWaitHitCancel();
    void UpdateHitting(float deltaTime);
    void Hit(engine::Vector2 gap);
    void UpdateFight(float deltaTime);
    void Cheer();
    bool TouchCharacter(engine::Vector2 point); // returns true if that ends the fishing
    void SendTryFishing(std::int32_t catchId, std::int32_t size);
    bool IsCaught() const; // whether a fish or a treasure was caught
    void Land();
    void PlayResultCutIn();
    void Acknowledge(); // closes the result that is displayed
    void ShowReward();
    void ShowDictionaryUpdate();

    void CreateGuide();
    void ShowGuide(bool isShown);
    engine::Vector2 GetGuidePosition() const; // in screen coordinates, from the upper left corner
    void ShowBanner(Banner banner);
    void HideBanner();

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& gained, const TradeData& lost) override;
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void OnRecvFishingDiaryInfo(const FishingDiaryInfoEvent& event);

    // Keyboard and gamepad
    void InitInputNavigation();
    void OnInputNavigationSubmit();
    void ShowHints();

    StateId _state = StateId::Select;
    bool _isTouch = true;
    const FishingData* _place = nullptr;
    std::int32_t _fishingDropId = 0; // ID of the FishingDropData for this time of day; 0 if nothing can be caught
    std::unique_ptr<FishingStage> _stage;
    FishResultCalculator _fishResultCalc;

    std::int64_t _useUniqueItemId = 0; // the bait
    std::int32_t _baitGroupId = 0;
    std::int32_t _lotteryTimeMs = 0;
    std::int32_t _rewardId = 0;
    float _remainedWaitHitTime = 0, _remainedHittingTime = 0, _remainedFightingTime = 0, _fightingTime = 0; // seconds
    float _remainedPartnerCheerTapTime = 0;
    std::int32_t _partnerCheerCount = 0;
    float _fishSize = 0;
    bool _isInWater = false; // the line is in the water

    TradeData _inventoryDiffTradeGet, _inventoryDiffTradeLose;
    std::unique_ptr<FishingDiaryInfoEvent> _updateDiaryPacket; // null if the catch isn't new

    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIItemList> _uiItemList;
    std::shared_ptr<UIFishingResult> _uiFishingResult;
    std::shared_ptr<UIWrapEffect> _guideEffect;
    std::shared_ptr<UIWrapButton> _guideButton;        // receives taps on the marker before the chat does
    std::unique_ptr<LegacyUIRawImageButton> _uiBanner; // message; a tap anywhere on the screen closes it
};

} // namespace game
