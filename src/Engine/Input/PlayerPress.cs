namespace Keepfall.Engine;

/// <summary>
/// The player's last press of a button or key, as the window saw it. On a joined server whatever reaches beyond the game, such as the browser or the clipboard,
/// uses one up: the screens there are the host's, and can click by themselves.
/// </summary>
public static class PlayerPress
{
    /// <summary>Seconds for which a press counts. Some pages open only after the server's answer.</summary>
    const double Lasts = 5;

    static double at;
    static bool hasWarned;

    static PlayerPress()
    {
        Forget();
        World.OnReset(Forget);
    }

    /// <summary>Call it where real input arrives, never for one that the game makes up.</summary>
    /// <param name="isDown">False for the release. Only an unused press lasts until then.</param>
    public static void Note(bool isDown)
    {
        if (isDown || at > double.NegativeInfinity) at = Time.ExactUnscaled;
    }

    /// <summary>Uses the press up. Always true in the player's own game.</summary>
    /// <param name="what">What doesn't happen without a press, for the log.</param>
    public static bool Use(string what)
    {
        if (Web.Only is null) return true;
        var isRecent = Time.ExactUnscaled - at < Lasts;
        Forget();
        // A screen could try it in every frame.
        if (!isRecent && !hasWarned) Log.Warning($"{what}, because the player has pressed nothing");
        hasWarned |= !isRecent;
        return isRecent;
    }

    static void Forget() => at = double.NegativeInfinity;
}
