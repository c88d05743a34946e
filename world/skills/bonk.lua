function SkillOnStart()
    Approach()
end

function SkillOnArriveAll()
    Aside()
    Play(0, ATTACK)
    Land(0.45, "btl_star")
    Retreat(0.8)
end
