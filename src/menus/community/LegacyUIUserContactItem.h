#pragma once

#include "menus/community/LegacyUICommunityItemBase.h"

namespace game {

struct ContactListDataElement;

class LegacyUIUserContactItem final : public LegacyUICommunityItemBase {
public:
    LegacyUIUserContactItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                            const FieldContext& context);

    void SetData(const ContactListDataElement& row);

private:
    LegacyUIRawImage _lastLoginImage; // time since the last encounter with this player
    engine::Ref<CustomText> _contactType;
};

} // namespace game
