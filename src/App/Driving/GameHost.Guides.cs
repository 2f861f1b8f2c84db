using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Follows the tutorial.</summary>
sealed partial class GameHost
{
    static readonly Target Pad = Target.Parse("moveController");

    /// <summary>Does what the guides ask until none runs any more, as somebody does who has never seen the game.</summary>
    /// <param name="keysAlone">Without the mouse; otherwise without the keys.</param>
    public async Task FollowGuides(bool keysAlone)
    {
        const double Limit = 500;
        for (var end = Time.UnscaledNow + Limit; !Novice.JudgeNoviceIsNotRunning(); await Wait(.1))
        {
            if (Time.UnscaledNow > end) throw new StepFailedException($"guide {Novice.instance?.currentGuideId} didn't end within {Limit} s");
            if (Novice.instance?.Waiting is { } wait) await Obey(wait, keysAlone);
        }
    }

    async Task Obey(GuideWait wait, bool keysAlone)
    {
        if (wait.To is { } to) await Hand.Drag(wait.Target!.Screen.Center, to.Screen.Center);
        else if (wait.Target is { } target)
        {
            if (keysAlone && target.Object.FindBelow<HotKey>() is { } key) await Hand.Press([key.key]);
            else await Hand.Click(target.Screen.Center);
        }
        else if (wait.Key == Key.None) await FightOn(keysAlone);
        else if (keysAlone) await Hand.Press([wait.Key], wait.Key == Key.Space ? 0 : .5);
        else if (wait.Key == Key.Space) await Hand.Click(Engine.Screen.Size / 2);
        else if (Pad.Place(new Sight()) is { } pad) await Hand.Drag(pad, pad + (wait.Key == Key.W ? new Vector2(0, 80) : new(80, 0)), .4);
    }

    /// <summary>Plays one card after the other while the player is free to fight.</summary>
    async Task FightOn(bool keysAlone)
    {
        if (NFFight.current is not { fightEnd: false } || Novice.instance is not { BlocksScreen: false } || GameWidget.instance is not { } hud) return;
        foreach (var card in hud.downUIController.SkillItems.Values.Where(static card => !SkillItem.IsEmpty(card.skillId)).ToArray())
        {
            if (Novice.instance is { BlocksScreen: true } || !card.IsLive()) return;
            if (keysAlone) await Hand.Press([card.Get<HotKey>()!.key]);
            else await Hand.Click(ZUITool.instance!.uiCamera.ScreenArea(card.Object.Rect).Center);
            await Wait(.7);
        }
    }
}
