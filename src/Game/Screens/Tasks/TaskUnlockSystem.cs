using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Above the main task: the system that opens next. A click tells more about it.</summary>
public sealed class TaskUnlockSystem : Component
{
    public Image systemIcon = null!;
    public Label systemName = null!, unlockCondition = null!;
    public SceneObject fxGroup = null!;

    SystemType _systemType;

    /// <param name="task">The main task. One that leads to no system, or to one that isn't built or is already open, hides this.</param>
    public void Load(Hashtable task)
    {
        _systemType = task.GetVal("aim", SystemType.空);
        Object.Active = Player.SystemIsBuilt(_systemType) && !Player.SystemIsUnlock(_systemType);
        if (!Object.Active) return;
        var info = Player.GetSystemUnlockInfo(_systemType);
        systemIcon.Sprite = ZResTool.GetSystemIcon(info.GetVal("icon", ""));
        systemName.Text = info.GetVal("name", "");
        unlockCondition.Text = info.GetVal("lockStr", "");
    }

    public void _OpenTaskUnlockSystemDialog() => TaskUnlockSystemDialog.OpenTaskUnlockSystemDialog(_systemType);

    protected override void OnWake() => ZResTool.ShowEffect("UI_JinengShengji02", fxGroup);
}
