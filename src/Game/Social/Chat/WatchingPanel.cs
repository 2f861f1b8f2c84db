/*
 * Simulates an audience by moving entries between two lists: npcConf holds those who can still
 * come, enterWatchNpc those inside. Open refills the first list and starts ChangeMans, which lets
 * a first crowd in and then loops without end, a few entering or leaving each round. EnterWatch
 * and RemoveWatch change the lists and counters together, so numL + numR equals
 * enterWatchNpc.Count. OnFrame only displays the counters.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Counts viewers on both sides of a fight, who come and go by chance. They are made up, so no screen of the game opens it.</summary>
public sealed class WatchingPanel : Component
{
    public SceneObject tx_temp = null!, rect_parent = null!;
    public Label tx_manNun = null!, tx_manNumR = null!;

    readonly List<Hashtable> npcConf = [], enterWatchNpc = [];
    int numL, numR;

    /// <summary>The higher the player's prestige, the more viewers come.</summary>
    public void Open()
    {
        var prestige = ZUserData.instance!.GetMaxWeiWang();
        npcConf.Clear();
        npcConf.AddRange(GamePara.npcNameConf.Except(enterWatchNpc));
        Object.Active = true;
        // Integer division: prestige 240 gives most 30 and least 20. Below 10 the opening crowd is
        // skipped.
        StartRoutine(ChangeMans(most: prestige / 8, least: prestige / 12, isKnown: prestige >= 10));
    }

    public void Close() => Object.Active = false;

    protected override void OnFrame()
    {
        tx_manNun.Text = "观战人数:" + numL;
        tx_manNumR.Text = "观战人数:" + numR;
    }

    IEnumerator ChangeMans(int most, int least, bool isKnown)
    {
        var second = new WaitSeconds(1);
        yield return new WaitSeconds(10);
        while (isKnown && enterWatchNpc.Count <= least && npcConf.Count > 0)
        {
            Enter(Rng.Range(1, 10));
            yield return new WaitSeconds(2);
        }
        while (true)
        {
            // Counts down to zero inclusive, so a draw of 5 waits six seconds.
            for (var left = Rng.Range(5, 10); left >= 0; left--) yield return second;
            // Someone enters in two rounds of three while the left side is below most; otherwise
            // the longest-present viewers leave. With 12 inside, one to three go.
            if (numL < most && Rng.Range(0, 3) > 0) Enter(Rng.Range(1, 3));
            else for (var leaving = Rng.Range(1, Math.Max(2, enterWatchNpc.Count / 3)); leaving > 0 && enterWatchNpc.Count > 0; leaving--)
                RemoveWatch(enterWatchNpc[0]);
        }
    }

    void Enter(int count)
    {
        for (; count > 0 && npcConf.Count > 0; count--) EnterWatch(npcConf[Rng.Range(0, npcConf.Count)]);
    }

    void EnterWatch(Hashtable viewer)
    {
        npcConf.Remove(viewer);
        enterWatchNpc.Add(viewer);
        AddMessage($"玩家[{viewer.GetVal("name", "")}]进入了观战室");
        if (Rng.Range(0, 2) == 0) numR++;
        else numL++;
    }

    void RemoveWatch(Hashtable viewer)
    {
        enterWatchNpc.Remove(viewer);
        npcConf.Add(viewer);
        AddMessage($"玩家[{viewer.GetVal("name", "")}]离开了观战室");
        // An empty left side forces the right, and an empty right side the left, so neither
        // counter drops below zero.
        if (numL == 0 || numR > 0 && Rng.Range(0, 2) == 0) numR--;
        else numL--;
    }

    void AddMessage(string text)
    {
        var line = tx_temp.Copy(rect_parent);
        line.Get<Label>()!.Text = text;
        line.Active = true;
    }
}
