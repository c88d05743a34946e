#pragma once

#include "data/master/shop/MasterGachaAvatarData.h"
#include "ui/menuwidgets/preview/LegacyUIEquipCharacterName.h"
#include "ui/widgets/model/LegacyUICharacterLoadAndGesture.h"

#include <memory>
#include <optional>

namespace game {

struct FieldContext;
struct ItemData;
struct UniqueItemData;

// Shows at the right what the player's own character or the partner looks like with other things on. The player can
// turn and zoom it, and look at it without anything on its head. It slides in when there is something to show:
//
//     if (const auto look = UIAvatarPreview::CreateGachaAvatarForItem(master); look && !_preview.IsBusy())
//         _preview.UpdatePreviewModel(*look, item);
//     ... // once a frame
//     _preview.Update();
class UIAvatarPreview {
public:
    explicit UIAvatarPreview(const FieldContext& context);
    UIAvatarPreview(const UIAvatarPreview&) = delete;
    void Release();

    static std::optional<GachaAvatarPreviewData> CreateGachaAvatarForItem(const ItemData& item); // nothing to wear

    // The item is one of those in the look as the player owns it, with its colours; null for none.
    void UpdatePreviewModel(const GachaAvatarPreviewData& look, std::shared_ptr<UniqueItemData> item);
    void CloseStart();
    bool IsOpen() const { return _previewFlag; }
    bool IsBusy() const { return _waitLoadModelFlag || _animX != GetRestingX(); } // it loads, or slides
    void Update();
    bool GetPushedClosePreviewButton() const { return _previewFlag && _closePreviewButton.GetPushedFlag(); }
    void Resize(); // the screen has another size
    void TotalizedEnableStatedChanged(bool enabled);

private:
    static constexpr float POS_HIDE_X = 700;

    float GetRestingX() const { return _previewFlag ? 0 : POS_HIDE_X; }
    LegacyUIRawImageButton CreateButton(const LegacyUICreator& uiCreator) const;
    void CreateModelView();
    void SetAllUIActive(bool active);
    void LocateObjects();
    void ShowHeadButtonText();
    void LoadModel();
    void WaitLoadModel();
    void RemovePreviewModel();
    std::shared_ptr<Character> CreateCharacter() const;

    const FieldContext& _context;
    UICanvas &_uiCanvas, &_buttonCanvas;
    LegacyUIRawImage _previewBack, _windowImage;
    LegacyUIEquipCharacterName _uiCharacterName;
    LegacyUIRawImageButton _closePreviewButton, _visibleHeadButton;
    LegacyUICharacterLoadAndGesture _characterLoadAndGesture;
    std::shared_ptr<Character> _previewModel; // null while none is shown
    GachaAvatarPreviewData _look;
    std::shared_ptr<UniqueItemData> _item;
    bool _previewFlag = false; // it is open, or opens
    bool _viewHeadFlag = true;
    bool _waitLoadModelFlag = false;
    float _animX = POS_HIDE_X; // how far it is from its place
};

} // namespace game
