namespace Keepfall.Game;

/// <summary>Spawns the bosses of the raid and keeps its score.</summary>
[Placeholder("boss raid")]
public sealed class NFActionMount_00048Control : Component
{
    /// <summary>Scores by user id.</summary>
    public static readonly Dictionary<int, float> roleHarmDic = [];

    public static int bossInfoId, dieCount;
    public static float readHPHarm;
}
