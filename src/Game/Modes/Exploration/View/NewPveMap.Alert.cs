/*
 * Scares or calms each monster that has a view by its distance from the hero, when a walk ends and
 * when the items flush.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Monsters that have seen the hero.</summary>
public sealed partial class NewPveMap
{
    /// <summary>How many columns and rows away a monster notices him.</summary>
    int[] _mosterScarepos = [];

    public void CheckDistance()
    {
        if (!loadComplete) return;
        if (_mosterScarepos is not [var columns, var rows, ..])
        {
            Log.Error("怪物检索范围格式错误!");
            return;
        }
        var hero = player.GetPos();
        foreach (var monster in Map.monsters)
        {
            if (mapItem.ViewOf(monster) is not { } view) continue;
            var way = monster.pos - hero;
            var size = monster.GetModel().gridCount;
            // Both limits are inclusive, per axis: with "3,2" a monster 3 columns and 2 rows away
            // is scared, one 0 and 3 away isn't.
            var isScare = Math.Abs(way.X) <= columns && Math.Abs(way.Y) <= rows;
            view.SetScareAni(isScare, isScare ? new Vector3(size.X, size.Y, 0) : default);
        }
    }
}
