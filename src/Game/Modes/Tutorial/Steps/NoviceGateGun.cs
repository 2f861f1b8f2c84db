using System.Collections;

namespace Keepfall.Game;

/// <summary>Explains the gate gun that fires at whoever stands on the ground.</summary>
sealed class NoviceGateGun : NoviceBase
{
    const string Gun = "YP_10005";

    public override bool InFight => true;

    public override IEnumerator MainTask()
    {
        PauseGame();
        var hero = GameWidget.Hero!;
        yield return Explain(GunOf(hero.team!.other!)?.heart ?? hero.heart!, "小心！你触发了敌方的平台火炮$0$1");
        yield return Explain(hero.heart!, "当任意一方落至地面时，将会受到敌方火炮的攻击$0$1");
        if (GameWidget.instance is { } hud)
        {
            hud.UpArrowJump();
            hud.ShowUpArrow();
            Change(() =>
            {
                hud.upArrow.StopTweens(complete: true);
                hud.HideUpArrow();
            });
        }
        yield return Talk("平台火炮具有很强的攻击力，请使用跳跃回到平台上$0$1");
        yield return Until(static () => Keys.IsDown(Key.W) || GameWidget.instance is not { downUIController.moveController.jump: 0 });
    }

    static NFHarmableUnit? GunOf(NFTeam team)
    {
        foreach (var unit in team.servants)
            if (unit.templateId == Gun) return unit;
        return null;
    }
}
