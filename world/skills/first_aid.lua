function SkillOnStart()
    Murmur()
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.2, LIGHT, 0)
    EachTarget(function(who)
        Show(0.2, "btl_heal", who, ROOT)
        SkillPlayDamage(0.5, who)
    end)
    SkillPlayScriptTime(1)
end
