#pragma once

namespace game {

// Every master table.
class MasterDatas {};

} // namespace game
