/*
 * Plays a duel whose winner is already known when Open is called. Open fills both sides, which
 * fixes their strengths, and then starts Show, which has the two bars drain side by side, drops
 * the versus sign between them and ends with a banner. Only when Show has run through does it set
 * the flag that lets a click destroy the panel and raise OnClose.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.BigMapAttackInfoPosType;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Shows an attack that the server has decided by power as a short duel. A click after it closes the panel.</summary>
public sealed class BigMapAttackPanel : Component
{
    public Button maskBt = null!;

    /// <summary>Shakes under the blows.</summary>
    public UiRect bigMapUI = null!;
    public UiRect vsObject = null!, win = null!, winLine = null!, lose = null!;
    public SceneObject goOn = null!;

    /// <summary>The player's side, then the enemy's.</summary>
    public BigMapAttackInfo[] infos = [];
    public HeroDisplayItem figure = null!;
    public Image post = null!;

    bool isOver;

    public event QelEvent? OnClose;

    public BigMapAttackPanel Open(LatticeMapData enemy, bool leftWin)
    {
        infos[0].Open(Player.GetUser().GetVal("name", ""), Player.GetTargetSystemPowerInfo2());
        infos[1].Open(enemy.dataHt.GetVal("name", ""), ZUserData.GetTargetSystemPowerInfoByData2(enemy.dataHt));
        figure.Init(HeroDisplayItem.PlayedSkin);
        figure.Loop();
        post.Stand(ZResTool.AtlasType.bigmap, enemy.pictureName);
        Object.Get<CanvasGroup>()!.FadeIn();
        StartRoutine(Show(leftWin));
        return this;
    }

    protected override void OnWake() => maskBt.Clicked += () =>
    {
        if (!isOver) return;
        // Cleared first, so that a further click can't raise OnClose twice.
        isOver = false;
        Object.Destroy();
        OnClose?.Invoke();
    };

    IEnumerator Show(bool leftWin)
    {
        // The enum values serve as indexes, so infos must hold the left side at 0 and the right
        // side at 1.
        var (winner, loser) = leftWin ? (Left, Right) : (Right, Left);
        var (strength, lost) = (infos[(int)winner].allProperty, infos[(int)loser].allProperty);
        // The loser's bar empties in two seconds. The stronger the winner, the less it loses.
        var speed = lost / 2;
        // ToList starts both sides now; left lazy, the second would start only after the first had
        // finished. With powers of 100 for the winner and 80 for the loser, the cubes are
        // 1,000,000 and 512,000, so the winner loses .512 × .512, about 26% of its bar, in the two
        // seconds.
        var shows = infos.Select(
            side => side.StartRoutine(side.Anim(side.posType == winner, side.posType == winner ? speed * Math.Min(1, lost / strength) : speed))).ToList();
        yield return new WaitSeconds(.8f);
        bigMapUI.Shake(Prop.Anchored, new Vector2(7), .7f, 50);
        yield return new WaitSeconds(.2f);
        // The sign lands 1.5 seconds in (.8 + .2 + .5), just as the bars begin to drain.
        vsObject.Object.Active = true;
        vsObject.LocalScale = new(3);
        vsObject.Tween(Prop.Zoom, 1, .5f).With(Ease.BackOut);
        foreach (var show in shows) yield return show;
        vsObject.Object.Get<CanvasGroup>()!.Tween(Prop.GroupAlpha, 0, .3f).WhenDone(() => vsObject.Object.Active = false);
        yield return leftWin ? ShowVictory() : Banner(lose).Tween(Prop.GroupAlpha, 1, .7f).With(Ease.Linear);
        goOn.Active = isOver = true;
    }

    static CanvasGroup Banner(UiRect banner)
    {
        var group = banner.Object.Get<CanvasGroup>()!;
        group.Alpha = 0;
        banner.Object.Active = true;
        return group;
    }

    Tween ShowVictory()
    {
        const float Above = 500, FallTime = .4f, LineTime = .3f;
        Banner(win).Tween(Prop.GroupAlpha, 1, FallTime);
        // The resting height is read before the banner is lifted, since the fall has to end there.
        var place = win.AnchoredPosition.Y;
        win.SetAnchoredPosY(place + Above);
        winLine.Object.Active = true;
        winLine.LocalScale = new(0, 1, 1);
        return Tween.InOrder(win.Tween(Prop.AnchoredY, place, FallTime).With(Ease.QuintIn), winLine.Tween(Prop.ScaleX, 1, LineTime));
    }
}
