/*
 * Downloads the pictures of the notices that are valid now, then lets a dialog step through them.
 * SetGameNoticeInfo starts the download, which fills GAME_NOTICE_INFO and opens the dialog if the
 * home screen exists; otherwise the home screen's entrance does so later. Load prepares the dialog
 * and uses Close to show the first notice.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The server's picture notices, shown one after the other, once in a run.</summary>
public sealed class GameNoticeListDialog : Component
{
    /// <param name="Picture">Null when the download failed with <paramref name="Error"/>.</param>
    public sealed record Notice(string JumpUrl, Sprite? Picture, string Error);

    /// <summary>Whoever has fewer best points sees no notices.</summary>
    public const int LeastPoints = 300;

    public Image dialog = null!;
    public Label errTip = null!;
    public SceneObject errGroup = null!;
    public Toggle toggle = null!;

    /// <summary>
    /// Starts before the list because Close steps on before it reads, so the call in Load shows
    /// notice 0.
    /// </summary>
    int noticeIndex = -1;

    public static List<Notice> GAME_NOTICE_INFO { get; internal set; } = [];

    public static bool ONCE_SHOW_ACTIVE { get; private set; }

    public static void SetGameNoticeInfo(List<Hashtable> notices)
    {
        if (notices.Count > 0) ZUITool.instance?.StartRoutine(UrlImgTask(notices));
    }

    public void Load()
    {
        ONCE_SHOW_ACTIVE |= GAME_NOTICE_INFO.Count > 0;
        ZSoundTool.PlaySound("Panel_Open");
        // The choice is kept as a day of the year, such as 45 for 14 February. Those days begin at
        // 1, so the 0 stored for off matches none.
        toggle.On = ZUserData.instance?.ActivityLocalTipTime == Device.Now.DayOfYear;
        toggle.Changed += static on => ZUserData.instance?.ActivityLocalTipTime = on ? Device.Now.DayOfYear : 0;
        dialog.Transform.PopIn(.3f);
        Close();
    }

    /// <summary>Goes on to the next notice; after the last one the dialog is gone.</summary>
    public void Close()
    {
        if (GAME_NOTICE_INFO.ElementAtOrDefault(++noticeIndex) is not { } notice)
        {
            Object.Destroy();
            return;
        }
        dialog.Sprite = notice.Picture;
        dialog.Color = notice.Picture is null ? Color.Clear : Color.White;
        errGroup.Active = notice.Picture is null;
        errTip.Text = notice.Error;
    }

    public void Jump()
    {
        if (GAME_NOTICE_INFO.ElementAtOrDefault(noticeIndex) is { JumpUrl: { Length: > 0 } address }) ZUITool.OpenURL(address);
    }

    static IEnumerator UrlImgTask(List<Hashtable> notices)
    {
        var now = GamePara.GetServerTime();
        List<Notice> loaded = [];
        foreach (var notice in notices)
        {
            var url = notice.GetVal("image_url", "");
            // Both end times are still valid, and a notice without a picture address is dropped.
            if (url.Length == 0 || now < notice.GetVal<DateTime>("starttime") || now > notice.GetVal<DateTime>("endtime")) continue;
            var download = ZResTool.GetSpriteByURL(url, checkOldMD5: true);
            yield return download;
            // A failed download keeps its place in the list, with the error text in place of the
            // picture.
            loaded.Add(new(notice.GetVal("jump_url", ""), download.data as Sprite, download.code == 0 ? "" : $"{download.data}"));
        }
        // Replaced in one go after the last download, so readers don't meet a half-filled list.
        GAME_NOTICE_INFO = loaded;
        if (loaded.Count > 0 && MainWidget.instance is not null) ZUITool.instance?.OpenActivityNoticeDialog();
    }
}
