/*
 * Adds a fall to the flame jet's death, run on the fight so that it can continue after the unit
 * has died.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The snow penguin: its plane drops out of the picture when it is destroyed.</summary>
[Needs("攻击间隔", "攻击范围", "飞行中断")]
public sealed class NFActionMount_31080Control : FlameJetServant
{
    const float FallDelay = .9f, FallTime = 5, FallSpeed = 10, Gravity = 15;

    protected override void Die(NFDestroyEvent? e)
    {
        base.Die(e);
        RunOnFight(FailTask());
    }

    IEnumerator FailTask()
    {
        yield return QelWaitTime.Wait(FallDelay);
        var speed = FallSpeed;
        for (var left = FallTime; left > 0; left -= QelFixedUpdateManager.deltaTime)
        {
            yield return null;
            // Speed grows from 10 by 15 a second, so it is 25 after one second and the whole fall
            // covers roughly 237 units.
            speed += Gravity * QelFixedUpdateManager.deltaTime;
            Transform.Position = Transform.Position.AddY(-speed * QelFixedUpdateManager.deltaTime);
        }
    }
}
