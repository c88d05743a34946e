#include "data/master/MasterDatas.h"
#include "data/master/MasterTable.h"

#include <random>

#include <gtest/gtest.h>

namespace game {
namespace {

// Bytes of which most are 0 make lists that are short enough to fit. What a table takes of them it must write the way
// it reads it.
TEST(MasterDatas, TablesReadWhatTheyWrite) {
    std::mt19937 random(1);
    const MasterDatas datas;
    for (const LoadPhase phase : {LoadPhase::Title, LoadPhase::CharacterCreate, LoadPhase::Field})
        for (const auto& [name, folder, table] : datas.GetFiles(phase)) {
            const std::vector<std::uint8_t> empty = table.SaveBinary();
            int accepted = 0;
            for (int tries = 0; tries < 100000 && accepted < 5; ++tries) {
                std::vector<std::uint8_t> file(600);
                for (std::uint8_t& byte : file)
                    byte = random() % 20 == 0 ? static_cast<std::uint8_t>(random() % 4 == 0 ? random() : 1) : 0;
                std::copy_n(empty.begin(), 8, file.begin()); // with the version
                file[8] = 2;
                if (!table.LoadBinary(file))
                    continue;
                const std::vector<std::uint8_t> written = table.SaveBinary();
                ASSERT_TRUE(table.LoadBinary(written)) << name;
                ASSERT_EQ(table.SaveBinary(), written) << name;
                accepted += written.size() > 20;
            }
            EXPECT_EQ(accepted, 5) << name;
        }
}

} // namespace
} // namespace game
