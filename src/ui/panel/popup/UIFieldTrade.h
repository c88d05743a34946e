#pragma once

#include "ui/panel/UIModal.h"
#include "ui/panel/menu/UIMenuButton.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class FieldMessageResource;
class MasterDatas;
class UIPopupWindowBackground;
class UISelectMenu2;
class UIWrapText;
enum class TradeType;
struct TradeData;
struct TradeDisplayPacketParameter;
struct TradeEvent;
struct TradePacketParameter;

// A dialog that shows what the player gains and loses, and asks for confirmation. Its owner fills it after
// instantiation, polls the result once a frame, and closes it:
//
//     _trade = std::make_shared<UIFieldTrade>(UIPopupWindow::getUICanvasForPopupWindow(), message, masterDatas);
//     _trade->setEnableAlertBack(true);
//     UIGlobal::uiManager->instantiateAndAdd(_trade);
//     _trade->setTradeData(TradeType::Buy, &goods, &price);
//     ... // each frame
//     if (_trade->getResult() == UIFieldTrade::YES)
class UIFieldTrade : public UIModal {
public:
    enum BUTTON_RESULT : std::int32_t { NONE = -1, YES = 0, NO = 1 };

    static constexpr std::int32_t DEFAULT_WINDOW_WIDTH = 688, DEFAULT_WINDOE_HEIGHT = 352;

    UIFieldTrade(UICanvas& canvas, const FieldMessageResource& fieldMessage, const MasterDatas& masters);

    // Sets whether to darken the background. Call this before instantiation.
    void setEnableAlertBack(bool enable) { enableAlertBack = enable; }

    // ---- Call these after instantiation
    //
    // If a pointer is null, the list on that side remains unchanged.
    void setTradeData(TradeType tradeType, const TradeData* tradeGet, const TradeData* tradeLose);
    void setTradeData(TradeType tradeType, const TradePacketParameter* tradeGet, const TradePacketParameter* tradeLose);
    void setTradeData(TradeType tradeType, const TradeDisplayPacketParameter& tradeData);
    void setTradeData(const TradeEvent& event);
    void setTitle(std::string_view titleText); // replaces the default title of the trade type
    void SetEnableCancelButton(bool view);     // without a cancel button, the back key means YES

    BUTTON_RESULT getResult(); // returns the button pressed in this frame
    UIMenuButton& getButton(std::int32_t index) const { return *getSharedButton(index); } // `index`: YES or NO
    const std::shared_ptr<UIMenuButton>& getSharedButton(std::int32_t index) const {
        return menuButton[static_cast<std::size_t>(index)];
    }
    UIMenuButton* getGetItemButton(std::int32_t i) const;  // button of a gained item, or null
    UIMenuButton* getLoseItemButton(std::int32_t i) const; // button of a lost item, or null

    // Functions that create and fill a list like those of this dialog, in another window.
    std::shared_ptr<UISelectMenu2> CreateItemList(); // creates the list as a child
    void setItemList(UISelectMenu2& itemList, const TradeData& tradeData, UIMenuButton::BUTTON_BG_TYPE bgType,
                     engine::Color textColor, bool viewStack = true) const;
    // Shrinks the texts of a row until they fit. The maximum lengths are in full-width characters. A single text can
    // use the whole row.
    static void SetButtonTextScale(UIMenuButton& button, std::int32_t leftTextCount = 9,
                                   std::int32_t rightTextCount = 4);
    static void SetItemButtonTextScale(UIMenuButton& button) { SetButtonTextScale(button, 11, 2); }

    void setDefaultPosition();
    void CalledChangedScreenSize() override { setDefaultPosition(); }

protected:
    void createObjects() override;

    struct Side { // the heading and list on one side of the window
        std::shared_ptr<UIWrapImage> uiImageTitleBase;
        std::shared_ptr<UIWrapText> uiTextTitle;
        std::shared_ptr<UISelectMenu2> uiMenuItemList;
    };
    UIMenuButton& addRow(UISelectMenu2& itemList, std::string_view left, std::string_view right,
                         UIMenuButton::BUTTON_BG_TYPE bgType, engine::Color textColor) const;
    void addItems(UISelectMenu2& itemList, const TradeData& tradeData, UIMenuButton::BUTTON_BG_TYPE bgType,
                  engine::Color textColor, bool viewStack = true) const;
    void locateObjects();

    Side lose, get;
    std::int32_t headingTop = 72, headingTextTop = 69, listTop = 67;
    TradeType _tradetype{};
    std::array<std::shared_ptr<UIMenuButton>, 2> menuButton; // YES and NO
    const FieldMessageResource& message;

private:
    bool isChosenByKey(std::int32_t index) const;
    void createHeading(Side& side);
    void setHeading(Side& side, std::int32_t message);

    std::shared_ptr<UIPopupWindowBackground> uiBackground;
    const MasterDatas& masterDatas;
    bool enableAlertBack = false;
};

} // namespace game
