#pragma once

#include "net/message/item/DeliveryMessages.h"
#include "ui/panel/UIBase.h"
#include "ui/panel/UIResourceManager.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class FieldMessageResource;
class IResource;
class MasterDatas;
class SaveData;
class UIWrapButton;
class UIWrapImage;
class UIWrapText;
struct LoginBonusCardData;

// A card with a stamp for each day with a login. Longer cards have several pages, with a tab for each. The owner polls
// the tabs once per frame, and closes the card.
class UIFieldLoginBonus final : public UIBase {
public:
    UIFieldLoginBonus(UICanvas& canvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                      const SaveData& saveData);

    void ViewLoginBonusWindow(const LoginBonusParameter& bonus);
    bool getPushedPageChange(); // whether a tab was pressed; also shows its page
    bool isStampAnimationPlaying() const;
    void Close();

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    static constexpr std::int32_t MAX_TABS = 5, MAX_ICONS = 10;

    struct PageTab {
        std::shared_ptr<UIWrapImage> image;
        std::shared_ptr<UIWrapText> text;
        std::shared_ptr<UIWrapButton> button;
    };

    void FindCards(std::int32_t cardId); // finds the cards for the tabs, and the page with today's stamp
    void ShowPage(std::int32_t page, const LoginBonusCardData* card);
    void HideCard();
    void CheckCardLoad();
    void ResumeStamp();
    void locateObjects();

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    const SaveData& _saveData;
    UIResourceManager _images{MAX_TABS + 1};

    std::vector<const LoginBonusCardData*> _cards; // one for each tab
    std::int32_t _cardDaysCount = 1;               // number of stamps collected on today's page
    std::int32_t _nowPage = 0, _todayPage = 0;
    const LoginBonusCardData* _card = nullptr; // the displayed card; null if none
    const LoginBonusCardData* _stampPlaces = nullptr;
    // Resources being loaded; the last one is the card's image. Empty once that image is shown.
    std::vector<std::shared_ptr<IResource>> _loading;

    std::vector<PageTab> _pageTabs;
    std::shared_ptr<UIWrapImage> _backgroundImage;
    std::shared_ptr<UIWrapButton> _cardCollider;
    std::vector<std::shared_ptr<UIWrapImage>> _stamps;
};

} // namespace game
