using System.Collections;

namespace Keepfall.Game;

/// <summary>Opening the result of a fight.</summary>
public sealed partial class ZUITool
{
    /// <summary>The chests before the fight, so that the home screen can highlight the new one.</summary>
    [RunTime] public List<Hashtable>? myOldBoxsInfo;

    /// <summary>Returns null if the screen has no template. See <see cref="FightResult.Load"/>.</summary>
    public FightResult? ShowFightResult(
        Hashtable? addScore, string myName, int myScore, string otherName, int otherScore, int win, int weiwangAdd, List<Prize>? prizes,
        IEnumerable<(FightResultInfoType, int, int)> infos)
    {
        OpenWidget<FightResult>();
        FightResult.instance?.Load(addScore, myName, myScore, otherName, otherScore, win, weiwangAdd, prizes, infos);
        return FightResult.instance;
    }

    /// <inheritdoc cref="NewPVEResult.LoadNewPve"/>
    public void ShowMonsterResult(bool isWin, List<Prize> prizes, bool isNewPve)
    {
        OpenWidget<NewPVEResult>();
        NewPVEResult.instance?.LoadNewPve(isWin, prizes, isNewPve);
    }
}
