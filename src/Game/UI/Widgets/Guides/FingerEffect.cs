namespace Keepfall.Game;

/// <summary>A finger on a screen, with a hint above or below it.</summary>
public sealed class FingerEffect : Component
{
    const float BeatTime = .75f, Near = .8f;

    public VStatusController statusController = null!;
    public Label contextText = null!;
    public UiRect fingerImg = null!;

    /// <param name="showPos">1 shows the hint above, 0 below, -1 not at all.</param>
    public void LoadContent(string context, int showPos)
    {
        if (showPos != -1) contextText.Text = context;
        statusController.Apply(showPos switch { -1 => "初始化", > 0 => "上方显示", _ => "下方显示" });
    }

    public void PlayAnim()
    {
        Object.Active = true;
        fingerImg.StopTweens();
        fingerImg.LocalScale = new(1);
        fingerImg.Tween(Prop.Scale, new(Near), BeatTime).Repeat(kind: LoopKind.Yoyo);
    }

    public void StopAnim()
    {
        fingerImg.StopTweens();
        Object.Active = false;
    }
}
