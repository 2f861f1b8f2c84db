namespace Keepfall.Game;

/// <summary>Finds screens, sprites, effects and animations in their bundles.</summary>
public static partial class ZResTool
{
    static readonly HashSet<string> fightWidgets =
        ["CastleShowWidget", "GameWidget", "PVEResult", "FightResult", "TutorialLevelWidget", "CastleCoreWidget", "NewPVEResult"];

    /// <summary>Creates a full screen, or returns null if the game doesn't have it.</summary>
    public static SceneObject? GetWidget(string name, SceneObject? parent = null) =>
        FindWidget(name) is { } template ? GetWidget(template.Prototype, parent) : null;

    internal static Template? FindWidget(string name) => ZUITool.FindTemplate("ui", fightWidgets.Contains(name) ? "fight" : "zwidget", name);

    /// <summary>Creates a full screen from its template.</summary>
    public static SceneObject GetWidget(SceneObject template, SceneObject? parent = null)
    {
        // The match screen also covers the dialogs.
        var canvas = template.Name is "MatchLoadingWgt" or "MatchLoadingWgt_X" ? ZUITool.instance!.SCanvas : ZUITool.instance!.ACanvas;
        var screen = template.Copy(parent ?? canvas.Object);
        screen.Active = true;
        return screen;
    }

    public static Sprite? GetSprite(AtlasType atlas, string name, bool canNull = false) => GetData<Sprite>(atlas, name, canNull);

    /// <summary>Finds an asset in a folder of sprites, or else in the shared folder "global".</summary>
    /// <param name="canNull">Doesn't log a missing one.</param>
    public static T? GetData<T>(AtlasType atlas, string name, bool canNull = false) where T : class
    {
        var folder = atlas.ToLower()!;
        var found = Assets.Load<T>("imageatlas", folder, name, canNull: true) ?? Assets.Load<T>("imageatlas", nameof(AtlasType.global), name, canNull: true);
        if (found is null && !canNull) Log.Error($"找不到{(typeof(T) == typeof(Sprite) ? "图片" : "数据")},path=imageatlas/{folder}/{name}");
        return found;
    }

    /// <summary>Plays an effect on the interface.</summary>
    /// <param name="order">Drawing order among the canvases. Without it, the effect is drawn with its parent.</param>
    public static Particles? ShowEffect(string name, SceneObject parent, int? order = null)
    {
        if (ZUITool.FindTemplate("uieffects", "uieffects", name) is not { } template) return null;
        var effect = template.Create(parent);
        // Effects without a rectangle are on the layer of the world, which the camera of the interface doesn't draw.
        effect.SetLayer(parent.Layer);
        effect.Transform.LocalPosition = default;
        if (order is { } value) effect.Add(new Canvas { OverrideOrder = true, Order = value });
        effect.Active = true;
        return effect.FindBelow<Particles>(inactiveToo: true);
    }

    /// <summary>Creates the animated hero for screens, or returns null if the hero has none.</summary>
    public static HeroSkeletonAnim? GetHeroSkeleton(int roleid, bool canNull = false)
    {
        var template = Assets.Load<Template>("uiheroskeleton", "uiheroskeleton", roleid.ToString(), canNull: true);
        if (template is null && !canNull) Log.Error($"英雄不存在:{roleid}");
        return template?.Create(ZUITool.instance!.ACanvas.Object).Get<HeroSkeletonAnim>();
    }
}
