namespace Keepfall.Game;

/// <summary>The sun lens: a beam to the unit that its tree burns, as thick as the damage has grown.</summary>
[Needs(Target, "伤害倍率", "最大伤害倍率")]
public sealed class NFActionMount_02060 : MachineScript
{
    const string Target = "当前要攻击单位";
    const float Hairline = .01f, FullWidth = 2;

    /// <summary>The glow at the lens.</summary>
    public Particles childPS = null!;

    public NFActionMount_ParticalLink linkPS = null!;

    /// <summary>True between the tree's "ready" and "leave".</summary>
    bool state;

    /// <summary>True while <see cref="state"/> is set and the lens isn't asleep.</summary>
    bool burning;

    Held<FightEffect> hitEffect;

    protected override void Begin()
    {
        base.Begin();
        state = false;
        Burn(false);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive || name is not ("ready" or "leave")) return;
        state = name == "ready";
        Burn(state);
    }

    protected override void LogicStopped(bool stopped) => Burn(state && !stopped);

    protected override void OnLateFrame()
    {
        if (!Life.Alive) return;
        if (!burning || Need<NFUnitInfo>(Target)?.unit.Live()?.heart is not { Position: var heart })
        {
            Dim();
            return;
        }
        if (hitEffect.Value is null) hitEffect = ShowEffect(EffectNamed("hit"), heart);
        hitEffect.Value?.Transform.Position = heart;
        var way = (heart - linkPS.Transform.Position).SetZ(0);
        if (way != default) linkPS.Transform.Right = way.Unit();
        Get<TurningHead>()?.Aim(way.XY());
        linkPS.SetDistance(way.Length(), 0);
        linkPS.SetWidth(Need<float>("伤害倍率", noSec: true) / Need<float>("最大伤害倍率", noSec: true) * FullWidth);
    }

    void Burn(bool on)
    {
        burning = on;
        if (on)
        {
            childPS.Play();
            sa?.Play(ActionTrack, "attack", loop: true);
            return;
        }
        childPS.Stop();
        sa?.Clear(ActionTrack);
        Dim();
    }

    void Dim()
    {
        hitEffect.Value?.MyStop();
        hitEffect = default;
        linkPS.SetDistance(0, 0);
        linkPS.SetWidth(Hairline);
    }
}
