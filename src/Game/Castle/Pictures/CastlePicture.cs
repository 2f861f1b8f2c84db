using System.Numerics;

namespace Keepfall.Game;

/// <summary>A still picture of a castle that fills its rectangle. It is made of plain sprites, so it needs no camera and lists can mask it.</summary>
public sealed class CastlePicture : Component
{
    /// <summary>In grid units: the width shown, and the pedestal's depth below the middle of row 0.</summary>
    const float Width = 920, Foot = 140;

    /// <summary>Shows the castle as it stands on the right side of a fight, in its colours.</summary>
    public bool FacesLeft { get; set; }

    /// <summary>How high a picture of that width must be to show so many rows without shrinking them.</summary>
    public static float HeightOf(int rows, float width) => (UIMap.CellSize.Y * rows + Foot) * width / Width;

    public void Show(IReadOnlyList<PlacedPart> layout, int level, int pedestal)
    {
        Object.ClearChildren();
        var castle = new SceneObject("Castle", new UiRect { SizeDelta = default });
        var models = new SceneObject("Models", new UiRect { SizeDelta = default }, castle);
        var tower = NCPluginManager.CreatePedestal(pedestal, level, models);
        var top = 0f;
        foreach (var part in layout)
        {
            var piece = NCPluginManager.CreatePlugin(part.Id, part.Skin, null, level);
            piece.Object.SetParent(models);
            NCPluginManager.CreateExtension(part, piece, level);
            piece.Transform.LocalPosition = UIMap.PlaceOf(part.X, part.Y);
            top = MathF.Max(top, piece.Transform.LocalPosition.Y + piece.Object.Rect.Size.Y);
        }
        if (FacesLeft)
        {
            // The digits of the level stay as they are.
            models.Transform.LocalRotation = tower.singleLv.Transform.Parent!.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
            foreach (var look in models.FindAllBelow<SideLook>()) look.Show();
        }
        // On a canvas the order of the tree counts, so the sprites are lined up in their drawing order.
        foreach (var visual in models.FindAllBelow<Visual>().Where(visual => visual is not Particles).OrderBy(visual => visual.Order))
        {
            visual.Order = 0;
            visual.Object.SetParent(castle, keepWorld: true);
        }
        models.DestroyNow();

        var area = Object.Rect.Area;
        var scale = MathF.Min(Object.Rect.Size.X / Width, Object.Rect.Size.Y / (top + Foot));
        castle.SetParent(Object);
        castle.SetLayer(Object.Layer);
        castle.Transform.LocalScale = new(scale);
        var middle = (CastleRules.StandardColumns - 1) * UIMap.CellSize.X / 2;
        castle.Transform.LocalPosition = new Vector3((area.Min.X + area.Max.X) / 2 + (FacesLeft ? middle : -middle) * scale, area.Min.Y + Foot * scale, 0);
    }
}
