namespace Keepfall.Game;

/// <summary>Shows the main task. It is hidden when there is none.</summary>
[Placeholder("exploration")]
public sealed class NewPveTask : Component
{
    public Label? texName;
    public Label? texProgress;

    // The first prize.
    public Image? prize;
    public Label? amount;

    public void Load()
    {
        var task = ZUserData.instance?.GetMainTaskData();
        Object.Active = task is not null && ZUserData.instance!.SystemIsUnlock(SystemType.主线任务);
        if (task is null) return;
        texName?.Text = task.GetVal("describe", "");
        texProgress?.Text = $"{task.GetVal("progress", 0)}/{task.GetVal("maxprogress", 0)}";
        if (Prize.StrToPrizeList(task.GetVal<string>("prize")) is not [var first, ..]) return;
        prize?.Sprite = ZResTool.GetToolIcon(int.Parse(first.id));
        amount?.Text = first.count.ToString();
    }
}
