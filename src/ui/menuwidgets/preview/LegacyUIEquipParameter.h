#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <array>
#include <string>
#include <vector>

namespace game {

class CustomText;
class FieldMessageResource;
class ItemBag;
class LegacyUICreator;
class MasterDatas;
struct ItemData;
struct UniqueItemData;

// Shows the level and parameters of an equipment item. A second column lists its recycle abilities and its slots, if
// any.
class LegacyUIEquipParameter final : public LegacyUIObjectBase {
public:
    struct PassiveStatus {
        std::string title, value;
    };

    LegacyUIEquipParameter(engine::RectTransform& parent, const FieldMessageResource& message,
                           const LegacyUICreator& uiCreator);

    // `bag` must contain the cores inserted into the item.
    void SetStatus(const ItemData& master, const UniqueItemData& item, const ItemBag& bag,
                   const MasterDatas& masterDatas);

    static std::vector<PassiveStatus> GetRecycleAbility(const UniqueItemData& item, const FieldMessageResource& message,
                                                        const MasterDatas& masterDatas);
    static std::vector<PassiveStatus> GetItemSlot(const UniqueItemData& item, const FieldMessageResource& message,
                                                  const ItemBag& bag, const MasterDatas& masterDatas);

private:
    static constexpr std::size_t RecycleAbilityMax = 5, EquipSlotMax = 5;
    enum StatusType : std::size_t { Level, LimitLevel, HitPoint, Attack, MagicAttack, Defense, MagicDefense, Max };
    struct Row {
        LegacyUIRawImage baseImage, titleImage;
        engine::Ref<CustomText> title, value;
    };

    Row CreateRow(float baseWidth, bool isPassive, const LegacyUICreator& uiCreator) const;
    void LocateObjects(std::size_t passiveCount);

    const FieldMessageResource& _message;
    LegacyUIRawImage _windowImage;
    engine::Ref<CustomText> _windowTitleText;
    std::vector<Row> _statusItems;  // indexed by StatusType
    std::vector<Row> _passiveItems; // second column: abilities from recycling, then core slots
};

} // namespace game
