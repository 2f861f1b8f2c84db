/*
 * Draws the saved castle layout with its cost and plays the level-up on top of it. UpGradeAnima
 * first rereads the shown level into castleLv, because the map scroll, the unlocking and the gain
 * numbers all work from that field. The scroll runs as a routine, while the cost, the two gain
 * numbers and the mason's animation start beside it without waiting.
 */
using System.Collections;
using static Keepfall.Game.CastleInfoNumber;

namespace Keepfall.Game;

/// <summary>Shows the castle in use and raises its level.</summary>
public sealed class CastleWidget : CastleScreen<CastleWidget>
{
    public CastleUI castleUI = null!;
    public CastleInfoNumber gainTemp = null!;
    public Skeleton mason = null!;

    /// <summary>The area that the tutorial highlights.</summary>
    public UiRect breathRect = null!;

    public override void Open()
    {
        base.Open();
        castleUI.Load(SavedLayout);
        castleMapUI.Show(LoadSaved(), castleLv);
        UpdateCost();
        LoadAnima();
    }

    public void UpGradeAnima()
    {
        castleLv = CastleTables.ShownLevel;
        StartRoutine(_CastleLvUp(LoadSaved()));
        UpdateCost();
        ShowGain(CastleInfoFlyType.Blood, CastleTables.Health, 3);
        ShowGain(CastleInfoFlyType.Attack, CastleTables.Attack, 4);
        mason.Play(0, "win");
        mason.Queue(0, "Standby", loop: true);
    }

    protected override void Wire()
    {
        topUI!.Load(SystemType.战塔);
        topUI.BackCallBack = Leave;
        cultivateSwitchUI.Load(CultivateType.战塔);
    }

    void UpdateCost() => costBox.SetCostText(Grid!.Rules.Cost(SavedLayout), Grid.Rules.MaxCost);

    void ShowGain(CastleInfoFlyType type, Func<int, int> valueAt, int column)
    {
        // Each number is its own copy of the template, so two can float at once; the copy is
        // destroyed when its animation reports the end.
        var gain = gainTemp.CopyShown(Object);
        // The gain is the step from the level before: a value that rises from 500 to 650 shows
        // 150.
        gain.Load(type, valueAt(castleLv) - valueAt(castleLv - 1), castleMapUI.pluginParent.Transform.PointToWorld(UIMap.PlaceOf(column, 0)));
        gain.OnMyDestory += static done => done.Object.Destroy();
        StartRoutine(gain.Anim());
    }

    IEnumerator _CastleLvUp(CastleGrid grid)
    {
        // With nothing to scroll to, the map is simply redrawn at the new level.
        if (castleMapUI.ScrollToLock(castleLv) is not { } scrolling)
        {
            castleMapUI.Show(grid, castleLv);
            yield break;
        }
        const string Mask = "CastleWidget.LevelUp";
        ZUITool.instance?.OpenWaitingMask(name: Mask);
        scrolling.WhenOver(static () => ZUITool.instance?.CloseWaitingMask(Mask));
        yield return scrolling;
        castleMapUI.Unlock(grid, castleLv);
    }
}
