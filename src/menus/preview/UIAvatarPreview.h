#pragma once

#include "data/master/shop/MasterGachaAvatarData.h"
#include "menus/preview/LegacyUICharacterLoadAndGesture.h"
#include "platform/input/PressListener.h"
#include "ui/menuwidgets/preview/LegacyUIEquipCharacterName.h"

#include <memory>
#include <optional>
#include <string_view>

namespace game {

struct FieldContext;
struct ItemData;
struct UniqueItemData;

// Shows at the right what the player's own character or the partner looks like with other things on. The player can
// turn and zoom it, and look at it without anything on its head. It slides in when there is something to show:
//
//     if (const auto look = UIAvatarPreview::CreateGachaAvatarForItem(master))
//         _preview.UpdatePreviewModel(*look, item);
//     ... // once a frame
//     _preview.Update();
//
// It can also show a finished model by itself, as fish are. While the model loads, the player goes on.
class UIAvatarPreview {
public:
    enum class LocateType { Default = 0, Fish = 1 };

    explicit UIAvatarPreview(const FieldContext& context, LocateType type = LocateType::Default);
    UIAvatarPreview(const UIAvatarPreview&) = delete;
    void Release();

    static std::optional<GachaAvatarPreviewData> CreateGachaAvatarForItem(const ItemData& item); // nothing to wear

    // The item is one of those in the look as the player owns it, with its colours; null for none.
    void UpdatePreviewModel(const GachaAvatarPreviewData& look, std::shared_ptr<UniqueItemData> item);
    void UpdateCoordinateModel(std::int32_t avatarId); // of MasterCoordinateData
    void SetDescription(std::string_view text);        // over its lower part
    void CloseStart();
    bool IsOpen() const { return _previewFlag; }
    bool IsBusy() const { return _animX != GetRestingX(); } // it slides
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
    void Show(); // whatever it shows next
    std::shared_ptr<Character> CreateCharacter() const;
    std::shared_ptr<Character> CreateDressedCharacter() const;
    float GetFittingScale() const; // of a finished model

    const FieldContext& _context;
    const LocateType _locateType;
    UICanvas &_uiCanvas, &_buttonCanvas;
    LegacyUIRawImage _previewBack, _windowImage;
    LegacyUIEquipCharacterName _uiCharacterName;
    LegacyUIRawImageButton _closePreviewButton, _visibleHeadButton;
    LegacyUICharacterLoadAndGesture _characterLoadAndGesture;
    std::shared_ptr<Character> _previewModel; // null while none is shown
    GachaAvatarPreviewData _look;
    std::shared_ptr<UniqueItemData> _item;
    std::int32_t _avatarId = 0; // the finished model
    engine::Ref<CustomText> _uiDescriptionText;
    bool _previewFlag = false; // it is open, or opens
    bool _viewHeadFlag = true;
    bool _waitLoadModelFlag = false;
    float _animX = POS_HIDE_X;                           // how far it is from its place
    PressListener _listener{PressListener::Kind::Cover}; // while it is busy
};

} // namespace game
