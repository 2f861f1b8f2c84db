namespace Keepfall.Game;

/// <summary>Tries the jumps to screens that tables and servers name, and the way back, in the studio.</summary>
public sealed class JumpSamples : Component
{
    public InputField jump = null!;

    static ZUITool Ui => ZUITool.instance!;

    public void Go() => Go(jump.Text);

    public void Go(string jump)
    {
        this.jump.Text = jump;
        Ui.PushOldAndSkipNewWidget(Ui.currentOpenWidgetType, jump);
    }

    public void Back()
    {
        if (Ui.HasOldSkipWidget()) Ui.BackOldSkipWidget();
        else Ui.ShowMessage("已经是第一步了");
    }

    protected override void OnStart()
    {
        SamplePlayer.Enter();
        Object.SetLayer(Layers.UI);
        Ui.SkipWidget(SystemType.主界面);
    }

    protected override void OnDestroy()
    {
        ZUITool.instance?.UnLoadAllUi(includeOpen: true);
        ZUITool.instance?.ClearSCanvas();
        ZUITool.instance?.ClearOldSkipWidget();
    }
}
