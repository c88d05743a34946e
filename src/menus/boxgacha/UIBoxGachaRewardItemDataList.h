#pragma once

#include "menus/boxgacha/LegacyUIBoxGachaRewardItem.h"

#include <cstdint>
#include <string_view>
#include <vector>

namespace game {

class FieldMessageResource;
class MasterDatas;
struct UIBoxGachaData;

// Creates the rows of reward lists. Load returns the prizes of a box, grouped under headings. The Create functions
// return single rows, also for other lists.
class UIBoxGachaRewardItemDataList {
public:
    using Row = UIBoxGachaRewardItemData;

    UIBoxGachaRewardItemDataList(const MasterDatas& masterDatas, const FieldMessageResource& message)
        : _masterDatas(masterDatas), _message(message) {}

    std::vector<Row> Load(const UIBoxGachaData& box) const;

    // A buyLimit of 0 means no limit.
    Row CreateItemData(std::int32_t itemId, std::int32_t itemStack, std::int32_t itemLevel, std::int32_t buyLimit = 0,
                       std::int32_t buyLimitRemain = 0) const;
    Row CreateMoneyData(Row::RewardItemType type, std::int32_t amount, std::int32_t buyLimit = 0,
                        std::int32_t buyLimitRemain = 0) const;

private:
    Row CreateRow(Row::RewardItemType type, std::string_view name, std::int32_t stack, std::int32_t buyLimit,
                  std::int32_t buyLimitRemain) const;
    std::vector<Row> CreateCompleteRows(const UIBoxGachaData& box) const;
    std::vector<Row> CreatePrizeRows(const UIBoxGachaData& box, bool isResetReward) const;
    void AddGroup(std::vector<Row>& rows, std::int32_t header, const std::vector<Row>& group) const;

    const MasterDatas& _masterDatas;
    const FieldMessageResource& _message;
};

} // namespace game
