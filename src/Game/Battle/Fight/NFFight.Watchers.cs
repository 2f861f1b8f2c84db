using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Checks that run beside every fight, once a step.</summary>
public sealed partial class NFFight
{
    /// <summary>The castles have had three seconds to settle.</summary>
    static bool HasSettled => NFFightSync.current?.startCountdown >= 3;

    static void SetSearchable(NFUnit unit, bool searchable)
    {
        if (searchable) unit.RemoveTag(UnsearchableTag);
        else unit.AddTag(UnsearchableTag);
    }

    static void SetOutOfPlay(NFHarmableUnit unit, bool held)
    {
        Override(unit, held, IGNOREHARM, STOPLOGIC);
        SetSearchable(unit, !held);
        unit.nfCollider.CanUseCollider = !held;
        unit.Get<AddColorControl>()?.SetAlpha(held ? .5f : 1);
        if (held && unit.NeedLog()) Log.Info("无敌:" + unit.templateId);
    }

    /// <summary>Keeps castle parts above the playable height out of play until they have fallen into it.</summary>
    IEnumerator CastleInScreen()
    {
        var enableY = GamePara.gameConfig.GetVal("fight_enable_castle_y", 14);
        List<NFHarmableUnit> held = [.. teamR.stages, .. teamR.servants, .. teamL.stages, .. teamL.servants];
        held.RemoveAll(unit => !(LowestRow(unit) > enableY));
        foreach (var unit in held) SetOutOfPlay(unit, true);
        while (!HasSettled) yield return null;
        while (held.Count > 0)
        {
            for (var i = held.Count - 1; i >= 0; i--)
            {
                if (!(LowestRow(held[i]) <= enableY)) continue;
                SetOutOfPlay(held[i], false);
                held.RemoveAt(i);
            }
            yield return null;
        }
    }

    /// <summary>Null for a unit without castle pages.</summary>
    int? LowestRow(NFUnit unit)
    {
        var castle = unit.team == teamR ? map!.loadR : map!.loadL;
        if (unit.GetInfo() is not { } record) return null;
        if (!castle.unitToStagePagesDic.TryGetValue(record, out var pages) && !castle.pluginToStagePageDic.TryGetValue(record, out pages)) return null;
        int? lowest = null;
        foreach (var page in pages) lowest = Math.Min(lowest ?? page.y, page.y);
        return lowest;
    }

    /// <summary>Announces when this client takes over from a main client that has gone silent, and when it hands back.</summary>
    IEnumerator CheckMainClientChange()
    {
        if (clientId == mainClientId) yield break;
        while (!isStartShowOver) yield return null;
        for (var isMain = false; !fightEnd;)
        {
            if (NFFightSync.OtherIsSilent != isMain)
            {
                isMain = !isMain;
                OnMainControlChanged?.Invoke(isMain);
                Log.Info("主客机转换:" + isMain);
            }
            yield return null;
        }
    }
}
