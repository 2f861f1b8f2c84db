/*
 * Walks through a list of notices, with index as the one on show. Open stores the list and loads a
 * notice, or destroys the dialog if the list is empty; Close advances index and reloads until none
 * is left. Pictures arrive later, through a callback.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Notices, one after the other: closing one shows the next.</summary>
public sealed class NoticeDialog : OnceDialog
{
    public Label title = null!, tip = null!, timeTip = null!;
    public HyperlinkText label = null!;

    /// <summary>Takes the text's place in notices that are a picture.</summary>
    public Image actionImg = null!;
    public ScrollView scrollView = null!;

    List<Hashtable> datas = [];
    int index;

    public void Open(List<Hashtable> notices)
    {
        datas = notices;
        if (datas.Count == 0)
        {
            Object.Destroy();
            return;
        }
        Load();
        FadeIn();
    }

    public override void Close()
    {
        // With two notices, the first call makes index 1 and loads; the second makes it 2 and
        // really closes.
        if (++index < datas.Count) Load();
        else base.Close();
    }

    void Load()
    {
        var notice = datas[index];
        title.Text = notice.GetVal("head", "") is { Length: > 0 } head ? head : "公告";
        tip.Text = notice.GetVal("title", "");
        var start = Device.OnTheWall(GamePara.TimeStampToTime(notice.GetVal("startTime", 0L)));
        timeTip.Text = notice.ContainsKey("startTime") ? start.ToString("yyyy年MM月dd日") : "";
        label.Text = notice.GetVal("content", "");
        // Hides the previous notice's picture, which would otherwise stay beside the new text.
        actionImg.Object.Active = false;
        if (notice.GetVal("imageUrl", "") is { Length: > 0 } url) ShowPicture(url, index);
        scrollView.VerticalPosition = 1;
    }

    void ShowPicture(string url, int page)
    {
        label.Text = "";
        ZResTool.GetSpriteByURL(url, checkOldMD5: true).OnComplate += (code, data) =>
        {
            // page keeps the index of the request, so a picture that arrives late can't cover
            // another notice.
            if (!this.IsLive() || page != index) return;
            if (code == 0) actionImg.Sprite = (Sprite)data!;
            else label.Text = data?.ToString() ?? "";
            actionImg.Object.Active = code == 0;
        };
    }
}
