using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What the wagon does to a castle, a monster or a chest beside it.</summary>
public sealed partial class BigMapWidget
{
    /// <summary>Blocks touches while something is shown.</summary>
    const string ShowMask = "BigMapWidget.Show";

    /// <summary>Shows over a monster how the fight went.</summary>
    public UiRect monsterBattleRectPanel = null!;

    public void Attack(LatticeMapData thing)
    {
        if (thing.latticeMapType == LatticeMapType.Castle) AttackCastle(thing);
        else if (Player.bigMap_PhysicalPower < thing.ap) bigMapPlayer.tiliController.HypostheniaTip();
        else if (thing.latticeMapType == LatticeMapType.Monster) InitMonster(thing);
        else OpenBox(thing);
    }

    /// <summary>Whether the player has the siege tokens that a castle costs. If not, tells him.</summary>
    public static bool HasTokens(LatticeMapData castle)
    {
        if (Player.bigMap_gcl >= castle.ap) return true;
        Ui.OpenSecondRightDialog("提示", "攻城令不足,无法攻击", hiddenCancalBtn: true);
        return false;
    }

    /// <summary>The text of a message for prizes.</summary>
    static string NamesOf(List<Prize> prizes) => string.Join(',', prizes.Select(static prize => $"{GamePara.GetBigMapPrizeName(prize)}x{prize.count}"));

    /// <summary>Remembers what is attacked for the return from a fight.</summary>
    static void Remember(LatticeMapData target) => FIGHT_RESULT = new() { ["fightStartData"] = target, ["ap"] = target.ap };

    void AttackCastle(LatticeMapData castle)
    {
        if (!HasTokens(castle)) return;
        if (!castle.IsFought) StartRoutine(AttackPost(castle));
        else if (LoadingConfig.BigMap_Castle(castle.id)) Remember(castle);
    }

    /// <summary>A post falls to the greater power, which a panel shows as a duel.</summary>
    IEnumerator AttackPost(LatticeMapData castle)
    {
        var answer = ZServer.instance!.Invok("CastleFightWithZhanli", castle.id);
        yield return answer;
        if (answer.code != 0 || answer.data is not Hashtable result) yield break;
        var won = result.GetVal("is_win", 0) == 1;
        Ui.Open<BigMapAttackPanel>()?.Open(castle, won).OnClose += () =>
        {
            if (won) StartRoutine(TakePost(castle, result.GetVal<Hashtable>("prize")));
            else RecordCastle(castle, []);
        };
    }

    IEnumerator TakePost(LatticeMapData castle, Hashtable? prize)
    {
        Ui.OpenWaitingMask(hiddenCycle: true, ShowMask);
        Player.SubUserField(UserDataFieldType.特殊英雄碎片, castle.ap);
        yield return TakeCastle(castle, Ui.HashtableToPrizes(prize));
        Ui.CloseWaitingMask(ShowMask);
    }

    void InitMonster(LatticeMapData monster)
    {
        if (!monster.IsFought) StartRoutine(AttackMonster(monster));
        else if (LoadingConfig.BigMap_Monster(monster.id)) Remember(monster);
    }

    IEnumerator AttackMonster(LatticeMapData monster)
    {
        var answer = ZServer.instance!.Invok("MonsterFightWithZhanli", monster.id);
        yield return answer;
        if (answer.code != 0 || answer.data is not Hashtable result) yield break;
        HoldEvents(result["event_info"]);
        Ui.OpenWaitingMask(hiddenCycle: true, ShowMask);
        bigMapPlayer.tiliController.AddPhysicalPower(-monster.ap);
        if (tipPanel.TipOf(monster) is BigMapMonsterTip label) yield return bigMapPlayer.Attack(label.Object.Rect.GetCenterPos(), label.animaTrans);
        BigMapWidgetTools.RecordEndPhysicalPower(result.GetVal("map_tili", 0));
        yield return MonsterShow(monster, result.GetVal("is_win", 0) == 1 ? Ui.HashtableToPrizes(result.GetVal<Hashtable>("prize")) : null);
        Ui.CloseWaitingMask(ShowMask);
        yield return Leave(monster, result["event_info"]);
    }

    /// <summary>The outcome pops up over the monster. If it is beaten, it goes, and its prizes fly up.</summary>
    /// <param name="prizes">Null after a defeat.</param>
    IEnumerator MonsterShow(LatticeMapData monster, List<Prize>? prizes)
    {
        const float VictoryTime = .8f, DefeatTime = 2;
        monsterBattleRectPanel.AnchoredPosition = BigMapWidgetTools.PlaceOf(monster);
        monsterBattleRectPanel.LocalScale = new(bigMapScaleSlider.Value);
        ZResTool.ShowEffect(prizes is null ? "UI_Explore_Fail01" : "UI_Explore_Victory01", monsterBattleRectPanel.Object);
        ZSoundTool.PlaySound("Effect_lvunlock");
        if (prizes is not null)
        {
            Player.UpdateBigMapMonsters(monster.id, GamePara.GetServerTimeTick());
            Clear(monster);
        }
        yield return new WaitSeconds(prizes is null ? DefeatTime : VictoryTime);
        if (prizes is { Count: > 0 }) yield return Ui.ShowPrizeTip(prizes, trans: monsterBattleRectPanel);
        BigMapWidgetTools.RecordBehaviorMessage(3, 0, prizes is null ? 1 : 0, show: false, monster.ap, NamesOf(prizes ?? []));
        monsterBattleRectPanel.Object.ClearChildren();
    }

    /// <summary>What a beaten monster leaves behind happens.</summary>
    static IEnumerator Leave(LatticeMapData monster, object? events)
    {
        BigMapWidgetTools.RecordPathMoveEventDic(events);
        yield return BigMapWidgetTools.TriggerPathMoveEvent(monster.GetPos());
        BigMapWidgetTools.UpdateEndPhysicalPower();
    }

    /// <summary>The player chooses one of the chest's goods.</summary>
    void OpenBox(LatticeMapData box) => Player.GetBigMapBoxPrize(box.id, goods =>
    {
        if (this.Live() is null || Ui.Open<BigMapOpenBoxDialog>() is not { } dialog) return;
        dialog.Open(goods);
        dialog.SuccessFunc += index => ZServer.instance?.Call("OpenBigMapBox", (code, answer) =>
        {
            dialog.Live()?.ResetClick();
            if (code != 0 || this.Live() is null) return;
            dialog.Live()?.Close();
            bigMapPlayer.tiliController.AddPhysicalPower(-box.ap);
            Player.UpdateBigMapBoxs(box.id, GamePara.GetServerTimeTick());
            var prizes = Ui.HashtableToPrizes((answer as Hashtable).GetVal<Hashtable>("prize"));
            if (prizes is [var first, ..])
                BigMapWidgetTools.RecordBehaviorMessage(5, 0, 0, show: false, box.ap, GamePara.GetBigMapPrizeName(first), first.count);
            Ui.ShowPrizeTip(prizes, trans: tipPanel.TipOf(box)?.Object.Rect);
            Clear(box);
        }, box.id, index + 1);
    });

    /// <summary>Something was taken, opened or beaten: what stood there no longer blocks the way, and its cells cost nothing.</summary>
    void Clear(LatticeMapData thing)
    {
        Player.UpdateBigMapPass(thing.Cells());
        showCantPassPos.Flush();
        FlushScrollFunc();
        bigMapPlayer.SetPlayerInfoShow(Player.GetBigMapCurrentPos());
    }
}
