using System.Numerics;

namespace Keepfall.Game;

/// <summary>The ground of a map that scrolls: the picture goes on for as long as the map does. Both grow where a window is wider than the picture.</summary>
public sealed class LoopBg : Component
{
    /// <summary>As many castles as the road has places for.</summary>
    public const int Places = 30;

    public ScrollView scroll = null!;

    /// <summary>Tiled, and as large as the view.</summary>
    public Image img_bg = null!;

    /// <summary>Its children are the places beside the first picture's height of road.</summary>
    public SceneObject rect_warItemPosP = null!;

    int seen = -1;

    protected override void OnWake()
    {
        scroll.Moved += _ => OnDragRect();
        ChangePos();
    }

    protected override void OnLateFrame()
    {
        if (seen == Object.Rect.SizeVersion) return;
        seen = Object.Rect.SizeVersion;
        OnDragRect();
    }

    /// <summary>Repeats the first places on each further picture's height.</summary>
    void ChangePos()
    {
        var first = rect_warItemPosP.Children.ToArray();
        for (var i = first.Length; i < Places; i++)
        {
            var place = first[i % first.Length].Copy(rect_warItemPosP);
            place.Name = (i + 1).ToString();
            place.Rect.AnchoredPosition -= new Vector2(0, i / first.Length * img_bg.Sprite!.Size.Y);
        }
    }

    void OnDragRect()
    {
        var (view, picture) = (Object.Rect.Size, img_bg.Sprite!.Size);
        var scale = MathF.Max(1, view.X / picture.X);
        scroll.Content.LocalScale = img_bg.Object.Rect.LocalScale = new(scale);
        var shown = img_bg.Object.Rect.SizeDelta = view / scale;
        // The offset counts from the lower left corner, the map from its top.
        img_bg.Offset = new Vector2((picture.X - shown.X) / 2, -shown.Y - scroll.Content.AnchoredPosition.Y / scale) / picture;
    }
}
