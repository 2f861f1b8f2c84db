namespace Keepfall.Game;

/// <summary>Finds screens, sprites, effects and animations by what they are for.</summary>
public static partial class ZResTool
{
    static readonly HashSet<string> fightWidgets =
        ["CastleShowWidget", "GameWidget", "PVEResult", "FightResult", "TutorialLevelWidget", "CastleCoreWidget", "NewPVEResult"];

    /// <summary>A new full screen; null while there is no such screen in the game.</summary>
    public static SceneObject? GetWidget(string name, SceneObject? parent = null) => FindWidget(name) is { } template ? GetWidget(template.Prototype, parent) : null;

    internal static Template? FindWidget(string name) => ZUITool.FindTemplate("ui", fightWidgets.Contains(name) ? "fight" : "zwidget", name);

    /// <summary>The same from a template that the caller has.</summary>
    public static SceneObject GetWidget(SceneObject template, SceneObject? parent = null)
    {
        // The match screen also covers the dialogs.
        var canvas = template.Name is "MatchLoadingWgt" or "MatchLoadingWgt_X" ? ZUITool.instance!.SCanvas : ZUITool.instance!.ACanvas;
        var screen = template.Copy(parent ?? canvas.Object);
        screen.Active = true;
        return screen;
    }

    public static Sprite? GetSprite(AtlasType atlas, string name, bool canNull = false) => GetData<Sprite>(atlas, name, canNull);

    /// <summary>An asset of any kind from a folder of sprites, or else from what all share. Unless it may be missing, the log names it.</summary>
    public static T? GetData<T>(AtlasType atlas, string name, bool canNull = false) where T : class
    {
        var folder = atlas.ToLower()!;
        var found = Assets.Load<T>("imageatlas", folder, name, canNull: true) ?? Assets.Load<T>("imageatlas", nameof(AtlasType.global), name, canNull: true);
        if (found is null && !canNull) Log.Error($"找不到图片,path=imageatlas/{folder}/{name}");
        return found;
    }

    /// <summary>A playing effect of the interface.</summary>
    /// <param name="order">Where it is drawn among the canvases; without it, among its neighbours.</param>
    public static Particles? ShowEffect(string name, SceneObject parent, int? order = null)
    {
        if (ZUITool.FindTemplate("uieffects", "uieffects", name) is not { } template) return null;
        var effect = template.Create(parent);
        // A template without a rectangle is on the world's layer, which the interface's camera doesn't draw.
        effect.SetLayer(parent.Layer);
        effect.Transform.LocalPosition = default;
        if (order is { } value) effect.Add(new Canvas { OverrideOrder = true, Order = value });
        effect.Active = true;
        return effect.FindBelow<Particles>();
    }

    /// <summary>A hero as screens show him; null while he has no animation.</summary>
    public static HeroSkeletonAnim? GetHeroSkeleton(int roleid, bool canNull = false) => GetSkeleton("uiheroskeleton", roleid, canNull);

    public static HeroSkeletonAnim? GetBossSkeleton(int bossid, bool canNull = false) => GetSkeleton("uibossskeleton", bossid, canNull);

    static HeroSkeletonAnim? GetSkeleton(string bundle, int id, bool canNull)
    {
        var template = Assets.Load<Template>(bundle, bundle, id.ToString(), canNull: true);
        if (template is null && !canNull) Log.Error($"英雄不存在:{bundle}/{bundle}/{id}");
        return template?.Create(ZUITool.instance!.ACanvas.Object).Get<HeroSkeletonAnim>();
    }
}
