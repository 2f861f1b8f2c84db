namespace Keepfall.Game;

/// <summary>Puts the fight's scenery on its object: the one that the setup names, else the one of the player's rank.</summary>
public sealed class BgLoad : Component
{
    /// <summary>The scenery of this scene whatever the fight; empty leaves the choice to the fight.</summary>
    public string scenery = "";

    protected override void OnWake()
    {
        var template = Find(scenery) ?? Find(NamedByFight()) ?? Find(OfRank()) ?? Find("meadow")!;
        template.Create(Object);
    }

    static string? NamedByFight() =>
        ZUserData.instance?.fightType == GamePara.FIGHT_TYPE_SIMPLE_PVE ? NewPveManager.currentData?.bgName : ZUserData.instance?.fightData?.bg;

    static string? OfRank() => ZUserData.instance?.userInfo is { } user ? GamePara.GetDuanWeiConfig(user.GetVal("weiwang", 0)).GetVal<string>("map") : null;

    static Template? Find(string? name) => name is { Length: > 0 } ? Assets.Load<Template>("fightmap", "sceneries", name, canNull: true) : null;
}
