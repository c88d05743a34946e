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
// It can also show a finished model by itself, such as a fish. The player can go on while the model loads.
class UIAvatarPreview {
public:
    enum class LocateType { Default = 0, Fish = 1 };

    explicit UIAvatarPreview(const FieldContext& context, LocateType type = LocateType::Default);
    UIAvatarPreview(const UIAvatarPreview&) = delete;
    void Release();

    // None if it can't be worn.
    static std::optional<GachaAvatarPreviewData> CreateGachaAvatarForItem(const ItemData& item);

    // The item is the one in the look that the player owns, whose colours are shown; null for none.
    void UpdatePreviewModel(const GachaAvatarPreviewData& look, std::shared_ptr<UniqueItemData> item);
    void UpdateCoordinateModel(std::int32_t avatarId); // id of a row in MasterCoordinateData
    void SetDescription(std::string_view text);        // shown over the lower part of the preview
    void CloseStart();
    bool IsOpen() const { return _previewFlag; }
    bool IsBusy() const { return _animX != GetRestingX(); } // whether it slides
    void Update();
    bool GetPushedClosePreviewButton() const { return _previewFlag && _closePreviewButton.GetPushedFlag(); }
    void Resize(); // call it when the screen has another size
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
    void Show(); // slides in, or loads the next model if it is open already
    std::shared_ptr<Character> CreateCharacter() const;
    std::shared_ptr<Character> CreateDressedCharacter() const;
    float GetFittingScale() const; // for a finished model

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
    std::int32_t _avatarId = 0; // the finished model that is shown
    engine::Ref<CustomText> _uiDescriptionText;
    bool _previewFlag = false; // whether it is open or opens
    bool _viewHeadFlag = true;
    bool _waitLoadModelFlag = false;
    float _animX = POS_HIDE_X;                           // how far it is from its place
    PressListener _listener{PressListener::Kind::Cover}; // keeps touches away while the preview slides
};

} // namespace game
