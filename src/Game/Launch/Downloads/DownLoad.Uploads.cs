using System.Security.Cryptography;
using System.Text;

namespace Keepfall.Game;

/// <summary>Uploads. They block until the answer and return it as a text for the player.</summary>
public static partial class DownLoad
{
    const string FormType = "application/x-www-form-urlencoded";

    /// <summary>Puts bytes into the object store.</summary>
    public static string OssUpload(string path, byte[] bytes)
    {
        if (ObjectStore.Address.Length == 0) return "未设置对象存储";
        var content = new ByteArrayContent(bytes) { Headers = { { "Content-Type", FormType } } };
        var address = $"{ObjectStore.Address}/{string.Join('/', path.Split('/').Select(Uri.EscapeDataString))}";
        using var request = new HttpRequestMessage(HttpMethod.Put, address) { Content = content };
        foreach (var (name, value) in ObjectStore.Sign("PUT", path, FormType)) request.Headers.Add(name, value);
        return Send(request, (response, body) => $"{response.ReasonPhrase}{body}");
    }

    public static string OssUploadFile(string path, string localPath) =>
        File.Exists(localPath) ? OssUpload(path, File.ReadAllBytes(localPath)) : "不存在的路径///" + localPath;

    /// <summary>Uploads a file as the field of a form.</summary>
    public static string HttpUploadFile(string url, string localPath)
    {
        using var form = new MultipartFormDataContent(DateTime.Now.Ticks.ToString("X"));
        // Only the file name, because the folders may contain the user's name.
        form.Add(new ByteArrayContent(File.ReadAllBytes(localPath)), "file", Path.GetFileName(localPath));
        using var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = form, Headers = { { "selectdserver", "1" } } };
        return Send(request, (_, body) => body);
    }

    /// <summary>Signs a text. Key and text are encoded as UTF-8.</summary>
    public static byte[] HMAC_SHA1(string key, string text) =>
#pragma warning disable CA5350 // The object store requires it.
        HMACSHA1.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(text));
#pragma warning restore CA5350

    static string Send(HttpRequestMessage request, Func<HttpResponseMessage, string, string> tell)
    {
        try
        {
            using var response = Web.Client.Send(request);
            using var body = new StreamReader(response.Content.ReadAsStream(), Encoding.UTF8);
            var text = tell(response, body.ReadToEnd());
            return response.IsSuccessStatusCode ? text : $"上传失败:{(int)response.StatusCode} {text}";
        }
        catch (Exception e) when (e is HttpRequestException or IOException or OperationCanceledException)
        {
            return "上传失败:" + PlainWords.For(e);
        }
    }
}
