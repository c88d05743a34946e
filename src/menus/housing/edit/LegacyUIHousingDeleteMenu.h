#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIPopupWindow.h"

#include <cstdint>
#include <vector>

namespace game {

class Message;

// Selects which objects to remove from the room.
class LegacyUIHousingDeleteMenu {
public:
    enum class DeleteType : std::int32_t {
        None = -1,
        AllDelete = 0,
        BlockDelete = 1,
        FurnitureDelete = 2,
        NpcDelete = 3,
        Max = 4,
    };

    LegacyUIHousingDeleteMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                              const Message& housingMessage); // the menu is initially hidden
    void Destroy() { _animObject.Destroy(); }

    void Open();
    void Close();
    DeleteType GetPushedResult() const; // the option pressed in this frame, or None
    bool GetPushedCancel() const;       // whether Cancel was pressed, by touch or key

private:
    void SetEnableControl(bool enabled);

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIPopupWindow _window;
    std::vector<LegacyUIRawImageButton> _buttons;
};

} // namespace game
