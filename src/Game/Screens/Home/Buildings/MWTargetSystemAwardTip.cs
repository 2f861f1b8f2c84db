using System.Collections;

namespace Keepfall.Game;

/// <summary>The bubble over a building with what it has ready. It follows the server's clock.</summary>
public sealed class MWTargetSystemAwardTip : Component
{
    /// <summary>Seconds that the bubble lags, so that the server surely has what it shows.</summary>
    const int Margin = 5;

    public SceneObject bg = null!, completeMask = null!;
    public Image icon = null!;
    public Label count = null!;
    public Slider progress = null!;

    int onceCreateNumber, onceCreateTime = 1, maxCreateNumber, createNumber;
    long startTime;

    public bool haveAward => createNumber > 0;

    int Ready => (int)Math.Clamp((GamePara.GetServerTimeTick() - startTime - Margin) / onceCreateTime * onceCreateNumber, 0, maxCreateNumber);

    /// <param name="record">Null for a locked building.</param>
    public void Load(MainSystemType type, Hashtable? row, Hashtable? record)
    {
        (onceCreateNumber, var minutes) = MWTargetSystemContrller.Production(row);
        onceCreateTime = minutes * 60;
        maxCreateNumber = record is null ? 0 : row.GetVal("limit_num", 0);
        startTime = record.GetVal("start_time", 0L);
        icon.Sprite = ZResTool.GetToolIcon(GamePara.GetPrizeIdByTargetSystemType(type));
        SetAwardShow();
    }

    protected override void OnFrame()
    {
        if (maxCreateNumber > 0 && Ready != createNumber) SetAwardShow();
    }

    void SetAwardShow()
    {
        createNumber = Ready;
        bg.Active = haveAward;
        count.Text = createNumber.ToString();
        completeMask.Active = createNumber == maxCreateNumber;
        progress.Part = haveAward ? (float)createNumber / maxCreateNumber : 0;
    }
}
