using System.Collections;

namespace Keepfall.Game;

public static partial class GamePara
{
    /// <summary>Whether a card or castle part can do nothing in a mode. The column "idle_in" names such modes, separated by "|".</summary>
    /// <param name="mode">As `./play levels` calls it.</param>
    public static bool IsIdleIn(Hashtable? row, string mode) => row.GetVal("idle_in", "")!.Split('|').Contains(mode);
}
