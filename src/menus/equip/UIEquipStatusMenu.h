#pragma once

#include "ui/widgets/button/LegacyUIIconButton.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

class CustomText;
struct StatusMenuContext;

// The numbers of the shown character, and beside each how something that is tried on changes it. Above them stands the
// name of that item, with a button that folds the panel out, makes it higher, and folds it up again.
class UIEquipStatusMenu final : public LegacyUIObjectBase, private LegacyUITableViewListener {
public:
    UIEquipStatusMenu(engine::RectTransform& parent, const StatusMenuContext& context);
    void Destroy() override;
    void Update();                               // once a frame
    void SetPosition(float x, float y) override; // of the middle of its lower edge
    void SetEnableControl(bool enabled) override;
    void SetNameOnly(bool nameOnly); // without the numbers

    void SetEquipItemName(std::string_view name);
    void CreateStatus(); // with the character's own numbers
    void UpdateStatus(); // with the changes by what is tried on

private:
    enum class OpenStatus { Close, Open1, Open2 };
    struct Row {
        std::string title;
        std::int32_t beforeValue = 0, afterValue = 0;
    };
    class Cell;

    void ChangeOpenStatus(OpenStatus status);
    void Move(float t); // t: how much of the motion is over, from 0 to 1
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}

    const StatusMenuContext& _context;
    LegacyUIObjectBase _panel;
    LegacyUIRawImage _baseImage, _baseFrameImage;
    LegacyUIListBase<Row, Cell> _scrollArea;
    engine::Ref<CustomText> _nameText, _jobText, _levelText;
    LegacyUIRawImage _equipItemBaseImage;
    engine::Ref<CustomText> _equipItemNameText;
    LegacyUIIconButton _openCloseButton;
    OpenStatus _openStatus = OpenStatus::Close;
    float _prevMenuHeight = 0, _menuHeight = 0; // the heights before and after the motion
    float _animationTime = 1;
};

} // namespace game
