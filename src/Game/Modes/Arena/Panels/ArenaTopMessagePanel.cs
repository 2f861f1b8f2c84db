using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The arena's name, which its master may change.</summary>
public sealed class ArenaTopMessagePanel : ArenaObjElement_CheckUpdate
{
    const int LongestName = 7;

    public CanvasGroup group = null!;
    public Label arenaNameText = null!;

    /// <summary>For the new name, which replaces the shown one as soon as it is typed. Only the master has it.</summary>
    public InputField arenaNameInput = null!;

    protected override void OnWake()
    {
        base.OnWake();
        arenaNameInput.Ended += Input_EndEdit;
    }

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType) => StayVisible(group, active, userType, lastType);

    protected override void ArenaMatchWidget_OnUpdateArenaData() => arenaNameText.Text = Arena!.arenaName;

    void Input_EndEdit(string name)
    {
        arenaNameInput.Text = "";
        if (Arena is not { } arena || name.Length is 0 or > LongestName || name == arena.arenaName) return;
        ArenaMatchWidget.SendArenaAction_ChangeArenaName(arena.arenaZoneID, arena.arenaID, name, null);
    }
}
