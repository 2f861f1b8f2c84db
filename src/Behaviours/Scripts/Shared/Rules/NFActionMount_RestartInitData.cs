namespace Keepfall.Game;

/// <summary>Resets variables of a unit that has been restarted for the other side.</summary>
public sealed class NFActionMount_RestartInitData : UnitScript
{
    public enum InitType
    {
        Bool,
    }

    [Authored]
    public sealed class BoolData
    {
        public string Key = "";
        public bool Value;
    }

    /// <summary>The kinds of variables to reset.</summary>
    public InitType[] initType = [InitType.Bool];

    public BoolData[] boolDatas = [];

    protected override void Wake() => unit.OnRestartEvent += Restart;

    void Restart(NFUnit _)
    {
        if (Array.IndexOf(initType, InitType.Bool) < 0) return;
        foreach (var data in boolDatas)
            if (unit.HasCollecter(data.Key)) unit.SetP(data.Key, data.Value);
    }
}
