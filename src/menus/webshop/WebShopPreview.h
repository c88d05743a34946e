#pragma once

#include "data/master/shop/MasterGachaAvatarData.h"
#include "menus/preview/UIAvatarPreview.h"
#include "ui/menuwidgets/itemlist/LegacyUIDirectDataList.h"

#include <cstdint>
#include <vector>

namespace game {

struct FieldContext;

// Lists the outfits of a draw or a shop, and shows them on the player's own characters. The list comes in from the
// left, while the shop's window slides out there.
class WebShopPreview {
public:
    // The previewIds of the shops; each draw has an id of its own.
    static constexpr std::int32_t GoodsShopAvatarId = -100, ExchangeShopAvatarId = -101;

    explicit WebShopPreview(const FieldContext& fieldContext);
    void Release();

    // The outfits from both tables, in the order in which they are listed.
    static std::vector<GachaAvatarData> MakePreviewData(std::int32_t previewId, const MasterDatas& masterDatas);

    void Start(std::int32_t previewId); // shows the first outfit
    void End();
    bool IsOpen() const { return _isOpen; }
    float GetSlide() const { return _slide; } // how far the list has come in, from 0 to SlideWidth
    static constexpr float SlideWidth = 700;

    void Update(); // once a frame, also while the list slides out
    void LocateObjects();
    void SetEnableControl(bool enabled);

private:
    void ShowList();
    void Show(std::int32_t index); // takes the outfit off if it is shown already

    const FieldContext& _context;
    UIAvatarPreview _preview;
    LegacyUIDirectDataList _list;
    std::vector<GachaAvatarData> _lineup;
    std::int32_t _shownIndex = -1; // place of the shown outfit in _lineup; -1 for none
    bool _isOpen = false;
    float _slide = 0;
};

} // namespace game
