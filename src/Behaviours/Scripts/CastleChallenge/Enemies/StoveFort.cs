using System.Collections;

namespace Keepfall.Game;

/// <summary>Also sends heavy shells along its road.</summary>
[Needs("平行炮弹开火间隔时间")]
public sealed class StoveFort : GunFort
{
    /// <summary>In front of the parts.</summary>
    const float ShellZ = -6;

    /// <summary>The mouth of the shells' barrel.</summary>
    public Transform shell = null!;

    protected override StartZAttribute? StartZ => new(25, 5);

    protected override void TakePost()
    {
        base.TakePost();
        RunSkill(AttackGunTask());
    }

    IEnumerator AttackGunTask()
    {
        while (true)
        {
            yield return QelWaitTime.Wait(Need<float>("平行炮弹开火间隔时间"));
            unit.NoticeToTreeEvent("ShotGun", shell.Position.SetZ(ShellZ));
        }
    }
}
