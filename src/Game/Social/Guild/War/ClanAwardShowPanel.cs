namespace Keepfall.Game;

/// <summary>Both chests that the guilds' war can bring.</summary>
public sealed class ClanAwardShowPanel : OnceDialog
{
    public ClanAwardInfo winInfo = null!, loseInfo = null!;

    public void Open()
    {
        winInfo.Load(win: true);
        loseInfo.Load(win: false);
        FadeIn();
    }
}
