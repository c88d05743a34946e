#pragma once

#include <memory>
#include <string>

namespace game {

class IResource;
class MasterTableBase;

// Loads the file of a table asynchronously.
class TableRequest {
public:
    void Start(const std::string& filename); // call Cancel first
    bool IsLoading() const;
    void Apply(MasterTableBase& table); // fills the table when the file is loaded
    void Cancel();

private:
    std::shared_ptr<IResource> _resource; // null after the table has been filled
};

} // namespace game
