using System.Collections;
using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>Buying a shop entry, and the device's services.</summary>
public sealed partial class WXSDKTool
{
    const int Money = 2;
    const int ShareTitlesText = 11, ShareTextsText = 12, ShareLinksText = 232;

    /// <summary>By "currency_type", the key in the user record and the item.</summary>
    static readonly Dictionary<int, (string Key, int Item)> currencies = new()
    {
        [0] = ("coin", ItemId.Coin),
        [1] = ("gem", ItemId.Gem),
        [3] = ("rmb_ticket", ItemId.Coupon),
    };

    /// <summary>Called with the battery level in percent (negative without a battery), the <see cref="NetworkType"/> and the delay in ms.</summary>
    [RunTime] public Action<int, int, int>? batteryInfoCallBack;

    public static HostClass GetActivity() => HostClass.Activity;

    public static HostClass GetUSdk() => HostClass.OneKeyLogin;

    public static void MyOpenUrl(string address) => GetActivity().Call("MyOpenURL", address);

    public static void Exit() => GetActivity().Call("MyExit");

    public static void OpenAppSetting() => GetActivity().Call("SkipSetting");

    public static void Request() => GetActivity().Call("RequestPermission");

    /// <summary>Buys a shop entry, or shows how to get the currency that the player lacks.</summary>
    public static void CallBack(Hashtable entry, int count, Action? action = null)
    {
        var player = ZUserData.instance!;
        var type = entry.GetVal("currency_type", 0);
        var (key, item) = currencies.GetValueOrDefault(type, ("", 0));
        var missing = entry.GetVal("price", 0) * count - player.GetUser().GetVal(key, 0);
        ZSoundTool.PlaySound("Panel_Close");
        if (type == Money) ZUITool.instance?.OpenRePayPanel(entry.GetVal("id", 0));
        else if (missing > 0) ZUITool.instance?.OpenNeedItemDialog(item, missing);
        else player.BuyShopItem(entry.GetVal("id", 0), entry.GetVal("shoptype", 0), count, action);
    }

    /// <summary>
    /// Measures battery, network and delay once for <see cref="batteryInfoCallBack"/>. During a fight the delay is that of the fight server.
    /// Does nothing after the connection was given up.
    /// </summary>
    public IEnumerator _GetBatteryLevelTask()
    {
        if (VServer.current is { manager.closed: true, fightServer.closed: true }) yield break;
        // As decimal, because 0.42f * 100 is slightly above 42 and would be rounded up to 43.
        var battery = (int)Math.Ceiling((decimal)HostApp.Current.BatteryLevel * 100);
        var netType = HostApp.Current.Network;
        if (netType == NetworkType.None) Log.Warning("没网");
        var sent = Stopwatch.GetTimestamp();
        yield return VServer.current is { fightServer: { closed: false } fight } ? fight.Invok("Test") : ZServer.instance?.InvokWithoutMask("Test");
        batteryInfoCallBack?.Invoke(battery, (int)netType, (int)Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
    }

    public void OnClickShare() => StartRoutine(ShareTask());

    static IEnumerator ShareTask()
    {
        yield return WaitEndOfFrame.Instance;
        var link = Language.Get(ShareLinksText).Split('|').Select(entry => entry.Split(',', 2))
            .LastOrDefault(entry => entry.Length == 2 && entry[0] == VServer.GetAppChannelId())?[1];
        GetUSdk().Call("OnShare", AnyOf(ShareTitlesText), AnyOf(ShareTextsText), link ?? "");

        static string AnyOf(int text)
        {
            var choices = Language.Get(text).Split('|');
            return choices[Rng.Range(0, choices.Length)];
        }
    }
}
