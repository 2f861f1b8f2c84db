/*
 * Fills a dialog about one system from its unlock info, the table that also feeds the short notice
 * above the main task, and adds the longer description.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Tells what a system is for and when it opens.</summary>
public sealed class TaskUnlockSystemDialog : DialogBase<TaskUnlockSystemDialog>
{
    public Label systemName = null!, systemDescription = null!, unlockCondition = null!;
    public Image systemIcon = null!;
    public SceneObject fxGroup = null!;

    /// <summary>Does nothing while the dialog is open.</summary>
    public static void OpenTaskUnlockSystemDialog(SystemType system) => Next()?._Load(system);

    protected override void OnWake() => ZResTool.ShowEffect("UI_JinengShengji01", fxGroup);

    /// <summary>
    /// Reached only through the static opener, which goes by Next() and so passes over the call
    /// when that gives null.
    /// </summary>
    void _Load(SystemType system)
    {
        Load();
        var info = Player.GetSystemUnlockInfo(system);
        systemIcon.Sprite = ZResTool.GetSystemIcon(info.GetVal("icon", ""));
        systemName.Text = info.GetVal("name", "");
        systemDescription.Text = info.GetVal("system_language", "");
        unlockCondition.Text = info.GetVal("lockStr", "");
    }
}
