using System.Collections;

namespace Keepfall.Game;

/// <summary>One value of a building, now and at its next level.</summary>
public sealed class TSCastleLvUpPanelPropertyAddItem : Component
{
    const int OutputTitle = 110, StorageTitle = 111, OutputAtMost = 234, StorageAtMost = 235, OutputHelp = 280, StorageHelp = 281;

    public enum CastleLvUpPanelPropertyAddType { AddRate, MaxPrize, CastleLevel }

    public CastleLvUpPanelPropertyAddType currentType;
    public Label title = null!, currentNumber = null!, nextNumber = null!;
    public SceneObject arrowObj = null!;

    bool IsLevel => currentType == CastleLvUpPanelPropertyAddType.CastleLevel;
    bool IsOutput => currentType == CastleLvUpPanelPropertyAddType.AddRate;

    /// <param name="nextRow">Null at the last level.</param>
    public void Load(int prizeId, Hashtable? row, Hashtable? nextRow)
    {
        arrowObj.Active = nextNumber.Object.Active = nextRow is not null;
        currentNumber.Object.Active = IsLevel || nextRow is not null;
        currentNumber.Text = GetValueByType(row);
        nextNumber.Text = GetValueByType(nextRow);
        if (IsLevel) return;
        Get<Button>()?.AddToolDialogClick(IsOutput ? OutputHelp : StorageHelp);
        title.Text = nextRow is null
            ? Language.Get(IsOutput ? OutputAtMost : StorageAtMost)
            : Language.Get(IsOutput ? OutputTitle : StorageTitle, GamePara.GetToolName(prizeId));
    }

    string GetValueByType(Hashtable? row) =>
        IsLevel ? "Lv." + row.GetVal("level", 0) : (IsOutput ? MWTargetSystemContrller.HourlyOutput(row) : row.GetVal("limit_num", 0)).ToString();
}
