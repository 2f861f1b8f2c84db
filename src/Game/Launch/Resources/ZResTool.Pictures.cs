using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>Pictures from the web. They are cached in memory and on the disk, where unused ones are deleted after some days.</summary>
public static partial class ZResTool
{
    const string KeysKey = "ImageLoadKeys";
    const int DaysKept = 3;
    const float ImageTimeout = 5;
    const string Failed = "图片文件下载或读取失败";

    /// <summary>Of one file, in bytes.</summary>
    const int LargestPicture = 8 << 20;

    /// <summary>In pixels, of all pictures that are kept in memory.</summary>
    const int MostPixels = 48 << 20;

    /// <summary>Pictures that load at the same time.</summary>
    const int AtOnce = 4;

    static readonly List<(QelRequest Request, string Url, Routine Work)> queue = [];

    /// <summary>By address. One that couldn't be loaded has <see cref="DefaultNullSprite"/>.</summary>
    static readonly Dictionary<string, Sprite> sprites = [];

    static readonly Lock decoder = new();

    /// <summary>Of all <see cref="sprites"/>.</summary>
    static int pixels;

    /// <summary>Old pictures were already deleted in this run.</summary>
    public static bool checkLoadImageTimeOver;

    static int imageIDAddtion;

    /// <summary>Replaces pictures that couldn't be loaded.</summary>
    public static Sprite DefaultNullSprite { get; } = PictureFile.Whole(new PixelTexture("missing", 3, 3, new byte[36]));

    /// <summary>The requests that aren't done, in their order. Some may have been stopped together with their screen.</summary>
    static List<(QelRequest Request, string Url, Routine Work)> Running
    {
        get
        {
            queue.RemoveAll(static entry => !entry.Work.Running);
            return queue;
        }
    }

    static string ImageFolder => Path.Combine(Files.Data, "WWWLoad", "TempImage");

    /// <summary>
    /// Loads a picture; one whose address begins with a slash lies on the login server. The request completes with 0 and the sprite, or with 1 and the error.
    /// </summary>
    /// <param name="checkOldMD5">Asks the server whether a cached picture has changed.</param>
    public static QelRequest GetSpriteByURL(string url, bool checkOldMD5)
    {
        CheckLoadImageTimeOver(removeAll: false);
        var request = new QelRequest(nameof(GetSpriteByURL));
        // A scene that is opened on its own, as in the studio, has no launcher.
        Component runner = VLaunch.instance ?? (Component)ZUITool.instance!;
        var address = MainServer.AddressOf(url);
        queue.Add((request, address, runner.StartRoutine(LoadSprite(request, address, checkOldMD5))));
        return request;
    }

    /// <summary>Deletes cached pictures that weren't used for days, or all of them. Runs once, until <see cref="checkLoadImageTimeOver"/> is reset.</summary>
    public static void CheckLoadImageTimeOver(bool removeAll)
    {
        if (checkLoadImageTimeOver) return;
        checkLoadImageTimeOver = true;
        if (removeAll)
        {
            sprites.Clear();
            pixels = 0;
        }
        foreach (var key in Keys())
        {
            if (KeptImage.Find(key) is not { } kept) continue;
            if (!removeAll && (DateTime.Now - kept.Used).Days <= DaysKept) continue;
            if (Delete(kept.File)) RemoveLoadImageKey(key);
        }
        Settings.Save();
    }

    static IEnumerator LoadSprite(QelRequest request, string url, bool check)
    {
        yield return null;
        var isShared = false;
        while (Running.Find(entry => entry.Url == url).Request != request)
        {
            isShared = true;
            yield return null;
        }
        // One that couldn't be loaded is tried again, but not by all who have waited for it.
        if (sprites.GetValueOrDefault(url) is { } known && (isShared || known != DefaultNullSprite))
        {
            if (known != DefaultNullSprite) request.Complate(0, known);
            else request.Complate(1, Failed);
            yield break;
        }
        while (Running.FindIndex(entry => entry.Request == request) >= AtOnce) yield return null;
        var key = url.GetMD5();
        var kept = KeptImage.Find(key);
        var hash = kept?.Hash ?? "";
        if (kept is null || check)
        {
            var head = Web.Head(url, ImageTimeout);
            yield return head;
            if (head.Error is { } error)
            {
                Fail($"[HEAD]{error}\n{url}");
                yield break;
            }
            // Without any of these headers the picture always counts as changed.
            hash = head.Header("Content-MD5") ?? head.Header("x-amz-meta-sha256") ?? head.Header("x-oss-hash-crc64ecma") ?? DateTime.Now.ToString("O");
        }
        if (kept is { } own && own.Hash == hash && Files.ReadKept(Path.Combine(ImageFolder, own.File)) is { } stored)
        {
            var reading = Decode(own.File, stored);
            yield return reading;
            if (reading.Result is { } old)
            {
                Succeed(old);
                KeptImage.Store(key, own with { Used = DateTime.Now });
                Settings.Save();
                yield break;
            }
            Log.Warning("下载图片(失败):" + own.File);
        }
        var answer = Web.Get(url, ImageTimeout, most: LargestPicture);
        yield return answer;
        if (answer.Error is { } failure)
        {
            Fail($"[GET]{failure}\n{url}");
            yield break;
        }
        var decoding = Decode(url, answer.Bytes);
        yield return decoding;
        if (decoding.Result is { } sprite)
        {
            Succeed(sprite);
            Keep(key, hash, answer.Bytes, kept?.File);
        }
        else Fail($"[GET]不是图片\n{url}");

        void Succeed(Sprite found)
        {
            sprites[url] = found;
            request.Complate(0, found);
        }

        void Fail(string message)
        {
            sprites[url] = DefaultNullSprite;
            request.Complate(1, message);
        }
    }

    /// <summary>Gives null for what is no picture, or one too many.</summary>
    static Task<Sprite?> Decode(string name, byte[] bytes) => Background.Run(() =>
    {
        // One at a time: the decoder needs several times the picture's memory.
        lock (decoder)
        {
            var sprite = PictureFile.Read(name, bytes, MostPixels - pixels);
            pixels += sprite is null ? 0 : sprite.Width * sprite.Height;
            return sprite;
        }
    });

    static void Keep(string key, string hash, byte[] bytes, string? old)
    {
        var file = DateTime.Now.Ticks.ToString(CultureInfo.InvariantCulture) + imageIDAddtion++;
        if (!Files.Keep(Path.Combine(ImageFolder, file), bytes)) return;
        if (old is not null) Delete(old);
        KeptImage.Store(key, new(file, hash, DateTime.Now));
        if (!Keys().Contains(key)) Settings.Set(KeysKey, string.Join('|', [.. Keys(), key]));
        Settings.Save();
    }

    /// <summary>Returns false if the file is in use. One that is already gone, perhaps with its folder, counts as deleted.</summary>
    static bool Delete(string file)
    {
        var path = Path.Combine(ImageFolder, file);
        try
        {
            if (File.Exists(path)) File.Delete(path);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be deleted: {e.Message}");
            return false;
        }
    }

    static void RemoveLoadImageKey(string key)
    {
        Settings.Set(KeysKey, string.Join('|', Keys().Where(other => other != key)));
        Settings.Delete(key);
    }

    static string[] Keys() => Settings.Text(KeysKey).Split('|', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The settings' entry for a cached picture.</summary>
    sealed record KeptImage(string File, string Hash, DateTime Used)
    {
        public static KeptImage? Find(string key)
        {
            if (Settings.Text(key).Split('|') is not [var file, var hash, var time] || Path.GetFileName(file) != file) return null;
            return long.TryParse(time, CultureInfo.InvariantCulture, out var ticks) && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks
                ? new(file, hash, new(ticks))
                : null;
        }

        public static void Store(string key, KeptImage kept) => Settings.Set(key, $"{kept.File}|{kept.Hash}|{kept.Used.Ticks}");
    }
}
