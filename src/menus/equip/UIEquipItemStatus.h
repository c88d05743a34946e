#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
class ItemBag;
struct ItemData;
struct StatusMenuContext;
struct UniqueItemData;

// A scrollable list with the stats, effects and description of an item.
class UIEquipItemStatus final : public LegacyUIObjectBase, private LegacyUITableViewListener {
public:
    UIEquipItemStatus(engine::RectTransform& parent, const StatusMenuContext& context);
    void Destroy() override;
    void Update() { _scrollArea.Update(); } // call once per frame
    void UpdateLoopAnimation(float t) { _scrollArea.UpdateLoopAnimation(t); }
    void SetHeight(float height);
    void SetEnableControl(bool enabled) override { _scrollArea.SetEnableControl(enabled); }

    void SetStatus(const UniqueItemData& item, const ItemData& master, const ItemBag& cores); // scrolls to the top
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); } // restores the scroll position

private:
    struct Row {
        std::string name, value;
        engine::Vector2 pos;
        bool isText = false; // true if the value isn't a number
    };
    class Cell;

    void AddParameters(const UniqueItemData& item);
    void AddAbilities(const UniqueItemData& item, const ItemData& master, const ItemBag& cores);
    void AddText(std::string name, std::string value);
    void SetExplanation(const ItemData& master);

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}

    const StatusMenuContext& _context;
    LegacyUIRawImage _baseFrameImage;
    LegacyUIListBase<Row, Cell> _scrollArea;
    engine::Ref<CustomText> _explanationText;
    std::int32_t _lineCount = 0;
};

} // namespace game
