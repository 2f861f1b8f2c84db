using System.Globalization;

namespace Keepfall.Game;

/// <summary>The object store, to which only signed requests may write. Where it is and with what to sign are settings of the installation.</summary>
public static class ObjectStore
{
    /// <summary>Without a slash at the end; empty when there is no store.</summary>
    public static string Address => Settings.Text("oss_address");

    static string Bucket => Settings.Text("oss_bucket");

    /// <summary>The headers that a request needs.</summary>
    /// <param name="resource">What it is about: the path in the bucket, without a slash in front.</param>
    public static Dictionary<string, string> Sign(string method, string resource, string contentType = "")
    {
        var date = DateTime.UtcNow.ToString("r", CultureInfo.InvariantCulture);
        var signature = Signature(Settings.Text("oss_key_secret"), method, contentType, date, $"/{Bucket}/{resource}");
        return new() { ["Date"] = date, ["Authorization"] = $"OSS {Settings.Text("oss_key_id")}:{signature}" };
    }

    /// <summary>The signature that the store works out as well.</summary>
    /// <param name="date">As in the request's header.</param>
    /// <param name="resource">With the bucket in front.</param>
    public static string Signature(string secret, string method, string contentType, string date, string resource) =>
        Convert.ToBase64String(DownLoad.HMAC_SHA1(secret, $"{method}\n\n{contentType}\n{date}\n{resource}"));
}
