namespace Keepfall.Game;

/// <summary>Lets who stands in the arena choose his hero and his castle. Both screens lead back to it.</summary>
public sealed class ArenaHasUser_UserActionPanel : ArenaObjElement_CheckUpdate
{
    public Button selectRoleButton = null!, selectCastleButton = null!;

    protected override void OnWake()
    {
        base.OnWake();
        selectRoleButton.Clicked += () => GoTo(SystemType.英雄);
        selectCastleButton.Clicked += () => GoTo(SystemType.战塔);
    }

    void GoTo(SystemType system)
    {
        if (Arena is not { } arena) return;
        ZUITool.instance?.PushOldAndSkipNewWidget(ZUITool.ToSkipStr(SystemType.巅峰对决, $"{arena.arenaZoneID},{arena.arenaID}"), system);
    }
}
