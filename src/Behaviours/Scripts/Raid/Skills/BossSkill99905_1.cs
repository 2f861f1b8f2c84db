using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A line that grows towards a point, and strikes everything on it once when it ends.</summary>
[Needs(Target)]
public sealed class BossSkill99905_1 : BossLine
{
    const string Target = "目标位置";
    const int MostHits = 20;

    /// <summary>World units from where it begins to its target: for a level line, and for the others.</summary>
    const float LevelReach = 40, SlopingReach = 20;

    const float Thickness = .3f;

    /// <summary>Seconds from the flash to the blow.</summary>
    const float Delay = .2f;

    /// <summary>Seconds for which the flash shows, and how much longer it is than others on a level line.</summary>
    const float FlashTime = 2, LevelLength = 1.2f;

    protected override void Begin()
    {
        effectTrans.Transform.LocalScale = Vector3.Zero;
        Run(Reach());
    }

    protected override void Die(NFDestroyEvent? e)
    {
        var burst = Links.Play(EffectNamed("boom"), Start);
        burst?.Transform.Right = Direction;
        if (AttackAngle == 0) burst?.Transform.LocalScale = new(LevelLength, 1, 1);
        NFFight.current?.StartQelTask(Strike(burst.Hold()));
    }

    IEnumerator Reach()
    {
        // The skill's tree tells the target right after it has made the line.
        yield return null;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(AttackAngle));
        Aim(Need<Vector3>(Target) + (AttackAngle == 0 ? LevelReach : SlopingReach) * new Vector3(cos, sin, 0));
        while (true)
        {
            Grow();
            effectTrans.Transform.LocalScale = new(Length, Thickness, 1);
            yield return null;
        }
    }

    IEnumerator Strike(Held<FightEffect> flash)
    {
        yield return QelWaitTime.Wait(Delay);
        if (this.IsLive())
        {
            if (unit.GetSound(NFResType.Record, "Hit").FirstOrDefault() is { } sound) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
            Burn(new(.2f), MostHits);
        }
        yield return QelWaitTime.Wait(FlashTime - Delay);
        flash.Value.Live()?.MyStop();
    }
}
