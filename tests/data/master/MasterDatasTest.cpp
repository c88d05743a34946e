#include "data/master/MasterDatas.h"
#include "data/master/MasterTable.h"

#include <random>

#include <gtest/gtest.h>

namespace game {
namespace {

// Reads each table from random bytes, most of them 0, so that lists are shorter than the data. Each table must write
// exactly the bytes that it has read, in every version.
TEST(MasterDatas, TablesWriteExactlyWhatTheyRead) {
    std::mt19937 random(1);
    const MasterDatas datas;
    for (const LoadPhase phase : {LoadPhase::Title, LoadPhase::CharacterCreate, LoadPhase::Field})
        for (const auto& [name, folder, table] : datas.GetFiles(phase)) {
            if (name == "system/bond_hideout.bin")
                continue; // random data can't match the sizes that precede its chunks
            const std::vector<std::uint8_t> empty = table.SaveBinary();
            const std::uint8_t newestVersion = empty[4];
            int accepted = 0;
            for (int tries = 0; tries < 20000 && accepted < 5 * newestVersion; ++tries) {
                std::vector<std::uint8_t> file(600);
                for (std::uint8_t& byte : file)
                    byte = random() % 10 == 0 ? static_cast<std::uint8_t>(random() % 3 == 0 ? random() : 2) : 0;
                std::fill_n(file.begin(), 12, std::uint8_t{0});
                file[4] = static_cast<std::uint8_t>(1 + tries % newestVersion);
                file[8] = 2;
                if (!table.LoadBinary(file))
                    continue;
                const std::vector<std::uint8_t> written = table.SaveBinary();
                ASSERT_TRUE(table.LoadBinary(written)) << name;
                ASSERT_EQ(table.SaveBinary(), written) << name;
                accepted += written.size() > empty.size();
            }
            EXPECT_EQ(accepted, 5 * newestVersion) << name;
        }
}

} // namespace
} // namespace game
