#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
class FieldMessageResource;

// A player whose house can be visited.
struct UIVisitListingData {
    std::int32_t CharacterID = 0;
    std::string CharacterName;
    bool removeEnabled = false; // whether the row has a button to remove the player from the favourites
};

class LegacyUIVisitingButton final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { Base = 0, Use = 1, Remove = 2 }; // Use: visit the house

    static constexpr std::int32_t Width = 512, Height = 88;

    LegacyUIVisitingButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                           const FieldMessageResource& message);

    void SetData(const UIVisitListingData& row);
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0; // index of the displayed row

private:
    const FieldMessageResource& _message;
    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _useButton, _removeButton;
    engine::Ref<CustomText> _nameText, _idText, _useButtonText, _removeButtonText;
};

} // namespace game
