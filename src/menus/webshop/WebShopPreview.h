#pragma once

#include "data/master/shop/MasterGachaAvatarData.h"
#include "menus/preview/UIAvatarPreview.h"
#include "ui/menuwidgets/itemlist/LegacyUIDirectDataList.h"

#include <cstdint>
#include <vector>

namespace game {

struct FieldContext;

// Lists the outfits of a gacha or a shop, and previews them on the player's own characters. The list slides in from the
// left, while the shop's window slides out.
class WebShopPreview {
public:
    // The previewIds of the shops; each gacha has its own ID.
    static constexpr std::int32_t GoodsShopAvatarId = -100, ExchangeShopAvatarId = -101;

    explicit WebShopPreview(const FieldContext& fieldContext);
    void Release();

    // Returns the outfits from the gacha and shop tables, in display order.
    static std::vector<GachaAvatarData> MakePreviewData(std::int32_t previewId, const MasterDatas& masterDatas);

    void Start(std::int32_t previewId); // shows the first outfit
    void End();
    bool IsOpen() const { return _isOpen; }
    float GetSlide() const { return _slide; } // offset of the sliding list, from 0 to SlideWidth
    static constexpr float SlideWidth = 700;

    void Update(); // call once per frame, even while the list slides out
    void LocateObjects();
    void SetEnableControl(bool enabled);

private:
    void ShowList();
    void Show(std::int32_t index); // shows the outfit, or removes it if it is already shown

    const FieldContext& _context;
    UIAvatarPreview _preview;
    LegacyUIDirectDataList _list;
    std::vector<GachaAvatarData> _lineup;
    std::int32_t _shownIndex = -1; // index of the shown outfit in _lineup; -1 for none
    bool _isOpen = false;
    float _slide = 0;
};

} // namespace game
