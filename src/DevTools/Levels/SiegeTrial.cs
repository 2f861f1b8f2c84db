/*
 * Sets up a lone hero against a map target, as a castle or monster fight depending on the target's
 * type. The fight's start event sets begun and, for a positive difficulty, hands the hero to the
 * AI.
 */
namespace Keepfall.Game;

/// <summary>A siege of the expedition that the computer plays.</summary>
public sealed class SiegeTrial : LevelTrial
{
    bool begun;

    public SiegeTrial(Duelist hero, LatticeMapData target, int seed)
    {
        HeadlessFight.Prepare();
        var isCastle = target.latticeMapType == LatticeMapType.Castle;
        var setup = hero.Alone(isCastle ? GamePara.FIGHT_TYPE_BIGMAP_CASTLE : GamePara.FIGHT_TYPE_BIGMAP_MONSTER);
        // Registered before loading, so that the start can't be missed.
        NFFight.OnFightStart += () =>
        {
            begun = true;
            if (hero.Difficulty > 0) NFActionMount_DefaultRoleAI.TakeOver(NFFight.current!.allRoles[0], hero.Difficulty);
        };
        HeadlessFight.Load(LoadingConfig.BigMapFight(setup, target.dataHt), seed);
    }

    public override bool IsOver => begun && NFFight.current is { fightEnd: true };

    /// <summary>
    /// Needs a current fight; a result without the key counts as lost.
    /// </summary>
    public override bool IsWon => NFFight.current!.Result.GetVal("isWin", 0) == 1;

    public override float Seconds => begun && NFFightSync.current is { } sync ? sync.startCountdown : 0;

    public override object? Details => new { Lords = NFFight.current?.teamR.roles.Count, StarsLost = NFFight.current?.allRoles[0].hpStar };
}
