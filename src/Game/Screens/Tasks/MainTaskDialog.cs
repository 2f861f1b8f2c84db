using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The main task with all its prizes.</summary>
public sealed class MainTaskDialog : DialogBase<MainTaskDialog>
{
    public TaskCommonItem2 taskCommonItem = null!;
    public Label number = null!;

    /// <summary>Does nothing while the dialog is open.</summary>
    /// <param name="clickAction">Claims the prize, or leads to where the task is done.</param>
    public static void OpenMainTaskDialog(Action clickAction) => Next()?._Load(clickAction);

    void _Load(Action clickAction)
    {
        Load();
        if (Player.GetMainTaskData() is not { } task) return;
        number.Text = $"第{task.GetVal("id", 0)}个任务";
        taskCommonItem.AddGetRewardAction((_, _) => Click(), Click);
        taskCommonItem.Load(task);

        void Click()
        {
            clickAction();
            Close();
        }
    }
}
