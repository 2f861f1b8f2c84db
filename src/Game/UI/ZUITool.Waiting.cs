namespace Keepfall.Game;

/// <summary>The waiting mask over the whole screen. It is counted: every open raises a level, every matching close lowers it.</summary>
public sealed partial class ZUITool
{
    readonly List<string> openNames = [];

    /// <summary>The levels that are open; the mask shows above 0.</summary>
    public int WaitingLevels { get; private set; }

    public void OpenWaitingMask(bool hiddenCycle = false, string? name = null)
    {
        WaitingLevels = Math.Max(WaitingLevels, 0) + 1;
        if (name is not null) openNames.Add(name);
    }

    /// <summary>Lowers the mask by one level; a name that isn't open changes nothing.</summary>
    public void CloseWaitingMask(string? name = null)
    {
        if (name is null || openNames.Remove(name)) WaitingLevels--;
    }
}
