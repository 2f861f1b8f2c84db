namespace Keepfall.Game;

/// <summary>Points link effects, which the unit's trees hang below it, at other units in every frame. They stop with the unit.</summary>
public abstract class LinkScript : UnitScript
{
    protected static void Aim(EffectLink_LDGJ_fx? link, NFUnit target)
    {
        if (link is null) return;
        var way = (target.heart!.Position - link.Transform.Position).SetZ(0);
        if (way != default) link.Transform.Right = way.Unit();
        link.SetDistance(way.Length());
    }

    protected abstract void Follow();

    protected override void End()
    {
        if (!Object.IsLive()) return;
        foreach (var effect in Object.FindAllBelow<FightEffect>()) effect.MyStop();
    }

    protected override void OnLateFrame()
    {
        if (Life.Alive) Follow();
    }
}
