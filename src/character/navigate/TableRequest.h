#pragma once

#include <memory>
#include <string>

namespace game {

class IResource;
class MasterTableBase;

// The file of a table that loads while the game goes on.
class TableRequest {
public:
    void Start(const std::string& filename); // after Cancel
    bool IsLoading() const;
    void Apply(MasterTableBase& table); // fills it as soon as the file is there
    void Cancel();

private:
    std::shared_ptr<IResource> _resource; // until the table has its content
};

} // namespace game
