using System.Collections;
using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>The rows of a chat. While one reads further up, new rows don't move the list: a button counts them and leads to them.</summary>
public sealed class ChatList : Component
{
    /// <summary>More rows than these are dropped at the top.</summary>
    const int MostRows = 120;

    const int MostCounted = 99;

    /// <summary>Spent a frame on filling the list, so that a long one costs no frame.</summary>
    static readonly TimeSpan share = TimeSpan.FromMilliseconds(4);

    public ScrollView messageScroll = null!;
    public SceneObject newMessageBt = null!, noMessageTip = null!;
    public Label newMessageText = null!, noMessageTipText = null!;
    public Template timeTip = null!;

    /// <summary>A time line follows a silence. Otherwise there is one now and then, however much is said.</summary>
    public bool timesSilence;

    /// <summary>What the next row's time is held against: the last row, or the last time line.</summary>
    DateTime? lastTime;
    int newMessageNumber;
    Routine? filling;

    UiRect Content => messageScroll.Content;

    /// <param name="Time">Null for rows without time lines.</param>
    /// <param name="Create">Makes the row in the given parent.</param>
    public readonly record struct Row(DateTime? Time, Func<SceneObject, SceneObject> Create);

    /// <summary>Replaces all rows, and shows the last ones.</summary>
    /// <param name="emptyText">Shown when there are none.</param>
    public void Load(IEnumerable<Row> rows, string emptyText)
    {
        filling?.Stop();
        Content.Object.ResetChildrenCount(0, creator: null);
        lastTime = null;
        newMessageNumber = 0;
        newMessageBt.Active = false;
        noMessageTipText.Text = emptyText;
        var makers = rows.SelectMany(WithTime).ToArray();
        noMessageTip.Active = makers.Length == 0;
        filling = StartRoutine(Fill(makers));
    }

    /// <param name="own">The player's own rows are always shown.</param>
    public void Add(Row row, bool own)
    {
        var follow = own || messageScroll.IsAtEnd();
        noMessageTip.Active = false;
        foreach (var create in WithTime(row)) create(Content.Object);
        if (follow)
        {
            for (var i = Content.Object.ChildCount - MostRows; i > 0; i--) Content.Object.Child(0).DestroyNow();
            ShowEnd();
            return;
        }
        newMessageBt.Active = true;
        newMessageText.Text = ++newMessageNumber > MostCounted ? $"{MostCounted}+条新消息" : newMessageNumber + "条新消息";
    }

    public void ShowEnd()
    {
        Content.FlushSize();
        messageScroll.Stop();
        messageScroll.VerticalPosition = 0;
        newMessageNumber = 0;
        newMessageBt.Active = false;
    }

    protected override void OnWake() => messageScroll.Moved += _ =>
    {
        if (newMessageNumber > 0 && messageScroll.IsAtEnd()) ShowEnd();
    };

    /// <summary>From the newest row up, so that those in view come first.</summary>
    IEnumerator Fill(Func<SceneObject, SceneObject>[] makers)
    {
        var left = makers.Length;
        while (left > 0)
        {
            yield return null;
            var follow = messageScroll.IsAtEnd();
            var start = Stopwatch.GetTimestamp();
            while (left > 0 && Stopwatch.GetElapsedTime(start) < share) makers[--left](Content.Object).MoveFirst();
            if (follow) ShowEnd();
        }
    }

    /// <summary>The row, after a line with its time when one is due.</summary>
    IEnumerable<Func<SceneObject, SceneObject>> WithTime(Row row)
    {
        if (row.Time is { } time)
        {
            var isLongAgo = !((time - lastTime)?.TotalSeconds < GamePara.gameConfig.GetVal("arena_bigtalk_timetip", 0L));
            if (isLongAgo || timesSilence) lastTime = time;
            if (isLongAgo) yield return parent => TimeLine(time, parent);
        }
        yield return row.Create;
    }

    static bool IsToday(DateTime time) => Device.OnTheWall(time) >= Device.OnTheWall(GamePara.GetServerTime()).Date;

    SceneObject TimeLine(DateTime time, SceneObject parent)
    {
        var line = timeTip.Create(parent);
        line.FindBelow<Label>()!.Text = Device.OnTheWall(time).ToString(IsToday(time) ? "HH\\:mm" : "MM\\\\dd HH\\:mm");
        return line;
    }
}
