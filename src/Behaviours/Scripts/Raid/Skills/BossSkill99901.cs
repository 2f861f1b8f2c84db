using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A beam that burns until it ends. The first hero or servant stops it, castles don't.</summary>
[Needs("伤害间隔")]
public sealed class BossSkill99901 : BossLine
{
    const int MostHits = 10;

    /// <summary>Seconds until the mouth is open.</summary>
    const float OpeningTime = .3f;

    const float EndSize = 3;

    /// <summary>The beast opens its mouth for this beam, and closes it afterwards.</summary>
    public bool isUseAnimation;

    public SpriteVisual picture = null!;

    Held<FightEffect> end;

    /// <summary>Of several beams at once only the first is heard. The beast resets it.</summary>
    public static bool IsHeard { get; set; }

    float Thickness => effectTrans.Transform.LocalScale.Y;

    protected override void Begin()
    {
        effectTrans.Transform.LocalScale = effectTrans.Transform.LocalScale with { X = 0 };
        if (Boss.current is { } boss) picture.Sprite = boss.beam;
        Run(Shine());
    }

    protected override void End()
    {
        end = default;
        if (isUseAnimation) Boss.current?.Close();
    }

    IEnumerator Shine()
    {
        // The skill's tree turns a beam right after it has made it.
        yield return null;
        if (isUseAnimation)
        {
            Boss.current?.Open();
            yield return QelWaitTime.Wait(OpeningTime);
            ZSoundTool.PlaySound("30068_Beam2", ZSoundTool.SoundType.fight);
        }
        else if (!IsHeard)
        {
            IsHeard = true;
            ZSoundTool.PlaySound("30068_Beam1", ZSoundTool.SoundType.fight);
        }
        Aim(unit.Transform.Position);
        ShowEffect(Boss.current?.EffectOf("shotstart"), Start);
        var hurtInterval = Need<float>("伤害间隔");
        var hurtTimer = hurtInterval;
        while (true)
        {
            Grow();
            StopAtFirst();
            effectTrans.Transform.LocalScale = effectTrans.Transform.LocalScale with { X = Length };
            var isDue = hurtTimer >= hurtInterval;
            if (isDue) Burn(new(1, Thickness), MostHits);
            hurtTimer = isDue ? 0 : hurtTimer + QelFixedUpdateManager.deltaTime;
            yield return null;
        }
    }

    /// <summary>The effect in the beam's own row is drawn small; without one the beast's is shown.</summary>
    Held<FightEffect> ShowEnd()
    {
        if (EffectNamed("hit") is not { Length: > 0 } own) return ShowEffect(Boss.current?.EffectOf("hit"), Tip);
        var shown = ShowEffect(own, Tip);
        shown.Value?.Transform.LocalScale = new(EndSize);
        return shown;
    }

    /// <summary>Draws the tip back to the first hero or servant.</summary>
    void StopAtFirst()
    {
        foreach (var (_, point) in Touched(new(1, Thickness), MostHits).Where(static hit => hit.Unit is NFRole or NFServant or NFEnemy).Take(1))
        {
            Tip = Start + Direction * MathF.Max(0, Vector3.Dot(point.WithZ(Start.Z) - Start, Direction));
            if (end.Value is null) end = ShowEnd();
            end.Value?.Transform.Position = Tip;
            return;
        }
        end.Value.Live()?.MyStop();
        end = default;
    }
}
