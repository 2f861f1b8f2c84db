using System.Numerics;

namespace Keepfall.Game;

/// <summary>Effects of castle parts that end by themselves or span two points.</summary>
static class Links
{
    /// <summary>An effect under the fight that no unit's life ends. Null for an empty name.</summary>
    public static FightEffect? Play(string? name, Vector3 at) =>
        name.IsNullOrEmpty() ? null : EffectManager.current?.CreateEffect(name, at, Quaternion.Identity, NFFight.current?.Transform);

    /// <summary>An effect on a unit's heart that ends with the unit at the latest.</summary>
    public static Held<FightEffect> Mark(NFUnit bearer, string? name)
    {
        var mark = (name.IsNullOrEmpty() ? null : EffectManager.current?.CreateEffect(name, bearer.heart!.Position, Quaternion.Identity, bearer.Transform)).Hold();
        bearer.Life.OnEnd(() => mark.Value.Live()?.MyStop());
        return mark;
    }

    /// <summary>Lays an effect that is one world unit long from one point to another.</summary>
    public static void Stretch(FightEffect? link, Vector3 from, Vector3 to)
    {
        if (link is null) return;
        var way = (to - from).XY();
        link.Transform.Position = from.SetZ(0);
        if (way != default) link.Transform.Right = way.Unit().WithZ();
        if (link.Get<EffectLink_LDGJ_fx>() is { } parts) parts.SetDistance(way.Length());
        else link.Transform.LocalScale = new(way.Length(), 1, 1);
    }
}
