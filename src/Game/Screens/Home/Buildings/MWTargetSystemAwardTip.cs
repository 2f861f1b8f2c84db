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

    BuildingYield yield;
    int createNumber;
    long startTime;

    /// <summary>Raised when the first thing is ready.</summary>
    public event Action? CreateAwardEvent;

    public bool haveAward => createNumber > 0;

    int Ready => yield.After(GamePara.GetServerTimeTick() - startTime - Margin);

    /// <param name="record">Null for a locked building.</param>
    public void Load(MainSystemType type, Hashtable? row, Hashtable? record)
    {
        yield = BuildingYield.Of(record is null ? null : row, ZUserData.instance is { BigMapInitData: true } ? BigMapWidgetTools.HourlyYield(type) : 0);
        startTime = record.GetVal("start_time", 0L);
        icon.Sprite = ZResTool.GetToolIcon(GamePara.GetPrizeIdByTargetSystemType(type));
        SetAwardShow();
    }

    protected override void OnFrame()
    {
        if (yield.Most > 0 && Ready != createNumber) SetAwardShow();
    }

    void SetAwardShow()
    {
        var hadAward = haveAward;
        createNumber = Ready;
        if (haveAward && !hadAward) CreateAwardEvent?.Invoke();
        bg.Active = haveAward;
        count.Text = createNumber.ToString();
        completeMask.Active = createNumber == yield.Most;
        progress.Part = haveAward ? (float)createNumber / yield.Most : 0;
    }
}
