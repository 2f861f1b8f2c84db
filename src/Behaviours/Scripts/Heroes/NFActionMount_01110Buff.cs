/*
 * Each trigger restarts the dodge timer and ties the hit handler, the four status changes and the
 * particles to the awakening, whose end undoes them.
 */
namespace Keepfall.Game;

/// <summary>The hero is quicker and tougher, and dodges a hit every so often.</summary>
[Needs("忽视伤害间隔时间", "普攻cd减少比率", "移动速度增加比率", "跳跃速度增加比率", "伤害降低比率")]
public sealed class NFActionMount_01110Buff : AwakeningScript
{
    public Particles? ps;

    float lastGetHarmTime;

    protected override void Trigger(NFActionTree tree)
    {
        // Makes the first dodge wait a full interval too.
        lastGetHarmTime = QelFixedUpdateManager.time;
        OnHeroHarm(NFRole_OnHarm);
        LowerHero(NFUnit.StatusType.GETHARM, "伤害降低比率");
        LowerHero(NFUnit.StatusType.NORMALATTACKCD, "普攻cd减少比率");
        RaiseHero(NFUnit.StatusType.JUMPSPEED, "跳跃速度增加比率");
        RaiseHero(NFUnit.StatusType.MOVESPEED, "移动速度增加比率");
        ps?.Play();
        Awake.OnEnd(() => ps.Live()?.Stop());
    }

    void NFRole_OnHarm(NFHarmEvent hit)
    {
        if (hit.IsSelfHarm || hit.value <= 0 || hit.tags.HasTag("debuff")) return;
        // With an interval of 5 and a dodge at 10, a hit at 15 is left alone and one at 15.1 is
        // dodged.
        if (QelFixedUpdateManager.time - lastGetHarmTime <= Need<float>("忽视伤害间隔时间")) return;
        hit.isDodge = true;
        lastGetHarmTime = QelFixedUpdateManager.time;
    }
}
