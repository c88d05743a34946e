#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>

namespace game {

class UIImageNumber;
class UIWrapImage;
enum class UIBattleBuffIconType : std::int32_t;

// The icon of a buff, with its remaining duration.
class UIBattleBuffIcon final : public UIBase {
public:
    static constexpr std::int32_t WIDTH = 32, HEIGHT = 32;

    explicit UIBattleBuffIcon(UICanvas& canvas);

    void setBuff(UIBattleBuffIconType type, std::int32_t remaining); // another type replays the opening animation
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIWrapImage> uiImageIcon;
    std::shared_ptr<UIImageNumber> uiImageNumber;
    UIBattleBuffIconType buffType{};
};

} // namespace game
