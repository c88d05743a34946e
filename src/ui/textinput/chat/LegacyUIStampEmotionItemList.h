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

// A grid to select a stamp to send or an emotion to play, with tabs for all and for favourites. Empty until
// UpdateItemList sets which of the two it shows.
class LegacyUIStampEmotionItemList final : public LegacyUIObjectBase, private LegacyUITableViewListener {
public:
    enum class TabType { Default = 0, Favorite = 1, Max = 2 };
    using OnPointerUpCallBack = std::function<void(const UIStampEmotionItemData& item)>;

    static constexpr std::int32_t ScrollRow = 2;
    static constexpr std::int32_t ShowMenuNum = 12; // cells
    static constexpr std::int32_t Width = 500, Height = 212;
    static constexpr std::int32_t ScrollAreaWidth = 345, ScrollAreaHeight = 192;
    static constexpr std::int32_t TabHeight = 44;

    LegacyUIStampEmotionItemList(engine::RectTransform& parent, const UIChatContext& context);

    OnPointerUpCallBack pointerUpCallBack; // one was picked

    void UpdateItemList(ChangingChatStatus status); // Stamp or Emotion; each list comes back as the player left it
    void ChangeTab(TabType tab);
    void Update(); // once a frame
    void SetAlphaColor(float alpha) { _backgroundImage.SetAlphaColor(alpha); }
    void Destroy() override;

private:
    static constexpr auto TabCount = static_cast<std::size_t>(TabType::Max);
    using Icons = std::vector<UIStampEmotionItemData>;
    struct Mode { // what is kept of the stamps or of the emotions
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
    float GetScroll() const; // of the content, which moves to the left
    float GetHiddenWidth() const { return _list.GetContentSize().x - _list.GetScrollAreaSize().x; }

    UIChatContext _context;
    UIResourceManager _uiResourceManager{24};
    LegacyUIRawImage _backgroundImage;
    std::array<std::unique_ptr<LegacyUIRawImageButton>, TabCount> _tabButtons;
    LegacyUIListBase<UIStampEmotionItemData, LegacyUIStampEmotionItem> _list;
    engine::Ref<CustomText> _emptyListText; // when there are no favourites
    std::unique_ptr<LegacyUIRawImageButton> _leftArrow, _rightArrow;

    ChangingChatStatus _status = ChangingChatStatus::Stamp;
    Mode _modes[2];
    LegacyUIStampEmotionItem* _selectingButton = nullptr; // the pressed one
    float _pressScroll = 0;                               // the scroll position when the button was pressed
};

} // namespace game
