#include "world/character/Character.h"
#include "world/character/Graph.h"
#include "world/tools/Files.h"

namespace world {

// The partner's AI: follows the leader, and looks at them when close.
void AddPartner(Files& files) {
    Graph graph;
    const std::int16_t leader = graph.AddValue(0, 2), speed = graph.AddFraction(0), run = graph.AddValue(4, 2);
    const std::int16_t near = graph.AddFraction(2), far = graph.AddFraction(3.5f);
    graph.nodes = {{1, {leader}, {{2, leader, far, 1}}}, {2, {leader, speed, run}, {{1, leader, near, 0}}}};
    files.Add("system/ai/partner_ai_001.bin/partner_ai_001.bytes", graph.Write());
}

} // namespace world
