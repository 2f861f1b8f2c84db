using System.Numerics;

namespace Keepfall.Game;

/// <summary>A cell over the castle's grid in which a part can be put. It shows two rows, because parts are an even number of rows high.</summary>
public sealed class CastleDragRect : Component
{
    /// <summary>Rows of the grid in one cell.</summary>
    public const int Rows = 2;

    /// <summary>The size of a castle cell in the units of the screen's grid.</summary>
    public const float RECT_WIDTH = 80, RECT_HEIGHT = 30;

    static readonly Color green = Color.Parse("#6fe04b"), red = Color.Parse("#ff4a3d");

    public Image bgImage = null!;

    /// <summary>Looks of a cell that the part could take, of one that it couldn't, and of one under the part.</summary>
    public Sprite canSetSprite = null!, cantSetSprite = null!, underSprite = null!;

    /// <summary>Its column and its lower row.</summary>
    [RunTime] public int x, y;

    /// <summary>The part would stand here.</summary>
    public void ShowGreen() => Show(underSprite, green);

    /// <summary>The part is here, but can't stay.</summary>
    public void ShowRed() => Show(underSprite, red);

    public void ShowDefault() => Show(canSetSprite, Color.White);

    public void ShowRedHalf() => Show(cantSetSprite, Color.White);

    /// <summary>The middle of its lower edge in the fight.</summary>
    public Vector3 GetPos() => CastleCoreWidget.CornerOf(x, y) + new Vector3(CastleCoreWidget.pageSizeX / 2, 0, 0);

    void Show(Sprite look, Color color)
    {
        bgImage.Sprite = look;
        bgImage.Color = color;
    }
}
