namespace Keepfall.Game;

/// <summary>Tells the server that a training level is won. When that fails, the player tries again or goes without the prize.</summary>
sealed class WinReport
{
    readonly FightDataStruct.TutorialData level;

    public WinReport(FightDataStruct.TutorialData level)
    {
        this.level = level;
        Send();
    }

    public bool IsAnswered { get; private set; }

    public List<Prize> Prizes { get; private set; } = [];

    void Send() => ZUserData.instance!.ReportChallengeWin(level.roleid, level.levelid, (code, prizes) =>
    {
        if (code != 0)
        {
            ZUITool.instance?.DialogOpen("胜利还没有记录下来，奖励也还没有领到。", Send, GiveUp, canCancel: false, cancelBtn: true, "重试", "离开");
            return;
        }
        Prizes = prizes is null ? [] : ZUITool.instance!.GetAllPrize(prizes);
        IsAnswered = true;
    });

    void GiveUp() => NFFight.current?.Quit();
}
