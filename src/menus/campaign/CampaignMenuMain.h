/*
 * Declares a scene that shows campaigns as rows of a list window and keeps the player's choice for
 * the caller. The caller begins with one of the Start overloads, runs Update until IsFinished
 * returns true, and then reads GetResult. The server's campaign list comes in as an event through
 * the MenuEventReceiver base, and the state enum has a value for waiting on it.
 */
#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/campaign/CampaignMenuResult.h"
#include "menus/campaign/UICampaignDataList.h"
#include "ui/menuwidgets/itemlist/LegacyUIExplainedItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <memory>
#include <optional>

namespace game {

class FieldMessageResource;
class LegacyUIMenuInputButtonHintList;
enum class InputControlType;

class LegacyUICampaignListItem final : public LegacyUIExplainedItem {
public:
    LegacyUICampaignListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, UIResourceManager& icons,
                             const FieldMessageResource& message)
        : LegacyUIExplainedItem(parent, uiCreator, &icons, 66), _message(message) {}

    void SetData(const UICampaignItemData& row);

private:
    // Kept by reference, so the message resource must outlive the row.
    const FieldMessageResource& _message;
};

// Lists the current campaigns in a window. After a selection, the field opens the menu for that campaign.
class CampaignMenuMain final : public IScene, public MenuEventReceiver, private UIControllableObserverListner {
public:
    CampaignMenuMain();
    // Defined out of line because LegacyUIMenuInputButtonHintList is only forward-declared here,
    // and the unique_ptr to it needs the complete type to delete it.
    ~CampaignMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    // The reference points into the menu, so copy the result before the menu is deleted.
    const CampaignMenuResult& GetResult() const { return _result; }

    void Destroy() override;
    void Update() override;
    // Null is also the initial state, so this returns true until Start has changed the state.
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId { Null, WaitGetCampaignList, Update, Release };
    using List = LegacyUIListWindow<UICampaignItemData, LegacyUICampaignListItem>;

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvCampaignListEvent(const CampaignListEvent& event);
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;

    void CreateList();
    bool IsClosePushed() const;
    void OnPointerUpCampaignItem(const UICampaignItemData& row);
    void Close();
    void InitInputControlTarget();

    StateId _state = StateId::Null;
    CampaignMenuResult _result;
    const FieldContext* _fieldContext = nullptr;
    // Declared before the list, so it's destroyed after it: the rows are built with a reference to
    // a UIResourceManager.
    UIResourceManager _resourceManager{10};
    std::unique_ptr<List> _uiCampaignList;
    std::shared_ptr<UIControllableObserver> _uiObserver;
    std::optional<LegacyUIGeneralMenuInputNavigation> _inputNavigation;
    std::unique_ptr<LegacyUIMenuInputButtonHintList> _uiInputButtonHintList; // null with a touch screen
};

} // namespace game
