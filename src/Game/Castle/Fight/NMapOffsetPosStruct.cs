using System.Numerics;

namespace Keepfall.Game;

/// <summary>The measures of a castle's grid. World coordinates are those from before the map is scaled down.</summary>
/// <param name="pageSizeX">Negative on the mirrored side.</param>
/// <param name="startPosX">With <paramref name="startPosY"/>, the centre of cell 0,0.</param>
/// <param name="localStartPos">The same in the space of <paramref name="offsetTrans"/>.</param>
public sealed record NMapOffsetPosStruct(
    float pageSizeX, float pageSizeY, float startPosX, float startPosY, Vector2 mapCenter, Vector2 localStartPos, Transform offsetTrans);
