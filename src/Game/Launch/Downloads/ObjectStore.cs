using System.Globalization;

namespace Keepfall.Game;

/// <summary>Signs requests to the object store. The address comes from the settings, the player's key with the login.</summary>
public static class ObjectStore
{
    /// <summary>Without a slash at the end. Empty if there is no store.</summary>
    public static string Address => Settings.Text("oss_address");

    /// <summary>The player whose requests these are, and his secret.</summary>
    [OfPlayer] static int signer;
    [OfPlayer] static string secret = "";

    static string Bucket => Settings.Text("oss_bucket");

    /// <summary>From now on requests are signed as this player's.</summary>
    public static void LogIn(int userId, string storeSecret) => (signer, secret) = (userId, storeSecret);

    /// <summary>Returns the headers that a signed request needs.</summary>
    /// <param name="resource">The path in the bucket, without a slash in front.</param>
    public static Dictionary<string, string> Sign(string method, string resource, string contentType = "")
    {
        // This device's clock may be wrong.
        var date = DateTimeOffset.FromUnixTimeSeconds(GamePara.GetServerTimeTick()).ToString("r", CultureInfo.InvariantCulture);
        var signature = Signature(secret, method, contentType, date, $"/{Bucket}/{resource}");
        return new() { ["Date"] = date, ["Authorization"] = $"OSS {signer}:{signature}" };
    }

    /// <summary>Calculates the signature, as the store does to compare it.</summary>
    /// <param name="date">The text of the header "Date".</param>
    /// <param name="resource">The path with the bucket in front.</param>
    public static string Signature(string secret, string method, string contentType, string date, string resource) =>
        Convert.ToBase64String(DownLoad.HMAC_SHA1(secret, $"{method}\n\n{contentType}\n{date}\n{resource}"));
}
