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
    void Apply(MasterTableBase& table); // if the file has arrived, fills the table and ends the request
    void Cancel();

private:
    std::shared_ptr<IResource> _resource; // null after the table has been filled
};

} // namespace game
