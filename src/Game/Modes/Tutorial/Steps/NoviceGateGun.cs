using System.Collections;

namespace Keepfall.Game;

/// <summary>Explains the gate gun, which has just fired at one of the player's servants.</summary>
sealed class NoviceGateGun : NoviceBase
{
    const string Gun = "YP_10005";

    public override bool InFight => true;

    public override IEnumerator MainTask()
    {
        if (GunOf(GameWidget.Hero!.team!.other!)?.heart is not { } gun) yield break;
        PauseGame();
        yield return Explain(gun, "小心！敌方的护城炮开火了$0$1");
        yield return Explain(gun, "它守在战塔的底座里，只打走近的召唤物，打不到英雄$0$1");
    }

    internal static NFHarmableUnit? GunOf(NFTeam team)
    {
        foreach (var unit in team.servants)
            if (unit.templateId == Gun) return unit;
        return null;
    }
}
