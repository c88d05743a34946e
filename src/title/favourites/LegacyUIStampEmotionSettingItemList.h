#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <functional>
#include <string>
#include <vector>

namespace game {

// A stamp or an emotion, or an empty slot.
struct UIStampEmotionSettingItemData {
    std::int32_t id = 0;        // 0 for an empty slot
    std::string filename;       // file that contains the icon
    std::string alphaImageName; // name of the icon's alpha image in that file
};

class LegacyUIStampEmotionSettingItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 125, Height = 120;

    LegacyUIStampEmotionSettingItem(engine::RectTransform& parent, UIResourceManager& icons,
                                    const LegacyUICreator& uiCreator);

    void SetData(const UIStampEmotionSettingItemData& newData);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetColors(bool used, bool hasCursor); // `used`: greyed out
    void Update();
    void PreDestroyCalledFromTableView() override { _iconImage.SetImageAndAlpha(nullptr, nullptr); }

private:
    void SetIconImage();

    UIStampEmotionSettingItemData _data;
    LegacyUIRawImage _baseImage, _addIconImage, _iconImage, _selectedImage;
    UIResourceManager& _uiResourceManager;
    bool _isLoading = false;
    std::shared_ptr<IResource> _loadingResource; // null until loading has started
};

// A grid of stamps or emotions.
class LegacyUIStampEmotionSettingItemList final : private LegacyUITableViewListener {
public:
    // Rows: the grid has a fixed number of rows, and scrolls horizontally. Columns: it has a fixed number of columns,
    // and scrolls vertically. The constructor's parameter `lines` is this number.
    enum class Layout { Rows, Columns };

    LegacyUIStampEmotionSettingItemList(engine::RectTransform& parent, Layout layout, std::int32_t lines,
                                        std::int32_t cells, const LegacyUICreator& uiCreator);

    std::function<void(std::int32_t index)> pointerUpCallBack; // called when a cell is released

    void UpdateItemList(std::vector<UIStampEmotionSettingItemData> items); // also scrolls to the beginning
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); }
    void ShowEmptyText(std::string_view text, const LegacyUICreator& uiCreator) {
        _scrollArea.ShowEmptyText(text, uiCreator);
    }
    // Frames the cell with the index `selectedIndex` (-1: none), and greys out the cell with the ID `usedId` (0: none).
    void SetMarks(std::int32_t selectedIndex, std::int32_t usedId);

    // The cursor for keyboard and gamepad, initially hidden.
    void SetListViewShowSelectCursor(bool show);
    void SetListViewDefaultSelectCursorAndScroll();             // moves the cursor to the first cell
    void SetListViewSelectCursorAndScrollById(std::int32_t id); // does nothing if no cell has this ID
    bool IsListViewSelectCursorUsed();                          // whether the cell at the cursor is greyed out
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void InputNavigationSubmit() const;

    void Update();
    void SetSize(float width, float height) { _scrollArea.SetScrollAreaAndScrollbarSize(width, height); }
    void SetPosition(float x, float y) { _scrollArea.SetPosition(x, y); }
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }
    void UpdateLoopAnimation(float t) { _scrollArea.UpdateLoopAnimation(t); }
    void Destroy() { _scrollArea.Destroy(); }

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void SetListViewSelectCursorAndScroll(std::int32_t index);
    bool IsUsed(std::int32_t index);
    void ShowMarks(LegacyUIStampEmotionSettingItem& cell);
    void ShowMarks();

    UIResourceManager _uiResourceManager;
    LegacyUIListBase<UIStampEmotionSettingItemData, LegacyUIStampEmotionSettingItem> _scrollArea;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
    Layout _layout;
    std::int32_t _lines;
    std::int32_t _selectedIndex = -1, _usedId = 0;
};

} // namespace game
