namespace Keepfall.Game;

/// <summary>The strip that shows the main task.</summary>
public sealed class NewPveTask : Component
{
    public Label? texName;
    public Label? texProgress;

    public void Load()
    {
        if (ZUserData.instance?.mainTaskData is not { } task) return;
        texName?.Text = task.GetVal("describe", "");
        texProgress?.Text = $"{task.GetVal("progress", 0)}/{task.GetVal("maxprogress", 0)}";
    }
}
