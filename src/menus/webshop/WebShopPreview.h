#pragma once

#include "data/master/shop/MasterGachaAvatarData.h"
#include "menus/preview/UIAvatarPreview.h"
#include "ui/menuwidgets/itemlist/LegacyUIDirectDataList.h"

#include <cstdint>
#include <vector>

namespace game {

struct FieldContext;

// Lists the outfits that a draw or a shop offers, and shows them on the player's own characters. It comes in from the
// left while the shop's window goes out there.
class WebShopPreview {
public:
    // By these numbers the tables know what the shops offer; a draw has its own.
    static constexpr std::int32_t GoodsShopAvatarId = -100, ExchangeShopAvatarId = -101;

    explicit WebShopPreview(const FieldContext& fieldContext);
    void Release();

    // Those of both tables, in the order in which they are listed.
    static std::vector<GachaAvatarData> MakePreviewData(std::int32_t previewId, const MasterDatas& masterDatas);

    void Start(std::int32_t previewId); // with the first one
    void End();
    bool IsOpen() const { return _isOpen; }
    float GetSlide() const { return _slide; } // how far it has come in, from 0 to SlideWidth
    static constexpr float SlideWidth = 700;

    void Update(); // once a frame, also while it goes
    void LocateObjects();
    void SetEnableControl(bool enabled);

private:
    void ShowList();
    void Show(std::int32_t index); // again: takes it off

    const FieldContext& _context;
    UIAvatarPreview _preview;
    LegacyUIDirectDataList _list;
    std::vector<GachaAvatarData> _lineup;
    std::int32_t _shownIndex = -1; // of the lineup; -1 for none
    bool _isOpen = false;
    float _slide = 0;
};

} // namespace game
