using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What follows a victory over a castle, and the return from a fight.</summary>
public sealed partial class BigMapWidget
{
    /// <summary>Won in the fight from which the player returns; null after a defeat, or if the server hasn't accepted the victory.</summary>
    List<Prize>? spoils;

    /// <summary>The player owns them already. Until they are shown, the counters leave them out.</summary>
    readonly List<Prize> held = [];

    /// <summary>The next castle to take stays hidden until it is presented.</summary>
    public static bool unlockCastleAnim { get; private set; }

    /// <summary>All that can be taken.</summary>
    static IEnumerable<LatticeMapData> Castles =>
        GamePara.bigmap_lattices.Things.Where(static thing => thing is { latticeMapType: LatticeMapType.Castle, isMain: false });

    static void RecordCastle(LatticeMapData castle, List<Prize> prizes) =>
        BigMapWidgetTools.RecordBehaviorMessage(4, 0, prizes.Count > 0 ? 0 : 1, show: false, castle.dataHt.GetVal("name", ""), NamesOf(prizes));

    /// <summary>Shows how the fight went from which the player returns. Only prizes prove a victory: without them, the server hasn't accepted it.</summary>
    IEnumerator SetFightResultShow(Hashtable fight)
    {
        var target = (LatticeMapData)fight["fightStartData"]!;
        Ui.NoMoveOpenCloudMask();
        Ui.OpenWaitingMask(hiddenCycle: true, ShowMask);
        yield return MoveToRect(target);
        Ui.CloseCloudMask();
        yield return new WaitSeconds(1);
        if (fight.GetVal("result", 0) == 1 && spoils is null) Ui.ShowMessage("战斗结果无效");
        else if (target.latticeMapType == LatticeMapType.Monster)
        {
            bigMapPlayer.tiliController.AddPhysicalPower(-target.ap);
            yield return MonsterShow(target, spoils);
        }
        else if (spoils is not null) yield return TakeCastle(target, spoils);
        else RecordCastle(target, []);
        // What the server knows may differ from what was shown.
        yield return Player.FlushBigMapDatas();
        bigMapPlayer.tiliController.Load();
        FlushScrollFunc();
        tipPanel.ReloadAll();
        showCantPassPos.Flush();
        Ui.CloseWaitingMask(ShowMask);
        yield return Leave(target, fight.GetVal<Hashtable>("prize")?["event_info"]);
    }

    void TakeSpoils()
    {
        var prize = IS_MAIN ? null : FIGHT_RESULT.GetVal<Hashtable>("prize");
        spoils = prize is null ? null : Ui.HashtableToPrizes(prize);
        Hold(spoils ?? []);
        HoldEvents(prize?["event_info"]);
    }

    void HoldEvents(object? events)
    {
        foreach (var record in HashtableTool.ToList<Hashtable>(events) ?? []) Hold(BigMapWidgetTools.PrizesOf(record));
    }

    void Hold(List<Prize> prizes)
    {
        held.AddRange(prizes);
        Ui.newAddPrize2.AddRange(prizes);
    }

    /// <summary>The castle becomes the player's, what it makes flies to its tile, and the next castle shows through the paper.</summary>
    IEnumerator TakeCastle(LatticeMapData castle, List<Prize> prizes)
    {
        var next = BigMapCastleTip.NEXT_ID;
        unlockCastleAnim = true;
        Player.UpdateBigMapCastles(castle.id, GamePara.GetServerTimeTick());
        if (tipPanel.TipOf(castle) is BigMapCastleTip label)
        {
            yield return label.UnlockAnim(castle);
            yield return infoController.ShowGain(castle, label.Object.Rect.GetCenterPos());
        }
        Clear(castle);
        if (BigMapCastleTip.NEXT_ID != next) yield return UnlockNextCastle(castle);
        unlockCastleAnim = false;
        FlushScrollFunc();
        RecordCastle(castle, prizes);
        var shown = Ui.ShowPrizeTip(prizes);
        if (!Castles.All(static each => CastleInfoItem.IsHeld(each.id))) yield break;
        // Otherwise the prizes would hide it.
        yield return shown;
        yield return new WaitSeconds(1);
        BigMapWidgetTools.RecordBehaviorMessage(6, 0, 0, show: true);
    }

    /// <summary>Presents the next castle to take, and comes back.</summary>
    IEnumerator UnlockNextCastle(LatticeMapData taken)
    {
        const int Below = 3;
        if (GamePara.bigmap_lattices.ById(BigMapCastleTip.NEXT_ID) is not { } next) yield break;
        yield return MoveToTargetPos(BigMapWidgetTools.PlaceOf(next.GetPos() + new GridPos(0, Below)), 1);
        monsterBattleRectPanel.AnchoredPosition = BigMapWidgetTools.PlaceOf(next);
        monsterBattleRectPanel.LocalScale = new(bigMapScaleSlider.Value);
        ZResTool.ShowEffect("UI_Explore_Next01", monsterBattleRectPanel.Object);
        yield return new WaitSeconds(.5f);
        unlockCastleAnim = false;
        FlushScrollFunc();
        yield return new WaitSeconds(1);
        monsterBattleRectPanel.Object.ClearChildren();
        if (Castles.Count(static each => CastleInfoItem.IsHeld(each.id)) == 1)
        {
            // Another wait that ended meanwhile may have let the spinner show, over what the talk is about.
            Ui.CloseWaitingMask(ShowMask);
            Ui.OpenWaitingMask(hiddenCycle: true, ShowMask);
            yield return Novice.ShowSpeak("那边还有一座城！等攒够攻城令，就开车过去。");
        }
        yield return MoveToRect(taken);
    }
}
