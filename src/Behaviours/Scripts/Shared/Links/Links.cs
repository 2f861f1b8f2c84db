using System.Numerics;

namespace Keepfall.Game;

/// <summary>Effects that end by themselves or span two points.</summary>
static class Links
{
    /// <summary>Starts an effect that isn't tied to a unit's life. Null for an empty name.</summary>
    public static FightEffect? Play(string? name, Vector3 at) => Create(name, at, NFFight.current?.Transform);

    /// <summary>Starts an effect on a unit's heart. It stops with the unit at the latest.</summary>
    public static Held<FightEffect> Mark(NFUnit bearer, string? name)
    {
        var mark = Create(name, bearer.heart!.Position, bearer.Transform).Hold();
        bearer.Life.OnEnd(() => mark.Value.Live()?.MyStop());
        return mark;
    }

    /// <summary>
    /// Lays an effect from one point to another. The link in it turns and stretches; without one the whole effect does, which is one world unit long.
    /// </summary>
    public static void Stretch(FightEffect? link, Vector3 from, Vector3 to)
    {
        if (link is null) return;
        link.Transform.Position = from.SetZ(0);
        if (link.Object.FindBelow<EffectLink_LDGJ_fx>() is { } parts) parts.SetDistance(TurnTo(parts.Transform, to));
        else link.Transform.LocalScale = new(TurnTo(link.Transform, to), 1, 1);
    }

    /// <summary>Turns a link's x axis to a point in the fight's plane, and returns the distance to it.</summary>
    public static float TurnTo(Transform link, Vector3 point)
    {
        var way = (point - link.Position).SetZ(0);
        if (way != default) link.Right = way.Unit();
        return way.Length();
    }

    static FightEffect? Create(string? name, Vector3 at, Transform? parent) =>
        name.IsNullOrEmpty() ? null : EffectManager.current?.CreateEffect(name, at, Quaternion.Identity, parent);
}
