#pragma once

#include "menus/status/StatusMenuState.h"
#include "menus/template/EquipTemplateCheck.h"
#include "menus/template/UIDividedEquipTemplateMenu.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

class LegacyUIEquipTemplateDetailItemList;
struct EquipTemplate;
struct EquipTemplateEvent;
struct JobChangeParameter;

// The screen of the sets of equipment that the player has saved, or of the looks, which are worn over it. The server
// keeps both. A set is looked into before it is worn; a look is tried on as soon as it is selected.
class StatusMenuStateTemplate final : public StatusMenuState {
public:
    using Kind = UIDividedEquipTemplateMenu::Kind;

    StatusMenuStateTemplate(StatusMenuMain& menu, Kind kind);
    ~StatusMenuStateTemplate() override;

    void Start() override;
    void End() override;
    void Update() override;
    void ChangeCharacter() override;
    void OnChangedPossessions() override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    static constexpr std::int32_t NameLengthMax = 26;

    using Row = UIDividedEquipTemplateMenuItemData;
    using Reply = std::function<void(const EquipTemplateEvent&)>;

    void Leave();           // back to the equipment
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
    void TryOnSelected();
    void TakeOff();

    void Tell(std::int32_t title, const std::string& text, std::function<void()> read = nullptr);
    UIDividedEquipTemplateMenu& GetWindow() const;
    std::int32_t ChooseText(std::int32_t ofSets, std::int32_t ofLooks) const {
        return _kind == Kind::Equip ? ofSets : ofLooks;
    }
    std::string ListSkills(const std::vector<std::int32_t>& skillIds) const;
    std::string GetSummary() const; // of what the character is and can do now
    std::string GetNewName() const;

    Kind _kind;
    std::vector<Row> _rows; // those that are saved
    std::int32_t _capacity = 0, _pageCount = 0;
    bool _isReady = false; // all pages have come
    Reply _reply;

    std::unique_ptr<EquipTemplate> _template;             // that is looked into, tried on or to be worn
    std::int32_t _position = -1;                          // its place in the list
    std::int32_t _triedOn = -1;                           // the place of the look that the model shows; -1 for none
    std::vector<EquipTemplateCheck::Question> _questions; // the next one last
};

} // namespace game
