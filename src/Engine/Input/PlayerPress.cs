namespace Keepfall.Engine;

/// <summary>
/// The player's last press of a button or key, as the window saw it. On a joined server what reaches beyond the game, such as the browser or the clipboard,
/// takes one: the screens there are the host's, and can click by themselves.
/// </summary>
public static class PlayerPress
{
    /// <summary>Seconds for which a press counts. Some pages open only after the server's answer.</summary>
    const double Lasts = 5;

    static double at;

    static PlayerPress()
    {
        Forget();
        World.OnReset(Forget);
    }

    /// <summary>Call it where real input arrives, never for one that the game makes up.</summary>
    public static void Note() => at = Time.ExactUnscaled;

    /// <summary>Uses the press up. Always true in the player's own game.</summary>
    public static bool Use(string what)
    {
        if (Web.Only is null) return true;
        var isRecent = Time.ExactUnscaled - at < Lasts;
        Forget();
        if (!isRecent) Log.Warning($"{what}: the player has pressed nothing");
        return isRecent;
    }

    static void Forget() => at = double.NegativeInfinity;
}
