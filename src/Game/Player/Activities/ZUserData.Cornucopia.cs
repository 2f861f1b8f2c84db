/*
 * Keeps the server's record of the cornucopia and has the red dot checked whenever that record is
 * replaced. Loading, using and emptying all go through SetCornucopiaDate, so the dot follows
 * "status": 1 while something can be taken, 0 once EmptyCornucopia has taken it. The results of
 * other people go straight to the caller and aren't kept.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The cornucopia activity.</summary>
public sealed partial class ZUserData
{
    Hashtable? _cornucopiaDate;

    public Hashtable? GetCornucopiaDate(bool canNull = false) => Fetched(_cornucopiaDate, canNull);

    public QelRequest FlushCornucopiaDate(Action? callback = null, bool mask = true) =>
        Load("GetJuBaoPenInfo", data => SetCornucopiaDate(Record(data)), callback, mask);

    public void SetCornucopiaDate(Hashtable record)
    {
        _cornucopiaDate = record;
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.聚宝盆);
    }

    /// <param name="cost">The gems that this use puts in.</param>
    public QelRequest UseCornucopia(int cost, Action then) => Send("CheckJuBaoPenPrize", [], then, data =>
    {
        SetCornucopiaDate(Record(data));
        // The reply is read only for the new record, so the gems are taken off the local count
        // here.
        SubUserField(UserDataFieldType.钻石, cost);
    }, mask: true);

    /// <summary>Takes what the last use has brought.</summary>
    public QelRequest EmptyCornucopia(UiRect from, Action then) => Send("GetJuBaoPenPrize", [], null, prizes =>
    {
        // Copies the loaded record with "status" set to 0, which puts the dot out without another
        // request. A record must have been loaded before, because a Hashtable can't be copied from
        // null.
        SetCornucopiaDate(new(_cornucopiaDate!) { ["status"] = 0 });
        // The award widget gets the continuation, which is why Send gets null for its own.
        ZUITool.instance?.OpenShowAwardWidget(RecordOrNone(prizes), from, flushOverAction: then);
    }, mask: true);

    /// <summary>The latest results of people, the newest first.</summary>
    public QelRequest GetCornucopiaResults(Action<List<Hashtable>> then) => Ask("GetJuBaoPenChouJianUserInfo", [], Rows, then, mask: false);

    public bool GetCornucoRedPoint() => _cornucopiaDate.GetVal("status", 0) == 1;
}
