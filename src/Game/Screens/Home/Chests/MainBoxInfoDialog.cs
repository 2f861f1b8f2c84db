using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>One chest: what it holds, and the ways to open it.</summary>
public sealed class MainBoxInfoDialog : OnceDialog
{
    const int ByKey = 1, ByGem = 2, Rare = 2;
    const int GemQuestion = 730, JoinQueueText = 746, LongerQueueText = 747;

    static MainBoxInfoDialog? newest;

    public Label boxName = null!, myKeyText = null!, needKeyText = null!, needGemText = null!, needTimeText = null!, letfTimeTip = null!, queueBut_Text = null!;
    public Image boxIcon = null!;
    public MainBoxAwardItem mainBoxAwardItem = null!, lessHas = null!;
    public SceneObject awardParent = null!, lessHasTitle = null!, lessHasParent = null!, keyOpenparent = null!, hasOtherUnlock = null!;
    public SceneObject keyOpenBtn = null!, gemOpenBtn = null!, timeOpenBtn = null!, queue_But = null!;

    Chest chest = null!;

    public static MainBoxInfoDialog? current => newest.Live();

    static int GemsOwned => Player.GetUserField(UserDataFieldType.钻石);
    static bool QueueCanGrow => !Player.MonthCardIsUnlock() && !Player.BoxQueueAdvancedFull();

    public void Load(Chest shown, bool animation)
    {
        newest = this;
        chest = shown;
        boxName.Text = chest.Row.GetVal("BoxType", "");
        boxIcon.Sprite = chest.Picture;
        ShowContents();
        ShowWays();
        if (!animation) return;
        FadeIn();
        boxIcon.Transform.PopIn(.3f);
        Tween.InOrder(Jump(80).With(Ease.CubicOut), Jump(-80).With(Ease.CubicIn));

        Tween Jump(float by) => boxIcon.Object.Rect.TweenBy(Prop.AnchoredY, by, .15f);
    }

    /// <summary>Called with each new chest list. Redraws the chest, or closes the dialog when it is gone or ready.</summary>
    public void Follow(List<Hashtable> records)
    {
        if (records.GetData(chest.IndexId, "indexid") is { } record && new Chest(record) is { Status: not Chest.State.Ready } now) Load(now, animation: false);
        else Close();
    }

    public void OnClickKeyBtn()
    {
        if (Chest.KeysOwned < chest.Keys) Ui.ShowMessage("钥匙数量不足");
        else Open(ByKey);
    }

    public void OnClickGemBtn()
    {
        if (GemsOwned < chest.Gems) Ui.OpenNeedItemDialog(ItemId.Gem, chest.Gems);
        else Ui.DialogOpen(Language.Get(GemQuestion, chest.Gems), () => Open(ByGem));
    }

    public void OnClickTimeBtn() => ZServer.instance?.Call("UpdateBoxOpenTime", (code, _) =>
    {
        if (code == 0) FlushAndClose();
    }, chest.IndexId);

    public void ClickQueue()
    {
        if (chest.QueuePlace != 0) Player.SetBoxListNum(chest.IndexId, 0, FlushAndClose);
        else if (!Player.BoxQueueIsFull()) Player.SetBoxListNum(chest.IndexId, Player.BoxQueueCount() + 1, FlushAndClose);
        else if (QueueCanGrow) Ui.SkipWidget(SystemType.尊享权益);
    }

    void FlushAndClose() => Player.FlushUserBoxsInfos(() => this.Live()?.Close());

    void Open(int way)
    {
        Ui.OpenFightBoxShow(chest.BoxId, chest.IndexId, way);
        this.Live()?.Close();
    }

    void ShowContents()
    {
        awardParent.ClearChildren();
        lessHasParent.ClearChildren();
        foreach (var lines in BoxLine.Of(chest.BoxId).GroupBy(static line => line.Summary))
        {
            var view = lines.First().Quality >= Rare ? lessHas.Copy(lessHasParent) : mainBoxAwardItem.Copy(awardParent);
            view.Load(lines.Key, lines.Sum(static line => line.Least), lines.Sum(static line => line.Most));
        }
        lessHasTitle.Active = lessHasParent.Active = lessHasParent.ChildCount > 0;
    }

    void ShowWays()
    {
        var waits = !Chest.UsesKeys && chest.Status == Chest.State.Locked;
        keyOpenBtn.Active = keyOpenparent.Active = Chest.UsesKeys;
        myKeyText.Text = $"{Chest.KeysOwned}/{ZUserData.max_key_num}";
        Chest.ShowPrice(needKeyText, chest.Keys, Chest.KeysOwned);
        Chest.ShowPrice(needGemText, chest.Gems, GemsOwned);
        gemOpenBtn.Active = chest.Gems > 0;

        hasOtherUnlock.Active = waits && Player.CurrentBoxNotNull();
        timeOpenBtn.Active = waits && !Player.CurrentBoxNotNull();
        needTimeText.Text = chest.UnlockTimeText;
        queueBut_Text.Text = chest.QueuePlace != 0 ? "取消队列"
            : !Player.BoxQueueIsFull() ? Language.Get(JoinQueueText, ZUserData.GetUserMapId(Player.BoxQueueCount()))
            : QueueCanGrow ? Language.Get(LongerQueueText) : "";
        queue_But.Active = hasOtherUnlock.Active && queueBut_Text.Text.Length > 0;

        StopRoutines();
        letfTimeTip.Object.Active = !Chest.UsesKeys && chest.Status == Chest.State.Unlocking;
        if (letfTimeTip.Object.Active) StartRoutine(boxLeftTask());
    }

    IEnumerator boxLeftTask()
    {
        var second = new WaitSeconds(1);
        while (chest.SecondsLeft > 0)
        {
            letfTimeTip.Text = WTool.GetTime(chest.SecondsLeft);
            Chest.ShowPrice(needGemText, chest.Gems, GemsOwned);
            yield return second;
        }
        Object.Destroy();
    }
}
