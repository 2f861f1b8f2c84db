using System.Security.Cryptography;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>What a client signs its requests to the user centre with. Both app accounts follow from the server's key.</summary>
sealed record AppAccount(string Id, string Secret)
{
    public static AppAccount Of(string key, bool forPhone)
    {
        var digits = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), forPhone ? "phone"u8 : "default"u8));
        return new(digits[..8], digits[8..40]);
    }

    public string Sign(Hashtable body, string timestamp)
    {
        var set = WXSDKTool.Flatten(body);
        set["appid"] = Id;
        set["appsecret"] = Secret;
        set["timestamp"] = timestamp;
        return WXSDKTool.GetMD5Sign(set);
    }
}
