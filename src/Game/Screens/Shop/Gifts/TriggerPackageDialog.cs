using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>The gift packs that an event has unlocked for a while, a tab each.</summary>
public sealed class TriggerPackageDialog : DialogBase<TriggerPackageDialog>
{
    const string PopUpFlag = "需要主动弹触发礼包";

    public GiftView gift = null!;
    public ShopLiBaoTypeBtn butCommonItem = null!;
    public SceneObject butParent = null!;
    public Button maskBut = null!;

    List<Hashtable> _datas = [];
    List<ShopLiBaoTypeBtn> _butCommonItems = [];
    int _currentButSelectIndex;

    /// <summary>Opens once after the server has announced a new pack.</summary>
    public static IEnumerator CheckOpenTriggerPackageDialog()
    {
        if (!JRedPointTools.GetBool(PopUpFlag)) yield break;
        yield return new FreeMoment(ByItself.TriggeredPack);
        if (Player.GetLatelyTimeTriggerGift() is null) yield break;
        JRedPointTools.SetBool(PopUpFlag, false);
        Next()?.Load();
    }

    /// <summary>The pack that ends last comes first.</summary>
    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        _datas = [.. Player.GetTriggerGiftBag()!.OrderByDescending(static pack => pack.GetVal("uptime", 0L))];
        _butCommonItems = butParent.Fill(butCommonItem, _datas.Count);
        butParent.Active = _datas.Count > 1;
        foreach (var (index, tab) in _butCommonItems.Index()) tab.Load($"{index + 1}", () => _SelectGift(index));
        if (_datas.Count > 0) _SelectGift(0);
        else Close();
    }

    protected override void OnWake()
    {
        maskBut.Clicked += Close;
        gift.priceBtn.Get<Button>()!.Clicked += _Buy;
        gift.Ended += _ShowRest;
    }

    /// <summary>Closes once the shown pack is bought. A payment is confirmed some time after the click.</summary>
    protected override void OnFrame()
    {
        if (_datas.ElementAtOrDefault(_currentButSelectIndex).GetVal("left_count", 1) < 1) Close();
    }

    void _ShowRest()
    {
        if (current != this) return;
        // This also drops what has ended.
        if (Player.GetLatelyTimeTriggerGift() is null) Close();
        else Load(anim: false, sound: false);
    }

    void _SelectGift(int index)
    {
        _currentButSelectIndex = index;
        foreach (var (other, tab) in _butCommonItems.Index()) tab.Select(other == index);
        gift.Load(_datas[index], _datas[index].GetVal("uptime", 0L), _datas[index].GetVal("picture_small", ""));
    }

    void _Buy()
    {
        var pack = _datas[_currentButSelectIndex];
        var id = pack.GetVal("id", 0);
        gift.Offer(pack, () => Player.BuyTriggerGiftBag(id).OnComplate += (code, _) =>
        {
            if (code != 0) return;
            Player.SubTriggerGiftBagData(id, 1);
            FlushWallet();
        });
    }
}
