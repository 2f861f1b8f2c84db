namespace Keepfall.Game;

/// <summary>A bubble that points at something on the expedition's map. A click beside it dismisses it.</summary>
public abstract class BigMapTipBase : Bubble
{
    const float GrowTime = .3f;

    bool isClosed;

    /// <summary>The player does what the tip offers.</summary>
    public event QelEvent? SuccessCallBack;

    public event QelEvent? CancelCallBack;

    /// <summary>Points at the middle of a rectangle.</summary>
    public void Load(UiRect target) => PopUp(target.GetCenterPos(), GrowTime);

    public void ClickSuceess() => Close(SuccessCallBack);

    protected override void OnWake() => maskBtn.Clicked += () => Close(CancelCallBack);

    /// <summary>Leaves the screen.</summary>
    protected virtual void Leave(Action then)
    {
        Object.Destroy();
        then();
    }

    void Close(QelEvent? callback)
    {
        if (isClosed) return;
        isClosed = true;
        ZSoundTool.PlaySound("Panel_Close");
        Leave(() => callback?.Invoke());
    }
}
