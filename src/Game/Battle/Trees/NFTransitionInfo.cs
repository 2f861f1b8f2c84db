/*
 * Reads one edge of a tree from a Hashtable and writes it back under the same keys. NFTreeInfo
 * calls Init for each transition row, and NFTransition copies the expression and check rate when
 * it is first configured.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The definition of a transition.</summary>
[DataRecord]
public class NFTransitionInfo : NFBaseInfo
{
    public int startid;
    public int endid;

    /// <summary>The condition for passing; defaults to &lt;Complete&gt;.</summary>
    public string? logicalexpre;

    /// <summary>Seconds between two checks; 0 for none.</summary>
    public float checkrate;

    public override void Init(Hashtable info)
    {
        ReadClass(info);
        // A plain transition takes no parameters.
        if (className != NFTransition.CLASS_NAME) ReadFields();
        startid = info.GetVal("startid", 0);
        endid = info.GetVal("endid", 0);
        logicalexpre = info.GetVal<string>("logicalexpre");
        // At 0 no periodic check starts, and together with the default expression it makes the
        // transition a simpleTrans.
        checkrate = info.GetVal("checkrate", 0f);
    }

    public override Hashtable GetExtInfo()
    {
        var info = WriteClass();
        info["class"] = className ?? "";
        info["params"] = param;
        info["startid"] = startid;
        info["endid"] = endid;
        info["checkrate"] = checkrate;
        // A row read without an expression is written with IS_COMPLETE spelled out, the same
        // default that NFTransition falls back on.
        info["logicalexpre"] = logicalexpre.IsNullOrEmpty() ? NFTransition.IS_COMPLETE : logicalexpre;
        return info;
    }

    public override string ToString() =>
        $"[NFTransitionInfo]:\nstartid:{startid},\nendid:{endid},\nlogicalexpre:{logicalexpre},\ncheckrate:{checkrate},\n"
        + $"className:{className},\nparam:{ParamText}";
}
