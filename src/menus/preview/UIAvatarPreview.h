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

// A preview panel at the right that shows the player's character or partner wearing other items. The player can rotate
// and zoom the model, and hide its headgear. The panel slides in when there is something to show:
//
//     if (const auto look = UIAvatarPreview::CreateGachaAvatarForItem(master))
//         _preview.UpdatePreviewModel(*look, item);
//     ... // once per frame
//     _preview.Update();
//
// It can also show a complete model that isn't worn, such as a fish. Loading doesn't block the player.
class UIAvatarPreview {
public:
    enum class LocateType { Default = 0, Fish = 1 };

    explicit UIAvatarPreview(const FieldContext& context, LocateType type = LocateType::Default);
    UIAvatarPreview(const UIAvatarPreview&) = delete;
    void Release();

    // Returns nothing for an item that can't be worn.
    static std::optional<GachaAvatarPreviewData> CreateGachaAvatarForItem(const ItemData& item);

    // `item`: the player's own item among those shown, whose colours are applied; null if there is none.
    void UpdatePreviewModel(const GachaAvatarPreviewData& look, std::shared_ptr<UniqueItemData> item);
    void UpdateCoordinateModel(std::int32_t avatarId); // avatarId: row ID in MasterCoordinateData
    void SetDescription(std::string_view text);        // drawn over the lower part of the preview
    void CloseStart();
    bool IsOpen() const { return _previewFlag; }
    bool IsBusy() const { return _animX != GetRestingX(); } // whether the panel is sliding
    void Update();
    bool GetPushedClosePreviewButton() const { return _previewFlag && _closePreviewButton.GetPushedFlag(); }
    void Resize(); // call when the screen is resized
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
    void Show(); // loads the model, and slides in if the panel is closed
    std::shared_ptr<Character> CreateCharacter() const;
    std::shared_ptr<Character> CreateDressedCharacter() const;
    float GetFittingScale() const; // returns the scale that fits the model into the panel

    const FieldContext& _context;
    const LocateType _locateType;
    UICanvas &_uiCanvas, &_buttonCanvas;
    LegacyUIRawImage _previewBack, _windowImage;
    LegacyUIEquipCharacterName _uiCharacterName;
    LegacyUIRawImageButton _closePreviewButton, _visibleHeadButton;
    LegacyUICharacterLoadAndGesture _characterLoadAndGesture;
    std::shared_ptr<Character> _previewModel; // null while hidden
    GachaAvatarPreviewData _look;
    std::shared_ptr<UniqueItemData> _item;
    std::int32_t _avatarId = 0; // row ID in MasterCoordinateData, set by UpdateCoordinateModel
    engine::Ref<CustomText> _uiDescriptionText;
    bool _previewFlag = false; // whether the panel is open or opening
    bool _viewHeadFlag = true;
    bool _waitLoadModelFlag = false;
    float _animX = POS_HIDE_X;                           // offset from the panel's open position
    PressListener _listener{PressListener::Kind::Cover}; // blocks touches while sliding
};

} // namespace game
