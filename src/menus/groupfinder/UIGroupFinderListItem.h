#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;
struct UIGroupFinderListItemData;

// Shows the name and required level of group content. If the player can't see the name yet, shows the quest that
// reveals it.
class UIGroupFinderListItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 80;
    static constexpr std::int32_t ScrollAreaHeight = 448; // leaves space for the sort button above
    // Level limits from this value on aren't shown.
    static constexpr std::int32_t MaxLevelInvisible = 9999;

    UIGroupFinderListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                          const FieldMessageResource& message);

    void SetData(const UIGroupFinderListItemData& data);
    void SetSelected(bool selected) { _uiSelectedFrame.SetActive(selected); }
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    const FieldMessageResource& _message;
    engine::Color _color = engine::Color::White(); // grey if the player can't participate
    LegacyUIRawImage _uiBaseImage, _uiSelectedFrame;
    engine::Ref<CustomText> _textContentName, _textNeedLevel;
};

} // namespace game
