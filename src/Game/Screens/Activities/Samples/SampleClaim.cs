namespace Keepfall.Game;

/// <summary>Stands in for the server behind the buttons of a task or gift: tells what is given, and that it was.</summary>
[Placeholder("activities")]
public sealed class SampleClaim : Component
{
    public string prize = "";
    public Button claim = null!;

    /// <summary>Shows in the button's place.</summary>
    public SceneObject? done;

    /// <summary>Leads to where the task is done.</summary>
    public Button? go;

    protected override void OnWake()
    {
        claim.Clicked += Give;
        if (go is not null) go.Clicked += static () => AllActivityDialog.current?.Close();
    }

    void Give()
    {
        ZUITool.instance?.ShowMessage("获得 " + prize);
        claim.Object.Active = false;
        done?.Active = true;
        // With the last gift behind a tab goes its red dot.
        if (AllActivityDialog.current is { } dialog && !dialog.Object.FindAllBelow<SampleClaim>().Exists(static other => other.claim.Object.Active))
            Array.Find(dialog.tabs, static tab => tab.toggle.On)?.toggle.Object.Child("red-dot")?.Active = false;
    }
}
