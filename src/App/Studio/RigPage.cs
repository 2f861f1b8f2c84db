/*
 * Lays figures of one rig out in a grid that fills the free room, each with its label below. The
 * detail first decides the list of figures, their number then gives the columns, and the cell size
 * gives a common scale.
 */
using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.Studio;

/// <summary>Shows all skins of a rig. The detail is the animation that they play, or one skin, which is then shown with all its animations.</summary>
sealed class RigPage : IStudioPage
{
    static readonly Color Ink = Color.Parse("#142033");

    public AssetKind Kind => AssetKind.Rig;

    public void Show(IAsset asset, string detail, SceneObject stage)
    {
        // When the detail names a skin, each animation that both skin and rig have gets a figure.
        // Otherwise each skin gets one, in Standby if it lacks the wanted animation.
        var rig = (RigData)asset;
        (string Skin, string Animation, string Label)[] all = rig.FindSkin(detail) is { } skin
            ? [.. skin.Animations.Keys.Where(name => rig.Animations.Any(a => a.Name == name)).Select(name => (skin.Name, name, name))]
            : [.. rig.Skins.Select(s => (s.Name, s.Animations.ContainsKey(detail) ? detail : "Standby", s.Name))];

        var room = TemplatePage.Room(stage);
        // Makes cells about square: 8 figures in a room of 1200 by 600 give √16 = 4 columns, so 2
        // rows and cells of 300 by 300.
        var columns = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(all.Length * room.X / room.Y)), 1, all.Length);
        var cell = room / new Vector2(columns, MathF.Ceiling(all.Length / (float)columns));
        var scale = MathF.Min(1.5f, MathF.Min(cell.X / 240, cell.Y / 290));
        for (var i = 0; i < all.Length; i++)
        {
            // Rows run downwards from the upper left; in that room the first middle is (-450,
            // 150).
            var middle = new Vector2(i % columns + .5f, -(i / columns) - .5f) * cell + new Vector2(-room.X, room.Y) / 2;
            var place = new UiRect { AnchoredPosition = middle - new Vector2(0, 90 * scale), LocalScale = new(scale) };
            var shown = new SceneObject(all[i].Label, place, stage);
            shown.Add(new Skeleton { Rig = rig, SkinName = all[i].Skin, Animation = all[i].Animation });
            new SceneObject("Label", new UiRect { AnchoredPosition = new(0, -28), SizeDelta = new(220, 24) }, shown)
                .Add(new Text { Text = all[i].Label, Size = 19, Color = Ink });
        }
    }
}
