#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/textinput/chat/LegacyUIStampEmotionItem.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <array>
#include <functional>
#include <vector>

namespace game {

struct EmotionData;
struct FavoriteList;
struct StampData;

// A grid for selecting a stamp to send or an emote to play, with tabs for all of them and for favourites. It is empty
// until UpdateItemList selects stamps or emotes.
class LegacyUIStampEmotionItemList final : public LegacyUIObjectBase, private LegacyUITableViewListener {
public:
    enum class TabType { Default = 0, Favorite = 1, Max = 2 };
    using OnPointerUpCallBack = std::function<void(const UIStampEmotionItemData& item)>;

    static constexpr std::int32_t ScrollRow = 2;
    static constexpr std::int32_t ShowMenuNum = 12; // number of visible cells
    static constexpr std::int32_t Width = 500, Height = 212;
    static constexpr std::int32_t ScrollAreaWidth = 345, ScrollAreaHeight = 192;
    static constexpr std::int32_t TabHeight = 44;

    LegacyUIStampEmotionItemList(engine::RectTransform& parent, const UIChatContext& context);

    OnPointerUpCallBack pointerUpCallBack; // called when the player selects a stamp or emote

    void UpdateItemList(ChangingChatStatus status); // `status`: Stamp or Emotion; restores the tab and scroll position
    void ChangeTab(TabType tab);
    void Update(); // call this once a frame
    void SetAlphaColor(float alpha) { _backgroundImage.SetAlphaColor(alpha); }
    void Destroy() override;

private:
    static constexpr auto TabCount = static_cast<std::size_t>(TabType::Max);
    using Icons = std::vector<UIStampEmotionItemData>;
    struct Mode { // state that is kept separately for stamps and emotes
        TabType tab = TabType::Default;
        std::array<float, TabCount> scroll{};
    };

    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override;
    void OnPointerDown(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    LegacyUIRawImage CreateBackground() const;
    void CreateTabs();
    std::unique_ptr<LegacyUIRawImageButton> CreateArrow(float x, float angle);
    void ShowTab(TabType tab);
    void LocateTabs();
    void UpdateScrollArea();
    void UpdatePushed();
    void MovePage(float direction);
    void DeselectButton();

    Icons GetIcons(TabType tab) const;
    UIStampEmotionItemData GetIcon(const StampData& stamp) const;
    UIStampEmotionItemData GetIcon(const EmotionData& emotion) const;
    template <class Table>
    Icons GetFavorites(const FavoriteList& favorites, const Table& table) const;

    LegacyUIRawImageButton& GetTabButton(TabType tab) const { return *_tabButtons[static_cast<std::size_t>(tab)]; }
    Mode& GetMode() { return _modes[_status == ChangingChatStatus::Emotion]; }
    float GetScroll() const; // 0 at the beginning, negative after scrolling
    float GetHiddenWidth() const { return _list.GetContentSize().x - _list.GetScrollAreaSize().x; }

    UIChatContext _context;
    UIResourceManager _uiResourceManager{24};
    LegacyUIRawImage _backgroundImage;
    std::array<std::unique_ptr<LegacyUIRawImageButton>, TabCount> _tabButtons;
    LegacyUIListBase<UIStampEmotionItemData, LegacyUIStampEmotionItem> _list;
    engine::Ref<CustomText> _emptyListText; // shown if there are no favourites
    std::unique_ptr<LegacyUIRawImageButton> _leftArrow, _rightArrow;

    ChangingChatStatus _status = ChangingChatStatus::Stamp;
    Mode _modes[2];
    LegacyUIStampEmotionItem* _selectingButton = nullptr; // the pressed cell, or null
    float _pressScroll = 0;                               // scroll position when the cell was pressed
};

} // namespace game
