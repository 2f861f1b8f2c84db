namespace Keepfall.Game;

/// <summary>Points link effects, which the unit's trees hang below it, at other units in every frame. They stop with the unit.</summary>
public abstract class LinkScript : UnitScript
{
    protected static void Aim(EffectLink_LDGJ_fx? link, NFUnit target) => link?.SetDistance(Links.TurnTo(link.Transform, target.heart!.Position));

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
