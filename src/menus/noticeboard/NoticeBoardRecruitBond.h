#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/guild/members/LegacyUIBondButton.h"
#include "menus/guild/members/LegacyUIBondMenuExplanation.h"
#include "menus/system/HelpMenuMain.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace game {

class LegacyUISortFilterBondRecruit;
enum class BondRecruitSortType : std::int32_t;

// The recruitment page of a notice board. Guild leaders post there, and players apply to join. If the player's own
// guild has a post, the page opens with that post, otherwise with the whole board. On the first visit, a web page
// explains guild recruitment.
//
// Source files: NoticeBoardRecruitBond.cpp (the page and the own guild's post), NoticeBoardJoinApply.cpp (the board).
class NoticeBoardRecruitBond final : public MenuEventReceiver {
public:
    explicit NoticeBoardRecruitBond(MenuOverlay& overlay);
    ~NoticeBoardRecruitBond();

    void Update();
    void UpdateButtons();             // call once per frame, unless a dialog or an animation is active
    void LocateObjects(float bottom); // bottom: margin between the page and the lower edge
    void SetEnableControl(bool enabled) { _uiList.SetEnableControl(enabled); }
    void StartCloseAnimation();
    bool IsAnimation() const { return _uiList.IsAnimation(); }
    bool IsNextWebShop() const { return _nextWebShop; } // whether the player wants to buy slots for more guilds
    void OnRecvEvent(const EventPacketBase& event) override;

    // Keyboard and gamepad
    void ShowHints();
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
        _uiList.InputNavigationMove(event);
    }
    void OnInputNavigationSubmit();
    void OnInputNavigationContext1() { PushButton(_mode == Mode::JoinApply ? SecondButton : FirstButton); }
    void OnInputNavigationContext2() { PushButton(_mode == Mode::JoinApply ? FirstButton : SecondButton); }

private:
    using Row = UIBondListData;
    using Answer = std::function<void(bool isSuccess)>;
    enum class Mode { None, RecruitAlready, RecruitStart, JoinApply };
    enum ListButton : std::int32_t { FirstButton, SecondButton };

    const std::string& GetText(std::int32_t number) const;
    const BondRecruitmentParameter* Find(const std::vector<BondRecruitmentParameter>& list, std::int32_t bondId) const;
    bool IsLeader(std::int32_t bondId) const;
    void SetMode(Mode mode, std::vector<Row> rows, std::int32_t emptyText, std::int32_t firstText,
                 std::int32_t secondText);
    void ShowRow(const Row* row, bool isTapped);
    void PushRowButton(const Row& row);
    void PushButton(std::int32_t button);
    void PromptText(std::int32_t title, std::int32_t text, std::int32_t length, std::int32_t emptyText,
                    const std::string& before, std::function<void(const std::string&)> enter);

    // Server communication. The Answer callback receives whether a request has succeeded. After a failure, it is called
    // once the player has closed the error message.
    void Request(Answer answer);
    void Respond(bool isSuccess);
    void Fail(std::int32_t text);
    void OnRecvBondMyListEvent(const BondMyListEvent& event);
    void OnRecvBondRecruitmentEvent(const BondRecruitmentEvent& event);
    void OnRecvBondRecruitmentReferenceEvent(const BondRecruitmentReferenceEvent& event);
    void OnRecvBondApplicationEvent(const BondApplicationEvent& event);

    // The player's own guild
    void ReqAffiliatedBond();
    void Init();
    void ShowOwnRecruitment();
    void WriteRecruitment(std::int32_t bondId);
    void EndRecruitment();

    // All posts on the board
    void ReqBondRecruitmentReference();
    void InitJoinApply();
    std::vector<Row> MakeRows() const;
    void SortJoinApply(BondRecruitSortType type);
    void OpenSortPopup();
    void JoinApply(const Row& row);
    void ConfirmJoinApply(std::int32_t bondId, const std::string& comment);

    const FieldContext& _fieldContext;
    MenuOverlay& _overlay;
    HelpMenuMain _helpView;
    Mode _mode = Mode::None;
    Answer _answer; // callback of the pending request; empty if there is none
    bool _nextWebShop = false;

    std::optional<BondParameter> _activeBond;
    bool _isMaxBondAffiliation = false;
    // The posts of the player's own guild, and all posts on the board.
    std::vector<BondRecruitmentParameter> _recruitBond, _refRecruitBond;
    std::set<std::int32_t> _appliedBondIds; // guilds to which the player has applied since the page was opened
    float _marginTime = 0;                  // seconds until the board can be requested again

    LegacyUIListWindow<Row, LegacyUIBondButton> _uiList;
    LegacyUIBondMenuExplanation _uiExplanation;
    std::unique_ptr<LegacyUISortFilterBondRecruit> _uiSortPopup; // created on first use
};

} // namespace game
