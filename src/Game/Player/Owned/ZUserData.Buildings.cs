using System.Collections;

namespace Keepfall.Game;

/// <summary>The buildings of the home screen; "build_type" is a <see cref="MainSystemType"/>.</summary>
public sealed partial class ZUserData
{
    public List<Hashtable>? targetSystemDatas { get; set; }

    public List<Hashtable>? GetTargetSystemDatas(bool canNull = false) => Fetched(targetSystemDatas, canNull);

    public Hashtable? GetTargetSystemDataByType(MainSystemType type) => targetSystemDatas?.GetData((int)type, "build_type");

    public QelRequest FlushTargetSystemDatas(Action? callback = null, bool mask = false) =>
        Load("GetUserSysBuilding", data => targetSystemDatas = Rows(data), callback, mask);

    /// <param name="callback">Gets the prize tables of the level-up.</param>
    public QelRequest TargetSystemLvUp(int buildType, Action<List<Hashtable>>? callback, Action? errorCallBack = null, int roleId = 0) =>
        WhenFailed(Send("UpdateBuildLevel", [buildType, roleId], keep: reply => callback?.Invoke(Rows(reply))), errorCallBack);
}
