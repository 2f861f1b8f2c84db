namespace Keepfall.Game;

/// <summary>Creates the fight's scenery: the one that the fight's setup names, else that of the player's rank.</summary>
public sealed class BgLoad : Component
{
    static readonly Property<AddColorControl, Color> Tint = new(static tint => tint.Color, static (tint, color) => tint.Color = color);

    Tween shading;

    /// <summary>Forces a scenery for this scene; empty lets the fight choose.</summary>
    public string scenery = "";

    public static BgLoad? current => World.Find<BgLoad>();

    /// <summary>Tints the scenery for a moment. The times are in seconds.</summary>
    /// <param name="rest">The tint that it keeps; white by default.</param>
    public void Shade(Color shade, float rise, float hold, float fall, Color? rest = null)
    {
        if (Get<AddColorControl>() is not { } tint) return;
        tint.InitDatas();
        shading.Stop();
        shading = Tween.InOrder(tint.Tween(Tint, shade, rise), tint.Tween(Tint, rest ?? Color.White, fall).After(hold));
    }

    protected override void OnWake()
    {
        var template = Find(scenery) ?? Find(NamedByFight()) ?? Find(OfRank()) ?? Find("meadow")!;
        Pictures.Preload(template.Prototype);
        template.Create(Object);
        if (ZUserData.instance?.matchType == GamePara.FIGHT_TYPE_2V2) Transform.LocalScale *= 1.2f;
    }

    static string? NamedByFight()
    {
        if (ZUserData.instance is not { } player) return null;
        if (player.fightType == GamePara.FIGHT_TYPE_SIMPLE_PVE) return NewPveManager.currentData?.bgName;
        return player.fightType == GamePara.FIGHT_TYPE_CASTLE_CORE && player.fightData?.bg is null or "" ? "CastlePVE1" : player.fightData?.bg;
    }

    static string? OfRank() => ZUserData.instance?.userInfo is { } user ? GamePara.GetDuanWeiConfig(user.GetVal("weiwang", 0)).GetVal<string>("map") : null;

    static Template? Find(string? name) => name is { Length: > 0 } ? Assets.Load<Template>("fightmap", "sceneries", name, canNull: true) : null;
}
