#pragma once

#include "menus/guild/hideout/BondLimitTag.h"
#include "menus/guild/hideout/UIBondSupportData.h"
#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
class FieldMessageResource;

// Shows a guild support as a list row, with its level, effect and remaining time.
class LegacyUIBondSupportListItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIBondSupportListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                const FieldMessageResource& message);

    void SetData(const UIBondSupportData& data);
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0;

private:
    const FieldMessageResource& _message;

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _line;
    BondLimitTag _limitTag;
    LegacyUIRowButton _button;
    LegacyUILevelImage _level;
    engine::Ref<CustomText> _textName, _textExplanation, _textLevel;
};

} // namespace game
