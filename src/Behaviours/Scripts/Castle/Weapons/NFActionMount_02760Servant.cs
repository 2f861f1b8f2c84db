/*
 * Searches the castle's pages in two passes and falls back to a hero when both find nothing, then
 * gives the tree the heart positions of the chosen.
 */
namespace Keepfall.Game;

/// <summary>The triple gun: at "获取目标点" it picks three points in different columns of the other castle, machines before walls.</summary>
public sealed class NFActionMount_02760Servant : MachineScript
{
    const int Shots = 3;

    protected override bool AttacksOn(string request) => true;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "获取目标点" || (unit.team?.type == TeamType.Left ? NFMap.current?.loadR : NFMap.current?.loadL) is not { } castle) return;
        var chosen = FirstOfColumns(castle, page => Standing(page.pluginUnitInfo) ?? (page.pageUnitInfo?.unit is NFStage ? null : Standing(page.pageUnitInfo)));
        // Runs only if no machine stands, so walls don't fill up a short list of machines.
        if (chosen.Count == 0) chosen = FirstOfColumns(castle, page => Standing(page.pageUnitInfo));
        if (chosen.Count == 0 && unit.team?.FirstOtherRole?.GetInfo() is { } hero) chosen.Add(hero);
        while (chosen.Count is > 0 and < Shots) chosen.Add(chosen.GetRandom()!);
        // One or two targets have been repeated at random up to three by now; an empty list is
        // passed on empty.
        tree.SetP("目标点坐标", chosen.ConvertAll(target => target.heartPosition));
    }

    static NFUnitInfo? Standing(NFUnitInfo? record) => record is { destroyed: false, unit.IsSearchable: true } ? record : null;

    /// <summary>
    /// Takes the first match of each column in page order. Distinct drops a record that several
    /// columns share, so it uses up one shot only.
    /// </summary>
    static List<NFUnitInfo> FirstOfColumns(LoadMap castle, Func<NStagePage, NFUnitInfo?> candidate) =>
    [
        .. castle.Pages.GroupBy(page => page.x).Select(column => column.Select(candidate).FirstOrDefault(record => record is not null))
            .OfType<NFUnitInfo>().Distinct().Take(Shots),
    ];
}
