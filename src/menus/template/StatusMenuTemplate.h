#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/template/EquipTemplateCheck.h"
#include "menus/template/UIDividedEquipTemplateMenu.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

class StatusMenuMain;
class StatusMenuUI;
struct EquipTemplate;
struct EquipTemplateEvent;
struct JobChangeParameter;
struct StatusMenuContext;

// Lists the player's saved equipment sets or appearances in the status menu. The server stores both. A set's details
// are shown before it is worn; an appearance is previewed on a copy of the character.
class StatusMenuTemplate final : public MenuEventReceiver {
public:
    using Kind = UIDividedEquipTemplateMenu::Kind;

    StatusMenuTemplate(StatusMenuMain& menu, Kind kind);
    ~StatusMenuTemplate();

    std::function<void()> wornCallBack; // called when the character's equipment or appearance has changed

    void Open();
    void Close();
    bool IsFinished() const { return !_isOpen; }
    void Update(); // call once per frame while it is open
    void OnChangedPossessions();
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    static constexpr std::int32_t NameLengthMax = 26;

    using Row = UIDividedEquipTemplateMenuItemData;
    using Reply = std::function<void(const EquipTemplateEvent&)>;

    void Wait(Reply reply); // calls `reply` with the response to the last request
    void OnRecvEquipTemplateEvent(const EquipTemplateEvent& event);
    void AddPage(const EquipTemplateEvent& event); // adds a page of saved sets
    void ShowList(std::int32_t selected = -1);     // selected: index among all rows
    void UseTool(UIDividedEquipTemplateMenu::ToolButton button, const Row& row);

    // Actions on the saved sets. Each asks the player for confirmation first.
    void Save(std::int32_t position, const std::string& name);
    void Add();
    void Overwrite(const Row& row);
    void Rename(const Row& row, const std::string& name);
    void Move(const Row& row);
    void Delete(const Row& row);

    // Wearing a saved set
    //
    // Requests the set from the server, stores it in _template, and then calls `use`.
    void Fetch(std::int32_t position, std::function<void()> use);
    void ShowDetail();
    void AskToWear(const Row& row);
    void Check();
    void AskNext();
    void Wear();
    void Mirror(const EquipTemplateEvent& event);
    void ChangeJob(const JobChangeParameter& change);
    void ShowPreview();

    void ShowMessage(std::int32_t title, const std::string& text, std::function<void()> read = nullptr);
    UIDividedEquipTemplateMenu& GetWindow() const;
    std::int32_t ChooseText(std::int32_t ofSets, std::int32_t ofLooks) const {
        return _kind == Kind::Equip ? ofSets : ofLooks;
    }
    std::string ListSkills(const std::vector<std::int32_t>& skillIds) const;
    std::string GetSummary() const; // text with the character's current job or rune, and its skills
    std::string GetNewName() const;

    StatusMenuMain& _menuMain;
    StatusMenuContext& _menuContext;
    StatusMenuUI& _menuUi;
    Kind _kind;
    bool _isOpen = false;
    std::vector<Row> _rows; // the saved sets
    std::int32_t _capacity = 0, _pageCount = 0;
    bool _isReady = false; // all pages of the list have arrived
    Reply _reply;

    std::unique_ptr<EquipTemplate> _template;             // the set that is displayed, or about to be worn
    std::int32_t _position = -1;                          // list index of the equipment set in _template
    std::vector<EquipTemplateCheck::Question> _questions; // prompts left to show, in reverse order
};

} // namespace game
