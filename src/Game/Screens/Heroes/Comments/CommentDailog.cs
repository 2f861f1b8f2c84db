/*
 * Lists the comments on one skill and sends the player's own. Open asks for the details, and Load
 * fills the list with the hot comment, the player's own and the first of the others. Scrolling
 * then makes the flush controller call FetchPage, which appends the ranks after other_count.
 * Sending a comment, or finding that the ranking has moved, calls Open again and rebuilds the list
 * from the start. Replies can come after the panel is gone, so each handler checks Destroyed
 * before it touches the interface.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The comments on a skill, fetched page by page.</summary>
public sealed class CommentDailog : Component
{
    const int PageSize = 20, LastRank = 3000, UpdatedText = 217, ReplaceText = 219;

    public LoopScrollViewV commentList = null!;
    public InputField commentInput = null!;
    public Button sendBtn = null!, moreBtn = null!, lessBtn = null!;
    public SceneObject noCommentTip = null!, writing = null!;
    public RCScrollFlushController flushController = null!;

    readonly List<SkillCommentMessage.Entry> commentDatas = [];
    /// <summary>
    /// other_count is the highest rank fetched so far, not the number of rows; the next page starts
    /// one above it.
    /// </summary>
    int skill, other_count;

    public void Open(int skillId)
    {
        skill = skillId;
        // The key holds the skill's id, so each skill has a draft of its own.
        commentInput.Draft = JRedPointTools.KeyOf($"skill_comment{skill}");
        Player.GetHotSkill(skill, Load);
    }

    public void Resize(float height, bool mayWrite)
    {
        // The height is set before the list is loaded again, so that the rows are laid out for the
        // new size.
        Object.Rect.SetSize(Object.Rect.Size with { Y = height });
        writing.Active = mayWrite;
        moreBtn.Object.Active = !mayWrite;
        commentList.Load(commentDatas);
    }

    protected override void OnWake()
    {
        sendBtn.Clicked += _SendMessage;
        flushController.FlushData += FetchPage;
    }

    void Load(Hashtable details)
    {
        if (Destroyed) return;
        var others = Records(details["other_pinglun"]);
        commentDatas.Clear();
        other_count = 0;
        // Add drops records with empty content, so a skill without a hot comment gets no row for
        // it; the same goes for the player's own.
        Add([details.GetVal<Hashtable>("hot_pinglun")!], SkillCommonetType.Hot);
        Add([details.GetVal<Hashtable>("my_pinglun")!], SkillCommonetType.My);
        AddPage(others);
        noCommentTip.Active = commentDatas.Count == 0;
        commentList.Load(commentDatas);
        flushController.FlushScrollInfo();
    }

    static List<Hashtable> Records(object? list) => [.. (list as IEnumerable)?.OfType<Hashtable>() ?? []];

    void Add(List<Hashtable> records, SkillCommonetType type) => commentDatas.AddRange(
        records.Where(static record => record.GetVal("content", "") != "").Select(record => new SkillCommentMessage.Entry(record, type, SendLike)));

    void AddPage(List<Hashtable> page)
    {
        Add(page, SkillCommonetType.CurrentNew);
        // Appending the old value keeps Max from failing on an empty page and the rank from
        // falling. From 20, a page with ranks 21 to 35 gives 35, and the next request asks for 36
        // to 55.
        other_count = page.Select(static record => record.GetVal("rank_id", 0)).Append(other_count).Max();
    }

    void FetchPage()
    {
        // From rank 3000 on nothing more is requested, but the controller is still told that its
        // load has ended.
        if (other_count >= LastRank)
        {
            flushController.Loaded(0);
            return;
        }
        Player.GetSkillPinglunPage(skill, other_count + 1, other_count + PageSize).OnComplate += (code, data) =>
        {
            if (Destroyed) return;
            var page = Records(data);
            // Null reports a failed call, which differs from 0 for a page that came back empty.
            flushController.Loaded(code == 0 ? page.Count : null);
            if (code != 0) return;
            // A user who is already listed is taken as a sign that ranks shifted between two
            // requests. Appending would show him twice, so the whole list is fetched anew.
            if (page.Exists(record => commentDatas.Exists(listed => listed.Data.GetVal("userid", 0) == record.GetVal("userid", 0))))
            {
                Ui.ShowMessage(Language.Get(UpdatedText));
                Open(skill);
                return;
            }
            // Counted before AddPage, so that the list receives just the entries added by this
            // page. Records dropped as empty are thereby left out.
            var known = commentDatas.Count;
            AddPage(page);
            commentList.AddDataRange(commentDatas.Skip(known));
        };
    }

    QelRequest SendLike(SkillCommentMessage.Entry entry) => Player.SendLikeSkillPinglun(skill, entry.Data.GetVal("id", 0), (int)entry.Type);

    void _SendMessage()
    {
        // Trimmed first, so that a text of spaces counts as empty.
        var text = commentInput.Text.Trim();
        if (text == "") Ui.ShowMessage("请先输入内容再发送");
        else if (text.HasPB() || !text.IsPlain()) Ui.ShowMessage("不可发送");
        else if (commentDatas.Exists(static entry => entry.Type == SkillCommonetType.My)) Ui.DialogOpen(Language.Get(ReplaceText), Send, cancelBtn: true);
        else Send();

        void Send() => Player.SendPinglunSkill(skill, text, () =>
        {
            // The draft ends even if the panel was closed meanwhile, because the text has been
            // sent. Reopening then brings the new comment into the list.
            commentInput.EndDraft();
            if (Destroyed) return;
            commentInput.Text = "";
            Open(skill);
        });
    }
}
