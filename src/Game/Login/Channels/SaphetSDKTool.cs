/*
 * Reports registrations, purchases and the user's id to the host, taking the details from
 * ZUserData and the GamePara tables.
 */
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The bridge to the Saphet channel's statistics, which send no answers.</summary>
public static class SaphetSDKTool
{
    static readonly HostClass sdk = new("com.vardel.morvik.Saphet.Saphet");

    /// <summary>Indexed by <see cref="ZUserData.loginType"/>.</summary>
    static readonly string[] loginKinds = ["PC", "QQ", "wechat", "phone"];

    /// <summary>
    /// A login type outside the table is sent as an empty text instead of throwing.
    /// </summary>
    public static void OnEventRegister() => sdk.Call("OnEventRegister", loginKinds.ElementAtOrDefault(ZUserData.instance!.loginType) ?? "");

    /// <summary>
    /// The invariant culture keeps a point as the decimal mark on every device: 6.50 is sent as
    /// "6.5", 6 as "6".
    /// </summary>
    public static void OnEventPurchase(string shopId) => sdk.Call("OnEventPurchase", GamePara.GetRMBName(shopId) ?? "", shopId,
        ZUserData.instance!.payType == 1 ? "alipay" : "wechat", GamePara.GetRMBPrice(shopId).ToString("0.#######", CultureInfo.InvariantCulture));

    public static void SetUserUniqueID(string id) => sdk.Call("SetUserUniqueID", id);
}
