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

    /// <summary>Nothing targets, touches or harms the unit, and its routines rest.</summary>
    internal static void SetOutOfPlay(NFHarmableUnit unit, bool held)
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
        foreach (var part in held) SetPartOutOfPlay(part, true);
        while (!HasSettled) yield return null;
        while (held.Count > 0)
        {
            for (var i = held.Count - 1; i >= 0; i--)
            {
                if (!(LowestRow(held[i]) <= enableY)) continue;
                SetPartOutOfPlay(held[i], false);
                held.RemoveAt(i);
            }
            yield return null;
        }
    }

    /// <summary>The extension that a part carries has no pages of its own, so it goes with the part.</summary>
    void SetPartOutOfPlay(NFHarmableUnit part, bool held)
    {
        SetOutOfPlay(part, held);
        if (CastleOf(part).pageExtDic.GetValueOrDefault(part) is NFHarmableUnit extension && CastleUnits.IsAlive(extension.GetInfo()))
            SetOutOfPlay(extension, held);
    }

    LoadMap CastleOf(NFUnit unit) => unit.team == teamR ? map!.loadR : map!.loadL;

    /// <summary>Null for a unit without castle pages.</summary>
    int? LowestRow(NFUnit unit)
    {
        var castle = CastleOf(unit);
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
        var isMain = false;
        while (!fightEnd)
        {
            if (NFFightSync.StandsIn != isMain)
            {
                isMain = !isMain;
                OnMainControlChanged?.Invoke(isMain);
                Log.Info("主客机转换:" + isMain);
            }
            yield return null;
        }
    }
}
