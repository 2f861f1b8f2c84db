using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Renders castles into pictures for screens.</summary>
public sealed partial class ZUITool
{
    const int UsualBase = 179000;
    const float GridFoot = 74;

    /// <summary>The middle of a castle's picture, from the returned rectangle.</summary>
    public static readonly Vector2 CastlePictureAt = new(50, 250);

    static readonly Vector2 usualPicture = new(1024, 576);

    // The middle of the lower left cell, and the distance between cells.
    static readonly Vector2 firstCell = new(-155, 26), cell = new(105, 40);

    // Cameras see all of the layer, so each castle stands on a place of its own.
    const int Lots = 64;
    const float LotHeight = 3000;
    static int builtCastles;

    // What the camera takes in: all of the pedestal, and up to the highest part, but at least twelve rows.
    const float Foot = -40, Roof = 610, MiddleX = 212, HalfWidth = 460;

    /// <summary>Shows a castle from a JSON layout; invalid JSON gives a castle without parts.</summary>
    public static UiRect CreateCastle(
        int baseSkin, string? json, int level, float scale, SceneObject parent, List<Hashtable>? comLevels = null, int addSort = 0, Vector2? size = null) =>
        CreateCastle(baseSkin, string.IsNullOrEmpty(json) ? [] : HashtableTool.JsonToListHt(json) ?? [], level, scale, parent, comLevels, addSort, size);

    /// <summary>
    /// Builds the castle on a layer that only its own camera draws, and shows that camera's picture. Destroying the returned rectangle removes both.
    /// </summary>
    /// <param name="baseSkin">The skin of the base; 0 for the default one.</param>
    /// <param name="parts">Rows of "id", "skin", "x" and "y".</param>
    /// <param name="level">The level of the castle, and of parts that <paramref name="comLevels"/> leaves out.</param>
    /// <param name="comLevels">Rows of "comid" and "comlv", the levels of parts.</param>
    /// <param name="addSort">Added to the draw order of all its visuals.</param>
    public static UiRect CreateCastle(
        int baseSkin, List<Hashtable> parts, int level, float scale, SceneObject parent,
        List<Hashtable>? comLevels = null, int addSort = 0, Vector2? size = null)
    {
        var picture = size ?? usualPicture;
        var root = new SceneObject("Castle", new UiRect { LocalScale = new(scale) }, parent);
        var shown = new SceneObject("Picture", new UiRect { AnchoredPosition = CastlePictureAt, SizeDelta = picture }, root);
        var castle = new SceneObject("Castle", root);
        castle.Transform.LocalPosition = new(0, ++builtCastles % Lots * -LotHeight, 0);

        var grid = new SceneObject("PluginParent", castle);
        grid.Transform.LocalPosition = new(0, GridFoot, 0);
        var roof = Roof;
        foreach (var part in parts)
        {
            var id = part.GetVal("id", 0);
            var place = firstCell + cell * new Vector2(part.GetVal("x", 0), part.GetVal("y", 0));
            var own = comLevels?.Find(row => row.GetVal("comid", 0) == id);
            var plugin = NCPluginManager.CreatePlugin(id, part.GetVal("skin", 0), null, own.GetVal("comlv", level));
            plugin.Object.SetParent(grid);
            plugin.Transform.LocalPosition = place.WithZ();
            plugin.AddSortLayer(addSort);
            roof = MathF.Max(roof, GridFoot + place.Y + cell.Y * (NFCastleItemConfig.GetConfig(id)?.height_pvp ?? 1));
        }
        var tower = Assets.Load<Template>("fnmodles", "nmodels", "BaseTowerImage_" + (baseSkin == 0 ? UsualBase : baseSkin));
        tower.Create(castle).Get<BaseTower>()!.Load(level, addSort);
        foreach (var particles in castle.FindAllBelow<Particles>()) particles.Object.Active = false;

        var pixels = picture * MathF.Min(scale, 1);
        var film = new CameraTexture(root.Path, (int)MathF.Round(pixels.X), (int)MathF.Round(pixels.Y));
        var camera = new SceneObject("Camera", castle);
        var half = MathF.Max((roof - Foot) / 2, HalfWidth * picture.Y / picture.X);
        camera.Transform.LocalPosition = new(MiddleX, Foot + half, -500);
        camera.Add(new Camera
        {
            Target = film,
            Mask = Layers.Mask(Layers.Hidden),
            ClearColor = Color.Clear,
        });
        camera.Add(new ScaledCamera { HalfHeight = half });
        castle.SetLayer(Layers.Hidden);
        shown.Add(new Image { Sprite = PictureFile.Whole(film), Touchable = false });
        return root.Rect;
    }
}
