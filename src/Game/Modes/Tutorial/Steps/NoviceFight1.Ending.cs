using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The giant who only wanted to sleep, and the awakening on the first map.</summary>
sealed partial class NoviceFight1
{
    /// <summary>How low she stands beside the giant, whose place is counted from its belly.</summary>
    const float Meadow = -6;

    /// <summary>Seconds for which the giant is only heard.</summary>
    const float WhistleTime = .8f;

    static readonly Vector3 sky = new(4.41f, 17.2f, 0), ground = new(4.41f, -3.08f, 0);

    IEnumerator MeetGiant()
    {
        Watch();
        ContinueGame();
        Hud.HiddenUI(.4f);
        Hud.SetLockTipStatus(false);
        Control.StopMove();
        ZSoundTool.PlaySound("giant-whistle", ZSoundTool.SoundType.fight);
        yield return new WaitSeconds(WhistleTime);
        var map = NFFight.current!.map!;
        var giant = Assets.Load<Template>("ui", "novice", nameof(NoviceBoss)).Create(NFFight.current!.Object).Get<NoviceBoss>()!;
        giant.onGround = () => Smash(map.loadR, rival.team!);
        giant.onAttack = () =>
        {
            Smash(map.loadL, hero.team!);
            Fall();
            hero.lockHPValue = .01f * hero.maxHp;
            Hit(rival, hero, hero.hp + Rng.Range(10f, 50));
        };
        yield return giant.FallDown(sky, ground);
        yield return Talk("小蚂蚁们，你们的噪音把我吵醒了。$200000$4");
        yield return giant.Attack();
        yield return new WaitSeconds(1);
        yield return Talk("快，离开这里！我们现在还战胜不了它。$0$1");
        Leave(hero);
        yield return new WaitSeconds(1);
    }

    /// <summary>Bricks fly, and all that stood on that side is gone.</summary>
    static void Smash(LoadMap castle, NFTeam team)
    {
        var middle = team.rolePosition;
        for (var i = -2; i <= 2; i++)
            EffectManager.current?.CreateEffectNoRet("part-destroyed", middle + new Vector3(i * 2.4f, Rng.Range(-2f, 0), 0), Quaternion.Identity);
        castle.Transform.Tween(Prop.LocalY, castle.Transform.LocalPosition.Y - 12, .6f).With(Ease.QuadIn);
        foreach (var unit in team.stages.Concat(team.servants).Concat(team.arrows).ToArray())
        {
            unit.effects = null;
            unit.sounds = null;
            unit.MyDestroy(NFDestroyEvent.OfItself(unit));
        }
    }

    /// <summary>Without her castle she comes down to the meadow.</summary>
    void Fall()
    {
        hero.trans!.useGravity = hero.trans.UseLimitBounds = false;
        hero.Object.SetParent(null, keepWorld: true);
        hero.Transform.Tween(Prop.LocalY, Meadow, .4f).With(Ease.QuadIn);
    }

    IEnumerator WakeUp()
    {
        isLeaving = true;
        // Whoever closes the game now has seen it all.
        Novice.RecordGuiderID(Novice.FirstBattle);
        var eyes = Ui.OpenBlackMsgMask();
        Change(() => eyes.Live()?.Close(useAnimation: false), outlivesFight: true);
        Canvas.Object.MoveLast();
        yield return eyes?.FallShut();
        GoToMap();
        yield return Until(static () => NFFight.current is null && ZWidgetBase.current is NewPveWidget or MainWidget, LoadingLimit);
        NoviceAdventure.isAwake = true;
        yield return eyes?.Show("醒醒！醒醒！");
        yield return NWaitClick();
        yield return eyes?.Close(useAnimation: true);
    }
}
