-- A combined attack. The screen darkens while all attackers dance.
function SkillOnStart()
    Approach()
end

function SkillOnArriveAll()
    SkillCameraSetInheritPosition(0)
    SkillCameraMoveTo(0.05, ME, ROOT, 3, 1.6, -4, YOU, ROOT, 0, 1.1, 0, 0.6, 2)
    SkillImageColorTo(0, 0.3, 12, 20, 60, 90, 0)
    SkillPlaySE(0, MUSIC, 0)
    SkillPlayEffectForCharaBone(0.1, "btl_moon_big", YOU, ROOT, 0, 2, -2.5, 5) -- the moon rises behind the target
    for i = 0, SkillGetAttackerNum() do
        SkillPlayMotion(0.3 + i * 0.5, ME + i, ATTACK, SPIN)
        Keep(0.3, "btl_moonlight", ME + i, BLADE, 90 + i)
    end
    SkillPlaySE(0.7, SWING, 0)
    SkillPlaySE(1.2, SWING, 0)
    SkillPlayMotion(1.5, ME, ATTACK, 0)
    EachTarget(function(who)
        Show(1.75, "btl_slash", who)
        Land(1.8, "btl_moon", who)
    end)
    SkillCameraPlayShake(1.8, 0.5, 0.15, 3, 0.15, 3, false, true)
    SkillImageColorTo(2.2, 0.4, 12, 20, 60, 0, 0)
    SkillCameraToNormal(2.6, true)
    SkillPlayScriptTime(2.7)
end
