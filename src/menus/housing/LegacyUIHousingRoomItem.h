#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class MasterDatas;
class Message;
struct UIHousingRoomItemData;

// A room slot in the floor plan of the house.
class LegacyUIHousingRoomItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 112, Height = 112;
    static constexpr bool IsGrid = true;

    LegacyUIHousingRoomItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const Message& message,
                            const MasterDatas& masterDatas);

    void SetData(const UIHousingRoomItemData* room);
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0; // index of the displayed slot

private:
    const Message& _message;
    const MasterDatas& _masterDatas;
    bool _isEmpty = true, _enabled = true;
    // In drawing order, from back to front.
    LegacyUIRawImage _uiBase, _uiSelectedFrame, _uiPlaceBase;
    engine::Ref<CustomText> _textPlace, _textName;
};

} // namespace game
