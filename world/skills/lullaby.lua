function SkillOnStart()
    Murmur("btl_notes")
end

function SkillOnArriveAll()
    Play(0, ATTACK, CHEER)
    SkillPlaySE(0.1, MUSIC, 0)
    EachTarget(function(who)
        Show(0.3, "btl_dizzy", who, ROOT)
        SkillPlayDamage(0.6, who)
    end)
    SkillPlayScriptTime(1.3)
end
