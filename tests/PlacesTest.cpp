/*
 * Keeps an index in the documentation in step with the sources: for each table row, it takes the
 * names in backticks from the last column, remembers the text of the latest file, and expects the
 * names after it to occur there.
 */
#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>

#include <gtest/gtest.h>

namespace {

// In each row of the index, the names come after the file that contains them.
TEST(Places, IndexNamesExistingFilesAndFunctions) {
    const std::filesystem::path source = BRIGHTMERE_SOURCE;
    std::ifstream index(source / "docs/places.md");
    int found = 0;
    for (std::string row; std::getline(index, row);) {
        std::string text;
        // If the row ends with a bar and no space after it, this is the start of the last column.
        const std::size_t where = row.rfind(" | ");
        if (!row.starts_with("| ") || where == std::string::npos)
            continue;
        for (std::size_t begin = row.find('`', where), end; begin != std::string::npos;
             begin = row.find('`', end + 1)) {
            end = row.find('`', begin + 1);
            ASSERT_NE(end, std::string::npos) << row;
            const std::string name = row.substr(begin + 1, end - begin - 1);
            // A folder clears the text too, so a function listed right after it fails.
            if (const std::filesystem::path path = source / name; std::filesystem::exists(path)) {
                text.clear();
                if (std::filesystem::is_regular_file(path)) {
                    std::ifstream file(path);
                    text.assign(std::istreambuf_iterator<char>(file), {});
                }
            } else {
                const std::size_t scope = name.rfind("::");
                // For `GameMain::Start`, this searches for `Start`, as a declaration within the
                // class lacks the scope.
                EXPECT_NE(text.find(scope == std::string::npos ? name : name.substr(scope + 2)), std::string::npos)
                    << name << " in " << row;
            }
            ++found;
        }
    }
    EXPECT_GT(found, 300);
}

} // namespace
