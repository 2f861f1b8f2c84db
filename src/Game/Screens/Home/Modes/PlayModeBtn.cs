namespace Keepfall.Game;

/// <summary>The banner of one play mode.</summary>
public sealed class PlayModeBtn : Component
{
    public const string Initial = "初始状态", Open = "已开启", NotYet = "未到开启时间", Locked = "未解锁功能";

    public SystemType system;
    public VStatusController statusController = null!;
    public SceneObject redPoint = null!;
    public Label title = null!, lockText = null!, startTimeText = null!;

    /// <param name="note">Why it is locked, or when it opens.</param>
    public void SetStatus(string status, string note = "")
    {
        title.Text = GamePara.funcUnlockConfig[(int)system].GetVal("name", "");
        lockText.Text = startTimeText.Text = note;
        statusController.Apply(Initial);
        statusController.Apply(status);
        Object.Child("picture")!.Get<Image>()!.Material = status == Locked ? Material.Grey : null;
    }

    /// <summary>A locked mode has no dot.</summary>
    public void SetRedPoint(bool on) => redPoint.Active = on && ZUserData.instance!.SystemIsUnlock(system);
}
