using System.Collections;

namespace Keepfall.Game;

/// <summary>Mail, currencies, gifts and titles.</summary>
public sealed partial class VNETProtocol
{
    const int WonTitle = 244, RankTitle = 484;

    Routine? rankPrizeWait;

    /// <summary>Messages about new titles that haven't been shown yet.</summary>
    public Stack<string> Tips_Str { get; } = [];

    /// <summary>The new grade brings a pack, which the home screen offers when it next opens.</summary>
    static void GetLevelLibao() => ZUserData.instance?.FlushLevelGift();

    /// <summary>There is new mail.</summary>
    static void NewStatus()
    {
        if (ZUserData.instance is { } player)
        {
            player.newMailTip = true;
            player.isNeedFlushMail = true;
        }
        WCSystemMessage.RecordWCSystemMessage(SystemMessageType.Mail);
    }

    static void MailNeedRead(Hashtable mail)
    {
        if (mail.GetVal("code", 0) == 1) ZUserData.instance?.newMailTip = true;
    }

    /// <summary>Nothing to do: the mail screen counts them itself.</summary>
    static void RefreshMailCount(int count) { }

    static void RefreshCoin(int coins) => ZUserData.instance?.GetUser()["coin"] = coins;

    static void RefreshGem(int gems) => ZUserData.instance?.GetUser()["gem"] = gems;

    /// <summary>The player has won a title.</summary>
    void RankPrizeTitle(Hashtable prize)
    {
        var title = prize.GetVal("titleid", 0);
        Log.Info("获得称号" + title);
        ZUITool.instance?.GetAllPrize(new Hashtable { ["title"] = title + ",1" });

        var name = GamePara.titles.GetValueOrDefault(title).GetVal("title", "");
        var rank = GamePara.GetDuanWeiUnLockConfig2(prize.GetVal("weiwang", 0)).GetVal("name", "").Replace(",", "");
        Tips_Str.Push(prize.GetVal("prize_type", 0) == 1 ? Language.Get(WonTitle).QelFormat(name) : Language.Get(RankTitle).QelFormat(rank, name));
        if (rankPrizeWait is not { Running: true }) rankPrizeWait = StartRoutine(ShowTips());
    }

    /// <summary>Shows the messages one after another.</summary>
    IEnumerator ShowTips()
    {
        while (Tips_Str.Count > 0)
        {
            yield return new FreeMoment(ByItself.Toast);
            ZUITool.instance?.ShowMessage(Tips_Str.Pop());
        }
    }
}
