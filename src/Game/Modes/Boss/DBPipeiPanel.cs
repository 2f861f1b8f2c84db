namespace Keepfall.Game;

/// <summary>The search for somebody to raid the boss with.</summary>
[Placeholder("boss raid")]
public sealed class DBPipeiPanel : Component
{
    /// <summary>Ends the search.</summary>
    public void Cancle()
    {
        Object.Active = false;
        ZServer.instance?.CallWithoutDialog("CancelMatching", null, "boss");
    }
}
