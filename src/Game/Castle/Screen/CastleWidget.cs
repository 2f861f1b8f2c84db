using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows the castle in use and raises its level.</summary>
public sealed class CastleWidget : CastleScreen<CastleWidget>
{
    public CastleUI castleUI = null!;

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
    }

    protected override void Wire()
    {
        topUI!.Load(SystemType.战塔);
        topUI.BackCallBack = _OpenMainWidget;
        cultivateSwitchUI.Load(CultivateType.战塔);
    }

    void UpdateCost() => costBox.SetCostText(Grid!.Rules.Cost(SavedLayout), Grid.Rules.MaxCost);

    IEnumerator _CastleLvUp(CastleGrid grid)
    {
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
