namespace Keepfall.Game;

/// <summary>An entry of a recycling list: its data, its place, and while it is in view the item that shows it.</summary>
public sealed class LoopData
{
    /// <summary>The spatial index of its list; null for an entry that a screen shows by itself.</summary>
    internal LoopPlaces? Places;
    internal int Seen;

    /// <summary>Becomes the name of the item's object.</summary>
    public string Name { get; set; } = "";

    public object? Data { get; init; }

    /// <summary>Its rectangle, from the content's lower left corner.</summary>
    public Area Rect
    {
        get;
        set
        {
            field = value;
            Places?.Outdated = true;
        }
    }

    public ShowItem? ShowItem { get; internal set; }

    /// <summary>Keeps its item when it scrolls out of view.</summary>
    public bool DontDestroy { get; set; }

    public override string ToString() => $"LoopData Name:{Name} Rect:{Rect}";
}
