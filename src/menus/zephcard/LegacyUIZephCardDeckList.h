#pragma once

#include "menus/zephcard/LegacyUIZephCardDeckItem.h"
#include "menus/zephcard/LegacyUIZephCardItem.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <array>
#include <cstdint>
#include <functional>
#include <string>

namespace game {

// The panel at the right of the deck editor: the deck's cards and their total cost, and above them the details of the
// last tapped card. Numbers that violate the deck rules are red.
class LegacyUIZephCardDeckList final : private LegacyUITableViewListener, private IUIAnimationLoop {
public:
    static constexpr std::int32_t ScrollAreaWidth = 544, ScrollAreaHeight = 208;
    static constexpr std::int32_t ZephCardMaxCountInDeck = 5, ZephCardMaxCostInDeck = 13;

    LegacyUIZephCardDeckList(UICanvas& uiCanvas, const LegacyUICreator& uiCreator, const ZephCardMenuContext& context,
                             const ZephCardCommonUIResourceCache& commonResources);
    LegacyUIZephCardDeckList(const LegacyUIZephCardDeckList&) = delete;
    void Destroy();

    std::function<void(const LegacyUIZephCardItemData& data)> onPointerUpCallback; // a card of the deck was tapped

    void SetData(const ZephCardDeck& deck);
    void SetStatus(const ZephCardStatusData* status); // the card whose details are shown; null if none

    void Update();
    void LocateObject() { _animObject.LocateObject(); }
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }
    void StartOpenAnimation() { _animObject.StartOpenAnimation(); }
    void StartCloseAnimation() { _animObject.StartCloseAnimation(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }

private:
    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }

    std::string GetText(std::int32_t number, const std::string& word = {}) const;
    std::string GetElementalTypeName(ZephCardElementalType type) const;
    std::string GetRaceTypeName(ZephCardRaceType type) const;
    engine::Ref<CustomText> CreateText(const LegacyUICreator& uiCreator, RectTransformAnchor anchor,
                                       engine::Vector2 position);
    void ApplyDeckInfo();
    void SetActiveText(bool active);
    void ShowCard();

    const ZephCardMenuContext& _context;
    const ZephCardCommonUIResourceCache& _commonResources;
    UIResourceManager _uiResourceManager{14};
    ZephCardStatusData _status; // the displayed card; its ID is 0 for none
    ZephCardPictures _pictures; // the card's images while they load; empty once they are shown

    // In drawing order, back to front.
    LegacyUIInformationWindow _animObject;
    LegacyUIRawImage _bandImage;
    std::array<LegacyUIRawImage, 2> _deckBaseImages;
    LegacyUIListBase<LegacyUIZephCardItemData, LegacyUIZephCardDeckItem> _scrollArea;
    std::array<LegacyUIRawImage, 3> _cardImages; // the back, the card's image, and the frame
    LegacyUIRarity _cardRarity;
    std::array<engine::Ref<CustomText>, 7> _cardTexts; // the four values, element, race and rarity
    engine::Ref<CustomText> _cardName, _cardCount, _totalCost;
};

} // namespace game
