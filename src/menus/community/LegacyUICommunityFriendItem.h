#pragma once

#include "menus/community/LegacyUICommunityItemBase.h"

namespace game {

struct UICommunityFriendListData;

class LegacyUICommunityFriendItem final : public LegacyUIMoodItem {
public:
    LegacyUICommunityFriendItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                const FieldContext& context);

    void SetData(const UICommunityFriendListData& row);
    void SetUnReadNum(std::int32_t count);

private:
    LegacyUIRawImage _unReadImage;
    engine::Ref<CustomText> _unReadText;
};

} // namespace game
