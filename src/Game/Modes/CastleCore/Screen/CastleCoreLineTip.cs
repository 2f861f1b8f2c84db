using System.Numerics;

namespace Keepfall.Game;

/// <summary>The frame over the cells that a part would take: green where it fits, red where it doesn't.</summary>
public sealed class CastleCoreLineTip : Component
{
    /// <summary>The size of a castle cell on the screen.</summary>
    public const float RECT_WIDTH = 80, RECT_HEIGHT = 30;

    static readonly Color defaultColor = new(0, 0, 0, 0), redColor = new(1, 14 / 255f, 14 / 255f, .3f), greenColor = new(130 / 255f, 1, 18 / 255f, .3f);

    public UiRect moveTrans = null!;

    /// <summary>What takes the colour.</summary>
    public Image[] images = [];

    /// <summary>The bands of rows and of columns.</summary>
    public UiRect imgHeng = null!, imgShu = null!;

    public UiRect center = null!;

    public void Show(CastleDragRect castleDragRect, NFCastleItemConfig config, bool canSet)
    {
        var size = new Vector2(config.width * RECT_WIDTH, config.height * RECT_HEIGHT);
        imgHeng.SizeDelta = imgHeng.SizeDelta with { Y = size.Y };
        imgShu.SizeDelta = imgShu.SizeDelta with { X = size.X };
        center.SizeDelta = size;
        moveTrans.Position = castleDragRect.Transform.Position;
        moveTrans.LocalPosition += new Vector3((size.X - RECT_WIDTH) / 2, size.Y / 2, 0);
        Paint(canSet ? greenColor : redColor);
    }

    public void Hidden()
    {
        Paint(defaultColor);
        center.Object.Active = false;
    }

    void Paint(Color color)
    {
        foreach (var image in images) image.Color = color;
    }
}
