#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"
#include "net/message/bond/BondRecruitmentMessages.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

class UIControllableObserver;
struct BondConfirmEvent;
struct BondMyListEvent;

// Finds a guild that accepts members automatically, and joins it if the player agrees. It consists only of dialogs over
// the owning menu:
//
//     _autoRecruitment.Start();
//     ... // once per frame
//     _autoRecruitment.Update();
//     if (_autoRecruitment.IsFinished())
class BondAutoRecruitmentMenu final : public MenuEventReceiver {
public:
    // The observer belongs to a menu that must be locked during server requests; null if there is no such menu.
    BondAutoRecruitmentMenu(const FieldContext& fieldContext, UIControllableObserver* observer)
        : _fieldContext(fieldContext), _uiObserver(observer), _dialog(fieldContext) {}
    ~BondAutoRecruitmentMenu();

    void Start(); // can be called again once it has finished
    void Update() { _dialog.Update(); }
    bool IsFinished() const { return _state == StateId::Null; }
    void OnRecvEvent(const EventPacketBase& event) override;

    static std::string WrapGuildMessage(std::string_view message); // inserts line breaks to fit into a popup

private:
    enum class StateId { Null, WaitBondMyList, WaitAutoBondInvite, WaitBondJoin, Dialog };

    const std::string& GetText(std::int32_t number) const;
    void Wait(StateId state);
    bool EndWaiting(StateId state); // false if no response is expected in this state
    void Alert(std::int32_t title, std::int32_t text);
    void ShowConfirm(std::int32_t title, std::string_view text, MenuDialog::Answer yes);
    void OnRecvBondMyListEvent(const BondMyListEvent& event);
    void OnRecvAutoBondInviteEvent(const AutoBondInviteEvent& event);
    void OnRecvBondConfirmEvent(const BondConfirmEvent& event);

    StateId _state = StateId::Null;
    const FieldContext& _fieldContext;
    UIControllableObserver* _uiObserver;
    MenuDialog _dialog;
};

} // namespace game
