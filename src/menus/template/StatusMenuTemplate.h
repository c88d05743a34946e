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

// The sets of equipment that the player has saved, or the looks, which are worn over it, in place of the list of things
// to put on. The server keeps both. A set is looked into before it is worn, and a look is shown on a copy.
class StatusMenuTemplate final : public MenuEventReceiver {
public:
    using Kind = UIDividedEquipTemplateMenu::Kind;

    StatusMenuTemplate(StatusMenuMain& menu, Kind kind);
    ~StatusMenuTemplate();

    std::function<void()> wornCallBack; // the character wears other things now

    void Open();
    void Close();
    bool IsFinished() const { return !_isOpen; }
    void Update(); // once a frame while it is open
    void OnChangedPossessions();
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    static constexpr std::int32_t NameLengthMax = 26;

    using Row = UIDividedEquipTemplateMenuItemData;
    using Reply = std::function<void(const EquipTemplateEvent&)>;

    void Wait(Reply reply); // for the answer to what has just been asked
    void OnRecvEquipTemplateEvent(const EquipTemplateEvent& event);
    void AddPage(const EquipTemplateEvent& event); // of the list
    void ShowList(std::int32_t selected = -1);     // by its place among all
    void UseTool(UIDividedEquipTemplateMenu::ToolButton button, const Row& row);

    // What can be done with the list. All of it is asked for first.
    void Save(std::int32_t position, const std::string& name);
    void Add();
    void Overwrite(const Row& row);
    void Rename(const Row& row, const std::string& name);
    void Move(const Row& row);
    void Delete(const Row& row);

    // Wearing one
    void Fetch(std::int32_t position, std::function<void()> use); // for _template
    void ShowDetail();
    void AskToWear(const Row& row);
    void Check();
    void AskNext();
    void Wear();
    void Mirror(const EquipTemplateEvent& event);
    void ChangeJob(const JobChangeParameter& change);
    void ShowPreview();

    void Tell(std::int32_t title, const std::string& text, std::function<void()> read = nullptr);
    UIDividedEquipTemplateMenu& GetWindow() const;
    std::int32_t ChooseText(std::int32_t ofSets, std::int32_t ofLooks) const {
        return _kind == Kind::Equip ? ofSets : ofLooks;
    }
    std::string ListSkills(const std::vector<std::int32_t>& skillIds) const;
    std::string GetSummary() const; // of what the character is and can do now
    std::string GetNewName() const;

    StatusMenuMain& _menuMain;
    StatusMenuContext& _menuContext;
    StatusMenuUI& _menuUi;
    Kind _kind;
    bool _isOpen = false;
    std::vector<Row> _rows; // those that are saved
    std::int32_t _capacity = 0, _pageCount = 0;
    bool _isReady = false; // all pages have come
    Reply _reply;

    std::unique_ptr<EquipTemplate> _template;             // that is looked into or to be worn
    std::int32_t _position = -1;                          // its place in the list
    std::vector<EquipTemplateCheck::Question> _questions; // the next one last
};

} // namespace game
