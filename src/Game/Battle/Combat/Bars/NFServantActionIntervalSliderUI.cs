using System.Collections;

namespace Keepfall.Game;

/// <summary>How far a servant is towards its next action. It fades out when the value stands still.</summary>
public sealed class NFServantActionIntervalSliderUI : NFBaseSliderUI
{
    public Slider slider = null!;
    public CanvasGroup canvasGroup = null!;

    /// <summary>Seconds without a change until the fade of one second begins.</summary>
    public float showStayTime = 3;

    /// <summary>The bar's largest step in a frame, as a share of its length.</summary>
    public float addEveryFrame = .02f;

    float lastRate;

    public override void Init(NFUnit? unit)
    {
        canvasGroup.Alpha = 0;
        slider.Value = 0;
        lastRate = 0;
        base.Init(unit);
    }

    /// <param name="data">A key and its value: "showStayTime" with whole seconds, or "addEveryFrame".</param>
    public override void SetData(object data)
    {
        if (data is object[] and ["showStayTime", int seconds]) showStayTime = seconds;
        else if (data is object[] and ["addEveryFrame", float step]) addEveryFrame = step;
    }

    public override void MyDestroy()
    {
        base.MyDestroy();
        canvasGroup.Alpha = 0;
    }

    protected override void OnWake() => canvasGroup.Alpha = 0;

    protected override IEnumerator RunTask()
    {
        var unchanged = 0f;
        while (true)
        {
            yield return null;
            if (GetVisableFunc?.Invoke() == false) canvasGroup.Alpha = 0;
            else if (GetMaxValueFunc!() is not 0 and var max)
            {
                var rate = GetCurrentValueFunc!() / max;
                unchanged = rate == lastRate ? unchanged + Time.Delta : 0;
                lastRate = rate;
                canvasGroup.Alpha = LiesAcrossHero() ? 0 : Math.Clamp(1 - (unchanged - showStayTime), 0, 1);
                slider.Value += Math.Clamp(rate - slider.Value, -addEveryFrame, addEveryFrame);
            }
        }
    }
}
