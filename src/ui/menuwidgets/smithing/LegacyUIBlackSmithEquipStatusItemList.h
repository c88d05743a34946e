#pragma once

#include "ui/menuwidgets/smithing/LegacyUIBlackSmithEquipStatusItem.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

namespace game {

class FieldMessageResource;
class MasterDatas;
struct CharacterStatusEquipParameter;
struct ItemData;
struct UniqueItemData;

// Lists the level, parameters and other effects of an equipment item, and how smithing would change them. The owner
// must call Update once a frame.
class LegacyUIBlackSmithEquipStatusItemList final : private LegacyUITableViewListener {
public:
    static constexpr std::int32_t Width = 240, Height = 210;

    LegacyUIBlackSmithEquipStatusItemList(engine::RectTransform& parent, const FieldMessageResource& message,
                                          const LegacyUICreator& uiCreator);
    LegacyUIBlackSmithEquipStatusItemList(const LegacyUIBlackSmithEquipStatusItemList&) = delete;
    void Destroy() { _scrollArea.Destroy(); }

    // Lists the current level, parameters and other effects of an item. The second function omits the other effects if
    // `itemData` is null.
    void UpdateItemList(const ItemData& itemData, const UniqueItemData& item, const MasterDatas& masterDatas);
    void UpdateItemList(const ItemData* itemData, std::int32_t overLimit, std::int32_t level, std::int32_t levelMax,
                        const CharacterStatusEquipParameter& status, const MasterDatas& masterDatas);
    // Sets the pending change of each value; 0 means no change. Updating the list clears the changes.
    void SetChangeStatus(std::int32_t level, std::int32_t levelMax, const CharacterStatusEquipParameter& status);
    // Restores the scroll position from before the last UpdateItemList.
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); }

    void Update() { _scrollArea.Update(); }
    void UpdateLoopAnimation(float t) { _scrollArea.UpdateLoopAnimation(t); }
    void SetPosition(float x, float y) { _scrollArea.SetPosition(x, y); }
    void SetSize(float width, float height) { _scrollArea.SetScrollAreaAndScrollbarSize(width, height); }
    void SetAnchor(RectTransformAnchor anchor) { _scrollArea.SetAnchor(anchor); }
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent&, std::int32_t) override {}
    void AddPassives(const ItemData& itemData, std::int32_t overLimit, const MasterDatas& masterDatas);

    const FieldMessageResource& _message;
    LegacyUIListBase<UIBlackSmithEquipStatusItemData, LegacyUIBlackSmithEquipStatusItem> _scrollArea;
};

} // namespace game
