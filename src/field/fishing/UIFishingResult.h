#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/panel/UIBase.h"
#include "ui/widgets/LegacyUIObjectBase.h"

#include <array>
#include <optional>
#include <string_view>

namespace game {

class Message;
class UIWrapImage;
class UIWrapText;

// Shows the name, rarity and size of a landed catch, sliding in from the left edge. Initially hidden; the owner
// suspends it when the player continues.
class UIFishingResult final : public UIBase {
public:
    static constexpr std::int32_t WIDTH = 272, HEIGHT = 720;

    UIFishingResult(UICanvas& canvas, const Message& fishingMessage, const LegacyUICreator& uiCreator);

    void SetTextExplanation(std::string_view name, std::int32_t rarity, ItemAwakenType awakenType,
                            std::string_view sizeText);
    void showFish() { show(true, true); }
    void showItem() { show(true, false); }
    void ShowMiss() { show(false, false); }

    void CalledChangedScreenSize() override { updatePosition(); }
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    enum RowId { Name, Rarity, Size, RowMax };
    struct Row {
        std::shared_ptr<UIWrapImage> base;
        std::shared_ptr<UIWrapText> title, value; // rarities have stars instead of a value
    };

    void show(bool hasRarity, bool hasSize);
    void showRow(RowId row, bool isShown) const;
    void updatePosition();

    const Message& message;
    const LegacyUICreator& uiCreator;
    std::array<Row, RowMax> rows;
    std::optional<LegacyUIObjectBase> rarityPlace;
    std::optional<LegacyUIRarity> _rarity;
    std::int32_t iRarity = 0;
    ItemAwakenType awakenType{};
    float animTime = 0;     // seconds since the result started sliding
    float relativePosX = 0; // distance that the result has slid in, up to WIDTH
};

} // namespace game
