using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets an object of the buff lag behind its hero's motion.</summary>
public sealed class NFActionMount_10060Buff : UnitScript<NFBuff>
{
    /// <summary>The share of the way that it catches up in a step.</summary>
    const float Catching = .1f;

    static readonly Vector3 Slack = new(.7f, .3f, 0);

    public Transform psTrans = null!;

    Vector3 startLocalPos;

    protected override void Wake() => startLocalPos = psTrans.LocalPosition.SetZ(0);

    protected override void Begin()
    {
        psTrans.LocalPosition = startLocalPos;
        if (unit.addToUnitInfo?.unit is NFRole hero) Run(PsFollowTask(hero));
    }

    IEnumerator PsFollowTask(NFRole targetRole)
    {
        while (targetRole.Active)
        {
            // The right hero is turned round, so his speed is taken along the buff's own axes.
            var speed = targetRole.trans!.speed;
            var heading = new Vector3(MathF.Sign(speed.X * Transform.Right.X), MathF.Sign(speed.Y), 0);
            psTrans.LocalPosition = Vector3.Lerp(psTrans.LocalPosition, startLocalPos - heading * Slack, Catching);
            yield return null;
        }
    }
}
