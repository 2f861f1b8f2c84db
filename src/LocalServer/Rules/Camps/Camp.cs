namespace Keepfall.LocalServer;

/// <summary>The numbers are those of the client's sign-up.</summary>
public enum Camp
{
    None,
    Left,
    Right,
}

static class CampNames
{
    /// <summary>As clients name it; empty for none.</summary>
    public static string Key(this Camp camp) => camp == Camp.None ? "" : camp.ToString().ToLowerInvariant();

    public static string Name(this Camp camp) => GamePara.GetCampName(camp.Key());

    public static Camp Other(this Camp camp) => camp == Camp.Left ? Camp.Right : Camp.Left;
}
