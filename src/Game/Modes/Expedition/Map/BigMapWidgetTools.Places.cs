using System.Numerics;

namespace Keepfall.Game;

/// <summary>Where cells lie on the drawn map. Places are counted from its middle, y upwards.</summary>
public static partial class BigMapWidgetTools
{
    public static Vector2 MapSize => new(GamePara.bigMap_pixel[0], GamePara.bigMap_pixel[1]);

    public static Vector2 CellSize => MapSize / new Vector2(Map.Width, Map.Height);

    /// <summary>The middle of a cell.</summary>
    public static Vector2 PlaceOf(GridPos cell) => CornerOf(cell) + CellSize / 2 * new Vector2(1, -1);

    /// <summary>The middle of what something covers.</summary>
    public static Vector2 PlaceOf(LatticeMapData thing) => CornerOf(thing.GetPos()) + CellSize * new Vector2(thing.sizeX, -thing.sizeY) / 2;

    /// <summary>The upper left corner of a cell.</summary>
    public static Vector2 CornerOf(GridPos cell) => MapSize / 2 * new Vector2(-1, 1) + CellSize * new Vector2(cell.X, -cell.Y);

    /// <summary>The cell at a place, also beyond the map.</summary>
    public static GridPos CellAt(Vector2 place)
    {
        var (x, y) = (place.X + MapSize.X / 2, MapSize.Y / 2 - place.Y);
        return new((int)MathF.Floor(x / CellSize.X), (int)MathF.Floor(y / CellSize.Y));
    }
}
