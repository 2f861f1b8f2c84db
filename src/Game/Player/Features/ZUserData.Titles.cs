/*
 * Holds the titles fetched from the server and lists newly gained titles and head frames for their
 * red dots; new titles must be marked before a fetch puts them into titleDic, because those found
 * there are left out.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Titles, heads and head frames.</summary>
public sealed partial class ZUserData
{
    const string NewTitles = "新获得的称号id", NewFrames = "新获得的头像框id";

    /// <summary>By "titleid".</summary>
    public Dictionary<int, Hashtable> titleDic { get; private set; } = [];

    public QelRequest FlushTitleDatas(Action? then = null) => Load("GetUserTitle", data => titleDic = ById(data, "titleid"), then);

    /// <summary>Marks titles with a red dot, unless the player has them already.</summary>
    public void AddTitleRedPoint(IEnumerable<int> titles) =>
        MarkNew(NewTitles, titles.Where(title => !titleDic.ContainsKey(title)), RedPointModuleType.个人详情称号红点);

    public void AddFrameRedPoint(IEnumerable<int> frames) => MarkNew(NewFrames, frames, RedPointModuleType.个人详情头像框红点);

    static void MarkNew(string list, IEnumerable<int> items, RedPointModuleType module)
    {
        // Except also drops repeats within items: with 3 already listed, the items 3, 5, 5 add a
        // single 5.
        int[] added = [.. items.Except(JRedPointTools.GetList<int>(list))];
        if (added.Length == 0) return;
        JRedPointTools.AddList(list, added);
        JRedPointTools.CheckModuleRedPoint(module);
    }
}
