/*
 * Shows one crafting slot as a list cell and keeps a copy of its data, which the list reads to
 * tell which slot the cell stands for.
 */
#pragma once

#include "menus/synthesis/UIComposeEachSlot.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
class Message;

// A crafting slot: free, or busy for the displayed time.
class LegacyUIItemSynthesisButton final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 120, Height = 100;

    LegacyUIItemSynthesisButton(engine::RectTransform& parent, const Message& message,
                                const LegacyUICreator& uiCreator);

    void SetData(const UIComposeEachSlot& slot);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    // Call this after SetData, which hides the cursor again.
    void SetSelectCursor(bool show);

    // Goes stale when the slot changes, until SetData runs again.
    UIComposeEachSlot itemData;

private:
    const Message& _message; // the menu's messages
    LegacyUIRawImage _baseImage, _selectedImage;
    engine::Ref<CustomText> _itemName;
};

} // namespace game
