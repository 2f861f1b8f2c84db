namespace Keepfall.Engine;

/// <summary>Moves one number of one component along a curve.</summary>
[Authored]
public sealed class ClipTrack
{
    Property? property;

    public Component? Target { get; set; }

    /// <summary>The name of a property in <see cref="Prop"/> that is a single number, such as "localY" or "alpha".</summary>
    public string Property { get; set; } = "";

    public KeyedCurve Curve { get; set; } = new();

    internal void Show(float time)
    {
        if (Target.Live() is not { } target) return;
        if (property is null) Target = target = Prop.OwnerOf(Property, target);
        property ??= Prop.TryFind(Property, target) ?? throw new InvalidOperationException($"a {target.GetType().Name} has no number '{Property}' to animate");
        property.Write(target, new(Curve.At(time), 0, 0, 0));
    }
}
