namespace Keepfall.Game;

/// <summary>Draws a straight wire from one unit's heart to another unit, which carries it. It doesn't follow them.</summary>
public sealed class NFA_ShowWire : NFInstantAction
{
    const float Width = .23f, InFront = 5;

    /// <summary>The start of the wire. If it has a <c>Line</c>, the wire copies that line's look.</summary>
    [NFReads<NFUnitInfo>(Needed = true)] public string selfUnit = "";

    [NFReads<NFUnitInfo>(Needed = true)] public string targetUnit = "";

    protected override void Run(object? arg)
    {
        if (UnitAt(selfUnit) is not { } source || UnitAt(targetUnit) is not { } target) return;
        var wire = target.Get<Line>() ?? AddWire(target);
        if (source.Get<Line>() is { } look)
        {
            wire.Material = look.Material;
            wire.Sprite = look.Sprite;
            wire.Color = look.Color;
        }

        wire.Width = Width;
        wire.RoundEnds = true;
        var mirrored = NFCamera.current is { revertImage: true };
        var depth = mirrored ? InFront : -InFront;
        var (from, to) = (source.heart!.Position.SetZ(depth), target.Transform.Position.SetZ(depth));
        wire.SetPoints(mirrored ? [from, to] : [to, from]);
    }

    /// <summary>Adds a line that is destroyed when the carrier stops, so that it isn't pooled with it.</summary>
    static Line AddWire(NFUnit carrier)
    {
        var wire = carrier.Object.Add<Line>();
        carrier.Life.OnEnd(() => wire.Live()?.Destroy());
        return wire;
    }
}
