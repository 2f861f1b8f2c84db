/*
 * Loads the titles, heads and frames that the player owns, keeping each answer both as a list of
 * rows and as a dictionary by id. After titles or frames load, the rows in use are looked up again
 * from userInfo and the matching red dot is rechecked; heads have no such steps. The ids behind
 * the dots live apart from the loaded rows, in two lists reached through JRedPointTools, so a
 * reload doesn't clear them.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The player's titles, heads and head frames. New titles and frames have a red dot until they are seen, which is stored on this device.</summary>
public sealed partial class ZUserData
{
    const string NewTitles = "新获得的称号id", NewFrames = "新获得的头像框id";

    /// <summary>
    /// Null until the first load of their kind, whereas the dictionaries start empty, so a lookup
    /// by id needs no null check.
    /// </summary>
    public List<Hashtable>? titleDatas { get; private set; }
    public List<Hashtable>? headDatas { get; private set; }
    public List<Hashtable>? frameDatas { get; private set; }

    // The same rows by "titleid", "headid" and "headboxid".
    public Dictionary<int, Hashtable> titleDic { get; private set; } = [];
    public Dictionary<int, Hashtable> headDic { get; private set; } = [];
    public Dictionary<int, Hashtable> frameDic { get; private set; } = [];

    public Dictionary<int, Hashtable> GettitleDatas() => titleDic;

    public List<Hashtable> GetFrameDatas() => Fetched(frameDatas, canNull: false, "未获取头像框数据")!;

    public QelRequest FlushTitleDatas(Action? callback = null) => Load("GetUserTitle", data =>
    {
        titleDic = ById(data, "titleid");
        titleDatas = Rows(data);
        ReadTitleAndFrame();
        CheckDot(个人详情称号红点);
    }, callback);

    public QelRequest FlushHeadDatas(Action? callback = null) => Load("GetUserHead", data =>
    {
        headDic = ById(data, "headid");
        headDatas = Rows(data);
    }, callback);

    public QelRequest FlushFrameDatas(Action? callback = null) => Load("GetUserHeadbox", data =>
    {
        frameDic = ById(data, "headboxid");
        frameDatas = Rows(data);
        ReadTitleAndFrame();
        CheckDot(个人详情头像框红点);
    }, callback);

    /// <summary>All rows of the table, the owned ones first.</summary>
    public List<Hashtable> GetUserTitleDatas() => OwnedFirst(GamePara.titles, titleDic);

    public List<Hashtable> GetUserHeadDatas() => OwnedFirst(GamePara.heads, headDic);

    public static bool GetTitleRedPoint() => JRedPointTools.GetList<int>(NewTitles).Count > 0;

    public static bool GetTitleRedPoint(int titleId) => JRedPointTools.GetList<int>(NewTitles).Contains(titleId);

    public static bool GetFrameRedPoint() => JRedPointTools.GetList<int>(NewFrames).Count > 0;

    public static bool GetFrameRedPoint(int frameId) => JRedPointTools.GetList<int>(NewFrames).Contains(frameId);

    /// <summary>Marks titles as new. Call this before the titles are reloaded, because titles that the player already has are skipped.</summary>
    public void AddTitleRedPoint(IEnumerable<int> titleIds) => MarkNew(NewTitles, titleIds.Except(titleDic.Keys), 个人详情称号红点);

    /// <summary>
    /// As with titles, this must run before FlushFrameDatas, which would put the new ids into
    /// frameDic and make Except drop them.
    /// </summary>
    public void AddFrameRedPoint(IEnumerable<int> frameIds) => MarkNew(NewFrames, frameIds.Except(frameDic.Keys), 个人详情头像框红点);

    public static void ClearTitleRedPoint() => MarkSeen(NewTitles, 个人详情称号红点);

    public static void ClearFrameRedPoint() => MarkSeen(NewFrames, 个人详情头像框红点);

    /// <summary>
    /// False sorts before true, so owned rows lead. The sort is stable, so each group keeps the
    /// order of the table: ids 1, 2, 3 with only 3 owned give 3, 1, 2.
    /// </summary>
    static List<Hashtable> OwnedFirst(Dictionary<int, Hashtable> table, Dictionary<int, Hashtable> owned) =>
        [.. table.Values.OrderBy(row => !owned.ContainsKey(row.GetVal("id", 0)))];

    static void MarkNew(string list, IEnumerable<int> items, RedPointModuleType module)
    {
        // Except also drops repeats: 5, 5, 7 with 7 already in the list leaves only 5. If nothing
        // is left, neither the list nor the dot is touched.
        int[] added = [.. items.Except(JRedPointTools.GetList<int>(list))];
        if (added.Length == 0) return;
        JRedPointTools.AddList(list, added);
        CheckDot(module);
    }

    static void MarkSeen(string list, RedPointModuleType module)
    {
        JRedPointTools.ClearList(list);
        CheckDot(module);
    }

    void ReadTitleAndFrame()
    {
        if (!check) return;
        currentTitleData = GamePara.TitleRow(userInfo.GetVal("title", 0));
        // An id without a row, such as 0 when no frame is set, falls back to the default frame,
        // whose row must therefore exist.
        currentFrameData = GamePara.toolConfig.GetValueOrDefault(userInfo.GetVal("headbox", 0)) ?? GamePara.toolConfig[DefaultFrame];
    }
}
