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

    public bool GetCornucoRedPoint() => _cornucopiaDate.GetVal("status", 0) == 1;
}
