namespace Keepfall.Game;

/// <summary>A rule that a part of a layout breaks.</summary>
public sealed record CastleFault(CastleFault.Rule Broken, PlacedPart Part)
{
    public enum Rule
    {
        UnknownPart,
        OutsideGrid,
        Overlaps,
        /// <summary>It has no wall to hang or lean on.</summary>
        NoWall,
        /// <summary>It can't carry this extension, or it is an extension without a host.</summary>
        BadExtension,
        Unsupported,
        SecondLegend,
        /// <summary>With it the castle passes its cost limit.</summary>
        TooExpensive,
    }

    public override string ToString() => $"part {Part.Id} at {Part.X},{Part.Y} " + Broken switch
    {
        Rule.UnknownPart => "doesn't exist",
        Rule.OutsideGrid => "is outside the grid",
        Rule.Overlaps => "overlaps another part",
        Rule.NoWall => "has no wall to hold it",
        Rule.BadExtension => Part.HasExt ? $"can't carry {Part.Ext} as an extension" : "is an extension without a host",
        Rule.Unsupported => "stands on nothing",
        Rule.SecondLegend => "is the second legendary part",
        _ => "makes the castle too expensive",
    };
}
