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

// The stats of the displayed character, with the difference made by a previewed item. Above them is the name of that
// item, with a button that opens the panel, expands it, and closes it again.
class UIEquipStatusMenu final : public LegacyUIObjectBase, private LegacyUITableViewListener {
public:
    UIEquipStatusMenu(engine::RectTransform& parent, const StatusMenuContext& context);
    void Destroy() override;
    void Update();                               // call once per frame
    void SetPosition(float x, float y) override; // sets the position of the centre of the bottom edge
    void SetEnableControl(bool enabled) override;
    void SetNameOnly(bool nameOnly); // hides the stats

    void SetEquipItemName(std::string_view name);
    void CreateStatus(); // shows the character's actual stats
    void UpdateStatus(); // shows the stats with the previewed item

private:
    enum class OpenStatus { Close, Open1, Open2 };
    struct Row {
        std::string title;
        std::int32_t beforeValue = 0, afterValue = 0;
    };
    class Cell;

    void ChangeOpenStatus(OpenStatus status);
    void Move(float t); // t: progress of the animation, from 0 to 1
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
    float _prevMenuHeight = 0, _menuHeight = 0; // the heights before and after the animation
    float _animationTime = 1;
};

} // namespace game
