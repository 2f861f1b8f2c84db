using System.Collections;

namespace Keepfall.Game;

/// <summary>The twin turret's look: between "Attack" and "StopAttack" it aims and fires its barrels in turn; destroyed, its panel blinks.</summary>
[Needs("中断", "需要爆炸", "AttackUnit", "AttackTimes", "OnceWait", "播放时间列表", "开启位置", "结束位置")]
public sealed class NFActionMount_10190Controll : UnitScript<NFServant>
{
    /// <summary>Degrees by which the model below the weapon is turned back.</summary>
    const float ModelTilt = 20;

    /// <summary>In the drawing's units.</summary>
    const float Recoil = 12, SweepHalfWidth = 18;

    /// <summary>The muzzle flashes, each a child of its barrel.</summary>
    public Particles leftEffect = null!, rightEffect = null!;

    /// <summary>The light that sweeps over the panel.</summary>
    public Transform panel01 = null!;

    public Transform weapon = null!;

    Routine? attackTask;

    protected override void Wake() => unit.OnPlayAnim += (name, _, _, _, _) =>
    {
        if (name is "Attack" or "StopAttack") attackTask?.Stop();
        if (name == "Attack") attackTask = RunFrames(AttackEffect());
    };

    protected override void Begin()
    {
        unit.SetP("中断", false);
        unit.SetP("需要爆炸", true);
        weapon.LocalAngles = new(0, 0, ModelTilt);
        panel01.Object.Active = false;
    }

    protected override void Die(NFDestroyEvent? e)
    {
        if (NFFight.current is { } fight) unit.Life.Run(fight, SetTargetAlphaTask());
    }

    IEnumerator AttackEffect()
    {
        if (Need<NFUnitInfo>("AttackUnit") is not { } target) yield break;
        var way = (target.heartPosition - weapon.Position).SetRateX(unit.team?.type == TeamType.Right ? -1 : 1);
        weapon.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + ModelTilt);
        for (var shots = 0; shots < Need<int>("AttackTimes"); shots++)
        {
            yield return new WaitSeconds(Need<float>("OnceWait"));
            var flash = shots % 2 == 0 ? rightEffect : leftEffect;
            flash.Play();
            flash.Transform.Parent!.Punch(Prop.LocalX, -Recoil, .2f, count: 1);
        }
    }

    /// <summary>Each period runs from the start position to 1, jumps to 0 and goes on to 1 - the end position.</summary>
    IEnumerator SetTargetAlphaTask()
    {
        var (start, end) = (Need<float>("开启位置"), Need<float>("结束位置"));
        panel01.Object.Active = true;
        foreach (var period in Need<List<float>>("播放时间列表") ?? [])
        {
            var split = period * (1 - end / (1 - start + end));
            for (var elapsed = 0f; elapsed < period; elapsed += QelFixedUpdateManager.deltaTime)
            {
                var value = elapsed < split ? float.Lerp(start, 1, elapsed / split) : float.Lerp(0, 1 - end, (elapsed - split) / (period - split));
                panel01.SetLocalPosX(float.Lerp(-SweepHalfWidth, SweepHalfWidth, value));
                yield return null;
            }
        }
        panel01.Object.Active = false;
    }
}
