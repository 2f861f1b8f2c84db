using System.Numerics;

namespace Keepfall.Game;

/// <summary>Writes the point over the middle of the opposing castle's highest row into the tree's "目标位置".</summary>
public sealed class NFActionMount_Skill10180 : Component, IAddComponentToUnit
{
    const float Clearance = 25f / 14;

    /// <summary>The world y of the highest row with a part; the least float for a castle without any.</summary>
    public static float GetLoadMapCurrentMaxY(LoadMap castle) =>
        castle.Pages.Where(static page => !NFUnitInfoTools.CheckNoneOrDes(page.pageUnitInfo) || !NFUnitInfoTools.CheckNoneOrDes(page.pluginUnitInfo))
            .Select(page => CentreOf(castle, page.x, page.y).Y).DefaultIfEmpty(float.MinValue).Max();

    public void AddFromTree(NFActionTree tree, string[] para)
    {
        var castle = tree.unit.team?.type == TeamType.Right ? NFMap.current!.loadL : NFMap.current!.loadR;
        var top = GetLoadMapCurrentMaxY(castle) is > float.MinValue and var highest ? highest : castle.team.rolePos!.Position.Y;
        // The ball game's pitch has no grid.
        var middle = castle.offsetTrans is null ? castle.team.rolePosition : CentreOf(castle, LoadMap.NCWidth / 2, 0);
        tree.SetP("目标位置", new Vector3(middle.X, top + Clearance, 0));
    }

    /// <summary>From the grid, since a destroyed part leaves no page behind.</summary>
    static Vector3 CentreOf(LoadMap castle, int x, int y) => castle.offsetTrans!.PointToWorld(castle.LocalCentreOf(x, y));
}
