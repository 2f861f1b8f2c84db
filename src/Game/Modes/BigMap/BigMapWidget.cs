using System.Collections;

namespace Keepfall.Game;

/// <summary>The screen of the big world map.</summary>
[Placeholder("big map")]
public sealed class BigMapWidget : ZWidget<BigMapWidget>
{
    /// <summary>Prepared before a fight, which adds "result" and "prize".</summary>
    [OfPlayer] public static Hashtable? FIGHT_RESULT;

    /// <summary>It was opened from the main screen, not after a fight.</summary>
    public static bool IS_MAIN;
}
