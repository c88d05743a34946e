#pragma once

#include "menus/community/LegacyUICommunityItemBase.h"

#include <string>

namespace game {

// An inactive friend who can be invited to return.
struct UIComebackMailData {
    std::int32_t characterId = 0;
    std::string name, mood;
    bool selected = false;
};

class LegacyUIComebackMailItem final : public LegacyUIMoodItem {
public:
    LegacyUIComebackMailItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                             const FieldContext& context);

    void SetData(const UIComebackMailData& row);
    bool Contains(const engine::PointerEvent& event) const { return LegacyUITableViewItemBase::Contains(event); }

private:
    LegacyUIRawImage _selectedImage;
};

} // namespace game
