/*
 * Lets a row of like tubes act as one. FindNeighbours notes the tubes one column ahead and behind
 * whenever the castle falls, and CheckRow, run each step, leaves out those destroyed since. Each
 * tube adds up what stands behind it from its neighbours' own counts, so a change travels forward
 * through the row tube by tube. The count sets the thickness, damage and penetration of the front
 * tube's beam; the others skip their shots.
 */
namespace Keepfall.Game;

/// <summary>The ray tube. Of a row of tubes only the front one fires, stronger, thicker and deeper for each one behind it.</summary>
[Needs("攻击间隔", "穿透", Stack)]
public sealed class NFActionMount_02680 : RayTurret
{
    const string Stack = "叠加次数";

    /// <summary>The tubes next to this one since the castle last fell. They may have been destroyed meanwhile.</summary>
    readonly HashSet<NFUnitInfo> forwardSameUnitInfos = [], backSameUnitInfos = [];

    bool forwardHasSame;
    int addCount;

    /// <summary>The segment that <see cref="currentPenetrate"/> counts for.</summary>
    int index;

    int currentPenetrate;

    /// <summary>
    /// Spares the base's reading of "检测分段" and "射线宽度", which aren't among this part's needs.
    /// </summary>
    protected override (int Count, float Width) Rays => default;

    protected override float Thickness => MathF.Sqrt(Need<int>(Stack, noSec: true) + 1);

    /// <summary>
    /// With two tubes behind, 1.1 squared times 3 gives 3.63 times the base damage.
    /// </summary>
    protected override float Damage => MathF.Pow(1.1f, addCount) * (addCount + 1) * base.Damage;

    protected override void Begin()
    {
        base.Begin();
        forwardSameUnitInfos.Clear();
        backSameUnitInfos.Clear();
        forwardHasSame = false;
        // The castle enters its parts into the grid after it has started them.
        After(0, () =>
        {
            if ((unit.team?.type == TeamType.Left ? NFMap.current?.loadL : NFMap.current?.loadR) is not { } castle) return;
            QelEvent check = () => FindNeighbours(castle);
            While(unit, () => castle.OnMapFalled += check, () => castle.OnMapFalled -= check);
            check();
            EachStep(CheckRow);
        });
    }

    protected override void OnShot(NFActionTree tree)
    {
        if (forwardHasSame) SkipShot();
        else base.OnShot(tree);
    }

    protected override void InitCurrentShot()
    {
        base.InitCurrentShot();
        // Makes StopsAt begin a new count at the first unit it meets.
        index = -1;
        addCount = Need<int>(Stack, noSec: true);
    }

    protected override bool StopsAt(int segment, NFUnit met)
    {
        // With "穿透" at 1 and two tubes behind, three harmable units are passed and the fourth
        // stops the beam. Each segment counts anew; units that can't be harmed don't count.
        if (segment != index) currentPenetrate = Need<int>("穿透") + addCount;
        index = segment;
        return met is NFHarmableUnit && --currentPenetrate < 0;
    }

    void FindNeighbours(LoadMap castle)
    {
        if (!castle.unitToStagePagesDic.TryGetValue(unit.GetInfo()!, out var pages)) return;
        forwardSameUnitInfos.Clear();
        forwardSameUnitInfos.UnionWith(Tubes(1));
        backSameUnitInfos.Clear();
        backSameUnitInfos.UnionWith(Tubes(-1));

        IEnumerable<NFUnitInfo> Tubes(int step) => pages.Select(page => castle.PageAt(page.x + step, page.y)?.pageUnitInfo).OfType<NFUnitInfo>()
            .Where(other => !NFUnitInfoTools.CheckNoneOrDes(other) && other.templateId == unit.templateId);
    }

    void CheckRow()
    {
        var hasFront = false;
        foreach (var ahead in forwardSameUnitInfos) hasFront |= !NFUnitInfoTools.CheckNoneOrDes(ahead);
        if (hasFront != forwardHasSame)
            Get<NFProgressBarManager>()?.GetBar(ActionIntervalBar.Layer, ActionIntervalBar.BarName)?.SubjectHidden = hasFront;
        forwardHasSame = hasFront;

        var sum = 0;
        // In a row of three the rear tube gets 0, the middle one 1 and the front one 2.
        foreach (var behind in backSameUnitInfos)
            if (!NFUnitInfoTools.CheckNoneOrDes(behind)) sum += 1 + behind.unit!.GetP<int>(Stack, noSec: true);
        if (sum != Need<int>(Stack, noSec: true)) unit.SetP(Stack, sum);
    }
}
